namespace VexoGame.Rules.Battle;

/// <summary>How the battle goes on, for whoever has to know when.</summary>
public sealed partial class GameplayDataStore
{
    public Action? OnFightStarted;
    public Action? OnMoveUpdated;
    public Action? OnGameOver;
    public Action? PauseGameEvent;
    public Action? ResumeGameEvent;

    /// <summary>"Hit", "Counter", "Combo", "Evade", "INTERRUPTED" or "Break_Out", for the banner.</summary>
    public Action<string>? OnMoveStateChange;

    /// <summary>"1", "2", "3".</summary>
    public Action<string>? OnPinCount;
    public Action? OnBreakOutEventHappen;
}
