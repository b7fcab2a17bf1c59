using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>A wrestler's stats at one level and rank, in one set of gear.</summary>
public sealed class CharacterStats
{
    readonly CharacterProgressionData _progression;
    readonly int _maxLevel;
    readonly CharacterRankData _rank;
    readonly CharacterRankData _maxRank;
    readonly bool _isNft;
    CharacterStatsBase _levelAndRank = new();
    CharacterStatsBase _gear = new();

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
        _maxLevel = maxLevel;
        _rank = rank;
        _maxRank = maxRank;
        _isNft = isNft;
        ComplianceStats = progression
            .ComplianceData.Where(static row => row.Template != null)
            .Select(static row => row.Template!.StatsBase.Rounded().ApplyMultiplicationModifier(row.Compliance))
            .Aggregate(new CharacterStatsBase(), static (sum, part) => sum.SumStats(part));
        ChangeLevel(level);
        ApplyGearProgression(gear);
    }

    public CharacterStatsBase Stats { get; private set; } = new();

    /// <summary>What the wrestler grows towards, before level, rank and gear take their share of it.</summary>
    public CharacterStatsBase ComplianceStats { get; }

    public void ChangeLevel(int level)
    {
        _levelAndRank = ComplianceStats
            .Rounded()
            .ApplyMultiplicationModifier(_rank.Multiplier * level)
            .ApplyDivisionModifier(_maxRank.Multiplier * _maxLevel);
        Stats = GetCharacterStatsCopy(_isNft);
    }

    public void ApplyGearProgression(CharacterGearStats gear)
    {
        _gear = ComplianceStats.Rounded().ApplyStatsMultiplier(gear);
        Stats = GetCharacterStatsCopy(_isNft);
    }

    /// <summary>The stats with or without what being held in a wallet adds.</summary>
    public CharacterStatsBase GetCharacterStatsCopy(bool amplified) =>
        (amplified ? _progression.AmplifiedBaseStats : _progression.StatsBase)
            .Rounded()
            .SumStats(_levelAndRank)
            .SumStats(_gear);

    public float GetDifferenceAmplifiedStat(EWrestlerProperty property) =>
        Math.Abs(GetCharacterStatsCopy(true).GetStat(property) - GetCharacterStatsCopy(false).GetStat(property));

    /// <summary>Where the stats come from.</summary>
    public override string ToString() =>
        $"Progression ID: {_progression.Id}\n\nTemplates List:\n"
        + string.Concat(
            _progression.ComplianceData.Select(static row =>
                FormattableString.Invariant($"Template: {row.TemplateId} Compliance: {row.Compliance}\n")
            )
        )
        + $"\n{ComplianceStats}";
}
