using VexoGame.Rules.Battle.Effects;

namespace VexoGame.Rules.Battle;

/// <summary>
/// Nothing in this game listens to these callbacks: whoever asks how a fight is shown won't find it here. Most are raised
/// all the same, for tests and tools that follow a battle.
/// </summary>
public sealed partial class GameplayDataStore
{
    public Action? DataInitialized;
    public Action? OnMatchTimerEnd;
    public Action<string>? UpdateBattleLog;
    public Action<string>? UpdatePlayerBattleLog;
    public Action<string>? UpdateAIBattleLog;
    public Action? OnSignatureMoveAnimatinStarted;
    public Action? OnSignatureMoveAnimatinFinished;
    public Action? OnSpecialMoveAnimationFinished;
    public Action? OnFinisherMoveAnimationFinished;
    public Action? OnSignatureMoveResolved;
    public Action? OnSpecialMoveResolved;
    public Action? OnFinisherMoveResolved;
    public Action<bool>? OnConsumableMoveAnimationStarted;
    public Action<bool>? OnConsumableMoveAnimationFinished;

    /// <summary>How full a hype bar is, from 0 to 1, and which of the three.</summary>
    public Action<float, int>? OnHypeValueUpdated;
    public Action<int>? OnHypeLevelChange;
    public Action<StatusEffect, bool>? OnStatusEffectActivated;
    public Action<StatusEffect, bool>? OnStatusEffectStarted;
    public Action<StatusEffect, bool>? OnStatusEffectExpired;
    public Action? PostMoveEffectExecution;
    public Action? OnCharacterLand;
    public Action<bool>? OnConsumableCardClicked;
    public Action<bool>? OnClickWinBtn;
    public Action? ManipulateAiHealth;
    public Action? ManipulatePlayerHealth;
    public Action<bool>? OnDebugHealthChange;
    public Action<bool>? OnDebugStrengthChange;
    public Action<bool>? OnDebugSpeedChange;
    public Action<bool>? OnDebugEnduranceChange;
    public Action<bool>? OnDebugCriticalChanceChange;
    public Action<bool>? OnDebugCriticalDamageChange;
    public Action<bool>? OnDebugAddedStatusEffectChange;
    public Action<bool>? OnDebugActivatedStatusEffectChange;
    public Action<bool>? OnDebugToggleDebugUI;
}
