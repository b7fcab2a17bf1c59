namespace PellamGames.Orvix.Models;

/// <summary>Whether a session still waits for its place.</summary>
public enum SessionQueueState
{
    [StrValue("complete")]
    Complete = 0,

    [StrValue("in_queue")]
    InQueue = 1,
}

/// <summary>A player's stay with the backend.</summary>
public class Session : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("start_time")]
    public DateTime StartTime { get; set; }

    [Key("last_used")]
    public DateTime LastUsed { get; set; }

    [Key("realtime_connection_id")]
    public string? RealtimeConnectionId { get; set; }

    [Key("realtime_start_time")]
    public DateTime RealtimeStartTime { get; set; }

    [Key("status")]
    public object? Status { get; set; }

    [Key("queue_state")]
    public SessionQueueState QueueState { get; set; }
}

/// <summary>A realtime connection of the account.</summary>
public class Connections : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("start_time")]
    public long StartTime { get; set; }

    [Key("last_used")]
    public long LastUsed { get; set; }

    [Key("status")]
    public ConnectionStatus? Status { get; set; }
}

/// <summary>What a connection's owner is doing, and where.</summary>
public class ConnectionStatus : Model
{
    [Key("environment")]
    public ConnectionEnvironment? Environment { get; set; }

    [Key("current_environment")]
    public bool IsCurrentEnvironment { get; set; }

    [Key("data")]
    public object? Data { get; set; }
}

/// <summary>The environment that a connection belongs to.</summary>
public class ConnectionEnvironment : Model
{
    [Key("id")]
    public string? Id { get; set; }
}
