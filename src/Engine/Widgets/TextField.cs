using System.Text;
using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>What a text field lets in.</summary>
public enum TextContent
{
    Any,
    WholeNumber,

    /// <summary>Digits and a point.</summary>
    Number,

    /// <summary>Letters and digits.</summary>
    Alphanumeric,
}

/// <summary>A line that the player types. A tap gives it the focus; Enter, Back or a tap elsewhere take it.</summary>
public class TextField : Node
{
    const float BlinkSeconds = 0.5f;

    readonly TextLook _look;
    string _text = "";
    int _caret;
    int _anchor; // the other end of what is selected
    float _shownCaretAt;
    bool _caretLit;

    public TextField(TextLook look)
    {
        _look = look;
        Solid = true;
        Clip = 0;
    }

    public string Text
    {
        get => _text;
        set
        {
            if (_text == value)
                return;
            _text = value;
            _caret = _anchor = value.Length;
            Repaint();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shown while the field is empty.</summary>
    public string Placeholder { get; set; } = "";

    /// <summary>How many characters fit; 0 for any number.</summary>
    public int Limit { get; set; }

    public TextContent Content { get; set; }

    /// <summary>Shows dots, for what nobody else shall read.</summary>
    public bool Masked { get; set; }

    public bool IsFocused => Stage?.Pointer.Focus == this;

    public event Action<string>? Changed;

    /// <summary>Enter was pressed.</summary>
    public event Action<string>? Submitted;

    /// <summary>Something was typed at the end that doesn't go in: the field is full, or takes no such letters.</summary>
    public event Action<string>? Overflowed;

    /// <summary>All of the text is selected, so that typing replaces it.</summary>
    public void Focus()
    {
        Stage!.Pointer.Focus = this;
        (_anchor, _caret) = (0, _text.Length);
    }

    string Visible => Masked ? new string('•', _text.Length) : _text;

    (int From, int To) Selection => (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));

    float XOf(int index) => _look.Measure(Visible[..index]);

    /// <summary>The first tap is for writing something else, the next one for going to a letter.</summary>
    protected internal override void OnPress(SKPoint point)
    {
        if (IsFocused)
            MoveTo(IndexAt(point), select: false);
        else
            Focus();
    }

    protected internal override bool TakesDrag(SKPoint way) => Math.Abs(way.X) > Math.Abs(way.Y);

    protected internal override void OnDrag(SKPoint point) => MoveTo(IndexAt(point), select: true);

    int IndexAt(SKPoint point)
    {
        float x = FromCanvas(point).X - Padding.Left + Scrolled;
        int index = 0;
        while (index < _text.Length && (XOf(index) + XOf(index + 1)) / 2 < x)
            index++;
        return index;
    }

    /// <summary>A long text moves so far that the caret can be seen.</summary>
    float Scrolled => Math.Max(0, XOf(_caret) - Inner.Width + 4);

    protected internal override void OnFocus(bool focused)
    {
        _anchor = _caret;
        Repaint();
    }

    protected internal override void OnType(string text)
    {
        bool isFull = Limit > 0 && _text.Length >= Limit;
        bool isAtEnd = _text != "" && _caret == _text.Length && _anchor == _caret;
        if (isAtEnd && (isFull || !text.EnumerateRunes().Select(ToContent).Any(Allowed)))
            Overflowed?.Invoke(text);
        else
            Insert(text);
    }

    protected internal override void OnKey(Key key)
    {
        var (from, to) = Selection;
        switch (key)
        {
            case Key.Enter:
                Stage!.Pointer.Focus = null;
                Submitted?.Invoke(_text);
                break;
            case Key.Back:
                var stage = Stage!;
                stage.Pointer.Focus = null;
                if (_text == "") // nothing was begun, so the page itself is meant
                    stage.Press(key);
                break;
            case Key.Next:
                FocusNext();
                break;
            case Key.Left:
                MoveTo(from < to ? from : Before(_caret), select: false);
                break;
            case Key.Right:
                MoveTo(from < to ? to : After(_caret), select: false);
                break;
            case Key.Home:
                MoveTo(0, select: false);
                break;
            case Key.End:
                MoveTo(_text.Length, select: false);
                break;
            case Key.Erase:
                Replace(from < to ? from : Before(_caret), to, "");
                break;
            case Key.Delete:
                Replace(from, from < to ? to : After(_caret), "");
                break;
            case Key.SelectAll:
                (_anchor, _caret) = (0, _text.Length);
                Repaint();
                break;
            case Key.Copy or Key.Cut when from < to && !Masked:
                Stage!.Desktop.Clipboard = _text[from..to];
                if (key == Key.Cut)
                    Replace(from, to, "");
                break;
            case Key.Paste:
                Insert(Stage!.Desktop.Clipboard.ReplaceLineEndings(" "));
                break;
        }
    }

    /// <summary>On to the field beside or below.</summary>
    void FocusNext()
    {
        var next = Parent?.Children.OfType<TextField>().SkipWhile(field => field != this).ElementAtOrDefault(1);
        Stage!.Pointer.Focus = null;
        next?.Focus();
    }

    // A character outside the basic plane takes two places, which belong together
    int Before(int index) => index < 2 || !char.IsSurrogatePair(_text, index - 2) ? Math.Max(0, index - 1) : index - 2;

    int After(int index) => index >= _text.Length ? index : index + (char.IsSurrogatePair(_text, index) ? 2 : 1);

    void MoveTo(int index, bool select)
    {
        _caret = index;
        if (!select)
            _anchor = index;
        _shownCaretAt = 0;
        Repaint();
    }

    /// <summary>Puts in what is allowed, can be drawn and fits, as if it were typed.</summary>
    public void Insert(string text)
    {
        var (from, to) = Selection;
        string fits = string.Concat(
            text.EnumerateRunes().Select(ToContent).Where(letter => Allowed(letter) && _look.Face.Has(letter))
        );
        if (Limit > 0)
        {
            int room = Math.Max(0, Limit - (_text.Length - (to - from)));
            if (fits.Length > room)
                fits = fits[..(room > 0 && char.IsHighSurrogate(fits[room - 1]) ? room - 1 : room)];
        }
        if (fits != "")
            Replace(from, to, fits);
    }

    /// <summary>Persian, Thai and other keyboards write digits of their own, which mean the same numbers.</summary>
    Rune ToContent(Rune letter) =>
        Content is TextContent.WholeNumber or TextContent.Number && Rune.IsDigit(letter)
            ? new('0' + (int)Rune.GetNumericValue(letter))
            : letter;

    bool Allowed(Rune letter) =>
        Content switch
        {
            TextContent.WholeNumber => letter.IsAscii && Rune.IsDigit(letter),
            TextContent.Number => letter.IsAscii && Rune.IsDigit(letter) || letter.Value == '.',
            TextContent.Alphanumeric => Rune.IsLetterOrDigit(letter),
            _ => !Rune.IsControl(letter),
        };

    void Replace(int from, int to, string with)
    {
        if (from == to && with == "")
            return;
        _text = _text[..from] + with + _text[to..];
        MoveTo(from + with.Length, select: false);
        Changed?.Invoke(_text);
    }

    protected override void OnFrame(float seconds)
    {
        _shownCaretAt += Stage!.RealSeconds;
        bool lit = IsFocused && _shownCaretAt % (2 * BlinkSeconds) < BlinkSeconds;
        Change(ref _caretLit, lit);
    }

    protected override SKSize Measure(SKSize room) => new(room.Width, _look.LineHeight);

    protected override void Paint(SKCanvas canvas)
    {
        var shown = _text == "" ? new Span(Placeholder) { Alpha = 120 } : new Span(Visible);
        canvas.Save();
        canvas.ClipRect(SKRect.Create(Inner));
        canvas.Translate(-Scrolled, 0);
        var (from, to) = Selection;
        if (from < to)
            Bar(canvas, XOf(from), XOf(to) - XOf(from), _look.Colour.WithAlpha(70));
        var size = new SKSize(float.MaxValue, Inner.Height);
        new TextBlock([shown], _look).Paint(canvas, size, Side.Start);
        if (_caretLit)
            Bar(canvas, XOf(_caret), 3, _look.Colour);
        canvas.Restore();
    }

    void Bar(SKCanvas canvas, float x, float width, SKColor colour)
    {
        float height = _look.LineHeight;
        TextLook.PaintBar(canvas, SKRect.Create(x, (Inner.Height - height) / 2, width, height), colour);
    }
}
