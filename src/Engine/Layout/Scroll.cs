using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>A window on larger content: wheel, drag, fling, and a soft end. Only what can be seen is painted.</summary>
public class Scroll : Node
{
    const float WheelStep = 160;
    const float FlingFading = 3.2f;
    const float FastSpeed = 200;
    const float Rim = 30; // shadows and glows may reach out of it

    /// <summary>A tap may wander this far over a list before the list moves.</summary>
    static readonly SKSize _deadZone = new(Stage.Canvas.Width * 0.02f, Stage.Canvas.Height * 0.02f);

    readonly Queue<(double Time, float At)> _trail = new();
    readonly bool _sideways;
    float _offset;
    float _speed;
    float _last;
    float? _target;
    bool _held;

    public Scroll(Node content, bool sideways = false)
    {
        _sideways = sideways;
        Solid = true;
        Add(content);
    }

    public Node Content => Children[0];

    public bool IsSideways => _sideways;

    /// <summary>Stays where it is, whatever the player does.</summary>
    public bool IsFixed { get; set; }

    /// <summary>How far the content has moved, in canvas units.</summary>
    public float Offset
    {
        get => _offset;
        set
        {
            if (_offset == value)
                return;
            _offset = value;
            Content.Shift = _sideways ? new(-value, 0) : new(0, -value);
        }
    }

    /// <summary>The largest offset.</summary>
    public float End => Math.Max(0, Along(Content.Box.Size) - Along(Inner));

    public bool IsMoving => _held || _target != null || Math.Abs(_speed) > 8;

    float Along(SKSize size) => _sideways ? size.Width : size.Height;

    float Along(SKPoint point) => _sideways ? point.X : point.Y;

    /// <summary>Glides to an offset.</summary>
    public void GlideTo(float offset)
    {
        _speed = 0;
        _target = Math.Clamp(offset, 0, End);
    }

    /// <summary>Is at an offset at once, and stays there though it was still moving.</summary>
    public void JumpTo(float offset) => (_speed, _target, Offset) = (0, null, offset);

    /// <summary>Makes sure that a node inside can be seen.</summary>
    public void Reveal(Node node)
    {
        float at = Along(Content.FromCanvas(node.OnCanvas()));
        if (at < Offset || at > Offset + Along(Inner))
            Offset = Math.Clamp(at - Along(Inner) / 2, 0, End);
    }

    protected override SKSize Measure(SKSize room)
    {
        var content = Content.Wish(room);
        return _sideways ? new(room.Width, content.Height) : new(content.Width, room.Height);
    }

    protected override void Arrange(SKRect inner)
    {
        var wish = Content.Wish(_sideways ? new(float.MaxValue, inner.Height) : new(inner.Width, float.MaxValue));
        float middle = Math.Max(0, inner.Width - wish.Width) / 2; // for a row that fits
        Content.Place(
            _sideways
                ? SKRect.Create(inner.Left + middle, inner.Top, wish.Width, inner.Height)
                : SKRect.Create(inner.Left, inner.Top, inner.Width, wish.Height)
        );
    }

    /// <summary>A row that fits leaves the finger to what lies around it, which may be pages to swipe.</summary>
    protected internal override bool TakesDrag(SKPoint way) =>
        !IsFixed
        && (End > 0 || !_sideways)
        && (Math.Abs(way.X) >= _deadZone.Width || Math.Abs(way.Y) >= _deadZone.Height)
        && Math.Abs(way.X) > Math.Abs(way.Y) == _sideways;

    /// <summary>What flies past isn't what the player aims at: the touch only stops it.</summary>
    protected internal override bool HoldsTapsBack => Math.Abs(_speed) > FastSpeed;

    protected internal override void OnTouch() => _speed = 0;

    protected internal override void OnDragStart(SKPoint point)
    {
        _held = true;
        _speed = 0;
        _target = null;
        _last = Along(Stage!.Pointer.At); // not from where the finger came down: the list would jump
        _trail.Clear();
    }

    protected internal override void OnDrag(SKPoint point)
    {
        float at = Along(point);
        float past = Math.Abs(Offset - Math.Clamp(Offset, 0, End));
        Offset += (_last - at) * (past > 0 ? 0.5f / (1 + past / 90) : 1);
        _last = at;
        _trail.Enqueue((Stage!.RealNow, at));
        while (_trail.Count > 2 && Stage.RealNow - _trail.Peek().Time > 0.08)
            _trail.Dequeue();
    }

    protected internal override void OnDragEnd()
    {
        _held = false;
        if (!_trail.TryPeek(out var first))
            return;
        float seconds = (float)(Stage!.RealNow - first.Time);
        if (seconds is > 0.001f and < 0.15f)
            _speed = Math.Clamp((first.At - _last) / seconds, -6000, 6000);
    }

    /// <summary>Sideways content leaves the wheel to what scrolls down around it.</summary>
    protected internal override bool OnWheel(float notches)
    {
        if (IsFixed || End <= 0 || _sideways && Parent?.Above<Scroll>() is { _sideways: false })
            return false;
        GlideTo((_target ?? Offset) - notches * WheelStep);
        return true;
    }

    protected override void OnFrame(float seconds)
    {
        if (!_held)
            Move(Stage!.RealSeconds);
    }

    void Move(float seconds)
    {
        float edge = Math.Clamp(Offset, 0, End);
        if (_target is { } target)
        {
            Offset = Approach(target, 16, seconds);
            if (Offset == target)
                _target = null;
        }
        else if (edge != Offset)
        {
            _speed *= MathF.Exp(-18 * seconds);
            float next = Approach(edge, 12, seconds) + _speed * seconds;
            Offset = Math.Abs(next - edge) < 0.5f ? edge : next;
        }
        else if (Math.Abs(_speed) > 8)
        {
            Offset += _speed * seconds;
            _speed *= MathF.Exp(-FlingFading * seconds);
        }
        else
            _speed = 0;
    }

    float Approach(float target, float rate, float seconds)
    {
        float next = Offset + (target - Offset) * (1 - MathF.Exp(-rate * seconds));
        return Math.Abs(next - target) < 0.5f ? target : next;
    }

    protected override void DrawChildren(SKCanvas canvas)
    {
        canvas.Save();
        var view = SKRect.Create(Padding.Left, Padding.Top, Inner.Width, Inner.Height);
        canvas.ClipRect(_sideways ? SKRect.Inflate(view, 0, Rim) : SKRect.Inflate(view, Rim, 0));
        Content.Draw(canvas);
        canvas.Restore();
    }

    protected override Node? HitInside(SKPoint point) =>
        SKRect.Create(Box.Size).Contains(point) ? base.HitInside(point) : null;
}
