namespace PellamGames.Orvix.Models;

/// <summary>A stream of events that a player can have.</summary>
public class ProfileFeedType : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }
}

/// <summary>A new kind of feed.</summary>
public class CreateProfileFeedType : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }
}

/// <summary>An event in a player's feed.</summary>
public class ProfileFeedEntry : EntityModel
{
    [Key("feed_slug")]
    public string? FeedSlug { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("event", Converter = typeof(EventConverter), IsSerializable = false)]
    public Event? Event { get; set; }

    /// <summary>Reads an event as its owner's.</summary>
    public sealed class EventConverter() : KindConverter<EventClass, Event>("event_class")
    {
        protected override Event Make(EventClass kind) =>
            kind == EventClass.Profile ? new ProfileEvent() : new UserContentItemEvent();
    }
}

/// <summary>Another player's events for one's own feed.</summary>
public class ProfileFeedSubscription : EntityModel
{
    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("feed_slug")]
    public string? FeedSlug { get; set; }

    [Key("event_channel_slug")]
    public string? EventChannelSlug { get; set; }

    public Account? Account { get; private set; }

    /// <summary>Finds whom the subscription is about.</summary>
    public virtual async Task Load(FieldsOptions? options = null) =>
        Account = await Context!.Accounts.Find(AccountId, options).ConfigureAwait(false);
}

/// <summary>An item's events for one's own feed.</summary>
public class ProfileFeedUserContentItemSubscription : ProfileFeedSubscription
{
    [Key("item_id")]
    public string? ItemId { get; set; }

    [Key("item_type_slug")]
    public string? ItemTypeSlug { get; set; }

    public UserContentItem? Item { get; private set; }

    public override Task Load(FieldsOptions? options = null) => Task.WhenAll(base.Load(options), LoadItem());

    /// <summary>Gives the item as it was last loaded here, if it was.</summary>
    public Task LoadItem()
    {
        Item = ItemId == null ? null : Context!.ObjectCache.Get<UserContentItem>(ItemId);
        return Task.CompletedTask;
    }
}
