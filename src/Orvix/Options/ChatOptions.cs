using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>A new message, and whom it is for.</summary>
public class ChatMessageCreateOptions(string state = "") : Options(state)
{
    [Option("owner_id", OptionType.Body)]
    public string? OwnerId { get; set; }

    [Option("message_text", OptionType.Body)]
    public string? MessageText { get; set; }

    [Option("custom_notification", OptionType.Body)]
    public ChatMessageCustomNotification? CustomNotification { get; set; }

    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; }

    [Option("server_data", OptionType.Body)]
    public Dictionary<string, object?>? ServerData { get; set; }
}

/// <summary>What the others are told in place of the usual notification.</summary>
public class ChatMessageCustomNotification : Model
{
    [Key("event_name")]
    public string? EventName { get; set; }

    [Key("template_data")]
    public Dictionary<string, object?>? TemplateData { get; set; }
}

/// <summary>Which messages, and how many.</summary>
public class ChatMessageListOptions(string state = "") : Options(state)
{
    /// <summary>Unlike in other lists, it has to be set: the number is 0 otherwise.</summary>
    [Option("count", OptionType.Body)]
    public int Count { get; set; }

    [Option("cursor", OptionType.Body)]
    public string? Cursor { get; set; }

    [Option("filter", OptionType.Body)]
    public ChatMessageListFilter? Filter { get; set; }
}

/// <summary>Messages of a time.</summary>
public class ChatMessageListFilter : Model
{
    [Key("start_from", SerializeNull = false)]
    public DateTime? StartFrom { get; set; }

    [Key("stop_at", SerializeNull = false)]
    public DateTime? StopAt { get; set; }
}

/// <summary>What is wrong with a message.</summary>
public class ChatMessageReportOptions(string state = "") : Options(state)
{
    [Option("reason_code", OptionType.Body)]
    public string? ReasonCode { get; set; }

    [Option("user_reason", OptionType.Body)]
    public string? UserReason { get; set; }
}
