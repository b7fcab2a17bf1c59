namespace VexoGame.Rules.Sheets;

/// <summary>What gear adds to each stat, as a share of the wrestler's template: 0.05 is five per cent.</summary>
public sealed record CharacterGearStats
{
    public float Health { get; init; }
    public float Strength { get; init; }
    public float Stamina { get; init; }
    public float Charisma { get; init; }
    public float Speed { get; init; }
    public float CriticalChance { get; init; }
    public float CriticalDamage { get; init; }

    public CharacterGearStats SumStats(CharacterGearStats other) =>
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
}
