namespace PellamGames.Orvix.Models;

/// <summary>A ranking of the backend.</summary>
public class LeaderBoard : EntityModel
{
    [Key("slug", SerializeNull = false)]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("tracked_stat")]
    public string? TrackedStat { get; set; }

    [Key("interval_type_slug")]
    public string? IntervalTypeSlug { get; set; }

    [Key("group_keys", SerializeNull = false)]
    public List<LeaderBoardGroupKey>? GroupKeys { get; set; }
}

/// <summary>A value by which a ranking is split into groups.</summary>
public class LeaderBoardGroupKey : Model
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("path")]
    public string? Path { get; set; }
}

/// <summary>A place in a ranking.</summary>
public class LeaderBoardEntryBase : Model
{
    [Key("rank")]
    public int Rank { get; set; }

    [Key("score")]
    public double Score { get; set; }
}

/// <summary>One member's place in a ranking.</summary>
public class LeaderBoardScoreAndRank : Model
{
    [Key("rank")]
    public int Rank { get; set; }

    [Key("score")]
    public int Score { get; set; }

    [Key("member")]
    public string? MemberId { get; set; }
}

/// <summary>The scores that each share of the members reaches.</summary>
public class LeaderBoardPercentiles : Model
{
    [Key("percentiles")]
    public Dictionary<int, object?>? Percentiles { get; set; }
}

/// <summary>The lowest, the middle and the highest score.</summary>
public class LeaderboardMinMedianMax : Model
{
    [Key("min")]
    public int Min { get; set; }

    [Key("median")]
    public int Median { get; set; }

    [Key("max")]
    public int Max { get; set; }
}
