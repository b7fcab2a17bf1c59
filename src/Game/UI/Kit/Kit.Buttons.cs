using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using VexoGame.Engine;

namespace VexoGame.UI;

public static partial class Kit
{
    /// <summary>
    /// A button is named after the method that it runs, unless <see cref="Named{T}"/> says otherwise.
    /// </summary>
    public static TapButton Button(
        string text,
        Func<Task> tapped,
        Look? look = null,
        string? icon = null,
        [CallerArgumentExpression(nameof(tapped))] string name = ""
    )
    {
        var face = Row().Align(Side.Middle, Side.Middle);
        if (icon != null)
            face.Add(Icon(icon, 46));
        if (text != "")
            face.Add(Text(text, Theme.Action));
        return Press(look ?? Theme.Second, tapped, [face], name).Pad(24, 14);
    }

    public static TapButton Button(
        string text,
        Action tapped,
        Look? look = null,
        string? icon = null,
        [CallerArgumentExpression(nameof(tapped))] string name = ""
    ) => Button(text, () => Do(tapped), look, icon, name);

    /// <summary>A small square one with nothing but an icon.</summary>
    public static TapButton IconButton(
        string icon,
        Func<Task> tapped,
        Look? look = null,
        float size = 40,
        [CallerArgumentExpression(nameof(tapped))] string name = ""
    ) => Press(look ?? Theme.Second, tapped, [Icon(icon, size).Align(Side.Middle, Side.Middle)], name).Size(76, 70);

    public static TapButton IconButton(
        string icon,
        Action tapped,
        Look? look = null,
        [CallerArgumentExpression(nameof(tapped))] string name = ""
    ) => IconButton(icon, () => Do(tapped), look, name: name);

    /// <summary>Buys something: shows the price, and is locked while the player can't pay it.</summary>
    public static CustomButtonController PriceButton(
        string text,
        Func<Price> price,
        Func<Task> tapped,
        [CallerArgumentExpression(nameof(tapped))] string name = ""
    ) => new CustomButtonController(text, price, tapped).Named(MethodIn(name));

    /// <summary>Makes a button of anything.</summary>
    public static TapButton Press(
        Look? look,
        Func<Task> tapped,
        IEnumerable<Node> content,
        [CallerArgumentExpression(nameof(tapped))] string name = ""
    )
    {
        var button = new TapButton(tapped) { Face = look, Name = MethodIn(name) };
        button.Add(content);
        return button;
    }

    /// <summary>One of several, the chosen one lit.</summary>
    public static Line Tabs<T>(IEnumerable<T> all, Func<T> chosen, Action<T> choose, Func<T, string> title) =>
        Row(all.Select(tab => Tab(title(tab), () => Equals(chosen(), tab), () => choose(tab))));

    public static TapButton Tab(string title, Func<bool> isChosen, Action choose, Icon? mark = null)
    {
        var label = Text(title, Theme.Strong).Centred();
        var tab = Press(
                Theme.Chip,
                () => Do(choose),
                [mark == null ? label : Row(mark, label.Align(null, Side.Middle)).Middle()]
            )
            .Pad(24, 12)
            .Named(title);
        tab.Bind(() =>
        {
            bool on = isChosen();
            tab.Face = on ? Theme.ChipOn : Theme.Chip;
            label.Look = on ? Theme.Strong with { Colour = Theme.Ink } : Theme.Strong;
        });
        return tab;
    }

    /// <summary>Only then can it be tapped; otherwise it looks locked.</summary>
    public static T EnabledIf<T>(this T button, Func<bool> condition)
        where T : TapButton
    {
        button.Bind(() => button.Enabled = condition());
        return button;
    }

    /// <summary>Quick clicks that were meant for something else don't say yes here.</summary>
    public static T Deliberate<T>(this T button)
        where T : TapButton
    {
        button.TakesQuickTaps = false;
        return button;
    }

    public static Task Do(Action action)
    {
        action();
        return Task.CompletedTask;
    }

    /// <summary>"BuyPack" of "BuyPack" and of "() => BuyPack(item)".</summary>
    static string MethodIn(string expression) => LastMethod().Match(expression).Value;

    [GeneratedRegex(@"\w+(?=\W*$|\()")]
    private static partial Regex LastMethod();
}
