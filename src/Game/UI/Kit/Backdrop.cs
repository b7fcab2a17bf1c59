using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Rays and dots on violet: the ground of the menus.</summary>
public sealed class Backdrop : Node
{
    static readonly Lazy<SKImage> _pattern = new(DrawPattern);
    static readonly Look _shade = new()
    {
        Top = new(0xD80B0620),
        Bottom = new(0x000B0620),
        Radius = 0,
    };

    public Backdrop(SKColor? top = null)
    {
        Cached = true;
        Back = new Look
        {
            Top = top ?? new(0xFF3A1E8C),
            Bottom = new(0xFF140B33),
            Radius = 0,
        };
    }

    /// <summary>A page may bring a ground of its own, in 3D. As that page comes or goes, this one makes room for it.</summary>
    protected override void OnLateFrame() => Opacity = 1 - (Stage!.SceneView?.Visibility ?? 0);

    protected override void Paint(SKCanvas canvas)
    {
        canvas.DrawImage(_pattern.Value, SKRect.Create(Inner), new SKSamplingOptions(SKFilterMode.Linear));
        _shade.Paint(canvas, new(Inner.Width, 150));
    }

    static SKImage DrawPattern()
    {
        using var surface = SKSurface.Create(new SKImageInfo(960, 540));
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(9) };
        var centre = new SKPoint(380, 620);
        for (int ray = 1; ray < 28; ray += 2)
        {
            using var beam = new SKPath();
            beam.AddPoly([centre, centre + Towards(ray), centre + Towards(ray + 1)], close: true);
            surface.Canvas.DrawPath(beam, paint);
        }
        paint.Color = SKColors.White.WithAlpha(16);
        for (int row = 0; row < 38; row++)
        for (int column = 0; column < 97; column++)
            surface.Canvas.DrawCircle(column * 10 + row % 2 * 5, row * 9, (1 - row / 38f) * 3.6f, paint);
        return surface.Snapshot();
    }

    static SKPoint Towards(int ray)
    {
        var (sin, cos) = MathF.SinCos((ray + 0.4f) * MathF.PI / 14);
        return new(cos * 1400, sin * 1400);
    }
}
