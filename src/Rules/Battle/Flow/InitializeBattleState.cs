namespace VexoGame.Rules.Battle.Flow;

/// <summary>Both wrestlers present themselves.</summary>
public sealed class InitializeBattleState(Battle battle) : BattleStateBase(battle, EBattleStates.Initialization)
{
    public override void StateEnter()
    {
        Data.DataInitialized?.Invoke();
        Battle.Animation.OnPresentationFinished += OnPresentationFinished;
        Battle.Animation.StartMatchAnimationSimulation();
    }

    public override void StateExit() => Battle.Animation.OnPresentationFinished -= OnPresentationFinished;

    void OnPresentationFinished() => Stage = EBattleStateStages.Exit;
}
