using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Hud;

/// <summary>What a card of the player's is doing.</summary>
public enum MoveStatus
{
    Disabled,
    Ready,

    /// <summary>Rests after its use.</summary>
    Loading,
    Executing,

    /// <summary>Rests at the start of the match.</summary>
    Initialization,
}

/// <summary>A special move as a card: a tap asks for it, and its look always says whether that would work.</summary>
sealed class SpecialMoveButton : TapButton
{
    readonly Battle _battle;
    readonly int _index;
    readonly MoveTemplate _move;
    bool _rests;
    float _restsSince;

    public SpecialMoveButton(Battle battle, int index)
        : base(() => Do(() => battle.Data.OnSpecialCardClicked?.Invoke(false, index)))
    {
        (_battle, _index) = (battle, index);
        _move = battle.Data.PlayerData.SpecialCards[index];
        this.Named($"Special{index + 1}").Size(190, 240);
        Add(
            Text(Loc(_move.MoveData.Name), Theme.CardName).Centred().Align(Side.Fill, Side.End).Pad(8, 0, 8, 44),
            Text($"{_move.MoveData.CostInHype}", Theme.Number).Centred().Size(50, 50).On(Theme.Badge).Align(Side.Start, Side.Start).Moved(-14, -14)
        );
        Bind(Follow);
    }

    public MoveStatus Status { get; private set; }

    void Follow()
    {
        var player = _battle.Data.PlayerData;
        bool rests = _move.IsCoolDownActive || _move.IsInitialCoolDownActive;
        if (rests && !_rests)
            _restsSince = _battle.Timers.Time;
        _rests = rests;
        Enabled = _battle.Moves.CanUseSpecialMove(false, _index);
        Status =
            player.CurrentMove == _move && _battle.Animation.Player.CurrentAnimationState == AnimationState.SpecialAction ? MoveStatus.Executing
            : _move.IsInitialCoolDownActive ? MoveStatus.Initialization
            : rests ? MoveStatus.Loading
            : Enabled ? MoveStatus.Ready
            : MoveStatus.Disabled;
        Face = Theme.Card(Theme.Cyan);
    }
}
