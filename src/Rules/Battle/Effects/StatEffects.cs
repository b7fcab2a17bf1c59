using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Effects;

/// <summary>Changes the strength, and so the damage done.</summary>
public sealed class DamageStatusEffect(StatusEffectDetailsData row, PlayerData receiver)
    : StatusEffect(row, receiver, StatusEffectIconId.STRENGTH);

/// <summary>Changes the stamina, and so the damage taken.</summary>
public sealed class EnduranceStatusEffect(StatusEffectDetailsData row, PlayerData receiver)
    : StatusEffect(row, receiver, StatusEffectIconId.ENDURANCE);

/// <summary>Changes the speed as it is shown; turns go by the plain one.</summary>
public sealed class SpeedStatusEffect(StatusEffectDetailsData row, PlayerData receiver)
    : StatusEffect(row, receiver, StatusEffectIconId.SPEED);

/// <summary>Changes how often a hit is critical.</summary>
public sealed class CriticalChanceStatusEffect(StatusEffectDetailsData row, PlayerData receiver)
    : StatusEffect(row, receiver, StatusEffectIconId.CRITICALCHANCE);

/// <summary>Changes how hard a critical hit is.</summary>
public sealed class CriticalDamageStatusEffect(StatusEffectDetailsData row, PlayerData receiver)
    : StatusEffect(row, receiver, StatusEffectIconId.CRITICALDAMAGE)
{
    protected override string DefaultVfxId =>
        Data.StatusEffectCategory == EStatusEffectCategory.DEBUFF ? "CriticalDamageDown" : "CriticalDamageUp";
}

/// <summary>Stops the action meter and special moves.</summary>
public sealed class StunStatusEffect(StatusEffectDetailsData row, PlayerData receiver)
    : StatusEffect(row, receiver, StatusEffectIconId.STUN)
{
    protected override string DefaultVfxId => "Stun";
}
