using System.Numerics;
using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>A chest as it stands on the shelf or lies among rewards: the same one that falls into the ring.</summary>
sealed class ChestPicture : Node
{
    static readonly Matrix4x4 _view = Matrix4x4.CreateRotationY(-0.5f) * Matrix4x4.CreateRotationX(0.42f);
    static readonly SKPaint _fill = new() { IsAntialias = true };
    static readonly SKPaint _line = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
        Color = Theme.Ink,
    };

    readonly ChestShape _shape;

    public ChestPicture(string chestId)
    {
        _shape = ChestShape.Of(chestId);
        Cached = true;
    }

    /// <summary>From the back to the front, without what is turned away.</summary>
    protected override void Paint(SKCanvas canvas)
    {
        // As large as it would be seen from the side and from above together
        float scale = Math.Min(Inner.Width / 1.5f, Inner.Height / (_shape.Size.Y + 0.45f * _shape.Size.Z + 0.25f));
        var middle = new Vector3(0, _shape.Size.Y / 2, 0);
        SKPoint Seen(Vector3 at)
        {
            var turned = Vector3.Transform(at - middle, _view);
            return new(Inner.Width / 2 + turned.X * scale, Inner.Height / 2 - turned.Y * scale);
        }
        // What lies farther out on its side covers the rest of it, and no side covers another
        float Height((ChestPanel Panel, Vector3 Outward) side) => Vector3.Dot(side.Panel.A - middle, side.Outward);
        var seen = _shape
            .Body.Concat(_shape.Lid)
            .Select(panel => (Panel: panel, Outward: panel.Outward))
            .Where(side => Vector3.TransformNormal(side.Outward, _view).Z > 0.01f)
            .OrderBy(Height)
            .Select(side => (Shape: Outline(side.Panel), Colours: Lit(side.Panel.Colour, side.Outward)))
            .ToList();
        _line.StrokeWidth = scale * 0.05f;
        foreach (var (shape, _) in seen)
            canvas.DrawPath(shape, _line);
        _line.StrokeWidth = scale * 0.008f;
        foreach (var (shape, (light, dark)) in seen)
        {
            using var shade = SKShader.CreateLinearGradient(
                new(0, shape.Bounds.Top),
                new(0, shape.Bounds.Bottom),
                [light, dark],
                SKShaderTileMode.Clamp
            );
            _fill.Shader = shade;
            canvas.DrawPath(shape, _fill);
            canvas.DrawPath(shape, _line);
            shape.Dispose();
        }
        _fill.Shader = null;

        SKPath Outline(ChestPanel panel)
        {
            var path = new SKPath();
            path.AddPoly([Seen(panel.A), Seen(panel.B), Seen(panel.C), Seen(panel.D)], close: true);
            return path;
        }
    }

    /// <summary>The light comes from above and in front.</summary>
    static (SKColor Light, SKColor Dark) Lit(uint rgb, Vector3 outward)
    {
        var colour = new SKColor(0xFF000000 | rgb);
        return outward.Y > 0.5f ? (Theme.Lighter(colour, 0.55f), Theme.Lighter(colour, 0.25f))
            : outward.Z > 0.5f ? (Theme.Lighter(colour, 0.12f), Theme.Shaded(colour))
            : (Theme.Darker(colour, 0.25f), Theme.Darker(colour, 0.5f));
    }
}
