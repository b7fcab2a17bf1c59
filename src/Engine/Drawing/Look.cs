using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>How a panel is drawn: every part is optional.</summary>
public sealed record Look
{
    public SKColor Top { get; init; }
    public SKColor Bottom { get; init; }

    /// <summary>A third colour that comes in from the right.</summary>
    public SKColor? Right { get; init; }

    public SKColor Border { get; init; }
    public float BorderWidth { get; init; }
    public float Radius { get; init; } = 12;

    /// <summary>How far it leans, as a share of its height.</summary>
    public float Slant { get; init; }

    /// <summary>Strength of the halftone dots.</summary>
    public float Dots { get; init; }

    public bool Shadow { get; init; }
    public bool Shine { get; init; }
    public SKColor Glow { get; init; }
    public float GlowSize { get; init; } = 24;

    static readonly SKPaint _fill = new() { IsAntialias = true };
    static readonly SKPaint _stroke = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
    static readonly SKSamplingOptions _linear = new(SKFilterMode.Linear);

    public void Paint(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        int saved = canvas.Save();
        if (Glow.Alpha > 0) // before the slant: a slanted blur costs 8 times as much, and nobody sees it
            PaintGlow(canvas, box);
        if (Slant != 0)
        {
            canvas.Translate(Slant * size.Height / 2, 0);
            canvas.Skew(-Slant, 0);
        }
        if (Shadow)
            Round(canvas, SKRect.Create(4, 8, size.Width, size.Height), Radius, new(0xB30B0A1A));
        bool borderBelow = Slant != 0 && BorderWidth > 0; // a slanted stroke costs 10 times a slanted fill
        if (borderBelow)
        {
            Round(canvas, box, Radius, Border);
            box.Inflate(-BorderWidth, -BorderWidth);
        }
        PaintGround(canvas, box, borderBelow ? Math.Max(0, Radius - BorderWidth) : Radius);
        if (Dots > 0)
            PaintDots(canvas, box);
        if (Shine)
            PaintShine(canvas, box);
        if (BorderWidth > 0 && !borderBelow)
            PaintBorder(canvas, box);
        canvas.RestoreToCount(saved);
    }

    static void Round(SKCanvas canvas, SKRect box, float radius, SKColor colour)
    {
        _fill.Color = colour;
        canvas.DrawRoundRect(box, radius, radius, _fill);
    }

    void PaintGlow(SKCanvas canvas, SKRect box)
    {
        _fill.MaskFilter = Brushes.Blur(GlowSize / 2);
        Round(canvas, box, Radius, Glow);
        _fill.MaskFilter = null;
    }

    void PaintGround(SKCanvas canvas, SKRect box, float radius)
    {
        if (Top.Alpha + Bottom.Alpha == 0)
            return;
        bool plain = Top == Bottom && Right == null;
        if (!plain)
            _fill.Shader = Brushes.Gradient(Top, Bottom, new(box.Width, box.Height), Right);
        Round(canvas, box, radius, plain ? Top : SKColors.White);
        _fill.Shader = null;
    }

    void PaintDots(SKCanvas canvas, SKRect box)
    {
        if (box.Width < 1 || box.Height < 1)
            return;
        _fill.Color = SKColors.White.WithAlpha((byte)(Dots * 255));
        _fill.BlendMode = SKBlendMode.Plus;
        canvas.DrawImage(Brushes.Halftone(box.Size), 0, 0, _linear, _fill);
        _fill.BlendMode = SKBlendMode.SrcOver;
    }

    static void PaintShine(SKCanvas canvas, SKRect box)
    {
        _fill.Shader = Brushes.Gradient(new(0x48FFFFFF), new(0x0AFFFFFF), new(0, box.Height * 0.4f));
        Round(canvas, SKRect.Create(6, 5, box.Width - 12, box.Height * 0.36f), 6, SKColors.White);
        _fill.Shader = null;
    }

    void PaintBorder(SKCanvas canvas, SKRect box)
    {
        float half = BorderWidth / 2;
        box.Inflate(-half, -half);
        _stroke.Color = Border;
        _stroke.StrokeWidth = BorderWidth;
        canvas.DrawRoundRect(box, Math.Max(0, Radius - half), Math.Max(0, Radius - half), _stroke);
    }
}
