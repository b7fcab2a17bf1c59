using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>
/// Lays its content next to something on the canvas: below what lies in the upper half, above the rest.
/// </summary>
public sealed class Beside(Func<SKRect> anchor) : Node
{
    const float Gap = 18;

    protected override void Arrange(SKRect inner)
    {
        var at = anchor();
        foreach (var child in Children)
        {
            var size = child.Wish(inner.Size);
            float y = at.MidY < inner.MidY ? at.Bottom + Gap : at.Top - Gap - size.Height;
            child.Place(
                SKRect.Create(
                    Math.Clamp(at.MidX - size.Width / 2, Theme.Edge, inner.Right - Theme.Edge - size.Width),
                    Math.Clamp(y, Gap, inner.Bottom - Gap - size.Height),
                    size.Width,
                    size.Height
                )
            );
        }
    }
}
