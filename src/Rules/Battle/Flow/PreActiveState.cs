namespace VexoGame.Rules.Battle.Flow;

/// <summary>Chooses who acts next and with which move: a tapped special first, else whoever's meter is full.</summary>
public sealed class PreActiveState(Battle battle) : BattleStateBase(battle, EBattleStates.PreActiveState)
{
    public override void StateEnter()
    {
        var tapped = Battle.Moves.GetNextMove();
        var attacker = tapped?.Player ?? Battle.Turns.GetActiveWrestler();
        attacker.CurrentMove = tapped?.Move ?? attacker.WrestlerTemplate.MovesController.GetMove(false);
        if (tapped == null)
            Battle.Moves.Interruption.ToggleSpecialInterruptBool(false);
        Context.Log?.Invoke(
            $"<color=blue>[Game Flow][PreActiveState] Current Move is {attacker.CurrentMove.Id}</color>"
        );

        Data.CurrentAttacker = attacker;
        Data.CurrentDefender = Data.GetOpponentOf(attacker);
        Data.MoveStats.Reset();
        Data.PlayerData.InitializeRoundStats();
        Data.OpponentData.InitializeRoundStats();
        Data.OnMoveUpdated?.Invoke();
        Data.FightStarted = true;
        Stage = EBattleStateStages.Exit;
    }
}
