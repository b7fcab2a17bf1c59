using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Effects;

/// <summary>What an effect does, in a word. Its chip shows the symbol that its row names.</summary>
public enum StatusEffectIconId
{
    NONE,
    STRENGTH,
    ENDURANCE,
    SPEED,
    CRITICALCHANCE,
    CRITICALDAMAGE,
    REGEN,
    POISON,
    STUN,
}

/// <summary>
/// A buff or debuff on one wrestler. It waits until the move that brought it is over, then lasts for as many seconds as
/// its row has turns. The wrestler sums changes of its stats.
/// </summary>
public abstract class StatusEffect(StatusEffectDetailsData row, PlayerData receiver, StatusEffectIconId iconId)
{
    public StatusEffectIconId IconId => iconId;
    public StatusEffectDetailsData Data => row;
    public string Id => row.Id;
    public float Value { get; } = CalculateValue(row.Value, row.ScoringType);

    /// <summary>What to show on the wrestler, or nothing.</summary>
    public string VfxId => string.IsNullOrEmpty(row.TriggerVfxId) ? DefaultVfxId : row.TriggerVfxId;

    public float RemainingTime { get; private set; } = row.Turns;
    public bool IsStarted { get; private set; }
    public bool IsActive => IsStarted && RemainingTime > 0;
    public bool IsExpired => IsStarted && RemainingTime <= 0;

    protected PlayerData Receiver => receiver;
    protected virtual string DefaultVfxId => "";

    public void StartEffect() => IsStarted = true;

    public virtual void UpdateEffect(float seconds) => RemainingTime -= seconds;

    /// <summary>Percentages become fractions.</summary>
    static float CalculateValue(float value, EMoveScoringType scoringType) =>
        scoringType switch
        {
            EMoveScoringType.FLAT => value,
            EMoveScoringType.PERCENT => value / 100,
            _ => 0,
        };
}
