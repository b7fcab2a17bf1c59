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
        // Skia only gets their addresses: what nobody holds until it returns can be collected on the way, and crashes.
        using (down)
        using (var across = Between(new(colours.Size.Width, 0), right.WithAlpha(0), right))
            return SKShader.CreateCompose(down, across, SKBlendMode.SrcOver);
    }

    static SKShader Between(SKPoint end, SKColor from, SKColor to) =>
        SKShader.CreateLinearGradient(default, end, [from, to], SKShaderTileMode.Clamp);

    /// <summary>Pixel by pixel: the thousands of circles of one panel would hold up the page that it comes in on.</summary>
    static SKImage MakeHalftone(SKSizeI size)
    {
        const float step = 11 * 0.7071f;
        byte[] mask = new byte[size.Width * size.Height];
        for (int row = 0; row * step < size.Height; row++)
        for (int column = row % 2; column * step < size.Width; column += 2)
        {
            float strength = (column * step / size.Width + row * step / size.Height) / 2;
            if (strength > 0.15f)
                AddDot(mask, size, column * step, row * step, 4.6f * strength * strength);
        }
        return SKImage.FromPixelCopy(new SKImageInfo(size.Width, size.Height, SKColorType.Alpha8), mask);
    }

    static void AddDot(byte[] mask, SKSizeI size, float x, float y, float radius)
    {
        float ink = 255 * Math.Min(1, 4 * radius * radius); // dots smaller than a pixel only tint it
        int right = Math.Min(size.Width - 1, (int)(x + radius + 1));
        int bottom = Math.Min(size.Height - 1, (int)(y + radius + 1));
        for (int down = Math.Max(0, (int)(y - radius - 1)); down <= bottom; down++)
        for (int across = Math.Max(0, (int)(x - radius - 1)); across <= right; across++)
        {
            float beyond = float.Hypot(across + 0.5f - x, down + 0.5f - y) - radius;
            if (beyond < 0.5f)
                mask[down * size.Width + across] = (byte)(ink * Math.Min(1, 0.5f - beyond));
        }
    }
}
