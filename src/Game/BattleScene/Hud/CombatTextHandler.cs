using System.Globalization;
using System.Numerics;
using SkiaSharp;
using VexoGame.Base;
using VexoGame.BattleScene.Arena;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.UI;
using VexoGame.Wrestling.Motion;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>
/// Writes over a wrestler's head what has happened to them. A match doesn't start it: it has
/// <see cref="HealthNumbers"/> and the banner.
/// </summary>
sealed class CombatTextHandler : Node
{
    static readonly Vector3 _positionOffset = new(0, 0.3f, 0);

    readonly Battle _battle;
    readonly BattleRing _ring;
    Performer? _player;
    Performer? _opponent;

    public CombatTextHandler(Battle battle, BattleRing ring) => (_battle, _ring, Touchable) = (battle, ring, false);

    /// <summary>From now on every change of health shows.</summary>
    public void Initialize(Performer playerAnimator, Performer opponentAnimator)
    {
        (_player, _opponent) = (playerAnimator, opponentAnimator);
        _battle.Data.OnHealthUpdate += OnHealthUpdate;
    }

    public void OnHealthUpdate(int damage, bool isOpponent)
    {
        Logger.Log($"Health {damage}, isOpponent {isOpponent}");
        Show(damage.ToString(CultureInfo.InvariantCulture), damage < 0 ? Theme.Red : Theme.Green, isOpponent);
    }

    public void OnMoveStateChange(string state, bool isOpponent)
    {
        Logger.Log($"MoveState {state}, isOpponent {isOpponent}");
        Show(Loc(state), Theme.White, isOpponent);
    }

    protected override void OnEnd() => _battle.Data.OnHealthUpdate -= OnHealthUpdate;

    void Show(string text, SKColor colour, bool isOpponent)
    {
        if ((isOpponent ? _opponent : _player) is not { } wrestler)
            return;
        var idle = Children.OfType<CombatText>().FirstOrDefault(used => !used.Shown);
        if (idle == null)
            Add(idle = new CombatText(_battle, _ring));
        idle.Say(text, colour, wrestler.Figure.HeadCentre + _positionOffset);
    }
}
