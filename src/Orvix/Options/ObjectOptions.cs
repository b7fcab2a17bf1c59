namespace PellamGames.Orvix;

/// <summary>What a new object holds, and for how long.</summary>
public class ObjectCreateOptions(string state = "") : Options(state)
{
    [Option("owner_id", OptionType.Body)]
    public string? OwnerId { get; set; }

    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; }

    [Option("unique_key", OptionType.Body)]
    public string? UniqueKey { get; set; }

    [Option("expire_time", OptionType.Body)]
    public DateTime? ExpireTime { get; set; }
}

/// <summary>Until when an object shall stay now; without a date, that remains as it is.</summary>
public class ObjectUpdateOptions(string state = "") : FieldsOptions(state)
{
    [Option("expire_time", OptionType.Body)]
    public DateTime? ExpireTime { get; set; }
}

/// <summary>A snapshot to take of an object.</summary>
public class ObjectUpsertOptions(string state = "") : FieldsOptions(state)
{
    [Option("snapshot")]
    public string? Snapshot { get; set; }
}

/// <summary>Objects of one type.</summary>
public class ObjectListByOwnerOptions(string state = "") : FieldsOptions(state)
{
    [Option("object_type_slug")]
    public string? TypeSlug { get; set; }
}

/// <summary>What to tell of ranked objects' owners.</summary>
public class ObjectLeaderboardListOptions(string state = "") : LeaderBoardOptions(state)
{
    [Option("owner_account_fields")]
    public List<string>? OwnerAccountFields { get; set; }

    [Option("owner_profile_fields")]
    public List<string>? OwnerProfileFields { get; set; }

    [Option("owner_match_fields")]
    public List<string>? OwnerMatchFields { get; set; }

    [Option("owner_clan_fields")]
    public List<string>? OwnerClanFields { get; set; }

    [Option("owner_item_fields")]
    public List<string>? OwnerItemFields { get; set; }
}

/// <summary>A ranking with or without what has no rank.</summary>
public class ObjectShowFriendsLeaderboardListOptions(string state = "") : ObjectLeaderboardListOptions(state)
{
    [Option("hide_unranked")]
    public bool HideUnranked { get; set; }
}
