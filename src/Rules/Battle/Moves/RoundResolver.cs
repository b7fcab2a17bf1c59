using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Moves;

/// <summary>Does what a landed move does: its effect, its price, its damage.</summary>
public sealed partial class RoundResolver(BattleContext context, GameplayDataStore data)
{
    const string EnemyPrefix = "adv_";
    const string WinByKo = "ko";
    const string WinByFinisher = "finisher";

    public void ExecuteCurrentMove(PlayerData attacker, PlayerData defender)
    {
        ExecuteMove(attacker, defender);
        data.PostMoveEffectExecution?.Invoke();
    }

    /// <summary>False when the attacker is down already and the move fizzles.</summary>
    public bool ExecuteMove(PlayerData attacker, PlayerData defender)
    {
        if (attacker.CurrentMove is not { } move)
            return false;
        if (attacker.WrestlerTemplate.IsDead)
        {
            Tell(
                $"<color=red>Since {attacker.WrestlerTemplate.Name} doesn't have required hype for "
                    + $"{move.Id}, it fizzes.</color>"
            );
            return false;
        }
        if (move.IsSpecialCard)
            ApplyStatusEffect(move, attacker, defender);
        DeductHypeCost(move, attacker);
        CalculateAndApplyTotalDamage(move, attacker, defender);
        return true;
    }

    /// <summary>
    /// A finisher that knocks out by itself. In a pin the opponent is down already, and the finisher only shows it.
    /// </summary>
    public bool ExecuteFinisherMove(PlayerData attacker, PlayerData defender)
    {
        if (attacker.WrestlerTemplate.IsDead)
        {
            Tell(
                $"<color=red>As {attacker.WrestlerTemplate.Name} doesn't have the required power for finishing the "
                    + "game, it fizzes and finisher cooldown is activated.</color>"
            );
            return false;
        }
        int damage = defender.WrestlerTemplate.Health;
        defender.WrestlerTemplate.Health = 0;
        Tell(
            $"<color=red>{attacker.CurrentMove?.Id} is executed. "
                + $"{defender.WrestlerTemplate.Name}'s health was reduced to 0</color>"
        );
        data.FinishType = WinByFinisher;
        AddMoveDataToAnalytics(attacker.CurrentMove, attacker.IsAI, damage);
        return true;
    }

    /// <summary>Tells that a move other than a basic one has done what it does.</summary>
    public void FireEvents(PlayerData attacker)
    {
        if (attacker.CurrentMove is not { IsBasicCard: false } move)
            return;
        if (move.IsFinisherCard)
            data.OnFinisherMoveResolved?.Invoke();
        if (move.IsSpecialCard)
            data.OnSpecialMoveResolved?.Invoke();
        data.OnSignatureMoveResolved?.Invoke();
    }

    /// <summary>Damage before it is taken, the critical hit included.</summary>
    public int GetTotalDamage(MoveTemplate move, PlayerData attacker, PlayerData defender)
    {
        int strength = attacker.GetStrength();
        int level = attacker.WrestlerTemplate.MovesController.GetMoveLevel(move.Id);
        int attack = move
            .MoveData.GetAbilities(EMoveAction.ATTACKABILITY, EMoveStatModifier.STRENGTH)
            .Sum(ability => ApplyAttackAbility(ability, strength, level));
        int stamina = defender.GetStamina();
        int rest = attack - stamina;
        int plain = rest <= context.Tuning.MinimumDamageThreshold ? context.Constants.MIN_DAMAGE_OUTPUT : rest;

        int draw = context.RulesRandom.Next(0, 100);
        bool isCritical = attacker.GetCriticalChance() >= draw;
        int damage = isCritical ? MathfUtils.RoundToInt(attacker.GetCriticalDamage() * plain) : plain;
        if (context.Tuning.ShowDamageStats && context.Log is { } log)
        {
            float criticalDamage = attacker.Peek(EMoveStatModifier.CRITICALDAMAGE);
            log(
                $"""
                <color=yellow>Attacker: {attacker.WrestlerTemplate.Name}, Defender: {defender.WrestlerTemplate.Name}
                AttackerStrength: {attack}, DefenderStamina: {stamina}, BaseDamage: {rest}, CalculatedBaseDamage: {plain}</color>
                <color=red>Is Critical: {isCritical}, CritValue: {draw}, CritDamage: {criticalDamage}</color>
                <color=yellow>TotalDamage: {damage}</color>
                """
            );
        }
        return damage;
    }

    int ApplyAttackAbility(MoveActionDetailsData ability, int strength, int moveLevel)
    {
        float value = ability.Value;
        foreach (var modifier in ability.ListMoveModifierData)
            value += modifier.CalculateModifierSum(moveLevel);
        value /= 100;
        context.Log?.Invoke($"Attack Ability: {value}");
        int result = ability.ScoringType switch
        {
            EMoveScoringType.FLAT => strength + MathfUtils.RoundToInt(value),
            EMoveScoringType.PERCENT => MathfUtils.RoundToInt(value * strength),
            _ => strength,
        };
        context.Log?.Invoke($"Attack Ability: {result}");
        return result;
    }

    /// <summary>Counts a move for the match's statistics, once for each part of it that moves the wrestlers.</summary>
    public void AddMoveDataToAnalytics(MoveTemplate? move, bool isAI, int damage)
    {
        var stats = data.MoveStats;
        if (move == null || stats.IsCurrentMoveAnalyticsSent)
            return;
        string key = isAI ? EnemyPrefix + move.Id : move.Id;
        data.MovesUsed[key] = data.MovesUsed.GetValueOrDefault(key) + 1;
        data.DamageByMoves.Add($"{data.DamageByMoves.Count}", new() { [key] = damage });
        context.Reporter?.MoveUsed(data, damage);
        stats.ToggleCurrentMoveBool(AnimationType.Counter, false);
        stats.ToggleCurrentMoveBool(AnimationType.Evasion, false);
        stats.ClearRecentlyActivatedStatusEffectsList();
        stats.ToggleCurrentMoveAnalyticSentBool(true);
    }

    /// <summary>A move whose price can't be paid any more is done all the same.</summary>
    void DeductHypeCost(MoveTemplate move, PlayerData attacker)
    {
        int cost = move.MoveData.CostInHype;
        if (cost > 0 && attacker.Hype.TryConsumeHype(cost))
            Tell(
                $"<color=red>Deducting required hype: {cost} for execution of {move.Id}.\n"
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
        Tell(
            $"<color=red>{wrestler.Name} takes {damage} damage from move '{move.Id}'.\n"
                + $" It's health was reduced to {wrestler.Health}/{wrestler.MaxHealth}</color>"
        );
        if (wrestler.IsDead)
            data.FinishType = WinByKo;
        AddMoveDataToAnalytics(move, attacker.IsAI, damage);
    }

    /// <summary>A line of what happens, for whoever wants to read the battle.</summary>
    void Tell(string line)
    {
        data.ExecutionTexts.Add(line);
        context.Log?.Invoke(line);
    }
}
