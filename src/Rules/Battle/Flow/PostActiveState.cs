namespace VexoGame.Rules.Battle.Flow;

/// <summary>After a move: is the match over? If not, specials begin to rest and new effects begin to work.</summary>
public sealed class PostActiveState(Battle battle) : BattleStateBase(battle, EBattleStates.PostActiveState)
{
    public override void StateEnter()
    {
        Stage = EBattleStateStages.Exit;
        if (Context.Tuning.FadeDefender)
            Data.ResetImage?.Invoke();
        if (VictoryConditions.Judge(Context.VictoryConditions, Data, Battle.MatchTimer) is var (winner, condition))
        {
            Data.IsGameOver = true;
            Data.Winner = winner;
            Data.Loser = Data.GetOpponentOf(winner);
            Data.MatchFinishCondition = condition;
            Context.Log?.Invoke(
                $"<color=green>{winner.WrestlerTemplate.Name}</color> beats {Data.Loser.WrestlerTemplate.Name} "
                    + $"under condition {condition}."
            );
            return;
        }
        if (Data.CurrentAttacker is { CurrentMove.IsSpecialCard: true } attacker)
            attacker.DeActivateSpecialMove();
        Battle.StatusEffects.CheckAndStartStatusEffects();
    }
}
