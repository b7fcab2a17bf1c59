using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>The wrestler's stats with all that changes them now.</summary>
public sealed partial class PlayerData
{
    public int GetStrength() => MathfUtils.RoundToInt(GetCalculatedValue(EMoveStatModifier.STRENGTH, "strength"));

    public int GetStamina() => MathfUtils.RoundToInt(GetCalculatedValue(EMoveStatModifier.ENDURANCE, "stamina"));

    public float GetCriticalChance() => GetCalculatedValue(EMoveStatModifier.CRITICALCHANCE, "critical chances");

    public float GetCriticalDamage() => GetCalculatedValue(EMoveStatModifier.CRITICALDAMAGE, "critical damage");

    public float GetSpeed() => GetCalculatedValue(EMoveStatModifier.SPEED, "speed");

    /// <summary>For whoever only looks: the diary tells what the fight itself has asked for.</summary>
    public float Peek(EMoveStatModifier stat)
    {
        float plain = GetPlainStat(stat).GetFloatValue();
        float value = plain;
        foreach (var effect in GetStatusEffects(EStatusEffectType.STAT, stat)) // percentages are of the plain stat
            value += effect.Data.ScoringType == EMoveScoringType.PERCENT ? effect.Value * plain : effect.Value;
        return value;
    }

    Stat GetPlainStat(EMoveStatModifier stat) =>
        stat switch
        {
            EMoveStatModifier.STRENGTH => new("Strength", WrestlerTemplate.Strength),
            EMoveStatModifier.ENDURANCE => new("Stamina", WrestlerTemplate.Stamina),
            EMoveStatModifier.CRITICALCHANCE => new("Critical Chance", WrestlerTemplate.CriticalChance),
            EMoveStatModifier.CRITICALDAMAGE => new("Critical Damage", WrestlerTemplate.CriticalDamage),
            _ => new("Speed", WrestlerTemplate.Speed),
        };

    float GetCalculatedValue(EMoveStatModifier stat, string updated)
    {
        float value = Peek(stat);
        if (Log is { } log)
        {
            var (name, plain) = GetPlainStat(stat);
            log(
                $"[PlayerData:Get{name.Replace(" ", "")}] -> Base {name} {plain}, "
                    + $"Updated {updated} after applying status effects is {value}"
            );
        }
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
