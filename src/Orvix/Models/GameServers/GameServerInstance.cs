using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>Whether a game server answers questions about its state.</summary>
public enum GameServerQueryState
{
    [StrValue("PENDING_FIRST_RESPONSE")]
    PendingFirstResponse = 0,

    [StrValue("RESPONDING")]
    Responding = 1,
}

/// <summary>A game server that the backend has started, or is about to.</summary>
public class GameServerInstance : EntityModel
{
    [Key("unique_key")]
    public string? UniqueKey { get; set; }

    [Key("game_server_type_slug")]
    public string? GameServerTypeSlug { get; set; }

    [Key("state")]
    public string? State { get; set; }

    [Key("host")]
    public string? Host { get; set; }

    [Key("port")]
    public int Port { get; set; }

    [Key("backend")]
    public GameServerBackend Backend { get; set; }

    [Key("error")]
    public string? Error { get; set; }

    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("backend_data")]
    public Dictionary<string, object?>? BackendData { get; set; }

    public GameServerLaunchParams? LaunchConfig { get; private set; }

    public GameServerOptionalLaunchConfigParams? OptionalLaunchConfig { get; private set; }

    [Key("server_query")]
    public GameServerInstanceServerQuery? ServeryQueryInfo { get; set; }

    [Key("available_allocations")]
    public int AvailableAllocations { get; set; }

    [Key("owner_model")]
    public string? OwnerModel { get; set; }

    [Key("owner", "account")]
    public Account? OwnerAccount { get; set; }

    [Key("owner", "profile")]
    public Profile? OwnerProfile { get; set; }

    [Key("owner", "match")]
    public Match? OwnerMatch { get; set; }

    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        LaunchConfig = GameServerLaunchParams.Read(Backend, map);
        OptionalLaunchConfig = GameServerOptionalLaunchConfigParams.Read(Backend, map);
    }
}

/// <summary>What a game server tells about itself.</summary>
public class GameServerInstanceServerQuery : Model
{
    [Key("state")]
    public GameServerQueryState State { get; set; }

    [Key("data")]
    public GameServerInstanceServerQueryData? Data { get; set; }
}

/// <summary>How full a game server is.</summary>
public class GameServerInstanceServerQueryData : Model
{
    [Key("player_count")]
    public string? PlayerCount { get; set; }

    [Key("max_players")]
    public string? MaxPlayers { get; set; }
}
