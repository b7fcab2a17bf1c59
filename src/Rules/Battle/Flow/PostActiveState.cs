using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Flow;

/// <summary>After a move: is the match over? If not, specials begin to rest and new effects begin to work.</summary>
public sealed class PostActiveState(Battle battle) : BattleStateBase(battle, EBattleStates.PostActiveState)
{
    static readonly EVictoryConditionType[] _usual = [EVictoryConditionType.DefeatAllEnemies];

    public override void StateEnter()
    {
        if (Context.Tuning.FadeDefender)
            Data.ResetImage?.Invoke();
        CheckForGameOver();
        Stage = EBattleStateStages.Exit;
        if (Data.IsGameOver)
            return;
        CurrentMoveFinished();
        Battle.StatusEffects.CheckAndStartStatusEffects();
    }

    /// <summary>The first condition that finds a winner decides the match. Without any, a knockout does.</summary>
    void CheckForGameOver()
    {
        foreach (var condition in Context.VictoryConditions.Count == 0 ? _usual : Context.VictoryConditions)
        {
            var winner = condition switch
            {
                EVictoryConditionType.LiveUntilTimeLimit => IsGameOver_LiveUntillTimeLimit(),
                EVictoryConditionType.WinBeforeTimeLimit => IsGameOver_WinBeforeTimeLimit(),
                _ => IsGameOver_WinByKO(),
            };
            if (winner == null)
                continue;
            UpdateBattleLogs(winner, Data.GetOpponentOf(winner), condition);
            return;
        }
    }

    /// <summary>If both are down, the player has won.</summary>
    PlayerData? IsGameOver_WinByKO() =>
        Data.OpponentData.WrestlerTemplate.IsDead ? Data.PlayerData
        : Data.PlayerData.WrestlerTemplate.IsDead ? Data.OpponentData
        : null;

    PlayerData? IsGameOver_LiveUntillTimeLimit() =>
        Battle.MatchTimer.IsTimerFinished
            ? Data.GetParticipant(isAI: Data.PlayerData.WrestlerTemplate.IsDead)
            : IsGameOver_WinByKO();

    PlayerData? IsGameOver_WinBeforeTimeLimit() =>
        Battle.MatchTimer.IsTimerFinished
            ? Data.GetParticipant(isAI: !Data.OpponentData.WrestlerTemplate.IsDead)
            : IsGameOver_WinByKO();

    void UpdateBattleLogs(PlayerData winner, PlayerData loser, EVictoryConditionType condition)
    {
        Data.IsGameOver = true;
        Data.Winner = winner;
        Data.Loser = loser;
        Data.MatchFinishCondition = condition;
        Context.Log?.Invoke(
            $"<color=green>{winner.WrestlerTemplate.Name}</color> beats {loser.WrestlerTemplate.Name} "
                + $"under condition {condition}."
        );
    }

    void CurrentMoveFinished()
    {
        if (Data.CurrentAttacker is not { CurrentMove: { } move } attacker)
            return;
        if (move.IsSpecialCard)
            attacker.DeActivateSpecialMove();
        if (move.IsFinisherCard)
            attacker.DeactivateFinisherMove();
        if (move.IsConsumableMove)
            attacker.MarkConsumableCardUsed();
    }
}
