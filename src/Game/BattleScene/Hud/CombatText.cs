using System.Numerics;
using SkiaSharp;
using VexoGame.BattleScene.Arena;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>A word that stays at a place in the ring, whoever films it, until it has faded. Then it can say another.</summary>
sealed class CombatText : Node
{
    const float Seconds = 2;
    const float Tilt = -10;

    static readonly SKSize _room = new(700, 120);

    readonly Battle _battle;
    readonly BattleRing _ring;
    readonly Label _label = Text("", Theme.Hero).Centred();
    Vector3 _place;
    float _since;

    public CombatText(Battle battle, BattleRing ring)
    {
        (_battle, _ring, Angle, Shown) = (battle, ring, Tilt, false);
        this.Size(_room.Width, _room.Height).Align(Side.Start, Side.Start).Add(_label);
    }

    public void Say(string text, SKColor colour, Vector3 place)
    {
        (_label.Text, _label.Look) = (text, Theme.Hero with { Size = 76, Colour = colour });
        (_place, _since, Shown) = (place, _battle.Timers.Time, true);
        Follow();
    }

    protected override void OnEnable()
    {
        if (_battle.Context.Tuning.DisableUIVisibility)
            Destroy();
    }

    protected override void OnFrame(float seconds) => Follow();

    /// <summary>In the battle's time: a pause keeps it on the screen.</summary>
    void Follow()
    {
        float left = 1 - (_battle.Timers.Time - _since) / Seconds;
        var seen = View3D.ToCanvas(_place, _ring.Camera);
        (Shown, Opacity) = (left > 0, seen == null ? 0 : MathF.Max(0, left));
        if (seen is { } middle)
            Shift = new(middle.X - _room.Width / 2, middle.Y - _room.Height / 2);
    }
}
