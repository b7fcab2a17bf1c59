using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>The wrestler's stats with all that changes them now.</summary>
public sealed partial class PlayerData
{
    public int GetStrength() =>
        MathfUtils.RoundToInt(
            GetCalculatedValue(EMoveStatModifier.STRENGTH, new("Strength", WrestlerTemplate.Strength), "strength")
        );

    public int GetStamina() =>
        MathfUtils.RoundToInt(
            GetCalculatedValue(EMoveStatModifier.ENDURANCE, new("Stamina", WrestlerTemplate.Stamina), "stamina")
        );

    public float GetCriticalChance() =>
        GetCalculatedValue(
            EMoveStatModifier.CRITICALCHANCE,
            new("Critical Chance", WrestlerTemplate.CriticalChance),
            "critical chances"
        );

    public float GetCriticalDamage() =>
        GetCalculatedValue(
            EMoveStatModifier.CRITICALDAMAGE,
            new("Critical Damage", WrestlerTemplate.CriticalDamage),
            "critical damage"
        );

    public float GetSpeed() =>
        GetCalculatedValue(EMoveStatModifier.SPEED, new("Speed", WrestlerTemplate.Speed), "speed");

    /// <summary>Percentages are of the plain stat, not of what other effects have made of it.</summary>
    float GetCalculatedValue(EMoveStatModifier stat, Stat basis, string updated)
    {
        float plain = basis.GetFloatValue();
        float value = plain;
        foreach (var effect in GetStatusEffects(EStatusEffectType.STAT, stat))
            value += effect.Data.ScoringType == EMoveScoringType.PERCENT ? effect.Value * plain : effect.Value;
        Log?.Invoke(
            $"[PlayerData:Get{basis.Id.Replace(" ", "")}] -> Base {basis.Id} {plain}, "
                + $"Updated {updated} after applying status effects is {value}"
        );
        var changed = stat switch
        {
            EMoveStatModifier.STRENGTH => _data.OnDebugStrengthChange,
            EMoveStatModifier.ENDURANCE => _data.OnDebugEnduranceChange,
            EMoveStatModifier.CRITICALCHANCE => _data.OnDebugCriticalChanceChange,
            EMoveStatModifier.CRITICALDAMAGE => _data.OnDebugCriticalDamageChange,
            _ => _data.OnDebugSpeedChange,
        };
        changed?.Invoke(IsAI);
        return value;
    }
}
