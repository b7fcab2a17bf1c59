using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>A text. What doesn't fit its box is drawn smaller.</summary>
public class Label(string text, TextLook look) : Node
{
    const float SmallestScale = 0.4f;

    string _text = text;
    TextLook _look = look;
    Side _align;
    bool _wraps;
    bool _plain;
    IReadOnlyList<Span>? _spans;
    TextBlock? _block;
    float _blockWidth;

    public string Text
    {
        get => _text;
        set
        {
            if (_text == value)
                return;
            bool sameSize = !_wraps && Block().Size == new TextBlock(Parse(value), _look).Size;
            _text = value;
            Outdate();
            if (sameSize)
                Place(Box);
            else
                Relayout();
            Repaint();
        }
    }

    public TextLook Look
    {
        get => _look;
        set => Renew(ref _look, value);
    }

    /// <summary>Breaks a long text into lines.</summary>
    public bool Wraps
    {
        get => _wraps;
        set => Renew(ref _wraps, value);
    }

    /// <summary>Shows tags as they are: for what players have typed.</summary>
    public bool Plain
    {
        get => _plain;
        set => Renew(ref _plain, value);
    }

    public Side Align
    {
        get => _align;
        set => Change(ref _align, value);
    }

    /// <summary>The id of the link at a point of the canvas.</summary>
    public string? LinkAt(SKPoint point)
    {
        var inside = FromCanvas(point) - new SKPoint(Padding.Left, Padding.Top);
        return _block?.LinkAt(inside, Inner, Align);
    }

    void Renew<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Outdate();
        Relayout();
    }

    /// <summary>The old letters stay until the next layout: a tap or the mouse may change a text right before a frame.</summary>
    void Outdate()
    {
        _spans = null;
        _blockWidth = float.NaN;
    }

    IReadOnlyList<Span> Parse(string value) => _plain ? [new Span(value)] : Markup.Parse(value);

    TextBlock Block(float width = float.PositiveInfinity)
    {
        if (!_wraps)
            width = float.PositiveInfinity;
        if (_block == null || _blockWidth != width)
            _block = new TextBlock(_spans ??= Parse(_text), _look, width);
        _blockWidth = width;
        return _block;
    }

    protected override SKSize Measure(SKSize room)
    {
        var size = Block(room.Width).Size;
        return new(Math.Min(room.Width, MathF.Ceiling(size.Width)), size.Height);
    }

    protected override void Arrange(SKRect inner)
    {
        var block = Block(inner.Width);
        if (inner.Width <= 0 || inner.Height <= 0)
            return;
        // Fixed boxes are often a little lower than a line is high; the letters still fit
        float scale = 1;
        bool Fits() => block.Size.Width <= inner.Width + 1 && (!_wraps || block.Size.Height <= inner.Height + 1);
        while (!Fits() && scale > SmallestScale)
        {
            scale = _wraps ? scale * 0.94f : Math.Max(SmallestScale, scale * inner.Width / block.Size.Width);
            block = new TextBlock(_spans!, _look, _wraps ? inner.Width : float.PositiveInfinity, scale);
        }
        if (scale == 1)
            return;
        _block = block;
        _blockWidth = float.NaN; // the next layout begins with the full size again
    }

    protected override void Paint(SKCanvas canvas) => _block?.Paint(canvas, Inner, Align);
}
