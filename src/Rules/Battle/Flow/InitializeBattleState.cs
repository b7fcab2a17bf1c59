using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.Rules.Battle.Flow;

/// <summary>Both wrestlers present themselves.</summary>
public sealed class InitializeBattleState(Battle battle) : BattleStateBase(battle, EBattleStates.Initialization)
{
    public override void StateEnter()
    {
        Data.DataInitialized?.Invoke();
        foreach (var participant in (PlayerData[])[Data.PlayerData, Data.OpponentData])
            Data.UpdateBattleLog?.Invoke(
                $"Game State: <color=green>{participant.WrestlerTemplate.Name} makes an entrance</color>"
            );
        Battle.Animation.OnPresentationFinished += OnPresentationFinished;
        Battle.Animation.StartMatchAnimationSimulation();
    }

    public override void StateExit() => Battle.Animation.OnPresentationFinished -= OnPresentationFinished;

    void OnPresentationFinished() => Stage = EBattleStateStages.Exit;
}
