namespace VexoGame.Rules.Battle.Effects;

/// <summary>Starts, counts down and ends the effects on both wrestlers.</summary>
public sealed class StatusEffectManager(GameplayDataStore data)
{
    /// <summary>A pin stops their clocks, or poison might fell the wrestler who pins.</summary>
    public void UpdateStatusEffects(float seconds)
    {
        if (!data.FightStarted || data.IsGameOver)
            return;
        RemoveStatusEffects();
        data.PlayerData.UpdateStatusEffects(seconds);
        data.OpponentData.UpdateStatusEffects(seconds);
    }

    /// <summary>Takes off whatever has run out.</summary>
    public void RemoveStatusEffects()
    {
        data.PlayerData.RemoveExpiredStatusEffects();
        data.OpponentData.RemoveExpiredStatusEffects();
    }

    public void CheckAndStartStatusEffects()
    {
        data.PlayerData.CheckAndStartStatusEffects();
        data.OpponentData.CheckAndStartStatusEffects();
    }

    /// <summary>Takes every effect off both wrestlers, at the end of a match.</summary>
    public void DisableStatusEffectVfx()
    {
        data.PlayerData.DisableStatusEffectVfxOnGameOver();
        data.OpponentData.DisableStatusEffectVfxOnGameOver();
    }
}
