using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>A value from 0 to 1, set by tapping or dragging along a track.</summary>
public class Slider : Node
{
    const float KnobWidth = 40;
    const float TrackHeight = 18;

    float _value;

    public Slider() => Solid = true;

    public Look Track { get; set; } = new();
    public Look Filled { get; set; } = new();
    public Look Knob { get; set; } = new();

    public float Value
    {
        get => _value;
        set => Change(ref _value, Math.Clamp(value, 0, 1));
    }

    /// <summary>The player has moved it.</summary>
    public event Action<float>? Changed;

    protected internal override void OnPress(SKPoint point) => Follow(point);

    protected internal override bool TakesDrag(SKPoint way) => Math.Abs(way.X) > Math.Abs(way.Y);

    protected internal override void OnDrag(SKPoint point) => Follow(point);

    void Follow(SKPoint point)
    {
        float before = Value;
        Value = (FromCanvas(point).X - Padding.Left - KnobWidth / 2) / Math.Max(1, Inner.Width - KnobWidth);
        if (Value != before)
            Changed?.Invoke(Value);
    }

    protected override SKSize Measure(SKSize room) => new(room.Width, 56);

    protected override void Paint(SKCanvas canvas)
    {
        float knob = Value * (Inner.Width - KnobWidth);
        float top = (Inner.Height - TrackHeight) / 2;
        PaintAt(canvas, Track, 0, top, new(Inner.Width, TrackHeight));
        if (Value > 0)
            PaintAt(canvas, Filled, 0, top, new(knob + KnobWidth / 2, TrackHeight));
        PaintAt(canvas, Knob, knob, 0, new(KnobWidth, Inner.Height));
    }

    static void PaintAt(SKCanvas canvas, Look look, float x, float y, SKSize size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        look.Paint(canvas, size);
        canvas.Restore();
    }
}
