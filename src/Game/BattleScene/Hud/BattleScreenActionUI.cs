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

    /// <summary>A move that was dodged or turned round isn't worth its name.</summary>
    bool _tellsOfMiss;

    /// <summary>The running move has done its harm: whoever cuts it now has saved nothing.</summary>
    bool _hasHit;

    public BattleScreenActionUI(Battle battle)
    {
        _clock = battle.Timers;
        _text = Text("", Theme.Hero).Centred();
        this.Named("Banner").Align(Side.Middle, Side.Start).Moved(0, 98);
        Add(_text.Size(900, 120));
        battle.Data.OnMoveStateChange += text =>
        {
            if (text != "INTERRUPTED" || !_hasHit)
                OnAction(text);
        };
        battle.Data.OnMoveUpdated += () => _hasHit = false;
        battle.Data.OnSpecialMoveAnimationStarted += () =>
        {
            if (!_tellsOfCut || Age > Undisturbed)
                OnAction(battle.Data.CurrentAttacker!.CurrentMove!.MoveData.Name);
        };
        battle.Animation.OnActionStarted += () => _tellsOfMiss = false;
        battle.Animation.OnHitEvent += _ =>
        {
            _hasHit = true;
            if (!_tellsOfMiss && battle.Data.CurrentAttacker?.CurrentMove is { IsBasicCard: true } move)
                Say(move.MoveData.Name, Theme.Heading with { Size = 46, Outline = 6 });
        };
        Bind(() => Shown = Age < Seconds);
    }

    /// <summary>In the battle's time: a pause keeps it on the screen.</summary>
    float Age => _clock.Time - _since;

    public void OnAction(string text)
    {
        _tellsOfCut = text == "INTERRUPTED";
        _tellsOfMiss = text is "Evade" or "Counter";
        Say(text, Theme.Hero with { Size = text == "Hit" ? 56 : 76, Bottom = ColourOf(text) });
    }

    void Say(string text, TextLook look)
    {
        _since = _clock.Time;
        _text.Text = Theme.Spell(Loc(text), look);
        _text.Look = look;
    }

    static SKColor ColourOf(string text) =>
        text switch
        {
            "Evade" => Theme.Green,
            "Counter" => Theme.Cyan,
            "Combo" or "Break_Out" or "INTERRUPTED" => Theme.Gold,
            _ => Theme.White,
        };

    protected override void OnFrame(float seconds)
    {
        _text.Scale = 1 + 0.5f * MathF.Max(0, 1 - Age / Entrance);
        _text.Opacity = MathF.Min(1, (Seconds - Age) / 0.2f);
    }
}
