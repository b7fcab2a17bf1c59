using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>Stands where the picture of a wrestler isn't there yet.</summary>
sealed class Silhouette : Node
{
    static readonly SKPaint _shade = new() { IsAntialias = true, Color = Theme.Ink.WithAlpha(120) };

    protected override void Paint(SKCanvas canvas)
    {
        float unit = Math.Min(Inner.Width / 2, Inner.Height / 2.4f);
        var neck = new SKPoint(Inner.Width / 2, Inner.Height * 0.52f);
        using var shape = new SKPath();
        shape.AddOval(new SKRect(neck.X - unit * 0.3f, neck.Y - unit * 0.85f, neck.X + unit * 0.3f, neck.Y));
        using var trunk = new SKPath();
        trunk.AddRoundRect(
            new SKRect(neck.X - unit * 0.9f, neck.Y - unit * 0.02f, neck.X + unit * 0.9f, Inner.Height + unit),
            unit * 0.5f,
            unit * 0.5f
        );
        using var whole = shape.Op(trunk, SKPathOp.Union);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(Inner));
        canvas.DrawPath(whole, _shade);
        canvas.Restore();
    }
}
