using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>A symbol: small a sign in one colour with a hard shadow, large a thing with light on it.</summary>
public sealed class Icon : Node
{
    const float Thing = 52;
    const float Emblem = 160;
    const float EdgeWeight = 0.022f;

    static readonly SKPaint _tint = new();
    static readonly SKSamplingOptions _linear = new(SKFilterMode.Linear);

    string _symbol;
    SKColor _colour;
    float _shadow = 3;
    Texture? _picture;

    public Icon(string symbol, float size, SKColor colour)
    {
        (_symbol, _colour) = (symbol, colour);
        (Width, Height) = (size, size);
    }

    /// <summary>A name in icons.json; an empty one draws nothing.</summary>
    public string Symbol
    {
        get => _symbol;
        set => Change(ref _symbol, value);
    }

    public SKColor Colour
    {
        get => _colour;
        set => Change(ref _colour, value);
    }

    public float Shadow
    {
        get => _shadow;
        set => Change(ref _shadow, value);
    }

    /// <summary>Shown in place of the symbol, once there is one.</summary>
    public Texture? Picture
    {
        get => _picture;
        set => Change(ref _picture, value);
    }

    protected override void Paint(SKCanvas canvas)
    {
        if (_picture?.Image is { } picture)
        {
            var place = SKRect.Create(Inner.Width, Inner.Height).AspectFit(new(picture.Width, picture.Height));
            canvas.DrawImage(picture, place, Engine.Picture.Smooth);
            return;
        }
        float pixels = Math.Max(Inner.Width, Inner.Height) * canvas.TotalMatrix.MapRadius(1);
        if (IconSet.Find(_symbol, pixels) is not { } mask)
            return;
        if (Inner.Width >= Emblem)
            DrawEdge(canvas, mask);
        else if (_shadow > 0)
            Draw(canvas, mask, Theme.Ink.WithAlpha(200), _shadow * 0.4f, _shadow);
        if (Inner.Width >= Thing)
            DrawLit(canvas, mask);
        else
            Draw(canvas, mask, _colour, 0, 0);
    }

    /// <summary>Inked like the wrestlers' edges, heavier below, with a gleam along the upper left.</summary>
    void DrawEdge(SKCanvas canvas, SKImage mask)
    {
        const int strokes = 12;
        float weight = Inner.Width * EdgeWeight;
        for (int i = 0; i < strokes; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / strokes);
            Draw(canvas, mask, Theme.Ink, cos * weight, sin * weight + (sin >= 0 ? weight * 0.7f : 0));
        }
        Draw(canvas, mask, Theme.Lighter(_colour, 0.65f), 0, 0);
    }

    void DrawLit(SKCanvas canvas, SKImage mask)
    {
        using var light = SKShader.CreateLinearGradient(
            new(0, Inner.Height * 0.1f),
            new(Inner.Width * 0.25f, Inner.Height),
            [Theme.Lighter(_colour, 0.38f), _colour, Theme.Shaded(_colour)],
            [0.1f, 0.5f, 1],
            SKShaderTileMode.Clamp
        );
        _tint.Shader = light;
        float gleam = Inner.Width >= Emblem ? Inner.Width * EdgeWeight : 0;
        Draw(canvas, mask, SKColors.White, gleam * 0.35f, gleam * 0.55f);
        _tint.Shader = null;
    }

    void Draw(SKCanvas canvas, SKImage mask, SKColor colour, float x, float y)
    {
        _tint.Color = colour;
        canvas.DrawImage(mask, SKRect.Create(x, y, Inner.Width, Inner.Height), _linear, _tint);
    }
}
