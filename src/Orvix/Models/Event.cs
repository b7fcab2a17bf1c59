using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>Whose channel an event was posted on.</summary>
public enum EventClass
{
    [StrValue("item")]
    Item = 0,

    [StrValue("profile")]
    Profile = 1,
}

/// <summary>Something that has happened to a player, a clan or an item; each owner has its own class.</summary>
public abstract class Event : EntityModel
{
    [Key("event_class")]
    public EventClass EventClass { get; set; }

    /// <summary>Says what the event's data are.</summary>
    [Key("event_type_slug")]
    public string? EventTypeSlug { get; set; }

    [Key("event_channel_slug")]
    public string? EventChannelSlug { get; set; }

    [Key("event_channel_subscription_slug")]
    public string? EventChannelSubscriptionSlug { get; set; }

    [Key("title")]
    public string? Title { get; set; }

    [Key("expire_time")]
    public DateTime ExpireTime { get; set; }

    /// <summary>The event's data as the record of its type; nothing for a type that this version doesn't know.</summary>
    public Model? EventData { get; private set; }

    public override void Merge(IDictionary map)
    {
        base.Merge(map);
        if (Data != null)
            EventData = CreateEventData() is { } empty ? Fill(empty, Data, Context) : null;
    }

    /// <summary>An empty record for the data of an event of this type.</summary>
    protected abstract Model? CreateEventData();
}

/// <summary>A channel that events are posted on.</summary>
public class EventChannelType : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }
}

/// <summary>What can be changed about a channel.</summary>
public class EventChannelUpdateInfo : Model
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>A new channel.</summary>
public class EventChannelCreateInfo : EventChannelUpdateInfo
{
    [Key("slug")]
    public string? Slug { get; set; }
}

/// <summary>When the events of a subscription expire.</summary>
public class SubscriptionExpiration : Model
{
    [Key("enabled")]
    public bool Enabled { get; set; }

    [Key("options")]
    public Dictionary<string, object?>? Options { get; set; } = [];

    [Key("type")]
    public string? Type { get; set; }
}
