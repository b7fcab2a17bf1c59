namespace PellamGames.Orvix.Models;

/// <summary>How well players fit at first, and in the end.</summary>
public class MatchmakingStatistics : Model
{
    [Key("scoring", "initial")]
    public double InitialScore { get; set; }

    [Key("scoring", "final")]
    public double FinalScore { get; set; }

    [Key("scoring", "comparators", Converter = typeof(MatchmakingComparatorConverter))]
    public List<MatchmakingComparatorStats> ComparatorStats { get; set; } = [];
}

/// <summary>What players can be compared by.</summary>
public enum MatchmakingComparatorType
{
    [StrValue("field")]
    Field = 0,

    [StrValue("range")]
    Range = 1,

    [StrValue("location")]
    Location = 2,

    [StrValue("match-full")]
    MatchFull = 3,
}

/// <summary>What one comparison added; each way to compare has its own class.</summary>
public abstract class MatchmakingComparatorStats : Model
{
    [Key("type")]
    public MatchmakingComparatorType Type { get; set; }

    [Key("initial", "score")]
    public double InitialScore { get; set; }

    [Key("final", "score")]
    public double FinalScore { get; set; }

    [Key("initial", "weight")]
    public double InitialWeight { get; set; }

    [Key("final", "weight")]
    public double FinalWeight { get; set; }
}

/// <summary>The same value in a field.</summary>
public class MatchMakingFieldComparatorStats : MatchmakingComparatorStats
{
    [Key("source")]
    public string? Source { get; set; }

    [Key("field")]
    public string? Field { get; set; }
}

/// <summary>A value within a range, which the players' clients may have been asked for.</summary>
public class MatchMakingRangeComparatorStats : MatchmakingComparatorStats
{
    [Key("source")]
    public string? Source { get; set; }

    [Key("field")]
    public string? Field { get; set; }

    [Key("responses")]
    public List<MatchmakingClientInputResponseStat>? Responses { get; set; }
}

/// <summary>Nearness on the map.</summary>
public class MatchMakingLocationComparatorStats : MatchmakingComparatorStats
{
    [Key("source")]
    public string? Source { get; set; }

    [Key("coordinates")]
    public List<CoordinateStat>? Coordinates { get; set; }
}

/// <summary>How full a match is.</summary>
public class MatchMakingMatchFullnessComparatorStats : MatchmakingComparatorStats
{
    [Key("playerCount")]
    public int PlayerCount { get; set; }
}

/// <summary>What a client answered when it was asked for values.</summary>
public class MatchmakingClientInputResponseStat : Model
{
    [Key("sourceAccountId")]
    public string? SourceAccountId { get; set; }

    [Key("targetAccountId")]
    public string? TargetAccountId { get; set; }

    [Key("sourceMatchmakingRequestId")]
    public string? SourceMatchmakingRequestId { get; set; }

    [Key("targetMatchmakingRequestId")]
    public string? TargetMatchmakingRequestId { get; set; }

    [Key("fulfilled")]
    public bool Fulfilled { get; set; }

    [Key("values")]
    public Dictionary<object, object?>? Values { get; set; }
}

/// <summary>Where a compared player was.</summary>
public class CoordinateStat : Model
{
    [Key("latitude")]
    public string? Latitude { get; set; }

    [Key("longitude")]
    public string? Longitude { get; set; }
}

/// <summary>Reads each comparison as the class of its type; an unknown one as that of a field.</summary>
public sealed class MatchmakingComparatorConverter()
    : KindConverter<MatchmakingComparatorType, MatchmakingComparatorStats>("type")
{
    protected override MatchmakingComparatorStats Make(MatchmakingComparatorType type) =>
        type switch
        {
            MatchmakingComparatorType.Range => new MatchMakingRangeComparatorStats(),
            MatchmakingComparatorType.Location => new MatchMakingLocationComparatorStats(),
            MatchmakingComparatorType.MatchFull => new MatchMakingMatchFullnessComparatorStats(),
            _ => new MatchMakingFieldComparatorStats(),
        };
}
