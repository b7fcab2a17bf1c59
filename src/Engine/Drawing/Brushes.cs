using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Gradients, blurs and dots that are asked for in every frame, kept.</summary>
static class Brushes
{
    readonly record struct Colours(SKColor Top, SKColor Bottom, SKColor? Right, SKSize Size);

    static readonly Kept<Colours, SKShader> _gradients = new(500, MakeGradient);
    static readonly Kept<float, SKMaskFilter> _blurs = new(100, sigma =>
        SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma)
    );
    static readonly Kept<SKSizeI, SKImage> _halftones = new(100, MakeHalftone);

    /// <summary>From top to bottom, and to a third colour on the right.</summary>
    public static SKShader Gradient(SKColor top, SKColor bottom, SKSize size, SKColor? right = null) =>
        _gradients[new(top, bottom, right, right == null ? new(0, size.Height) : size)];

    public static SKMaskFilter Blur(float sigma) => _blurs[sigma];

    /// <summary>Dots that grow towards the lower right corner: a mask, tinted when drawn.</summary>
    public static SKImage Halftone(SKSize box) => _halftones[box.ToSizeI()];

    static SKShader MakeGradient(Colours colours)
    {
        var down = Between(new(0, colours.Size.Height), colours.Top, colours.Bottom);
        if (colours.Right is not { } right)
            return down;
        var across = Between(new(colours.Size.Width, 0), right.WithAlpha(0), right);
        return SKShader.CreateCompose(down, across, SKBlendMode.SrcOver);
    }

    static SKShader Between(SKPoint end, SKColor from, SKColor to) =>
        SKShader.CreateLinearGradient(default, end, [from, to], SKShaderTileMode.Clamp);

    static SKImage MakeHalftone(SKSizeI size)
    {
        const float step = 11 * 0.7071f;
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Alpha8));
        using var dot = new SKPaint { IsAntialias = true };
        for (int row = 0; row * step < size.Height; row++)
        for (int column = row % 2; column * step < size.Width; column += 2)
        {
            float strength = (column * step / size.Width + row * step / size.Height) / 2;
            if (strength > 0.15f)
                surface.Canvas.DrawCircle(column * step, row * step, 4.6f * strength * strength, dot);
        }
        return surface.Snapshot();
    }
}
