namespace PellamGames.Orvix.Models;

/// <summary>By what players are brought together.</summary>
public class MatchMakingCriteria : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }
}

/// <summary>How long the queue is likely to take.</summary>
public class MatchMakingEstimate
{
    [Key("queue_duration")]
    public int QueueDuration { get; set; }

    [Key("requests_in_pool")]
    public int RequestsInPool { get; set; }
}

/// <summary>What a match was made from.</summary>
public class MatchMakingTemplate : MatchTemplate
{
    [Key("rank")]
    public string? Rank { get; set; }

    [Key("cross_match_results_enabled")]
    public bool CrossMatchResultsEnabled { get; set; }

    [Key("leave_on_offline")]
    public bool LeaveOnOffline { get; set; }

    [Key("game_server_integration_enabled")]
    public bool IsGameServerIntegrationEnabled { get; set; }

    [Key("game_server_type_slug")]
    public string? GameServerTypeSlug { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("created_at")]
    public DateTime CreatedAt { get; set; }

    [Key("updated_at")]
    public DateTime UpdatedAt { get; set; }
}

/// <summary>The players that one request brought to a match, and how well they fit.</summary>
public class MatchMakingResult : TrackedModel
{
    [Key("stats")]
    public MatchmakingStatistics? Stats { get; set; }

    [Key("players")]
    public List<string>? Players { get; set; }
}

/// <summary>A place on Earth.</summary>
public class LocationCoord : Model
{
    [Key("latitude")]
    public string? Latitude { get; set; }

    [Key("longitude")]
    public string? Longitude { get; set; }
}
