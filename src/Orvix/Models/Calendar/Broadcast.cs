namespace PellamGames.Orvix.Models;

/// <summary>What a broadcast is called.</summary>
public class BroadcastEntry : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }
}

/// <summary>A message to many players, once or again and again.</summary>
public class Broadcast : BroadcastEntry
{
    [Key("notification_delivery_template_slug")]
    public string? NotificationDeliveryTemplateSlug { get; set; }

    [Key("broadcast_channel_slug", SerializeNull = false)]
    public string? BroadcastChannelSlug { get; set; }

    [Key("start_at")]
    public DateTime? StartAt { get; set; }

    [Key("end_at")]
    public DateTime? EndAt { get; set; }

    [Key("online_only")]
    public bool OnlineOnly { get; set; }

    [Key("broadcast_channel_id", SerializeNull = false)]
    public string? BroadcastChannelId { get; set; }

    [Key("persistent", SerializeNull = false)]
    public bool? Persistent { get; set; }

    [Key("duration", SerializeNull = false)]
    public long? Duration { get; set; }

    [Key("delivery_types", SerializeNull = false)]
    public List<string>? DeliveryTypes { get; set; }

    [Key("delivery", SerializeNull = false)]
    public Dictionary<string, Dictionary<string, object?>>? Delivery { get; set; }

    [Form("content", Rendered = true)]
    public string? Content { get; set; }

    [Form("content")]
    public Localize? LocalizeContent { get; set; }

    [Key("recurrence")]
    public Dictionary<object, object?>? Recurrence { get; set; }

    [Key("recurrence_options")]
    public Dictionary<object, object?>? RecurrenceOptions { get; set; }

    [Key("target_info")]
    public BroadcastTargetInfo? TargetInfo { get; set; }

    /// <summary>The plain text goes out if there is one.</summary>
    public override Dictionary<string, object?> ToDictionary()
    {
        var map = base.ToDictionary();
        map["content"] = Content ?? (object?)LocalizeContent;
        return map;
    }
}

/// <summary>Whom a broadcast is for.</summary>
public class BroadcastTargetInfo
{
    [Key("user_segments")]
    public List<string>? UserSegments { get; set; }
}

/// <summary>A channel of broadcasts.</summary>
public class BroadcastChannel : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("messages", SerializeNull = false)]
    public List<Broadcast>? Messages { get; set; }
}

/// <summary>One time that a broadcast is sent.</summary>
public class BroadcastMessage : EntityModel
{
    [Key("broadcast_slug")]
    public string? BroadcastSlug { get; set; }

    [Key("broadcast_channel_slug")]
    public string? BroadcastChannelSlug { get; set; }

    [Key("start_at")]
    public DateTime? StartAt { get; set; }

    [Key("end_at")]
    public DateTime? EndAt { get; set; }

    [Key("broadcast")]
    public BroadcastEntry? Broadcast { get; set; }

    [Form("content", Rendered = true)]
    public string? Content { get; set; }

    [Form("content")]
    public Localize? LocalizeContent { get; set; }
}
