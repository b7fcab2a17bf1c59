using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.BattleScene.Hud;

/// <summary>A wrestler's health. What a blow takes stays pale for a moment, and then runs out.</summary>
sealed class HealthBar(Func<float> health, SKColor colour, bool fromRight) : Node
{
    const float Pause = 0.25f;
    const float CatchUp = 0.5f;

    static readonly Look _shape = new() { Radius = 7, Slant = 0.2f };
    static readonly Look _track = _shape with
    {
        Top = Theme.Ink,
        Bottom = Theme.Deep,
        Border = Theme.Ink,
        BorderWidth = 4,
    };
    static readonly Look _lostLook = _shape with { Top = SKColors.White, Bottom = Theme.Lighter(Theme.Red, 0.7f) };

    readonly Look _fill = _shape with { Top = Theme.Lighter(colour, 0.5f), Bottom = colour, Shine = true };
    float _now = 1;
    float _lost = 1;
    float _from;
    float _since = float.PositiveInfinity;

    protected override void OnFrame(float seconds)
    {
        float now = Math.Clamp(health(), 0, 1);
        if (now != _now)
        {
            (_from, _now, _since) = (Math.Max(now, _lost), now, 0);
            Repaint();
        }
        if (_lost == _now)
            return;
        _since += seconds;
        _lost = float.Lerp(_from, _now, Math.Clamp((_since - Pause) / CatchUp, 0, 1));
        Repaint();
    }

    protected override void Paint(SKCanvas canvas)
    {
        _track.Paint(canvas, Inner);
        canvas.Translate(5, 5);
        var room = new SKSize(Inner.Width - 10, Inner.Height - 10);
        PaintPart(canvas, _lostLook, room, _lost);
        PaintPart(canvas, _fill, room, _now);
        canvas.Translate(-5, -5);
    }

    void PaintPart(SKCanvas canvas, Look look, SKSize room, float share)
    {
        float width = room.Width * share;
        if (width < 4)
            return;
        canvas.Save();
        if (fromRight)
            canvas.Translate(room.Width - width, 0);
        look.Paint(canvas, new(width, room.Height));
        canvas.Restore();
    }
}
