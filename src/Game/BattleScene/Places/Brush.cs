using SkiaSharp;
using VexoGame.UI;

namespace VexoGame.BattleScene.Places;

/// <summary>Paints flat shapes in plain colours, in metres from the upper left.</summary>
sealed class Brush(SKCanvas canvas) : IDisposable
{
    readonly SKPaint _paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round };

    SKPaint With(uint rgb, float alpha = 1, float line = 0)
    {
        _paint.Shader = null;
        _paint.Color = new SKColor(0xFF000000 | rgb).WithAlpha((byte)(alpha * 255));
        _paint.Style = line > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
        _paint.StrokeWidth = line;
        return _paint;
    }

    public void Box(float x, float y, float width, float height, uint rgb, float alpha = 1) =>
        canvas.DrawRect(x, y, width, height, With(rgb, alpha));

    public void Frame(float x, float y, float width, float height, float line, uint rgb) =>
        canvas.DrawRect(x, y, width, height, With(rgb, 1, line));

    /// <summary>From one colour at its top to another at its bottom.</summary>
    public void Fade(float x, float y, float width, float height, uint top, uint bottom)
    {
        var paint = With(0xFFFFFF);
        SKColor[] colours = [new(0xFF000000 | top), new(0xFF000000 | bottom)];
        using var shader = SKShader.CreateLinearGradient(
            new(0, y),
            new(0, y + height),
            colours,
            SKShaderTileMode.Clamp
        );
        paint.Shader = shader;
        canvas.DrawRect(x, y, width, height, paint);
        paint.Shader = null;
    }

    public void Disc(float x, float y, float radius, uint rgb, float alpha = 1) =>
        canvas.DrawCircle(x, y, radius, With(rgb, alpha));

    public void Circle(float x, float y, float radius, float line, uint rgb, float alpha = 1) =>
        canvas.DrawCircle(x, y, radius, With(rgb, alpha, line));

    public void Line(float x, float y, float toX, float toY, float width, uint rgb, float alpha = 1) =>
        canvas.DrawLine(x, y, toX, toY, With(rgb, alpha, width));

    public void Shape(uint rgb, params ReadOnlySpan<SKPoint> corners)
    {
        using var path = new SKPath();
        path.AddPoly(corners);
        canvas.DrawPath(path, With(rgb));
    }

    /// <summary>Headline letters around a middle.</summary>
    public void Write(string text, float x, float y, float size, uint rgb, float glow = 0)
    {
        var run = Theme.Tab.Face.Shape(text, 100); // letters are shaped for pixels, not for metres
        if (run.Blob == null)
            return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 100);
        canvas.Translate(-run.Width / 2, run.CapHeight / 2);
        if (glow > 0)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);
            var halo = With(rgb, glow, 16);
            halo.MaskFilter = blur;
            canvas.DrawText(run.Blob, 0, 0, halo);
            halo.MaskFilter = null;
        }
        canvas.DrawText(run.Blob, 0, 0, With(rgb));
        canvas.Restore();
    }

    /// <summary>The game's name, around a middle.</summary>
    public void PrintLogo(float x, float y, float size)
    {
        const float pixels = 100; // it is drawn for a page
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / pixels);
        Logo.Draw(canvas, pixels);
        canvas.Restore();
    }

    public void Dispose() => _paint.Dispose();
}
