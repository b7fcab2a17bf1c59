using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Brings a part of a list into view.</summary>
public static class FastScroll
{
    /// <summary>Something this near to its place counts as in view already.</summary>
    const float Near = 200;

    public static void ScrollToTop(this Scroll scroll) => scroll.GlideTo(0);

    public static void ScrollToBottom(this Scroll scroll) => scroll.GlideTo(scroll.End);

    /// <summary>Glides until the node stands in the middle, as far as the list goes.</summary>
    public static void ScrollToChild(this Scroll scroll, Node child) => scroll.GlideTo(OffsetOf(scroll, child));

    public static void ScrollToChildIfNotVisible(this Scroll scroll, Node child)
    {
        if (Math.Abs(OffsetOf(scroll, child) - scroll.Offset) >= Near)
            scroll.ScrollToChild(child);
    }

    static float OffsetOf(Scroll scroll, Node child)
    {
        var place = scroll.Content.FromCanvas(child.OnCanvas());
        return Math.Clamp(
            scroll.IsSideways ? place.X - scroll.Box.Width / 2 : place.Y - scroll.Box.Height / 2,
            0,
            scroll.End
        );
    }
}
