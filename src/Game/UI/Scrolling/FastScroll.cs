using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Brings a part of a list into view. The tasks end when the list stands still.</summary>
public static class FastScroll
{
    public static Task ScrollToTop(this Scroll scroll) => scroll.Glide(0);

    public static Task ScrollToBottom(this Scroll scroll) => scroll.Glide(scroll.End);

    /// <summary>Glides until the node stands in the middle, as far as the list goes.</summary>
    public static Task ScrollToChild(this Scroll scroll, Node child) => scroll.Glide(OffsetOf(scroll, child));

    static Task Glide(this Scroll scroll, float offset)
    {
        scroll.GlideTo(offset);
        return scroll.Until(() => !scroll.IsMoving);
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
