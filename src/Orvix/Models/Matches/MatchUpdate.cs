namespace PellamGames.Orvix.Models;

/// <summary>Several changes of a match at once.</summary>
public class MatchUpdateModel : Model
{
    [Key("notification", SerializeNull = false)]
    public MatchUpdateNotification? Notifications { get; set; }

    [Key("results", SerializeNull = false)]
    public MatchUpdateResult? Result { get; set; }

    /// <summary>A list of commands, or a map of new values.</summary>
    [Key("update_data", SerializeNull = false)]
    public object? UpdateData { get; set; }

    [Key("winning_team", SerializeNull = false)]
    public List<string>? WinningTeam { get; set; }

    [Key("player_data", SerializeNull = false)]
    public Dictionary<string, MatchPlayerData>? PlayerData { get; set; }
}

/// <summary>How a match has ended, by accounts.</summary>
public class MatchUpdateResult : Model
{
    [Key("draw")]
    public bool Draw { get; set; }

    [Key("loss")]
    public List<string> Loss { get; set; } = [];

    [Key("win")]
    public List<string> Win { get; set; } = [];
}

/// <summary>Which players of a match are told.</summary>
public enum RecipientPreset
{
    [StrValue("unknown")]
    Unknown = 0,

    [StrValue("all")]
    Everyone = 1,

    [StrValue("others")]
    EveryoneButMe = 2,

    [StrValue("none")]
    NoOne = 3,

    [StrValue("list")]
    Custom = 4,
}

/// <summary>Something to tell players of a match, alone or along with a change.</summary>
public class MatchUpdateNotification : Model
{
    readonly List<string>? _playerIds;

    public MatchUpdateNotification(
        RecipientPreset preset,
        string? name = null,
        Dictionary<string, object?>? data = null
    ) => (Preset, Name, Data) = (preset, name, data);

    public MatchUpdateNotification(string? name, List<string> playerIds, Dictionary<string, object?>? data = null)
        : this(RecipientPreset.Custom, name, data) => _playerIds = playerIds;

    [Key("data", SerializeNull = false)]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("name", SerializeNull = false)]
    public string? Name { get; set; }

    public RecipientPreset Preset { get; }

    /// <summary>As a change of the match carries it.</summary>
    public override Dictionary<string, object?> ToDictionary() => ToDictionary("name", "to_type");

    /// <summary>As it travels alone.</summary>
    public Dictionary<string, object?> ToCustomNotificationDictionary() => ToDictionary("notification", "target");

    Dictionary<string, object?> ToDictionary(string name, string recipients)
    {
        var map = base.ToDictionary();
        if (map.Remove("name", out object? value))
            map[name] = value;
        map[recipients] = TypeConverter.GetString(Preset);
        if (_playerIds != null)
            map["to_list"] = _playerIds;
        return map;
    }
}
