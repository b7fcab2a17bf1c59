using System.Runtime.CompilerServices;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>How a node sits in its place, what it stands on, and what it is called.</summary>
public static partial class Kit
{
    public static T Size<T>(this T node, float width, float height)
        where T : Node => node.Wide(width).High(height);

    public static T Wide<T>(this T node, float width)
        where T : Node => node.With(n => n.Width = width);

    public static T High<T>(this T node, float height)
        where T : Node => node.With(n => n.Height = height);

    /// <summary>Takes a share of what its row or column has left.</summary>
    public static T Grow<T>(this T node, float share = 1)
        where T : Node => node.With(n => n.Grow = share);

    public static T Pad<T>(this T node, float x, float y)
        where T : Node => node.Pad(x, y, x, y);

    public static T Pad<T>(this T node, float left, float top, float right, float bottom)
        where T : Node => node.With(n => n.Padding = new(left, top, right, bottom));

    public static T Align<T>(this T node, Side? x, Side? y = null)
        where T : Node =>
        node.With(n =>
        {
            n.AlignX = x ?? n.AlignX;
            n.AlignY = y ?? n.AlignY;
        });

    public static T Middle<T>(this T node)
        where T : Node => node.Align(Side.Middle, Side.Middle);

    /// <summary>Moves the picture; the layout doesn't notice.</summary>
    public static T Moved<T>(this T node, float x, float y)
        where T : Node => node.With(n => n.Shift = new(x, y));

    public static Line Gap(this Line line, float gap) => line.With(l => l.Space = gap);

    public static T On<T>(this T node, Look look)
        where T : Node => node.With(n => n.Back = look);

    /// <summary>A surface that changes with the game's state.</summary>
    public static T On<T>(this T node, Func<Look?> look)
        where T : Node => node.With(n => n.Bind(() => n.Back = look()));

    public static T ShownIf<T>(this T node, Func<bool> condition)
        where T : Node => node.With(n => n.Bind(() => n.Shown = condition()));

    /// <summary>Kept as a picture while nothing in it changes: for cards, and other parts with much in them.</summary>
    public static T Kept<T>(this T node)
        where T : Node => node.With(n => n.Cached = true);

    /// <summary>Gives the name by which tests, tools and the tutorial find it.</summary>
    public static T Named<T>(this T node, string name)
        where T : Node => node.With(n => n.Name = name.Replace(" ", ""));

    /// <summary>Keeps the node in a field of the page, and names it after the field.</summary>
    public static T As<T>(this T node, out T field, [CallerArgumentExpression(nameof(field))] string name = "")
        where T : Node
    {
        name = name.Split(' ')[^1].TrimStart('_');
        node.Name = char.ToUpperInvariant(name[0]) + name[1..];
        return field = node;
    }

    public static T With<T>(this T node, Action<T> set)
        where T : Node
    {
        set(node);
        return node;
    }

    /// <summary>Each line stands in the middle.</summary>
    public static Label Centred(this Label label) => label.With(l => l.Align = Side.Middle);

    public static Label ToRight(this Label label) => label.With(l => l.Align = Side.End);

    /// <summary>Breaks into lines instead of shrinking.</summary>
    public static Label Wrapped(this Label label) => label.With(l => l.Wraps = true);

    /// <summary>For what players have typed: tags in it are nothing but letters.</summary>
    public static Label Verbatim(this Label label) => label.With(l => l.Plain = true);
}
