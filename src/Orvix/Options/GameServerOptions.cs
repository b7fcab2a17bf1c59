namespace PellamGames.Orvix;

/// <summary>The key by which a started game server can be found again.</summary>
public class GameServerLaunchOptions(string state = "") : FieldsOptions(state)
{
    [Option("unique_key", OptionType.Body)]
    public string? UniqueKey { get; set; }
}

/// <summary>What else the hosting service shall be told.</summary>
public class GameServerLaunchConfigResponseOptions(string state = "") : GameServerLaunchOptions(state)
{
    [Option("optional_launch_config_params", OptionType.Body)]
    public GameServerOptionalLaunchConfigParams? OptionalLaunchConfig { get; set; }
}

/// <summary>What those who wait for a game server are told once it is ready.</summary>
public class GameServerInstanceReadyOptions(string state = "") : FieldsOptions(state)
{
    [Option("proxied_notification_data", OptionType.Body)]
    public Dictionary<string, object?>? ProxiedNotificationData { get; set; } = [];
}

/// <summary>What to tell of a game server's owner.</summary>
public class GameServerInstanceMultiplayLoadOptions(string state = "") : FieldsOptions(state)
{
    [Option("owner_account_fields")]
    public List<string>? OwnerAccountFields { get; set; }

    [Option("owner_profile_fields")]
    public List<string>? OwnerProfileFields { get; set; }

    [Option("owner_match_fields")]
    public List<string>? OwnerMatchFields { get; set; }
}
