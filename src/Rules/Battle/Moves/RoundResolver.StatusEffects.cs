using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Moves;

/// <summary>Puts the effect of a special move on whom it concerns.</summary>
public sealed partial class RoundResolver
{
    /// <summary>The effect waits for the end of this move, so it doesn't change its damage.</summary>
    void ApplyStatusEffect(MoveTemplate move, PlayerData attacker, PlayerData defender)
    {
        if (GetUnlockedStatusEffect(move) is not { } ability)
            return;
        foreach (var (effect, target) in ConfigureStatusEffect(ability, attacker, defender))
        {
            if (effect == null)
                continue;
            target.AddStatusEffect(effect);
            data.MoveStats.UpdateActivatedStatusEffectList(effect);
            context.Log?.Invoke(
                $"[RoundResolver:ApplyStatusEffect] {effect.Id} is applied on {target.WrestlerTemplate.Name}"
            );
        }
    }

    /// <summary>The last of the current move's effects that its level has unlocked.</summary>
    static MoveActionDetailsData? GetUnlockedStatusEffect(MoveTemplate move) =>
        move
            .MoveData.GetAbilities(EMoveAction.APPLYSTATUSEFFECTABILITY)
            .LastOrDefault(ability =>
                !ability.HasRequirements
                || ability.MoveRequirements.Any(group =>
                    group.Entries.Any(entry => entry.MeetsTheRequirement(move.Level))
                )
            );

    /// <summary>An effect of its own for each target. The debug menu can put another in place of the move's.</summary>
    IEnumerable<(StatusEffect? Effect, PlayerData Target)> ConfigureStatusEffect(
        MoveActionDetailsData ability,
        PlayerData attacker,
        PlayerData defender
    )
    {
        var test = context.Tuning.SelectedStatusEffect switch
        {
            "Regen" => (EStatusEffectType.STAT, EMoveStatModifier.HP, EStatusEffectCategory.BUFF),
            "Poison" => (EStatusEffectType.STAT, EMoveStatModifier.HP, EStatusEffectCategory.DEBUFF),
            "Stun" => (EStatusEffectType.STUN, EMoveStatModifier.NONE, EStatusEffectCategory.DEBUFF),
            _ => default((EStatusEffectType, EMoveStatModifier, EStatusEffectCategory)?),
        };
        if (test is var (type, stat, category))
        {
            var target = category == EStatusEffectCategory.BUFF ? attacker : defender;
            return [(GetStatusEffect(GetDummyStatusEffectDetailsData(type, stat, category), attacker, target), target)];
        }
        return ability.TargetType switch
        {
            ETargetType.Self or ETargetType.Caster => [(Make(attacker, attacker), attacker)],
            ETargetType.All => [(Make(defender, defender), defender), (Make(attacker, attacker), attacker)],
            ETargetType.CasterMainTarget => [],
            _ => [(Make(attacker, defender), defender)],
        };

        StatusEffect? Make(PlayerData caster, PlayerData receiver) =>
            ability.StatusEffect == null ? null : GetStatusEffect(ability.StatusEffect, caster, receiver);
    }

    /// <summary>The effect that a row describes; null for a row that describes none. Whoever heals heals himself.</summary>
    public static StatusEffect? GetStatusEffect(StatusEffectDetailsData row, PlayerData caster, PlayerData receiver) =>
        (row.StatusEffectType, row.StatModifier, row.StatusEffectCategory) switch
        {
            (EStatusEffectType.STUN, _, _) => new StunStatusEffect(row, receiver),
            (_, EMoveStatModifier.STRENGTH, _) => new DamageStatusEffect(row, receiver),
            (_, EMoveStatModifier.ENDURANCE, _) => new EnduranceStatusEffect(row, receiver),
            (_, EMoveStatModifier.CRITICALCHANCE, _) => new CriticalChanceStatusEffect(row, receiver),
            (_, EMoveStatModifier.CRITICALDAMAGE, _) => new CriticalDamageStatusEffect(row, receiver),
            (_, EMoveStatModifier.SPEED, _) => new SpeedStatusEffect(row, receiver),
            (_, EMoveStatModifier.HP, EStatusEffectCategory.BUFF) => new RegenStatusEffect(row, caster),
            (_, EMoveStatModifier.HP, EStatusEffectCategory.DEBUFF) => new PoisonStatusEffect(row, receiver),
            _ => null,
        };

    /// <summary>An effect to try out: five health a second for seven seconds, or a stun of five.</summary>
    static StatusEffectDetailsData GetDummyStatusEffectDetailsData(
        EStatusEffectType type,
        EMoveStatModifier stat,
        EStatusEffectCategory category
    )
    {
        bool isStun = type == EStatusEffectType.STUN;
        return new()
        {
            Id =
                isStun ? "Stun_5S"
                : category == EStatusEffectCategory.BUFF ? "Regen_7S"
                : "Poison_7S",
            NameLocalizationId = "default_name",
            DescriptionLocalizationId = "default_description",
            StatusEffectType = type,
            StatModifier = stat,
            StatusEffectCategory = category,
            ScoringType = isStun ? EMoveScoringType.NONE : EMoveScoringType.FLAT,
            Value = isStun ? 0 : 5,
            Turns = isStun ? 5 : 7,
        };
    }
}
