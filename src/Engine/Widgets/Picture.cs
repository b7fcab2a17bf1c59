using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>How a picture of another shape goes into its box.</summary>
public enum PictureFit
{
    /// <summary>Fills the box; what is too much is cut at both sides, or below.</summary>
    Cover,

    /// <summary>Is seen whole, with room around it.</summary>
    Whole,

    /// <summary>Is pulled into shape.</summary>
    Stretched,

    /// <summary>Is repeated in its own size.</summary>
    Tiled,
}

/// <summary>Shows a texture.</summary>
public class Picture(Texture? texture) : Node
{
    // Never trilinear: 40 times slower in memory, and no better to look at
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    Texture? _texture = texture;
    PictureFit _fit;
    SKRect _part = new(0, 0, 1, 1);
    bool _mirrored;
    SKColor _tint = SKColors.White;
    Filling? _filling;

    public Texture? Texture
    {
        get => _texture;
        set => Change(ref _texture, value);
    }

    public PictureFit Fit
    {
        get => _fit;
        set => Change(ref _fit, value);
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

    /// <summary>Every colour is multiplied by this one.</summary>
    public SKColor Tint
    {
        get => _tint;
        set => Change(ref _tint, value);
    }

    /// <summary>Shows only a share of it.</summary>
    public Filling? Filling
    {
        get => _filling;
        set => Change(ref _filling, value);
    }

    protected override void Paint(SKCanvas canvas)
    {
        if (Texture?.Image is not { } image || Inner.Width <= 0 || Inner.Height <= 0)
            return;
        canvas.Save();
        Filling?.Clip(canvas, Inner);
        if (Mirrored)
            canvas.Scale(-1, 1, Inner.Width / 2, 0);
        using var tint = Tint == SKColors.White ? null : SKColorFilter.CreateBlendMode(Tint, SKBlendMode.Modulate);
        using var paint = new SKPaint { IsAntialias = true, ColorFilter = tint };
        if (Fit == PictureFit.Tiled)
            PaintTiles(canvas, image, paint);
        else
        {
            var (source, target) = Frame(image);
            canvas.DrawImage(image, source, target, Smooth, paint);
        }
        canvas.Restore();
    }

    void PaintTiles(SKCanvas canvas, SKImage image, SKPaint paint)
    {
        using var tiles = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat);
        paint.Shader = tiles;
        canvas.DrawRect(SKRect.Create(Inner), paint);
    }

    /// <summary>What to take of the image, and where to put it.</summary>
    (SKRect Source, SKRect Target) Frame(SKImage image)
    {
        var part = SKRect.Create(
            image.Width * Part.Left,
            image.Height * Part.Top,
            image.Width * Part.Width,
            image.Height * Part.Height
        );
        float across = Inner.Width / part.Width;
        float down = Inner.Height / part.Height;
        switch (Fit)
        {
            case PictureFit.Cover:
                float zoom = Math.Max(across, down);
                float width = Inner.Width / zoom;
                float left = part.Left + (part.Width - width) / 2;
                return (SKRect.Create(left, part.Top, width, Inner.Height / zoom), SKRect.Create(Inner));
            case PictureFit.Whole:
                return (part, SKRect.Create(Inner).AspectFit(part.Size));
            default:
                return (part, SKRect.Create(Inner));
        }
    }
}
