using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>A wrestler's stats at one level and rank, in one set of gear.</summary>
public sealed class CharacterStats
{
    readonly CharacterProgressionData _progression;
    readonly CharacterStatsBase _levelAndRank;
    readonly CharacterStatsBase _gear;

    public CharacterStats(
        CharacterProgressionData progression,
        int level,
        int maxLevel,
        CharacterRankData rank,
        CharacterRankData maxRank,
        CharacterGearStats gear,
        bool isNft
    )
    {
        _progression = progression;
        ComplianceStats = progression
            .ComplianceData.Where(static row => row.Template != null)
            .Select(static row => row.Template!.StatsBase.Rounded().ApplyMultiplicationModifier(row.Compliance))
            .Aggregate(new CharacterStatsBase(), static (sum, part) => sum.SumStats(part));
        _levelAndRank = ComplianceStats
            .Rounded()
            .ApplyMultiplicationModifier(rank.Multiplier * level)
            .ApplyDivisionModifier(maxRank.Multiplier * maxLevel);
        _gear = ComplianceStats.Rounded().ApplyStatsMultiplier(gear);
        Stats = GetCharacterStatsCopy(isNft);
    }

    public CharacterStatsBase Stats { get; }

    /// <summary>What the wrestler grows towards, before level, rank and gear take their share of it.</summary>
    public CharacterStatsBase ComplianceStats { get; }

    /// <summary>The stats with or without what being held in a wallet adds.</summary>
    public CharacterStatsBase GetCharacterStatsCopy(bool amplified) =>
        (amplified ? _progression.AmplifiedBaseStats : _progression.StatsBase)
            .Rounded()
            .SumStats(_levelAndRank)
            .SumStats(_gear);

    public float GetDifferenceAmplifiedStat(EWrestlerProperty property) =>
        Math.Abs(GetCharacterStatsCopy(true).GetStat(property) - GetCharacterStatsCopy(false).GetStat(property));
}
