using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>How a text is drawn. The size is that of the font, in canvas units.</summary>
public sealed record TextLook(Face Face, float Size, SKColor Colour)
{
    /// <summary>The second colour of a gradient from top to bottom.</summary>
    public SKColor? Bottom { get; init; }

    public float Outline { get; init; }
    public SKColor OutlineColour { get; init; } = new(0xFF0B0A1A);

    /// <summary>How far the outline falls down behind the text.</summary>
    public float Drop { get; init; }

    public float Slant { get; init; }

    /// <summary>The colour of a line through the text.</summary>
    public SKColor Struck { get; init; }

    static readonly SKPaint _ink = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    public float LineHeight => MathF.Round(Size * 1.2f);

    public float Measure(string text) => Face.Shape(text, Size, Slant).Width;

    internal void PaintOutline(SKCanvas canvas, Face.Run run, float x, float baseline)
    {
        if (Outline <= 0 || run.Blob == null)
            return;
        _ink.Style = SKPaintStyle.StrokeAndFill;
        _ink.Color = OutlineColour;
        _ink.StrokeWidth = Outline * 2;
        if (Drop > 0)
            canvas.DrawText(run.Blob, x + Drop * 0.4f, baseline + Drop, _ink);
        canvas.DrawText(run.Blob, x, baseline, _ink);
        _ink.Style = SKPaintStyle.Fill;
    }

    internal void PaintInk(SKCanvas canvas, Face.Run run, float x, float baseline, SKColor? tint)
    {
        if (run.Blob == null)
            return;
        if (tint == null && Bottom is { } bottom)
        {
            canvas.Save();
            canvas.Translate(x, baseline - run.CapHeight);
            _ink.Color = SKColors.White;
            _ink.Shader = Brushes.Gradient(Colour, bottom, new(0, run.CapHeight));
            canvas.DrawText(run.Blob, 0, run.CapHeight, _ink);
            _ink.Shader = null;
            canvas.Restore();
            return;
        }
        _ink.Color = tint ?? Colour;
        canvas.DrawText(run.Blob, x, baseline, _ink);
    }

    internal static void PaintBar(SKCanvas canvas, SKRect bar, SKColor colour)
    {
        _ink.Color = colour;
        canvas.DrawRect(bar, _ink);
    }
}
