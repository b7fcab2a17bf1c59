using VexoGame.Rules.Battle.Effects;

namespace VexoGame.Rules.Battle;

/// <summary>What the arena and the cards show of the moves and the wrestlers.</summary>
public sealed partial class GameplayDataStore
{
    public Action<bool>? EnableFinisherButton;
    public Action<bool>? OnSignatureMoveActivated;
    public Action<int>? OnSpecialMoveActivated;
    public Action? OnFinisherMoveActivated;
    public Action? OnSignatureMoveAnimatinStarted;
    public Action? OnSpecialMoveAnimationStarted;
    public Action? OnFinisherMoveAnimationStarted;
    public Action? OnSignatureMoveAnimatinFinished;
    public Action? OnSpecialMoveAnimationFinished;
    public Action? OnFinisherMoveAnimationFinished;
    public Action? OnSignatureMoveResolved;
    public Action? OnSpecialMoveResolved;
    public Action? OnFinisherMoveResolved;
    public Action<bool>? OnConsumableMoveAnimationStarted;
    public Action<bool>? OnConsumableMoveAnimationFinished;

    /// <summary>A change of health (or, after a break-out, the new health) and whose it is.</summary>
    public Action<int, bool>? OnHealthUpdate;

    /// <summary>How full a hype bar is, from 0 to 1, and which of the three.</summary>
    public Action<float, int>? OnHypeValueUpdated;
    public Action<int>? OnHypeLevelChange;
    public Action<StatusEffect, bool>? OnStatusEffectActivated;
    public Action<StatusEffect, bool>? OnStatusEffectStarted;
    public Action<StatusEffect, bool>? OnStatusEffectExpired;
    public Action? PostMoveEffectExecution;
    public Action<bool>? OnFadeDefender;
    public Action? ResetImage;
    public Action? OnCharacterLand;
}
