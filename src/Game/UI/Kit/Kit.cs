using SkiaSharp;
using VexoGame.Base;
using VexoGame.Core.AssetManagement;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>
/// The words that pages are written in: <c>using static VexoGame.UI.Kit;</c>.
/// What takes a function is live: it is read before each frame, so nobody has to refresh it.
/// </summary>
public static partial class Kit
{
    /// <summary>Side by side.</summary>
    public static Line Row(params IEnumerable<Node> children) => Filled(new Line(down: false), children);

    /// <summary>One below the other.</summary>
    public static Line Column(params IEnumerable<Node> children) => Filled(new Line(down: true), children);

    static Line Filled(Line line, IEnumerable<Node> children)
    {
        line.Space = Theme.Gap;
        line.Add(children);
        return line;
    }

    /// <summary>One over the other.</summary>
    public static Node Stack(params IEnumerable<Node> children) => new Node().Add(children);

    public static Grid Grid(int columns, params IEnumerable<Node> children) =>
        new Grid(columns, Theme.Gap).With(grid => grid.Add(children));

    /// <summary>A grid that follows a list: one child per item.</summary>
    public static Grid Grid<T>(int columns, Func<IEnumerable<T>> items, Func<T, Node> make)
        where T : notnull => new Grid(columns, Theme.Gap).Following(items, make);

    /// <summary>A row that follows a list.</summary>
    public static Line Row<T>(Func<IEnumerable<T>> items, Func<T, Node> make)
        where T : notnull => Row().Following(items, make);

    /// <summary>A column that follows a list.</summary>
    public static Line Column<T>(Func<IEnumerable<T>> items, Func<T, Node> make)
        where T : notnull => Column().Following(items, make);

    /// <summary>Gives a container one child per item of a list, kept as long as the item is there.</summary>
    public static TNode Following<TNode, T>(this TNode container, Func<IEnumerable<T>> items, Func<T, Node> make)
        where TNode : Node
        where T : notnull
    {
        _ = new Repeater<T>(container, items, make);
        return container;
    }

    /// <summary>Content about one thing, made anew whenever that becomes another; empty while there is none.</summary>
    public static Node About<T>(Func<T?> subject, Func<T, Node> make)
        where T : notnull => Stack().Following<Node, T>(() => subject() is { } one ? [one] : [], make);

    /// <summary>Small things like words: side by side, and on as many lines as they need.</summary>
    public static Flow Words(params IEnumerable<Node> children) => new Flow(Theme.Gap).With(flow => flow.Add(children));

    public static Scroll Scroll(Node content) => new(content);

    public static Scroll ScrollSideways(Node content) => new(content, sideways: true);

    /// <summary>Takes the room that is left, or a fixed gap.</summary>
    public static Node Space(float size = 0) =>
        size > 0 ? new Node { Width = size, Height = size } : new Node { Grow = 1 };

    public static Label Text(string text, TextLook? look = null) =>
        new(Theme.Spell(text, look ?? Theme.Body), look ?? Theme.Body);

    public static Label Text(Func<string> text, TextLook? look = null)
    {
        var label = new Label("", look ?? Theme.Body);
        label.Bind(() => label.Text = Theme.Spell(text(), label.Look));
        return label;
    }

    /// <summary>A text of the game in the player's language.</summary>
    public static string Loc(string id) => UIHost.Current.GetLocalization(id);

    /// <summary>What the game's texts are written in; nothing where nobody reads any.</summary>
    public static string Language => UIHost.Find()?.GameData.LocalizationData.Language ?? "";

    public static Icon Icon(string name, float size, SKColor? colour = null) => new(name, size, colour ?? Theme.White);

    public static Icon Icon(Func<string> name, float size, SKColor? colour = null)
    {
        var icon = Icon("", size, colour);
        icon.Bind(() => icon.Symbol = name());
        return icon;
    }

    /// <summary>The symbol of an item, a currency or a move, by the asset id that content gives it.</summary>
    public static Icon AssetArt(Func<string?> assetId, float size)
    {
        var icon = Icon("", size);
        icon.Bind(() =>
        {
            string? id = assetId();
            (icon.Symbol, icon.Colour) = Symbols.Find(id);
            icon.Picture = PictureOf(id);
        });
        return icon;
    }

    /// <summary>The picture that lies in a file of that name, if there is one.</summary>
    public static Texture? PictureOf(string? assetId) =>
        AssetManager.Exists && assetId is { Length: > 0 } ? AssetManager.Instance.Find<Texture>(assetId) : null;

    public static Picture Art(Func<Texture?> texture)
    {
        var picture = new Picture(null);
        picture.Bind(() => picture.Texture = texture());
        return picture;
    }

    public static Bar Bar(Func<float> share, SKColor colour, float height = 16) =>
        new(share, colour) { Height = height };

    public const int Maxed = -1;

    /// <summary>A bar with its numbers in it: "12/40", or that there is nothing more to reach.</summary>
    /// <param name="alwaysBoth">A full bar says "3/3" in place of "3", as it must in a list of others.</param>
    /// <param name="full">Its colour once there is enough.</param>
    public static Node FillBar(
        Func<int> current,
        Func<int> most,
        SKColor colour,
        float height = 30,
        bool alwaysBoth = false,
        SKColor? full = null
    ) =>
        Stack(
                new Bar(
                    () =>
                        most() == Maxed ? 1
                        : most() <= 0 ? 0
                        : (float)current() / most(),
                    colour
                )
                {
                    Height = height,
                    Full = full,
                },
                Text(
                        () =>
                            most() == Maxed ? Loc("Maxed")
                            : current() == most() && !alwaysBoth ? NumberUtils.FormatLarge(current())
                            : Counter(current(), most()),
                        Theme.Strong with
                        {
                            Outline = 2,
                        }
                    )
                    .Centred()
            )
            .High(height);

    /// <summary>"1.2K/4.8K". Where that would hide what is missing, as "1.8K/1.8K" does, it counts in whole numbers.</summary>
    public static string Counter(int current, int most)
    {
        var (done, all) = (NumberUtils.FormatLarge(current), NumberUtils.FormatLarge(most));
        return done == all && current != most ? $"{current:N0}/{most:N0}" : $"{done}/{all}";
    }

    /// <summary>A short text on a dark ground, for corners of cards.</summary>
    public static Label Badge(Func<string> text) => Text(text, Theme.Number).Centred().On(Theme.Badge).Size(50, 48);

    /// <summary>"Look here", without a number.</summary>
    public static Label News(Func<bool> condition) =>
        Text("!", Theme.Strong).Centred().On(Theme.Alert).Size(44, 44).ShownIf(condition);

    /// <summary>Something here can be improved. Quieter than <see cref="News"/>, since there is nearly always something.</summary>
    public static Node CanGrow(Func<bool> condition) =>
        Stack(Icon("plain-arrow", 26, Theme.Ink).With(arrow => arrow.Angle = 180).Middle())
            .On(Theme.Plain(Theme.Green, 99) with { Border = Theme.Ink, BorderWidth = 3 })
            .Size(40, 40)
            .ShownIf(condition);
}
