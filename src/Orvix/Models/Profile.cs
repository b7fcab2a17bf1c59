namespace PellamGames.Orvix.Models;

/// <summary>What the game keeps about a player: data of the client, and data that only the backend changes.</summary>
public class Profile : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("updated_at")]
    public DateTime? UpdatedAt { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("created_at")]
    public DateTime? CreatedAt { get; set; }

    [Key("last_login")]
    public DateTime? LastLogin { get; set; }

    [Key("points")]
    public object? Points { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("server_data")]
    public Dictionary<string, object?>? ServerData { get; set; }

    [Key("matches")]
    public Dictionary<string, object?>? Matches { get; set; }

    [Key("CrossMatchResults")]
    public Dictionary<string, object?>? CrossMatchResults { get; set; }

    [Key("notifications")]
    public Dictionary<string, object?>? Notifications { get; set; }

    [Key("aggregates")]
    public Dictionary<string, object?>? Aggregates { get; set; }

    [Key("calculations")]
    public Dictionary<string, object?>? Calculations { get; set; }

    [Key("files")]
    public FileAttachement[]? Files { get; set; }

    [Key("account")]
    public Account? Account { get; set; }

    [Key("user_segments")]
    public object[]? UserSegments { get; set; }

    [Key("random_distribution")]
    public double? RandomDistribution { get; set; }
}

/// <summary>A profile's values over one interval.</summary>
public class ProfileHistory : History
{
    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("doc")]
    public Dictionary<string, object?>? Doc { get; set; }

    [Key("rollups")]
    public Dictionary<string, object?>? Rollups { get; set; }
}

/// <summary>A ranking of players.</summary>
public class ProfileLeaderBoard : LeaderBoard
{
    [Key("expiration")]
    public string? Expiration { get; set; }

    [Key("live_rollups")]
    public bool IsLiveRollups { get; set; }

    [Key("use_rollups")]
    public bool UseRollups { get; set; }
}

/// <summary>A player's place in a ranking.</summary>
public class ProfileLeaderBoardEntry : LeaderBoardEntryBase
{
    [Key("profile")]
    public Profile? Profile { get; set; }

    [Key("account")]
    public Account? Account { get; set; }
}

/// <summary>A player's score and rank, with who it is.</summary>
public class ProfileLeaderBoardScoreAndRank : Model
{
    [Key("rank")]
    public int Rank { get; set; }

    [Key("score")]
    public int Score { get; set; }

    [Key("profile")]
    public Profile? Profile { get; set; }

    [Key("account")]
    public Account? Account { get; set; }
}

public class ProfileLeaderBoardPageResult() : PagedResults<ProfileLeaderBoardScoreAndRank>("leaders");

/// <summary>What players shall be told.</summary>
public class ProfileNotificationModel(string? template = null, Dictionary<string, object?>? data = null) : Model
{
    public ProfileNotificationModel()
        : this(null) { }

    [Key("data", SerializeNull = false)]
    public Dictionary<string, object?>? Data { get; set; } = data;

    [Key("template", SerializeNull = false)]
    public string? Template { get; set; } = template;
}

/// <summary>Which players shall be told.</summary>
public class ProfileNotificationTarget(string? presenceState = null, List<string>? userSegments = null) : Model
{
    public ProfileNotificationTarget()
        : this(null) { }

    [Key("presence_state", SerializeNull = false)]
    public string? PresenceState { get; set; } = presenceState;

    [Key("user_segments", SerializeNull = false)]
    public List<string>? UserSegments { get; set; } = userSegments;
}

/// <summary>A notification for many players at once.</summary>
public class BatchProfileNotificationModel
{
    [Key("notification", SerializeNull = false)]
    public ProfileNotificationModel? Notification { get; set; }

    [Key("target", SerializeNull = false)]
    public ProfileNotificationTarget? Target { get; set; }
}
