using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>A share from 0 to 1 that glides to its value; what was just lost stays pale for a moment.</summary>
public sealed class Bar : Node
{
    const float Speed = 14;
    const float GhostSpeed = 2.5f;

    readonly Func<float> _share;
    readonly Look _fill;
    readonly Look _track;
    readonly Look _ghost;
    float _now;
    float _before;

    public Bar(Func<float> share, SKColor colour, float slant = 0.2f)
    {
        _share = share;
        _now = _before = Math.Clamp(share(), 0, 1);
        var look = new Look { Radius = 5, Slant = slant };
        _track = look with { Top = Theme.Ink, Bottom = Theme.Deep, Border = Theme.Ink, BorderWidth = 3 };
        _ghost = look with { Top = SKColors.White, Bottom = Theme.Lighter(Theme.Red, 0.7f) };
        _fill = Filled(look, colour);
    }

    /// <summary>For two opponents who face each other.</summary>
    public bool FromRight { get; init; }

    /// <summary>Its colour once it is full, where that is worth seeing.</summary>
    public SKColor? Full { get; init; }

    /// <summary>Off for progress that begins anew: it loses nothing by that, and so jumps back.</summary>
    public bool ShowsLoss { get; init; } = true;

    protected override SKSize Measure(SKSize room) => new(room.Width, 16);

    protected override void OnFrame(float seconds)
    {
        seconds = Stage!.RealSeconds;
        if (!ShowsLoss && _share() < _now)
            _now = _before = 0;
        Glide(ref _now, Math.Clamp(_share(), 0, 1), Speed * seconds);
        Glide(ref _before, _now, _before < _now ? 1 : GhostSpeed * seconds);
    }

    void Glide(ref float from, float to, float share)
    {
        if (from == to)
            return;
        from = Math.Abs(to - from) < 0.002f ? to : from + (to - from) * Math.Min(1, share);
        Repaint();
    }

    protected override void Paint(SKCanvas canvas)
    {
        var room = new SKSize(Inner.Width + 8, Inner.Height + 8);
        canvas.Translate(-4, -4);
        _track.Paint(canvas, room);
        canvas.Translate(4, 4);
        if (_before > _now)
            Part(canvas, _ghost, _before);
        Part(canvas, _now >= 1 && Full is { } full ? Filled(_fill, full) : _fill, _now);
    }

    static Look Filled(Look look, SKColor colour) => look with { Top = Theme.Lighter(colour, 0.45f), Bottom = colour };

    void Part(SKCanvas canvas, Look look, float share)
    {
        float width = Inner.Width * share;
        if (width < 4)
            return;
        canvas.Save();
        if (FromRight)
            canvas.Translate(Inner.Width - width, 0);
        look.Paint(canvas, new(width, Inner.Height));
        canvas.Restore();
    }
}
