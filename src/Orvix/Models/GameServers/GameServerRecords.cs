using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>How and where a game server would be started.</summary>
public class GameServerLaunchConfigResponse : Model
{
    [Key("backend")]
    public GameServerBackend Backend { get; set; }

    public GameServerLaunchParams? LaunchConfig { get; private set; }

    public GameServerOptionalLaunchConfigParams? OptionalLaunchConfig { get; private set; }

    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        LaunchConfig = GameServerLaunchParams.Read(Backend, map);
        OptionalLaunchConfig = GameServerOptionalLaunchConfigParams.Read(Backend, map);
    }
}

/// <summary>A kind of game server.</summary>
public class GameServerType : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Descripton { get; set; }

    [Key("backend")]
    public GameServerBackend Backend { get; set; }
}

/// <summary>Something that a hosting service has for a kind of game server.</summary>
public abstract class GameServerHosting : EntityModel
{
    [Key("game_server_type_slug")]
    public string? GameServerTypeSlug { get; set; }

    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Descripton { get; set; }
}

/// <summary>A set-up of game servers.</summary>
public class MultiplayGameServerProfile : GameServerHosting
{
    [Key("profile_id")]
    public string? ProfileId { get; set; }
}

/// <summary>A region in which game servers can run.</summary>
public class MultiplayGameServerRegion : GameServerHosting
{
    [Key("region_id")]
    public string? RegionId { get; set; }

    [Key("location")]
    public LocationCoord? Location { get; set; }
}

/// <summary>Machines that run game servers.</summary>
public class GameliftGameServerFleet : GameServerHosting
{
    [Key("aws_region")]
    public string? AwsRegion { get; set; }

    [Key("fleet_id")]
    public string? FleetId { get; set; }

    [Key("location")]
    public LocationCoord? Location { get; set; }
}

/// <summary>A queue that finds a fleet with room.</summary>
public class GameliftGameServerQueue : GameServerHosting
{
    [Key("aws_region")]
    public string? AwsRegion { get; set; }

    [Key("gamelift_queue_name")]
    public string? GameliftQueueName { get; set; }
}
