using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>Which relationships, and what to tell of the accounts.</summary>
public class RelationshipListOption(string state = "") : PagedListOptions(state)
{
    [Option("account_fields")]
    public List<string>? AccountFields { get; set; }

    [Option("relationship_types")]
    public List<string>? RelationshipTypes { get; set; }
}

/// <summary>Only those who follow each other, or only those who don't; unset, both.</summary>
public class FollowingListOptions(string state = "") : RelationshipListOption(state)
{
    [Option("mutual")]
    public bool? Mutual { get; set; }
}

/// <summary>The friends and the blocked users that a player has on a platform.</summary>
public class BulkRelationshipsUpdateOptions<T>(string state = "") : Options(state)
    where T : Model
{
    [Option("friends", OptionType.Body)]
    public List<T>? Friends { get; set; }

    [Option("blocked_users", OptionType.Body)]
    public List<T>? BlockedUsers { get; set; }
}

public class SteamBulkRelationshipsUpdateOptions(string state = "")
    : BulkRelationshipsUpdateOptions<SteamUserData>(state);

public class SwitchBulkRelationshipsUpdateOptions(string state = "")
    : BulkRelationshipsUpdateOptions<SwitchUserData>(state);

public class DiscordBulkRelationshipsUpdateOptions(string state = "")
    : BulkRelationshipsUpdateOptions<DiscordUserData>(state);
