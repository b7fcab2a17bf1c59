namespace VexoGame.Rules.Battle;

/// <summary>What the arena and the cards show of the moves and the wrestlers.</summary>
public sealed partial class GameplayDataStore
{
    public Action<bool>? EnableFinisherButton;
    public Action<bool>? OnSignatureMoveActivated;
    public Action<int>? OnSpecialMoveActivated;
    public Action? OnFinisherMoveActivated;
    public Action? OnSpecialMoveAnimationStarted;
    public Action? OnFinisherMoveAnimationStarted;

    /// <summary>A change of health (or, after a break-out, the new health) and whose it is.</summary>
    public Action<int, bool>? OnHealthUpdate;
    public Action<bool>? OnFadeDefender;
    public Action? ResetImage;
}
