using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>A picture that fills its box, cut at the sides and below if the shapes differ.</summary>
public class Picture(Texture? texture) : Node
{
    // Never trilinear: 40 times slower in memory, and no better to look at
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    static readonly SKPaint Plain = new() { IsAntialias = true };

    Texture? _texture = texture;
    SKRect _part = new(0, 0, 1, 1);
    bool _mirrored;

    public Texture? Texture
    {
        get => _texture;
        set => Change(ref _texture, value);
    }

    /// <summary>The part of the texture to show, from 0,0 to 1,1.</summary>
    public SKRect Part
    {
        get => _part;
        set => Change(ref _part, value);
    }

    public bool Mirrored
    {
        get => _mirrored;
        set => Change(ref _mirrored, value);
    }

    protected override void Paint(SKCanvas canvas)
    {
        if (Texture?.Image is not { } image || Inner.Width <= 0 || Inner.Height <= 0)
            return;
        float width = image.Width * Part.Width;
        float height = image.Height * Part.Height;
        float scale = Math.Max(Inner.Width / width, Inner.Height / height);
        var source = SKRect.Create(
            image.Width * Part.Left + (width - Inner.Width / scale) / 2,
            image.Height * Part.Top,
            Inner.Width / scale,
            Inner.Height / scale
        );
        canvas.Save();
        if (Mirrored)
            canvas.Scale(-1, 1, Inner.Width / 2, 0);
        canvas.DrawImage(image, source, SKRect.Create(Inner), Smooth, Plain);
        canvas.Restore();
    }
}
