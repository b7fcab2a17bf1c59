using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Moves;

/// <summary>Puts the effect of a special move on whom it concerns.</summary>
public sealed partial class RoundResolver
{
    static readonly StatusEffectDetailsData _regen = new()
    {
        Id = "Regen_7S",
        NameLocalizationId = "default_name",
        DescriptionLocalizationId = "default_description",
        StatModifier = EMoveStatModifier.HP,
        ScoringType = EMoveScoringType.FLAT,
        Value = 5,
        Turns = 7,
    };
    static readonly StatusEffectDetailsData _poison = _regen with
    {
        Id = "Poison_7S",
        StatusEffectCategory = EStatusEffectCategory.DEBUFF,
    };
    static readonly StatusEffectDetailsData _stun = _poison with
    {
        Id = "Stun_5S",
        StatusEffectType = EStatusEffectType.STUN,
        StatModifier = EMoveStatModifier.NONE,
        ScoringType = EMoveScoringType.NONE,
        Value = 0,
        Turns = 5,
    };

    /// <summary>
    /// The effect waits for the end of this move, so it doesn't change its damage. The debug menu can put another in
    /// its place.
    /// </summary>
    void ApplyStatusEffect(MoveTemplate move, PlayerData attacker, PlayerData defender)
    {
        if (move.Effect is not { } ability)
            return;
        (var row, PlayerData[] targets) = context.Tuning.SelectedStatusEffect switch
        {
            "Regen" => (_regen, [attacker]),
            "Poison" => (_poison, [defender]),
            "Stun" => (_stun, [defender]),
            _ => (ability.StatusEffect, GetTargets(ability.TargetType, attacker, defender)),
        };
        foreach (var target in targets)
        {
            // What is for all heals each of them, and not the attacker twice.
            var caster = targets.Length > 1 ? target : attacker;
            if (row == null || GetStatusEffect(row, caster, target) is not { } effect)
                continue;
            target.AddStatusEffect(effect);
            data.MoveStats.UpdateActivatedStatusEffectList(effect);
            context.Log?.Invoke(
                $"[RoundResolver:ApplyStatusEffect] {effect.Id} is applied on {target.WrestlerTemplate.Name}"
            );
        }
    }

    static PlayerData[] GetTargets(ETargetType type, PlayerData attacker, PlayerData defender) =>
        type switch
        {
            ETargetType.Self or ETargetType.Caster => [attacker],
            ETargetType.All => [defender, attacker],
            ETargetType.CasterMainTarget => [],
            _ => [defender],
        };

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
}
