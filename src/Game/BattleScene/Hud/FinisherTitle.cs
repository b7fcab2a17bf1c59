using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>Announces a finisher like a film: black bars, and its name on a red ribbon.</summary>
sealed class FinisherTitle : Node
{
    const float Seconds = 3.2f;
    const float RibbonSeconds = 1.7f; // gone before the blow that it announces
    const float Slide = 0.25f;
    const float BarHeight = 58;

    internal static readonly Look Ribbon = new()
    {
        Top = Theme.Red,
        Bottom = Theme.Darker(Theme.Red, 0.35f),
        Radius = 0,
        Slant = 0.16f,
        Dots = 0.12f,
    };

    readonly Battle _battle;
    readonly Node _top = Stack().On(Theme.Cover).High(BarHeight).Align(Side.Fill, Side.Start);
    readonly Node _bottom = Stack().On(Theme.Cover).High(BarHeight).Align(Side.Fill, Side.End);
    readonly Label _move = Text("", Theme.Giant with { Size = 120 });
    readonly Label _wrestler = Text("", Theme.Heading);
    readonly Node _ribbon;
    float _since = float.NegativeInfinity;

    public FinisherTitle(Battle battle)
    {
        _battle = battle;
        Touchable = false;
        _ribbon = Column(
                _move.Pad(90, 0, 70, 10).On(Ribbon),
                _wrestler.Pad(90, 4, 40, 6).On(Theme.Plain(Theme.Ink.WithAlpha(220)))
            )
            .Gap(0)
            .Align(Side.Start, Side.End)
            .Pad(0, 0, 0, BarHeight + 14);
        Add(_top, _bottom, _ribbon);
        battle.Animation.OnSpecialStarted += Announce;
        Bind(() => Shown = Age < Seconds);
    }

    float Age => _battle.Timers.Time - _since;

    void Announce()
    {
        if (_battle.Data.CurrentAttacker is not { CurrentMove: { IsFinisherCard: true } move } attacker)
            return;
        _since = _battle.Timers.Time;
        _move.Text = Theme.Spell(Loc(move.MoveData.Name), _move.Look);
        _wrestler.Text = Theme.Spell(attacker.WrestlerTemplate.Name, _wrestler.Look);
    }

    protected override void OnFrame(float seconds)
    {
        float away = Away(Seconds);
        _top.Shift = new(0, -BarHeight * away);
        _bottom.Shift = new(0, BarHeight * away);
        _ribbon.Shift = new(-1400 * Away(RibbonSeconds), 0);
    }

    /// <summary>How far a part that stays for some seconds is out of the picture.</summary>
    float Away(float seconds) => 1 - Ease.Out(Math.Clamp(Math.Min(Age, seconds - Age) / Slide, 0, 1));
}
