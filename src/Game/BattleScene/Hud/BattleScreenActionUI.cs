using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>Shouts how an exchange went. A new shout takes the place of the one before it.</summary>
sealed class BattleScreenActionUI : Node
{
    const float Seconds = 1.1f;
    const float Entrance = 0.14f;
    const float Undisturbed = 0.7f;

    readonly GameplayTimerManager _clock;
    readonly Label _text;
    float _since = float.NegativeInfinity;

    /// <summary>The special that cut another one follows at once, and its name would wipe the news away.</summary>
    bool _tellsOfCut;

    public BattleScreenActionUI(Battle battle)
    {
        _clock = battle.Timers;
        _text = Text("", Theme.Hero).Centred();
        this.Named("Banner").Align(Side.Middle, Side.Start).Moved(0, 98);
        Add(_text.Size(900, 120));
        battle.Data.OnMoveStateChange += OnAction;
        battle.Data.OnSpecialMoveAnimationStarted += () =>
        {
            if (!_tellsOfCut || Age > Undisturbed)
                OnAction(battle.Data.CurrentAttacker!.CurrentMove!.MoveData.Name);
        };
        Bind(() => Shown = Age < Seconds);
    }

    /// <summary>In the battle's time: a pause keeps it on the screen.</summary>
    float Age => _clock.Time - _since;

    public void OnAction(string text)
    {
        _since = _clock.Time;
        _tellsOfCut = text == "INTERRUPTED";
        _text.Text = Theme.Spell(Loc(text), Theme.Hero);
        _text.Look = Theme.Hero with { Size = text == "Hit" ? 56 : 76, Bottom = ColourOf(text) };
    }

    static SKColor ColourOf(string text) =>
        text switch
        {
            "Evade" => Theme.Green,
            "Counter" => Theme.Cyan,
            "INTERRUPTED" => Theme.Red,
            "Combo" or "Break_Out" => Theme.Gold,
            _ => Theme.White,
        };

    protected override void OnFrame(float seconds)
    {
        _text.Scale = 1 + 0.5f * MathF.Max(0, 1 - Age / Entrance);
        _text.Opacity = MathF.Min(1, (Seconds - Age) / 0.2f);
    }
}
