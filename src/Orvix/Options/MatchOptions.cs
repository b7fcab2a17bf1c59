namespace PellamGames.Orvix;

/// <summary>What a player brings along when he joins.</summary>
public class MatchJoinOptions(string state = "") : FieldsOptions(state)
{
    [Option("game_server_region_data", OptionType.Body)]
    public Dictionary<string, RegionLatency>? GameServerRegionData { get; set; }

    [Option("data", OptionType.Body)]
    public object? Data { get; set; }
}

/// <summary>A new match, and who is in it.</summary>
public class CreateMatchOptions(string state = "") : MatchMakingOptions(state)
{
    [Option("access", OptionType.Body, Converter = typeof(AccessConverter))]
    public MatchAccess Access { get; set; } = MatchAccess.Public;

    [Option("player_data", OptionType.Body)]
    public Dictionary<string, MatchPlayerData>? PlayerData { get; set; }

    [Option("initial_players", OptionType.Body)]
    public InitialPlayersData? InitialPlayersData { get; set; }
}

/// <summary>Whether the change brings its own notification.</summary>
public class UpdateMatchOptions(string state = "") : FieldsOptions(state)
{
    [Option("custom_notification")]
    public bool CustomNotification { get; set; }
}

/// <summary>What else changes when a match ends.</summary>
public class MatchCompleteOptions(string state = "") : FieldsOptions(state)
{
    /// <summary>A list of commands, or a map of new values.</summary>
    [Option("update_data", OptionType.Body)]
    public object? UpdateData { get; set; }

    [Option("player_data", OptionType.Body)]
    public Dictionary<string, MatchPlayerData>? PlayerData { get; set; }
}

/// <summary>Why a player has to go.</summary>
public class MatchRemovalOptions(string state = "") : FieldsOptions(state)
{
    [Option("reason", OptionType.Body)]
    public object? Reason { get; set; }
}
