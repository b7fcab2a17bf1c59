namespace PellamGames.Orvix.Services;

/// <summary>For questions about kinds of feeds.</summary>
public class ProfileFeedTypeLoadOptions(string state = "") : Options(state);

/// <summary>What to tell of the item that a subscription is about.</summary>
public class ProfileFeedUserContentItemSubscriptionLoadOptions(string state = "") : FieldsOptions(state)
{
    [Option("user_content_item_fields")]
    public List<string>? UserContentItemFields { get; set; } = [];

    [Option("user_content_version_fields")]
    public List<string>? UserContentVersionFields { get; set; } = [];

    [Option("user_content_item_owner_account_fields")]
    public List<string>? UserContentItemOwnerAccountFields { get; set; } = [];

    [Option("user_content_item_owner_profile_fields")]
    public List<string>? UserContentItemOwnerProfileFields { get; set; } = [];
}

/// <summary>Where a list of items' subscriptions goes on, and what to tell of each.</summary>
public class ProfileFeedUserContentItemSubscriptionListOptions(string state = "") : CursorListOptions(state)
{
    [Option]
    public ProfileFeedUserContentItemSubscriptionLoadOptions? LoadOptions { get; set; }
}

/// <summary>What to tell of a changed subscription.</summary>
public class ProfileFeedUserContentItemSubscriptionUpdateOptions(string state = "") : FieldsOptions(state);

/// <summary>What to tell of the player that a subscription is about.</summary>
public class ProfileFeedProfileSubscriptionLoadOptions(string state = "") : FieldsOptions(state)
{
    [Option("actor_account_fields")]
    public List<string>? ActorAccountFields { get; set; } = [];

    [Option("actor_profile_fields")]
    public List<string>? ActorProfileFields { get; set; } = [];
}

/// <summary>Where a list of players' subscriptions goes on, and what to tell of each.</summary>
public class ProfileFeedProfileSubscriptionListOptions(string state = "") : CursorListOptions(state)
{
    [Option]
    public ProfileFeedProfileSubscriptionLoadOptions? LoadOptions { get; set; }
}

/// <summary>What to tell of a changed subscription.</summary>
public class ProfileFeedProfileSubscriptionUpdateOptions(string state = "") : FieldsOptions(state);
