using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The seven stats of a wrestler, or a part of them.</summary>
public sealed record CharacterStatsBase
{
    public int Health { get; init; }
    public int Strength { get; init; }
    public int Stamina { get; init; }
    public int Charisma { get; init; }
    public float Speed { get; init; }
    public float CriticalChance { get; init; }
    public float CriticalDamage { get; init; }

    public CharacterStatsBase ApplyMultiplicationModifier(float factor) =>
        Map(value => MathfUtils.RoundToInt(value * factor), value => value * factor);

    public CharacterStatsBase ApplyDivisionModifier(float divisor) =>
        Map(value => MathfUtils.RoundToInt(value / divisor), value => value / divisor);

    /// <summary>Multiplies every stat by its own factor.</summary>
    public CharacterStatsBase ApplyStatsMultiplier(CharacterGearStats factors) =>
        new()
        {
            Health = MathfUtils.RoundToInt(factors.Health * Health),
            Strength = MathfUtils.RoundToInt(factors.Strength * Strength),
            Stamina = MathfUtils.RoundToInt(factors.Stamina * Stamina),
            Charisma = MathfUtils.RoundToInt(factors.Charisma * Charisma),
            Speed = MathfUtils.Round(Speed * factors.Speed, 2),
            CriticalChance = MathfUtils.Round(CriticalChance * factors.CriticalChance, 2),
            CriticalDamage = MathfUtils.Round(CriticalDamage * factors.CriticalDamage, 2),
        };

    /// <summary>What the stats would be if the wrestler were held in a wallet.</summary>
    public CharacterStatsBase Amplified(GameConstants factors) =>
        new()
        {
            Health = MathfUtils.RoundToInt(Health * factors.STAT_HEALTH_NFT_MULTIPLIER),
            Strength = MathfUtils.RoundToInt(Strength * factors.STAT_STRENGTH_NFT_MULTIPLIER),
            Stamina = MathfUtils.RoundToInt(Stamina * factors.STAT_STAMINA_NFT_MULTIPLIER),
            Charisma = MathfUtils.RoundToInt(Charisma * factors.STAT_CHARISMA_NFT_MULTIPLIER),
            Speed = Speed * factors.STAT_SPEED_NFT_MULTIPLIER,
            CriticalChance = CriticalChance * factors.STAT_CRITICAL_CHANCE_NFT_MULTIPLIER,
            CriticalDamage = CriticalDamage * factors.STAT_CRITICAL_DAMAGE_NFT_MULTIPLIER,
        };

    public float GetPotentialAmplifiedStat(EWrestlerProperty property, GameConstants factors) =>
        Amplified(factors).GetStat(property);

    public CharacterStatsBase SumStats(CharacterStatsBase other) =>
        new()
        {
            Health = Health + other.Health,
            Strength = Strength + other.Strength,
            Stamina = Stamina + other.Stamina,
            Charisma = Charisma + other.Charisma,
            Speed = Speed + other.Speed,
            CriticalChance = CriticalChance + other.CriticalChance,
            CriticalDamage = CriticalDamage + other.CriticalDamage,
        };

    /// <summary>The block as other sums start from it: fractions kept to two decimals.</summary>
    public CharacterStatsBase Rounded() => Map(value => value, value => MathfUtils.Round(value, 2));

    public float GetStat(EWrestlerProperty property) =>
        property switch
        {
            EWrestlerProperty.Health => Health,
            EWrestlerProperty.Strength => Strength,
            EWrestlerProperty.Charisma => Charisma,
            EWrestlerProperty.Stamina => Stamina,
            EWrestlerProperty.Speed => Speed,
            EWrestlerProperty.CriticalChance => CriticalChance,
            EWrestlerProperty.CriticalDamage => CriticalDamage,
            _ => 0,
        };

    public override string ToString() =>
        FormattableString.Invariant(
            $"""
            Health: {Health}
            Strength: {Strength}
            Stamina: {Stamina}
            Charisma: {Charisma}
            Critical Chance: {CriticalChance}
            Critical Damage: {CriticalDamage}
            Speed: {Speed}
            """
        );

    CharacterStatsBase Map(Func<int, int> whole, Func<float, float> number) =>
        new()
        {
            Health = whole(Health),
            Strength = whole(Strength),
            Stamina = whole(Stamina),
            Charisma = whole(Charisma),
            Speed = number(Speed),
            CriticalChance = number(CriticalChance),
            CriticalDamage = number(CriticalDamage),
        };
}

/// <summary>One stat by its name. Whole points leave its fraction out.</summary>
public readonly record struct Stat(string Id, float Value)
{
    public float GetFloatValue() => Value;

    public int GetIntValue() => (int)MathF.Floor(Value);
}

/// <summary>What a wrestler's card can show a number for.</summary>
public enum EWrestlerProperty
{
    Health,
    Strength,
    Charisma,
    Speed,
    Stamina,
    CriticalChance,
    CriticalDamage,
    Power,
    MaxRank,
}
