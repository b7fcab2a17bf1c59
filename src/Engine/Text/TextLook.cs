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

    static readonly SKPaint Ink = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    public float LineHeight => MathF.Round(Size * 1.2f);

    public float Measure(string text) => Face.Shape(text, Size, Slant).Width;

    internal void PaintOutline(SKCanvas canvas, Face.Run run, float x, float baseline)
    {
        if (Outline <= 0 || run.Blob == null)
            return;
        Ink.Style = SKPaintStyle.StrokeAndFill;
        Ink.Color = OutlineColour;
        Ink.StrokeWidth = Outline * 2;
        if (Drop > 0)
            canvas.DrawText(run.Blob, x + Drop * 0.4f, baseline + Drop, Ink);
        canvas.DrawText(run.Blob, x, baseline, Ink);
        Ink.Style = SKPaintStyle.Fill;
    }

    internal void PaintInk(SKCanvas canvas, Face.Run run, float x, float baseline, SKColor? tint)
    {
        if (run.Blob == null)
            return;
        if (tint == null && Bottom is { } bottom)
        {
            canvas.Save();
            canvas.Translate(x, baseline - run.CapHeight);
            Ink.Color = SKColors.White;
            Ink.Shader = Brushes.Gradient(Colour, bottom, new(0, run.CapHeight));
            canvas.DrawText(run.Blob, 0, run.CapHeight, Ink);
            Ink.Shader = null;
            canvas.Restore();
            return;
        }
        Ink.Color = tint ?? Colour;
        canvas.DrawText(run.Blob, x, baseline, Ink);
    }

    internal static void PaintBar(SKCanvas canvas, SKRect bar, SKColor colour)
    {
        Ink.Color = colour;
        canvas.DrawRect(bar, Ink);
    }
}
