using VexoGame.Base;
using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Moves;

/// <summary>Does what a landed move does: its effect, its price, its damage.</summary>
public sealed class RoundResolver(BattleContext context, GameplayDataStore data)
{
    const string EnemyPrefix = "adv_";
    const string WinByKo = "ko";

    /// <summary>Effects that the debug menu can put in place of every special's own.</summary>
    static readonly StatusEffectDetailsData Regen = TestEffect("Regen_7S") with
    {
        StatModifier = EMoveStatModifier.HP,
        Value = 5,
        ScoringType = EMoveScoringType.FLAT,
        Turns = 7,
    };
    static readonly StatusEffectDetailsData Poison = Regen with
    {
        Id = "Poison_7S",
        StatusEffectCategory = EStatusEffectCategory.DEBUFF,
    };
    static readonly StatusEffectDetailsData Stun = TestEffect("Stun_5S") with
    {
        StatusEffectCategory = EStatusEffectCategory.DEBUFF,
        StatusEffectType = EStatusEffectType.STUN,
        Turns = 5,
    };

    public void ExecuteCurrentMove(PlayerData attacker, PlayerData defender)
    {
        ExecuteMove(attacker, defender);
        data.PostMoveEffectExecution?.Invoke();
    }

    /// <summary>False when the attacker is down already and the move fizzles.</summary>
    public bool ExecuteMove(PlayerData attacker, PlayerData defender)
    {
        if (attacker.CurrentMove is not { } move || attacker.WrestlerTemplate.IsDead)
        {
            context.Log?.Invoke($"<color=red>{attacker.WrestlerTemplate.Name} is down; the move fizzles.</color>");
            return false;
        }
        if (move.IsSpecialCard)
            ApplyStatusEffect(move, attacker, defender);
        DeductHypeCost(move, attacker);
        CalculateAndApplyTotalDamage(move, attacker, defender);
        return true;
    }

    /// <summary>Damage before it is taken, the critical hit included.</summary>
    public int GetTotalDamage(MoveTemplate move, PlayerData attacker, PlayerData defender)
    {
        int strength = attacker.GetStrength();
        int attack = 0;
        foreach (var ability in move.MoveData.Abilities)
            if (ability is { Action: EMoveAction.ATTACKABILITY, StatModifier: EMoveStatModifier.STRENGTH })
                attack += ApplyAttackAbility(
                    ability,
                    strength,
                    attacker.WrestlerTemplate.MovesController.GetMoveLevel(move.Id)
                );

        int stamina = defender.GetStamina();
        int rest = attack - stamina;
        int plain = rest <= context.Tuning.MinimumDamageThreshold ? context.Constants.MIN_DAMAGE_OUTPUT : rest;

        int draw = context.RulesRandom.Next(0, 100);
        bool isCritical = attacker.GetCriticalChance() >= draw;
        int damage = isCritical ? MathfUtils.RoundToInt(attacker.GetCriticalDamage() * plain) : plain;
        if (context.Tuning.ShowDamageStats)
            context.Log?.Invoke(
                $"""
                <color=yellow>Attacker: {attacker.WrestlerTemplate.Name}, Defender: {defender.WrestlerTemplate.Name}
                AttackerStrength: {attack}, DefenderStamina: {stamina}, BaseDamage: {rest}, CalculatedBaseDamage: {plain}</color>
                <color=red>Is Critical: {isCritical}, CritValue: {draw}, CritDamage: {attacker.GetCriticalDamage()}</color>
                <color=yellow>TotalDamage: {damage}</color>
                """
            );
        return damage;
    }

    public static int ApplyAttackAbility(MoveActionDetailsData ability, int strength, int moveLevel)
    {
        float value = ability.Value;
        foreach (var modifier in ability.ListMoveModifierData)
            value += modifier.CalculateModifierSum(moveLevel);
        value /= 100;
        return ability.ScoringType switch
        {
            EMoveScoringType.FLAT => strength + MathfUtils.RoundToInt(value),
            EMoveScoringType.PERCENT => MathfUtils.RoundToInt(value * strength),
            _ => strength,
        };
    }

