namespace VexoGame.Rules.Battle.Flow;

/// <summary>The states of a fight.</summary>
public enum EBattleStates
{
    Initialization,
    GameOverState,
    PreActiveState,
    ActiveState,
    PostActiveState,
    PinState,
}

/// <summary>How far a state has come.</summary>
public enum EBattleStateStages
{
    Enter,
    Update,
    Exit,
    Finished,
}

/// <summary>
/// Walks a fight through its states: the intro, then turn after turn until a wrestler is down, the pin, and either more
/// turns or the end. Every turn has new state objects, so nothing of one turn reaches the next.
/// </summary>
public sealed class BattleStateMachine(Battle battle)
{
    BattleStateBase? _currentState = new InitializeBattleState(battle);

    /// <summary>One physics step.</summary>
    public void Process(float seconds)
    {
        if (_currentState?.Process(seconds) == EBattleStateStages.Finished)
            ChangeState(_currentState.Name);
    }

    /// <summary>Leaves the fight as it is, for good.</summary>
    public void Stop()
    {
        _currentState?.StateExit();
        _currentState = null;
    }

    void ChangeState(EBattleStates finished)
    {
        var data = battle.Data;
        data.LastState = finished;
        _currentState = finished switch
        {
            EBattleStates.PreActiveState when data.CurrentAttacker is { CurrentMove: { } move } attacker =>
                new ActiveState(battle, attacker, move),
            EBattleStates.ActiveState => new PostActiveState(battle),
            EBattleStates.PostActiveState when data.Winner is { } winner => new PinState(battle, winner),
            EBattleStates.PinState when !data.BreakOut => new GameOverBattleState(battle),
            EBattleStates.GameOverState => null,
            _ => new PreActiveState(battle),
        };
        data.BreakOut = false;
        if (finished == EBattleStates.Initialization)
            data.PlayerData.StartInitialCooldown();
    }
}

/// <summary>One state of the fight. Entering and leaving take a step each; in between it waits as it likes.</summary>
public abstract class BattleStateBase(Battle battle, EBattleStates name)
{
    public EBattleStates Name => name;
    protected Battle Battle => battle;
    protected GameplayDataStore Data => battle.Data;
    protected BattleContext Context => battle.Context;
    protected EBattleStateStages Stage { get; set; }

    public EBattleStateStages Process(float seconds)
    {
        switch (Stage)
        {
            case EBattleStateStages.Enter:
                ProcessStateEnter();
                break;
            case EBattleStateStages.Update:
                Update(seconds);
                break;
            case EBattleStateStages.Exit:
                StateExit();
                Stage = EBattleStateStages.Finished;
                break;
        }
        return Stage;
    }

    public void ProcessStateEnter()
    {
        StateEnter();
        if (Stage == EBattleStateStages.Enter)
            Stage = EBattleStateStages.Update;
    }

    public abstract void StateEnter();

    public virtual void Update(float seconds) { }

    public virtual void StateExit() { }
}
