using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Where something stands in the room it was given.</summary>
public enum Side
{
    Start,
    Middle,
    End,
    Fill,
}

static class Sides
{
    /// <summary>The room before it. What should fill but has a size of its own stands in the middle.</summary>
    public static float Indent(this Side side, float free) =>
        side switch
        {
            Side.Start => 0,
            Side.End => free,
            _ => free / 2,
        };
}

/// <summary>Layout: how big would you like to be; here is your box.</summary>
public partial class Node
{
    float? _width;
    float? _height;
    float _grow;
    Side? _alignX;
    Side? _alignY;
    SKRect _padding;

    public float? Width
    {
        get => _width;
        set => Wish(ref _width, value);
    }

    public float? Height
    {
        get => _height;
        set => Wish(ref _height, value);
    }

    /// <summary>Its share of what a line has left over.</summary>
    public float Grow
    {
        get => _grow;
        set => Wish(ref _grow, value);
    }

    public Side? AlignX
    {
        get => _alignX;
        set => Wish(ref _alignX, value);
    }

    public Side? AlignY
    {
        get => _alignY;
        set => Wish(ref _alignY, value);
    }

    /// <summary>Room between the box and what is in it.</summary>
    public SKRect Padding
    {
        get => _padding;
        set => Wish(ref _padding, value);
    }

    /// <summary>Where the layout put it, in its parent's coordinates.</summary>
    public SKRect Box { get; private set; }

    /// <summary>The size between the paddings.</summary>
    protected SKSize Inner => Shrink(Box.Size);

    public void Relayout()
    {
        Stage?.LayoutIsOld = true;
        Repaint();
    }

    /// <summary>The size that the node would like, given at most this room.</summary>
    public SKSize Wish(SKSize room)
    {
        if (!_shown)
            return default;
        if (Width is { } width && Height is { } height)
            return new(width, height);
        var size = Measure(Shrink(new(Width ?? room.Width, Height ?? room.Height)));
        return new(
            Width ?? size.Width + Padding.Left + Padding.Right,
            Height ?? size.Height + Padding.Top + Padding.Bottom
        );
    }

    public void Place(SKRect box)
    {
        bool resized = box.Size != Box.Size;
        if (resized)
            Repaint();
        else if (box != Box)
            Parent?.Repaint();
        Box = box;
        var inner = Inner;
        Arrange(SKRect.Create(Padding.Left, Padding.Top, inner.Width, inner.Height));
        if (resized)
            OnResize();
    }

    /// <summary>The size of the content. A plain node lays its children over one another.</summary>
    protected virtual SKSize Measure(SKSize room)
    {
        float width = 0;
        float height = 0;
        foreach (var child in _children)
        {
            var size = child.Wish(room);
            width = Math.Max(width, size.Width);
            height = Math.Max(height, size.Height);
        }
        return new(width, height);
    }

    protected virtual void Arrange(SKRect inner)
    {
        foreach (var child in _children)
            if (child._shown)
                PlaceIn(inner, child);
    }

    /// <summary>Places a child into a slot, by its own alignment; without one it fills the slot.</summary>
    protected static void PlaceIn(SKRect slot, Node child)
    {
        var x = child.AlignX ?? Side.Fill;
        var y = child.AlignY ?? Side.Fill;
        var wish = x == Side.Fill && y == Side.Fill ? slot.Size : child.Wish(slot.Size);
        float width = x == Side.Fill ? child.Width ?? slot.Width : wish.Width;
        float height = y == Side.Fill ? child.Height ?? slot.Height : wish.Height;
        child.Place(
            SKRect.Create(
                slot.Left + x.Indent(slot.Width - width),
                slot.Top + y.Indent(slot.Height - height),
                width,
                height
            )
        );
    }

    SKSize Shrink(SKSize size) =>
        new(size.Width - Padding.Left - Padding.Right, size.Height - Padding.Top - Padding.Bottom);

    /// <summary>For setters of what changes the layout.</summary>
    protected void Wish<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Relayout();
    }
}
