using System.Text;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace VexoGame.Engine;

/// <summary>A typeface and those that help out where it lacks a letter. The system's fonts are never asked.</summary>
public sealed class Face
{
    /// <summary>A shaped text, ready to be drawn from its base line.</summary>
    public sealed record Run(SKTextBlob? Blob, float Width, float CapHeight);

    readonly (SKTypeface Type, SKShaper Shaper)[] _chain;
    readonly Kept<(string Text, float Size, float Slant), Run> _runs;

    public Face(params IEnumerable<string> files)
    {
        _chain = [.. files.Select(Open)];
        _runs = new(4000, wanted => ShapeAnew(wanted.Text, wanted.Size, wanted.Slant));
    }

    static (SKTypeface, SKShaper) Open(string file)
    {
        var type = SKTypeface.FromFile(file) ?? throw new FileNotFoundException($"{file} is not a font.", file);
        return (type, new SKShaper(type));
    }

    /// <summary>On any thread.</summary>
    public Run Shape(string text, float size, float slant = 0)
    {
        lock (_runs)
            return _runs[(text, size, slant)];
    }

    Run ShapeAnew(string text, float size, float slant)
    {
        using var builder = new SKTextBlobBuilder();
        float x = 0;
        for (int start = 0, end; start < text.Length; start = end)
        {
            int face = FaceFor(text, start);
            for (end = start + 1; end < text.Length; end++)
                if (!char.IsLowSurrogate(text[end]) && FaceFor(text, end) != face)
                    break;
            using var font = Font(_chain[face].Type, size, slant);
            var shaped = _chain[face].Shaper.Shape(text[start..end], x, 0, font);
            if (shaped.Codepoints.Length > 0)
                builder.AddPositionedRun([.. shaped.Codepoints.Select(glyph => (ushort)glyph)], font, shaped.Points);
            x += shaped.Width;
        }
        using var main = Font(_chain[0].Type, size, slant);
        return new Run(builder.Build(), x, main.Metrics.CapHeight);
    }

    static SKFont Font(SKTypeface type, float size, float slant) =>
        new(type, size)
        {
            SkewX = -slant,
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
        };

    /// <summary>Otherwise a box stands in its place.</summary>
    public bool Has(Rune letter) => _chain.Any(face => face.Type.ContainsGlyph(letter.Value));

    int FaceFor(string text, int at)
    {
        int letter = char.IsSurrogatePair(text, at) ? char.ConvertToUtf32(text, at) : text[at];
        return Math.Max(0, Array.FindIndex(_chain, face => face.Type.ContainsGlyph(letter)));
    }
}
