using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>The way in which a picture fills up. A radial one turns round a corner, a side or the middle.</summary>
public enum FillMethod
{
    Horizontal,
    Vertical,
    Radial90,
    Radial180,
    Radial360,
}

/// <summary>Shows a share of a picture, as for meters and cool-downs.</summary>
/// <param name="Origin">
/// Where it begins. Horizontal: left, right. Vertical: bottom, top. Radial90: bottom left, top left, top right,
/// bottom right. Radial180: bottom, left, top, right. Radial360: bottom, right, top, left.
/// </param>
public readonly record struct Filling(FillMethod Method, float Share, int Origin = 0, bool Clockwise = true)
{
    public void Clip(SKCanvas canvas, SKSize size)
    {
        if (Share >= 1)
            return;
        float share = Math.Max(0, Share);
        switch (Method)
        {
            case FillMethod.Horizontal:
                float width = size.Width * share;
                canvas.ClipRect(SKRect.Create(Origin == 0 ? 0 : size.Width - width, 0, width, size.Height));
                break;
            case FillMethod.Vertical:
                float height = size.Height * share;
                canvas.ClipRect(SKRect.Create(0, Origin == 0 ? size.Height - height : 0, size.Width, height));
                break;
            default:
                ClipWedge(canvas, size, share);
                break;
        }
    }

    void ClipWedge(SKCanvas canvas, SKSize size, float share)
    {
        // Pivot in shares of the size; angles in degrees, clockwise from the right
        var (x, y, start, sweep) = (Method, Origin) switch
        {
            (FillMethod.Radial90, 0) => (0f, 1f, -90f, 90f),
            (FillMethod.Radial90, 1) => (0f, 0f, 0f, 90f),
            (FillMethod.Radial90, 2) => (1f, 0f, 90f, 90f),
            (FillMethod.Radial90, _) => (1f, 1f, 180f, 90f),
            (FillMethod.Radial180, 0) => (0.5f, 1f, 180f, 180f),
            (FillMethod.Radial180, 1) => (0f, 0.5f, -90f, 180f),
            (FillMethod.Radial180, 2) => (0.5f, 0f, 0f, 180f),
            (FillMethod.Radial180, _) => (1f, 0.5f, 90f, 180f),
            (_, 0) => (0.5f, 0.5f, 90f, 360f),
            (_, 1) => (0.5f, 0.5f, 0f, 360f),
            (_, 2) => (0.5f, 0.5f, -90f, 360f),
            _ => (0.5f, 0.5f, 180f, 360f),
        };
        if (!Clockwise)
            (start, sweep) = (start + sweep, -sweep);
        float reach = size.Width + size.Height;
        var pivot = new SKPoint(x * size.Width, y * size.Height);
        using var wedge = new SKPath();
        wedge.MoveTo(pivot);
        wedge.ArcTo(SKRect.Create(pivot.X - reach, pivot.Y - reach, 2 * reach, 2 * reach), start, sweep * share, false);
        wedge.Close();
        canvas.ClipPath(wedge, antialias: true);
    }
}
