using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>The mouse or finger: finds out who was touched, tapped, dragged, or hovered over.</summary>
public sealed class Pointer(Stage stage)
{
    /// <summary>A tap may wobble this far before it becomes a drag.</summary>
    const float DeadZone = 14;

    /// <summary>A quick click begins no later than this after the one before has ended.</summary>
    const float QuickSeconds = 0.35f;

    Node? _pressed;
    Node? _dragged;
    Node? _hovered;
    SKPoint _from;
    bool _mayTap;
    Click? _lastTap;
    Click? _lastClick;

    readonly record struct Click(Node? On, SKPoint At, double Time);

    public bool IsDown { get; private set; }
    public SKPoint At { get; private set; }

    /// <summary>The node that keys go to.</summary>
    public Node? Focus
    {
        get;
        set
        {
            if (field == value)
                return;
            var before = field;
            field = value;
            before?.OnFocus(false);
            value?.OnFocus(true);
        }
    }

    public void Press(SKPoint point)
    {
        IsDown = true;
        At = _from = point;
        _pressed = stage.Hit(point);
        _pressed?.Refresh(); // what unlocks it may have been clicked in this very frame
        _mayTap = !Ignores(point);
        for (var node = _pressed; node != null; node = node.Parent)
            node.OnTouch();
        if (!_mayTap)
            return;
        if (Focus != null && _pressed?.IsWithin(Focus) == false)
            Focus = null;
        _pressed?.OnPress(point);
    }

    /// <summary>Whether a press here and now could drag, but not tap.</summary>
    public bool Ignores(SKPoint point) => stage.Hit(point) is { } node && (IsHeldBack(node) || IsStray(node, point));

    static bool IsHeldBack(Node? node) => node != null && (node.HoldsTapsBack || IsHeldBack(node.Parent));

    /// <summary>
    /// The second half of a double click isn't meant for what the first has brought under the pointer. Some nodes wait
    /// until the clicking has ended, as it may go on for longer than they took to come.
    /// </summary>
    bool IsStray(Node node, SKPoint point) =>
        node.TakesQuickTaps ? Follows(_lastTap, point) && node != _lastTap?.On : Follows(_lastClick, point);

    bool Follows(Click? click, SKPoint point) =>
        click is { } last && stage.RealNow - last.Time < QuickSeconds && SKPoint.Distance(point, last.At) <= DeadZone;

    /// <summary>What has been hidden or held back under the finger isn't tapped by letting go.</summary>
    internal void Watch() => _mayTap &= _pressed is { IsActive: true } && !IsHeldBack(_pressed);

    public void Move(SKPoint point)
    {
        if (point == At)
            return;
        At = point;
        if (!IsDown)
        {
            Hover(stage.Hit(point));
            return;
        }
        if (_dragged == null && _pressed != null && SKPoint.Distance(point, _from) > DeadZone)
            StartDrag(point - _from);
        _dragged?.OnDrag(point);
    }

    void StartDrag(SKPoint way)
    {
        for (var node = _pressed; node != null && _dragged == null; node = node.Parent)
            if (node.TakesDrag(way))
                _dragged = node;
        if (_dragged == null)
            return;
        if (_pressed != _dragged)
            _pressed!.OnRelease(At, false); // the finger drags: no tap any more
        _dragged.OnDragStart(_from);
    }

    public void Release(SKPoint point)
    {
        IsDown = false;
        At = point;
        Watch();
        var (pressed, dragged) = (_pressed, _dragged);
        (_pressed, _dragged) = (null, null);
        dragged?.OnDragEnd();
        bool tapped = _mayTap && dragged == null && (HasStayed(point) || stage.Hit(point) == pressed);
        if (dragged == null)
            _lastClick = new(pressed, point, stage.RealNow);
        if (tapped)
            _lastTap = _lastClick;
        if (dragged == null || dragged == pressed)
            pressed?.OnRelease(point, tapped);
        Hover(stage.Hit(point));
    }

    /// <summary>What is pressed shrinks, so its edge may have left a finger that has not moved.</summary>
    bool HasStayed(SKPoint point) => SKPoint.Distance(point, _from) <= DeadZone;

    public void Wheel(SKPoint point, float notches)
    {
        for (var node = stage.Hit(point); node != null; node = node.Parent)
            if (node.OnWheel(notches))
                return;
    }

    void Hover(Node? node)
    {
        if (_hovered == node)
            return;
        _hovered?.OnHover(false);
        _hovered = node;
        node?.OnHover(true);
    }

    internal void Forget(Node node)
    {
        if (_pressed == node)
            _pressed = HeirOf(node);
        if (_dragged == node)
            _dragged = null;
        if (_hovered == node)
            _hovered = null;
        if (Focus == node)
            Focus = null;
    }

    /// <summary>
    /// News make a card anew while it is pressed. If it still looks the same, it is the same one to the player. What was
    /// busy passes nothing on: it would have ignored the tap, and the new one would do its work twice.
    /// </summary>
    Node? HeirOf(Node gone)
    {
        if (gone is not Button { IsBusy: false })
            return null;
        var heir = stage.Hit(_from);
        var (before, now) = (gone, heir);
        while (before.Parent is { } above && now != null)
            (before, now) = (above, now.Parent);
        return now != null && Looks(before).SequenceEqual(Looks(now)) ? heir : null;
    }

    static IEnumerable<string> Looks(Node node) =>
        node.All().Select(part => part is Label label ? label.Text : part.Name);
}
