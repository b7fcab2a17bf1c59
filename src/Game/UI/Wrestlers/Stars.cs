using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>A row of stars, some of them lit.</summary>
public sealed class Stars : Node
{
    const int MaskSize = 128;
    const float Spacing = 0.94f;

    static readonly SKPaint _tint = new();
    static readonly Lazy<SKImage> _star = new(() => DrawStar(SKColorType.Alpha8, null));

    /// <summary>Light comes from above.</summary>
    static readonly Lazy<SKImage> _golden = new(() =>
        DrawStar(
            SKColorType.Rgba8888,
            SKShader.CreateLinearGradient(
                new(0, MaskSize * 0.1f),
                new(0, MaskSize * 0.9f),
                [Theme.Lighter(Theme.Star, 0.45f), Theme.Star, Theme.Orange],
                [0, 0.45f, 1],
                SKShaderTileMode.Clamp
            )
        )
    );

    readonly int _count;
    readonly float _size;
    int _lit;
    SKColor _colour = Theme.Star;

    public Stars(int count, float size)
    {
        (_count, _size) = (count, size);
        (Width, Height) = (size * ((count - 1) * Spacing + 1), size);
    }

    public int Lit
    {
        get => _lit;
        set => Change(ref _lit, value);
    }

    public SKColor Colour
    {
        get => _colour;
        set => Change(ref _colour, value);
    }

    protected override void Paint(SKCanvas canvas)
    {
        for (int i = 0; i < _count; i++)
        {
            var place = SKRect.Create(i * _size * Spacing, 0, _size, _size);
            Draw(canvas, SKRect.Inflate(place, _size * 0.08f, _size * 0.08f), Theme.Ink);
            if (i < _lit && _colour == Theme.Star)
                canvas.DrawImage(_golden.Value, place, Picture.Smooth);
            else
                Draw(canvas, place, i < _lit ? _colour : Theme.Ghost);
        }
    }

    static void Draw(SKCanvas canvas, SKRect place, SKColor colour)
    {
        _tint.Color = colour;
        canvas.DrawImage(_star.Value, place, Picture.Smooth, _tint);
    }

    static SKImage DrawStar(SKColorType colours, SKShader? shade)
    {
        const float middle = MaskSize / 2f;
        var corners = new SKPoint[10];
        for (int i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((i / 5f - 0.5f) * MathF.PI);
            float radius = i % 2 == 0 ? 56 : 27;
            corners[i] = new(middle + cos * radius, middle + 2 + sin * radius);
        }
        using var light = shade;
        using var surface = SKSurface.Create(new SKImageInfo(MaskSize, MaskSize, colours));
        using var path = new SKPath();
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = light,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 9,
            StrokeJoin = SKStrokeJoin.Round,
        };
        path.AddPoly(corners, close: true);
        surface.Canvas.DrawPath(path, paint);
        return surface.Snapshot();
    }
}
