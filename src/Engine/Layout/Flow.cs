using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Children side by side, and below each other where the room ends: like words.</summary>
public class Flow(float gap) : Node
{
    protected override SKSize Measure(SKSize room) =>
        new(room.Width, Rows(room).Select(place => place.Box.Bottom).DefaultIfEmpty(0).Max());

    protected override void Arrange(SKRect inner)
    {
        foreach (var (child, box) in Rows(inner.Size))
            PlaceIn(SKRect.Create(inner.Left + box.Left, inner.Top + box.Top, box.Width, box.Height), child);
    }

    IEnumerable<(Node Child, SKRect Box)> Rows(SKSize room)
    {
        float x = 0;
        float y = 0;
        float high = 0;
        foreach (var child in Children.Where(child => child.Shown))
        {
            var wish = child.Wish(room);
            if (x > 0 && x + wish.Width > room.Width)
                (x, y, high) = (0, y + high + gap, 0);
            yield return (child, SKRect.Create(x, y, wish.Width, wish.Height));
            x += wish.Width + gap;
            high = Math.Max(high, wish.Height);
        }
    }
}
