using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Gradients, blurs and dots that are asked for in every frame, kept.</summary>
static class Brushes
{
    const int MostGradients = 500;

    static readonly Dictionary<(SKColor, SKColor, SKColor?, SKSize), SKShader> Gradients = [];
    static readonly Dictionary<float, SKMaskFilter> Blurs = [];
    static readonly Dictionary<SKSizeI, SKImage> Halftones = [];

    /// <summary>From top to bottom, and to a third colour on the right.</summary>
    public static SKShader Gradient(SKColor top, SKColor bottom, SKSize size, SKColor? right = null)
    {
        var key = (top, bottom, right, right == null ? new SKSize(0, size.Height) : size);
        if (Gradients.TryGetValue(key, out var shader))
            return shader;
        if (Gradients.Count >= MostGradients)
            Gradients.Clear();
        shader = Between(new(0, size.Height), top, bottom);
        if (right is { } colour)
            shader = SKShader.CreateCompose(
                shader,
                Between(new(size.Width, 0), colour.WithAlpha(0), colour),
                SKBlendMode.SrcOver
            );
        return Gradients[key] = shader;
    }

    static SKShader Between(SKPoint end, SKColor from, SKColor to) =>
        SKShader.CreateLinearGradient(default, end, [from, to], SKShaderTileMode.Clamp);

    public static SKMaskFilter Blur(float sigma) =>
        Blurs.TryGetValue(sigma, out var blur)
            ? blur
            : Blurs[sigma] = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma);

    /// <summary>Dots that grow towards the lower right corner: a mask, tinted when drawn.</summary>
    public static SKImage Halftone(SKSize box)
    {
        const float step = 11 * 0.7071f;
        var size = box.ToSizeI();
        if (Halftones.TryGetValue(size, out var image))
            return image;
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Alpha8));
        using var dot = new SKPaint { IsAntialias = true };
        for (int row = 0; row * step < size.Height; row++)
        for (int column = row % 2; column * step < size.Width; column += 2)
        {
            float strength = (column * step / size.Width + row * step / size.Height) / 2;
            if (strength > 0.15f)
                surface.Canvas.DrawCircle(column * step, row * step, 4.6f * strength * strength, dot);
        }
        return Halftones[size] = surface.Snapshot();
    }
}