    /// <summary>Counts a move for the match's statistics, once for each part of it that moves the wrestlers.</summary>
    public void AddMoveDataToAnalytics(MoveTemplate? move, bool isAI, int damage)
    {
        var stats = data.MoveStats;
        if (move == null || stats.IsCurrentMoveAnalyticsSent)
            return;
        string key = isAI ? EnemyPrefix + move.Id : move.Id;
        data.MovesUsed[key] = data.MovesUsed.GetValueOrDefault(key) + 1;
        data.DamageByMoves.Add(new(key, damage));
        context.Reporter?.MoveUsed(data, damage);
        stats.ToggleCurrentMoveBool(AnimationType.Counter, false);
        stats.ToggleCurrentMoveBool(AnimationType.Evasion, false);
        stats.ClearRecentlyActivatedStatusEffectsList();
        stats.ToggleCurrentMoveAnalyticSentBool(true);
    }

    /// <summary>The last of a move's effects that its level has unlocked.</summary>
    static MoveActionDetailsData? GetUnlockedStatusEffect(MoveTemplate move) =>
        move
            .MoveData.GetAbilities(EMoveAction.APPLYSTATUSEFFECTABILITY)
            .LastOrDefault(ability =>
                !ability.HasRequirements
                || ability.MoveRequirements.Any(group =>
                    group.Entries.Any(entry => entry.MeetsTheRequirement(move.Level))
                )
            );

    /// <summary>The effect waits for the end of this move, so it doesn't change its damage.</summary>
    void ApplyStatusEffect(MoveTemplate move, PlayerData attacker, PlayerData defender)
    {
        if (GetUnlockedStatusEffect(move) is not { } ability)
            return;
        (var row, PlayerData[] targets) = context.Tuning.SelectedStatusEffect switch
        {
            "Regen" => (Regen, [attacker]),
            "Poison" => (Poison, [defender]),
            "Stun" => (Stun, [defender]),
            _ => (ability.StatusEffect, GetTargets(ability.TargetType, attacker, defender)),
        };
        foreach (var target in targets)
        {
            if (row == null || StatusEffect.Create(row, attacker, target) is not { } effect)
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

    /// <summary>A move whose price can't be paid any more is done all the same.</summary>
    void DeductHypeCost(MoveTemplate move, PlayerData attacker)
    {
        int cost = move.MoveData.CostInHype;
        if (cost > 0 && attacker.Hype.TryConsumeHype(cost))
            context.Log?.Invoke(
                $"<color=red>Deducting required hype: {cost} for execution of {move.MoveData.Name}.\n"
                    + $"{attacker.WrestlerTemplate.Name}'s total hype is now {attacker.Hype.CurrentHype}.</color>"
            );
    }

    void CalculateAndApplyTotalDamage(MoveTemplate move, PlayerData attacker, PlayerData defender)
    {
        int damage = GetTotalDamage(move, attacker, defender);
        data.MoveStats.IncreaseDamage(damage);

        var wrestler = defender.WrestlerTemplate;
        bool isTaken = defender.IsAI ? context.Tuning.ReduceAiHealth : context.Tuning.ReducePlayerHealth;
        defender.ChangeHealth(isTaken ? wrestler.Health - damage : wrestler.Health, -damage);
        context.Log?.Invoke(
            $"<color=red>{wrestler.Name} takes {damage} damage from move '{move.MoveData.Name}'.\n"
                + $" It's health was reduced to {wrestler.Health}/{wrestler.MaxHealth}</color>"
        );
        if (wrestler.IsDead)
            data.FinishType = WinByKo;
        AddMoveDataToAnalytics(move, attacker.IsAI, damage);
    }

    static StatusEffectDetailsData TestEffect(string id) =>
        new()
        {
            Id = id,
            NameLocalizationId = "default_name",
            DescriptionLocalizationId = "default_description",
        };
}
