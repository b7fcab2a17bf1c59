using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Effects;

/// <summary>Acts on the health once a second, from its first update on. Who is down stays as he is.</summary>
public abstract class HealthStatusEffect(StatusEffectDetailsData row, PlayerData receiver, StatusEffectIconId iconId)
    : StatusEffect(row, receiver, iconId)
{
    float _sinceTick = GameplayConstants.STATUS_EFFECT_INTERVAL;

    public sealed override void UpdateEffect(float seconds)
    {
        base.UpdateEffect(seconds);
        _sinceTick += seconds;
        if (_sinceTick < GameplayConstants.STATUS_EFFECT_INTERVAL)
            return;
        _sinceTick = 0;
        var wrestler = Receiver.WrestlerTemplate;
        if (!wrestler.IsDead)
            ApplyTick(wrestler, Data.ScoringType == EMoveScoringType.PERCENT ? Value * wrestler.Health : Value);
    }

    /// <param name="amount">Its fraction is dropped.</param>
    protected abstract void ApplyTick(WrestlerTemplate wrestler, float amount);
}

/// <summary>Heals; the last tick may lift the health above its maximum.</summary>
public sealed class RegenStatusEffect(StatusEffectDetailsData row, PlayerData receiver)
    : HealthStatusEffect(row, receiver, StatusEffectIconId.REGEN)
{
    protected override string DefaultVfxId => "Heal";

    protected override void ApplyTick(WrestlerTemplate wrestler, float amount)
    {
        if (wrestler.Health >= wrestler.MaxHealth)
            return;
        Receiver.Log?.Invoke($"<color=green>Regenerating {wrestler.Name}'s Health by {amount}</color>");
        Receiver.ChangeHealth(wrestler.Health + (int)amount, (int)amount);
    }
}

/// <summary>Takes health, down to nothing at most.</summary>
public sealed class PoisonStatusEffect(StatusEffectDetailsData row, PlayerData receiver)
    : HealthStatusEffect(row, receiver, StatusEffectIconId.POISON)
{
    protected override void ApplyTick(WrestlerTemplate wrestler, float amount)
    {
        Receiver.Log?.Invoke($"<color=red>Depleting {wrestler.Name}'s Health by {amount}</color>");
        Receiver.ChangeHealth(Math.Max(0, wrestler.Health - (int)amount), -(int)amount);
    }
}
