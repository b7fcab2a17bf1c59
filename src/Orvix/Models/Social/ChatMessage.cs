namespace PellamGames.Orvix.Models;

/// <summary>Whose messages a chat holds.</summary>
public enum OwnershipModel
{
    [StrValue("lobby")]
    Lobby = 0,

    [StrValue("match")]
    Match = 1,

    [StrValue("clan")]
    Clan = 2,
}

/// <summary>A message that the backend keeps.</summary>
public class ChatMessage : EntityModel
{
    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("sender_id")]
    public string? SenderId { get; set; }

    [Key("chat_type_slug")]
    public string? ChatTypeSlug { get; set; }

    [Key("message_text")]
    public string? MessageText { get; set; }

    /// <summary>What has written the message, if it was no player.</summary>
    [Key("source_event", IsSerializable = false)]
    public ChatMessageSourceEventData? SourceEvent { get; set; }

    [Key("moderation", IsSerializable = false)]
    public ChatMessageModerationData? Moderation { get; set; }
}

/// <summary>The event that a message tells of.</summary>
public class ChatMessageSourceEventData
{
    [Key("event_type")]
    public string? EventType { get; set; }

    [Key("source_info")]
    public Dictionary<string, object?>? SourceInfo { get; set; }
}

/// <summary>Whether a message may be shown.</summary>
public enum ModerationResult
{
    [StrValue("passed")]
    Passed = 0,

    [StrValue("failed")]
    Failed = 1,

    [StrValue("error")]
    Error = 2,
}

/// <summary>What the moderation thinks of a message.</summary>
public class ChatMessageModerationData
{
    [Key("result")]
    public ModerationResult Result { get; set; }

    [Key("error_text")]
    public string? ErrorText { get; set; }

    [Key("filtered_text")]
    public string? FilteredText { get; set; }

    [Key("status_code")]
    public int StatusCode { get; set; }

    [Key("message_risk")]
    public int MessageRisk { get; set; }

    [Key("topics")]
    public List<ModerationTopic>? Topics { get; set; }
}

/// <summary>A topic that the moderation has found, and how grave it is.</summary>
public class ModerationTopic
{
    [Key("topic")]
    public int Topic { get; set; }

    [Key("topic_risk")]
    public int TopicRisk { get; set; }
}

/// <summary>A kind of chat.</summary>
public class ChatType : EntityModel
{
    [Key("name")]
    public string? Name { get; set; }

    [Key("ownership_model")]
    public OwnershipModel OwnershipModel { get; set; }

    [Key("restrictions")]
    public ChatRestrictions? Restrictions { get; set; }

    /// <summary>Its messages are moderated.</summary>
    [Key("moderation", "enabled")]
    public bool Enabled { get; set; }
}

/// <summary>The restrictions that keep an account from writing or reporting.</summary>
public class ChatRestrictions
{
    [Key("send_message")]
    public string? SendMessage { get; set; }

    [Key("report")]
    public string? Report { get; set; }
}

/// <summary>Some messages of a chat, and the ways to older and newer ones.</summary>
public class ChatMessagePage
{
    [Key("older_cursor")]
    public string? OlderCursor { get; set; }

    [Key("newer_cursor")]
    public string? NewerCursor { get; set; }

    [Key("total_older_messages")]
    public long TotalOlder { get; set; }

    [Key("total_newer_messages")]
    public long TotalNewer { get; set; }

    [Key("total_messages")]
    public long Count { get; set; }

    [Key("results")]
    public List<ChatMessage>? Items { get; set; }
}

/// <summary>What became of a report.</summary>
public class ChatMessageReportResponse : Model
{
    [Key("recommendation")]
    public string? Recommendation { get; set; }

    [Key("added_to_queue")]
    public string? AddedToQueue { get; set; }

    [Key("score")]
    public double Score { get; set; }
}
