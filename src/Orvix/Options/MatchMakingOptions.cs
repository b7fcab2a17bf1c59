using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>What a player looks for in a match, and the game server to run it on.</summary>
public class MatchMakingOptions(string state = "") : FieldsOptions(state)
{
    [Option("cluster", OptionType.Body)]
    public string? Cluster { get; set; }

    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; }

    [Option("groups", OptionType.Body)]
    public List<int>? Groups { get; set; }

    [Option("match", OptionType.Body)]
    public string? MatchId { get; set; }

    [Option("game_server", OptionType.Body)]
    public GameServerOptions? GameServer { get; set; }
}

/// <summary>The same, with what is known of the player's way to each region.</summary>
public class MatchMakingGameServerOptions(string state = "") : MatchMakingOptions(state)
{
    [Option("game_server_region_data", OptionType.Body)]
    public Dictionary<string, RegionLatency>? GameServerRegionData { get; set; }
}

/// <summary>How many matches a search may find.</summary>
public class MatchMakingListOptions(string state = "") : MatchMakingOptions(state)
{
    [Option("limit", OptionType.Body)]
    public int Limit { get; set; } = 30;
}

/// <summary>A request to be brought together with others.</summary>
public class MatchMakingSubmitOptions(string state = "") : MatchMakingGameServerOptions(state)
{
    [Option("concurrent_with", OptionType.Body)]
    public string? ConcurrentWith { get; set; }

    [Option("reuse_match", OptionType.Body)]
    public bool ReuseMatch { get; set; }

    [Option("user_rule_config", OptionType.Body)]
    public List<UserRuleConfig>? UserRuleConfig { get; set; }
}

/// <summary>A rule that the player has a say in.</summary>
public sealed class UserRuleConfig
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("skip")]
    public string? Skip { get; set; }
}

/// <summary>Who may enter a match that is made at once.</summary>
public class MatchMakingCreateOptions(string state = "") : MatchMakingGameServerOptions(state)
{
    [Option("access", OptionType.Body, Converter = typeof(AccessConverter))]
    public MatchAccess Access { get; set; } = MatchAccess.Public;
}

/// <summary>The services that host game servers.</summary>
public enum GameServerBackend
{
    [StrValue("unknown")]
    None = 0,

    [StrValue("multiplay")]
    Multiplay = 1,

    [StrValue("gamelift_fleets")]
    GameliftFleets = 2,

    [StrValue("gamelift_queues")]
    GameliftQueues = 3,
}

/// <summary>The game server that a match wants.</summary>
public class GameServerOptions : Model
{
    [Key("unique_key", SerializeNull = false)]
    public Dictionary<string, object?>? UniqueKey { get; set; }

    [Key("launch_data", SerializeNull = false)]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("launch_config", SerializeNull = false)]
    public GameServerLaunchParams? LaunchConfig { get; set; }

    [Key("optional_launch_config_params", SerializeNull = false)]
    public GameServerOptionalLaunchConfigParams? OptionalLaunchConfig { get; set; }
}

/// <summary>Where a game server starts; each hosting service has its own form.</summary>
public abstract class GameServerLaunchParams(GameServerBackend backend) : Model
{
    public GameServerBackend Backend { get; } = backend;

    /// <summary>The form of the backend beside it; nothing when there is none.</summary>
    internal static GameServerLaunchParams? Read(GameServerBackend backend, IDictionary map) =>
        HelperUtil.GetMap(map, "launch_config") is { } data ? Create(backend, data) : null;

    public static GameServerLaunchParams? Create(GameServerBackend backend, IDictionary data)
    {
        GameServerLaunchParams? launch = backend switch
        {
            GameServerBackend.Multiplay => new GameServerMultiplay(),
            GameServerBackend.GameliftFleets => new GameServerGameLiftFleet(),
            GameServerBackend.GameliftQueues => new GameServerGameLiftQueue(),
            _ => null,
        };
        launch?.Merge(data);
        return launch;
    }

    /// <summary>A server of a region, by a profile.</summary>
    public class GameServerMultiplay() : GameServerLaunchParams(GameServerBackend.Multiplay)
    {
        [Key("profile_id")]
        public string? ProfileId { get; set; }

        [Key("region_id")]
        public string? RegionId { get; set; }
    }

    /// <summary>A server of one fleet.</summary>
    public class GameServerGameLiftFleet() : GameServerLaunchParams(GameServerBackend.GameliftFleets)
    {
        [Key("aws_region")]
        public string? AwsRegion { get; set; }

        [Key("fleet_id")]
        public string? FleetId { get; set; }
    }

    /// <summary>A server of whichever fleet a queue finds.</summary>
    public class GameServerGameLiftQueue() : GameServerLaunchParams(GameServerBackend.GameliftQueues)
    {
        [Key("aws_region")]
        public string? AwsRegion { get; set; }

        [Key("queue_name")]
        public string? QueueName { get; set; }
    }
}

/// <summary>What else a hosting service may be told.</summary>
public abstract class GameServerOptionalLaunchConfigParams(GameServerBackend backend) : Model
{
    public GameServerBackend Backend { get; } = backend;

    internal static GameServerOptionalLaunchConfigParams? Read(GameServerBackend backend, IDictionary map) =>
        HelperUtil.GetMap(map, "optional_launch_config_params") is { } data ? Create(backend, data) : null;

    public static GameServerOptionalLaunchConfigParams? Create(GameServerBackend backend, IDictionary data)
    {
        GameServerOptionalLaunchConfigParams? launch = backend switch
        {
            GameServerBackend.GameliftFleets => new GameliftGameServerFleetOptionalLaunchConfigParams(),
            GameServerBackend.GameliftQueues => new GameliftGameServerQueueOptionalLaunchConfigParams(),
            _ => null,
        };
        launch?.Merge(data);
        return launch;
    }

    /// <summary>Properties that the started server can read.</summary>
    public abstract class GameliftGameServerOptionalLaunchConfigParams(GameServerBackend backend)
        : GameServerOptionalLaunchConfigParams(backend)
    {
        [Key("game_properties")]
        public Dictionary<string, object?>? GameProperties { get; set; }
    }

    public class GameliftGameServerFleetOptionalLaunchConfigParams()
        : GameliftGameServerOptionalLaunchConfigParams(GameServerBackend.GameliftFleets);

    public class GameliftGameServerQueueOptionalLaunchConfigParams()
        : GameliftGameServerOptionalLaunchConfigParams(GameServerBackend.GameliftQueues);
}

/// <summary>What a player brings to a match, such as the way to each region.</summary>
public class MatchPlayerData : Model
{
    [Key("game_server_region_data", SerializeNull = false)]
    public Dictionary<string, RegionLatency>? GameServerRegionData { get; set; }

    [Key("data")]
    public object? Data { get; set; }
}

/// <summary>Who is in a match from the start, and who is invited.</summary>
public class InitialPlayersData : Model
{
    [Key("join")]
    public List<string>? JoinIDs { get; set; }

    [Key("invite")]
    public List<string>? InviteIDs { get; set; }
}

/// <summary>How far a region's servers are away.</summary>
public class RegionLatency : Model
{
    [Key("region_id")]
    public string? RegionId { get; set; }

    [Key("latency")]
    public string? Latency { get; set; }
}
