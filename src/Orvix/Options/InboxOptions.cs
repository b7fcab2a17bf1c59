using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>Which messages of an inbox.</summary>
public class InboxLoadOptions(string state = "") : Options(state)
{
    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; } = [];

    /// <summary>The states of the messages that are wanted.</summary>
    [Option("states", OptionType.Body)]
    public List<InboxMessageState>? ParticipantProfileField { get; set; } = [];

    [Option("advanced_filter", OptionType.Body)]
    public TagFilterTree? AdvancedFilter { get; set; }

    [Option("include_expired", OptionType.Body)]
    public bool IncludeExpired { get; set; }
}

/// <summary>What a new message holds.</summary>
public class CreateInboxMessageOptions(string state = "") : Options(state)
{
    [Option("data", OptionType.Body)]
    public Dictionary<string, object?>? Data { get; set; } = [];

    [Option("server_data", OptionType.Body)]
    public Dictionary<string, object?>? ServerData { get; set; } = [];

    [Option("message", OptionType.Body)]
    public Localize? Message { get; set; }

    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; }

    [Option("template_slug", OptionType.Body)]
    public string? TemplateSlug { get; set; }

    /// <summary>Made by <see cref="InboxMessageExpirationOptionsData.ToDictionary"/>.</summary>
    [Option("expiration", OptionType.Body)]
    public Dictionary<string, object?>? ExpirationOptions { get; set; }
}

/// <summary>When a message expires: some time after it was sent ("relative"), or at a moment ("absolute").</summary>
public class InboxMessageExpirationOptionsData
{
    public bool Enabled { get; set; }
    public bool CanReadExpired { get; set; }
    public string? Type { get; set; }
    public Dictionary<object, object?>? TypeOptions { get; set; }
    public int? RelativeTtl { get; set; }
    public DateTime? AbsoluteExpirationTime { get; set; }

    public Dictionary<string, object?> ToDictionary()
    {
        var map = new Dictionary<string, object?>();
        if (Type != "")
        {
            map["type"] = Type;
            TypeOptions = Type switch
            {
                "relative" => new() { ["ttl"] = RelativeTtl },
                "absolute" => new() { ["expiration_time"] = AbsoluteExpirationTime },
                _ => [],
            };
            if (Type is "relative" or "absolute")
                map["type_options"] = TypeOptions;
        }
        map["enabled"] = Enabled;
        map["can_read_expired"] = CanReadExpired;
        return map;
    }
}
