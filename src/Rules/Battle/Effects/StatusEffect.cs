using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Effects;

/// <summary>What an effect does, as its chip shows it.</summary>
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
/// its row has turns. The wrestler sums changes of its stats; effects on health act here once a second.
/// </summary>
public sealed class StatusEffect(StatusEffectIconId iconId, StatusEffectDetailsData row, PlayerData receiver)
{
    float _sinceTick = GameplayConstants.STATUS_EFFECT_INTERVAL;

    public StatusEffectIconId IconId => iconId;
    public StatusEffectDetailsData Data => row;
    public string Id => row.Id;

    public float Value { get; } =
        row.ScoringType switch
        {
            EMoveScoringType.FLAT => row.Value,
            EMoveScoringType.PERCENT => row.Value / 100f,
            _ => 0,
        };

    /// <summary>What to show on the wrestler, or nothing.</summary>
    public string VfxId { get; } =
        !string.IsNullOrEmpty(row.TriggerVfxId)
            ? row.TriggerVfxId
            : iconId switch
            {
                StatusEffectIconId.CRITICALDAMAGE when row.StatusEffectCategory == EStatusEffectCategory.DEBUFF =>
                    "CriticalDamageDown",
                StatusEffectIconId.CRITICALDAMAGE => "CriticalDamageUp",
                StatusEffectIconId.REGEN => "Heal",
                StatusEffectIconId.STUN => "Stun",
                _ => "",
            };

    public float RemainingTime { get; private set; } = row.Turns;
    public bool IsStarted { get; private set; }
    public bool IsActive => IsStarted && RemainingTime > 0;
    public bool IsExpired => IsStarted && RemainingTime <= 0;

    /// <summary>The effect of a row on whoever it concerns; null for a row that has none.</summary>
    public static StatusEffect? Create(StatusEffectDetailsData row, PlayerData caster, PlayerData receiver)
    {
        var iconId = (row.StatusEffectType, row.StatModifier, row.StatusEffectCategory) switch
        {
            (EStatusEffectType.STUN, _, _) => StatusEffectIconId.STUN,
            (_, EMoveStatModifier.STRENGTH, _) => StatusEffectIconId.STRENGTH,
            (_, EMoveStatModifier.ENDURANCE, _) => StatusEffectIconId.ENDURANCE,
            (_, EMoveStatModifier.CRITICALCHANCE, _) => StatusEffectIconId.CRITICALCHANCE,
            (_, EMoveStatModifier.CRITICALDAMAGE, _) => StatusEffectIconId.CRITICALDAMAGE,
            (_, EMoveStatModifier.SPEED, _) => StatusEffectIconId.SPEED,
            (_, EMoveStatModifier.HP, EStatusEffectCategory.BUFF) => StatusEffectIconId.REGEN,
            (_, EMoveStatModifier.HP, EStatusEffectCategory.DEBUFF) => StatusEffectIconId.POISON,
            _ => StatusEffectIconId.NONE,
        };
        return iconId switch
        {
            StatusEffectIconId.NONE => null,
            StatusEffectIconId.REGEN => new StatusEffect(iconId, row, caster),
            _ => new StatusEffect(iconId, row, receiver),
        };
    }

    public void StartEffect() => IsStarted = true;

    public void UpdateEffect(float seconds)
    {
        RemainingTime -= seconds;
        if (iconId is not (StatusEffectIconId.REGEN or StatusEffectIconId.POISON))
            return;
        _sinceTick += seconds;
        if (_sinceTick < GameplayConstants.STATUS_EFFECT_INTERVAL)
            return;
        _sinceTick = 0;
        ApplyTick();
    }

    /// <summary>Neither kind touches a wrestler who is down: who lies, lies.</summary>
    void ApplyTick()
    {
        var wrestler = receiver.WrestlerTemplate;
        if (wrestler.IsDead)
            return;
        int amount = (int)(row.ScoringType == EMoveScoringType.PERCENT ? Value * wrestler.Health : Value);
        if (iconId == StatusEffectIconId.POISON)
            receiver.ChangeHealth(Math.Max(0, wrestler.Health - amount), -amount);
        else if (wrestler.Health < wrestler.MaxHealth)
            receiver.ChangeHealth(wrestler.Health + amount, amount);
    }
}
