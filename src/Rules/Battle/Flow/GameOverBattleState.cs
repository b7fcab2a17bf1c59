using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Flow;

/// <summary>The end. The result is on its way, and nothing happens any more.</summary>
public sealed class GameOverBattleState(Battle battle) : BattleStateBase(battle, EBattleStates.GameOverState)
{
    public override void StateEnter()
    {
        // Where only a finisher wins, a player who did without it has lost after all.
        if (
            Data is { Winner.IsAI: false, FinisherSuccess: false }
            && Context.VictoryConditions.Contains(EVictoryConditionType.WinWithAFinisherMove)
        )
            (Data.Winner, Data.Loser) = (Data.Loser, Data.Winner);
        Battle.Finish();
    }
}
