using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>What pointer and keys do to a node.</summary>
public partial class Node
{
    /// <summary>Takes touches, and keeps them from what lies behind.</summary>
    public bool Solid { get; set; }

    /// <summary>Off: touches pass through it and all that is in it.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>For now nothing in it can be tapped; it can still be scrolled.</summary>
    protected internal virtual bool HoldsTapsBack => false;

    /// <summary>Off: of quick clicks at one spot it takes the first, or none if that went to something else.</summary>
    public bool TakesQuickTaps { get; set; } = true;

    /// <summary>Enter and the space bar mean it, whatever buttons there are beside it.</summary>
    public bool GoesOn { get; set; }

    /// <summary>The front-most solid node at a point of the parent's coordinates.</summary>
    internal Node? Hit(SKPoint point) => Layer == 0 ? HitHere(point) : null;

    internal Node? HitHere(SKPoint point)
    {
        if (!_shown || !Touchable || IsInvisible || !Transform.TryInvert(out var inverse))
            return null;
        return HitInside(inverse.MapPoint(point));
    }

    protected virtual Node? HitInside(SKPoint point)
    {
        bool inBox = SKRect.Create(Box.Size).Contains(point);
        if (Clip != null && !inBox)
            return null;
        for (int i = _children.Count - 1; i >= 0; i--)
            if (_children[i].Hit(point) is { } hit)
                return hit;
        return Solid && inBox ? this : null;
    }

    /// <summary>A point of the canvas in this node's own coordinates.</summary>
    public SKPoint FromCanvas(SKPoint point) => ToCanvas.TryInvert(out var inverse) ? inverse.MapPoint(point) : default;

    protected internal virtual void OnHover(bool over) { }

    protected internal virtual void OnPress(SKPoint point) { }

    /// <summary>A touch began here or on something in it, though it may never be a tap.</summary>
    protected internal virtual void OnTouch() { }

    /// <summary>The touch ended. It was a tap if it began and ended here and dragged nothing.</summary>
    protected internal virtual void OnRelease(SKPoint point, bool tapped) { }

    /// <summary>Whether a touch that moved this way drags the node; the nearest that says yes is dragged.</summary>
    protected internal virtual bool TakesDrag(SKPoint way) => false;

    protected internal virtual void OnDragStart(SKPoint point) { }

    protected internal virtual void OnDrag(SKPoint point) { }

    protected internal virtual void OnDragEnd() { }

    /// <summary>Answers whether the wheel did anything here; otherwise those above are asked.</summary>
    protected internal virtual bool OnWheel(float notches) => false;

    /// <summary>Keys go to the node that has the focus.</summary>
    protected internal virtual void OnFocus(bool focused) { }

    protected internal virtual void OnType(string text) { }

    protected internal virtual void OnKey(Key key) { }
}

/// <summary>What a key press means to a widget.</summary>
public enum Key
{
    Back,
    Enter,
    Space,
    Next,
    Left,
    Right,
    Home,
    End,
    Erase,
    Delete,
    SelectAll,
    Copy,
    Cut,
    Paste,
}
