using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>A text broken into lines for a width, ready to be drawn.</summary>
sealed class TextBlock
{
    readonly record struct Piece(Span Span, Face.Run Run, float X);

    sealed class Line
    {
        public List<Piece> Pieces { get; } = [];
        public float Width { get; set; }
        public float Height { get; set; }
        public float CapHeight => Pieces.Count == 0 ? 0 : Pieces.Max(piece => piece.Run.CapHeight);
    }

    /// <summary>Where a long word may break; seen only if it does, as a hyphen.</summary>
    const char SoftHyphen = '\u00AD';

    /// <summary>What has more letters is an address or a path, and may break anywhere.</summary>
    const int LongestWord = 40;

    readonly TextLook _look;
    readonly float _scale;
    readonly List<Line> _lines = [new()];

    /// <param name="width">Where lines break; infinite if they shall not.</param>
    public TextBlock(IReadOnlyList<Span> spans, TextLook look, float width = float.PositiveInfinity, float scale = 1)
    {
        _look = look;
        _scale = scale;
        foreach (var span in spans)
            Add(span, width);
        Size = new(_lines.Max(line => line.Width), _lines.Sum(line => HeightOf(line)));
    }

    public SKSize Size { get; }

    float HeightOf(Line line) => line.Height > 0 ? line.Height : _look.LineHeight * _scale;

    void Add(Span span, float width)
    {
        string[] rows = span.Text.Split('\n');
        for (int i = 0; i < rows.Length; i++)
        {
            if (i > 0)
                _lines.Add(new Line());
            AddRow(span, rows[i], width);
        }
    }

    /// <summary>Fills the line with as many words as fit, then goes on in the next one.</summary>
    void AddRow(Span span, string row, float width)
    {
        if (float.IsInfinity(width))
        {
            Put(span, row);
            return;
        }
        int start = 0;
        float used = _lines[^1].Width;
        for (int at = 0, next; at < row.Length; at = next)
        {
            next = WordEnd(row, at);
            float word = Shape(span, LineEnd(row[at..next])).Width;
            bool isWord = next - row.LastIndexOf(' ', at) <= LongestWord;
            while (!isWord && word > width && next > at + 1)
            {
                next = Math.Min(next - 1, at + Math.Max(1, (int)((next - at) * width / word)));
                word = Shape(span, row[at..next]).Width;
            }
            if (used > 0 && used + word > width)
            {
                Put(span, LineEnd(row[start..at]));
                _lines.Add(new Line());
                (start, used) = (at, 0);
            }
            used += Shape(span, row[at..next]).Width;
        }
        Put(span, row[start..]);
    }

    static string LineEnd(string text)
    {
        text = text.TrimEnd();
        return text is [.. var word, SoftHyphen] ? word + "-" : text;
    }

    /// <summary>A word takes its spaces along. Chinese and Japanese may break after every character.</summary>
    static int WordEnd(string row, int at)
    {
        while (at < row.Length && row[at] != ' ' && row[at] < '\u2E80')
            if (row[at++] == SoftHyphen)
                return at;
        if (at < row.Length && row[at] >= '\u2E80')
            at += char.IsSurrogatePair(row, at) ? 2 : 1;
        while (at < row.Length && row[at] == ' ')
            at++;
        return at;
    }

    void Put(Span span, string text)
    {
        if (text == "")
            return;
        var line = _lines[^1];
        var run = Shape(span, text);
        line.Pieces.Add(new Piece(span, run, line.Width));
        line.Width += run.Width;
        line.Height = Math.Max(line.Height, MathF.Round((span.Size ?? _look.Size) * 1.2f * _scale));
    }

    Face.Run Shape(Span span, string text) =>
        _look.Face.Shape(text.Replace($"{SoftHyphen}", ""), (span.Size ?? _look.Size) * _scale, _look.Slant);

    /// <summary>Capitals stand in the middle of their line, whatever the font thinks of its height.</summary>
    IEnumerable<(Line Line, float X, float Baseline, float Top)> Places(SKSize box, Side align)
    {
        float top = (box.Height - Size.Height) / 2;
        foreach (var line in _lines)
        {
            float height = HeightOf(line);
            float x = align.Indent(box.Width - line.Width);
            yield return (line, x, top + (height + line.CapHeight) / 2, top);
            top += height;
        }
    }

    public void Paint(SKCanvas canvas, SKSize box, Side align)
    {
        foreach (var (line, left, baseline, _) in Places(box, align))
        {
            foreach (var piece in line.Pieces)
                if (piece.Span.Alpha > 0)
                    _look.PaintOutline(canvas, piece.Run, left + piece.X, baseline);
            foreach (var piece in line.Pieces)
                PaintPiece(canvas, piece, left + piece.X, baseline);
            if (_look.Struck.Alpha > 0 && line.Width > 0)
                Strike(canvas, SKRect.Create(left, baseline - line.CapHeight, line.Width, line.CapHeight));
        }
    }

    /// <summary>From corner to corner, since digits can't be read behind a level line.</summary>
    void Strike(SKCanvas canvas, SKRect line)
    {
        const float degrees = -12;
        canvas.Save();
        canvas.RotateDegrees(degrees, line.MidX, line.MidY);
        TextLook.PaintBar(canvas, SKRect.Create(line.Left - 8, line.MidY - 1.5f, line.Width + 16, 3), _look.Struck);
        canvas.Restore();
    }

    void PaintPiece(SKCanvas canvas, Piece piece, float x, float baseline)
    {
        var span = piece.Span;
        var tint = span.Alpha < 255 ? (span.Colour ?? _look.Colour).WithAlpha(span.Alpha) : span.Colour;
        _look.PaintInk(canvas, piece.Run, x, baseline, tint);
        if (!span.Underlined)
            return;
        float thickness = Math.Max(1, piece.Run.CapHeight * 0.09f);
        var bar = SKRect.Create(x, baseline + thickness * 1.6f, piece.Run.Width, thickness);
        TextLook.PaintBar(canvas, bar, tint ?? _look.Colour);
    }

    /// <summary>The id of the link at a point of the box.</summary>
    public string? LinkAt(SKPoint point, SKSize box, Side align)
    {
        foreach (var (line, left, _, top) in Places(box, align))
            if (point.Y >= top && point.Y < top + HeightOf(line))
                foreach (var piece in line.Pieces)
                    if (point.X >= left + piece.X && point.X < left + piece.X + piece.Run.Width)
                        return piece.Span.Link;
        return null;
    }
}
