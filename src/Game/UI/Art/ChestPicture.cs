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
        StrokeWidth = 2,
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
        float Depth(ChestPanel panel) =>
            Vector3.Transform((panel.A + panel.B + panel.C + panel.D) / 4 - middle, _view).Z;
        foreach (var panel in _shape.Body.Concat(_shape.Lid).OrderBy(Depth))
        {
            var outward = Vector3.Normalize(Vector3.Cross(panel.B - panel.A, panel.D - panel.A));
            if (Vector3.TransformNormal(outward, _view).Z <= 0.01f)
                continue;
            using var path = new SKPath();
            path.AddPoly([Seen(panel.A), Seen(panel.B), Seen(panel.C), Seen(panel.D)], close: true);
            var colour = new SKColor(0xFF000000 | panel.Colour);
            _fill.Color =
                outward.Y > 0.5f ? Theme.Lighter(colour, 0.3f)
                : outward.Z > 0.5f ? colour
                : Theme.Darker(colour, 0.35f);
            canvas.DrawPath(path, _fill);
            canvas.DrawPath(path, _line);
        }
    }
}
