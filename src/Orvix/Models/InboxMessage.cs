namespace PellamGames.Orvix.Models;

/// <summary>What the player has done with a message.</summary>
public enum InboxMessageState
{
    [StrValue("read_only")]
    ReadOnly = 0,

    [StrValue("unread")]
    Unread = 1,

    [StrValue("read")]
    Read = 2,

    [StrValue("deleted")]
    Deleted = 3,
}

/// <summary>One message of an inbox.</summary>
public class InboxMessage : EntityModel
{
    /// <summary>The message itself. Its id is the one that <see cref="Services.InboxService"/> takes.</summary>
    [Key("inbox_message")]
    public InboxMessageData? Value { get; set; }
}

/// <summary>What a message says, and how long it can be read.</summary>
public class InboxMessageData : EntityModel
{
    [Key("tags")]
    public List<string>? Tags { get; set; }

    [Key("state")]
    public InboxMessageState State { get; set; }

    [Key("sent_at")]
    public DateTime SentAt { get; set; }

    [Key("expiration_time")]
    public DateTime ExpirationTime { get; set; }

    [Key("is_consumed")]
    public bool IsConsumed { get; set; }

    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("inbox_type_slug")]
    public string? InboxTypeSlug { get; set; }

    [Form("message", Rendered = true)]
    public string? Message { get; set; }

    [Form("message")]
    public Localize? MessageLocalization { get; set; }
}
