namespace VexoGame.Rules.Battle;

/// <summary>The debug overlay's buttons and numbers.</summary>
public sealed partial class GameplayDataStore
{
    public Action<bool>? OnClickWinBtn;
    public Action<int>? OnClickFillBtn;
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
