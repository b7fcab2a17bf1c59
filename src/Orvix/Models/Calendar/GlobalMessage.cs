namespace PellamGames.Orvix.Models;

/// <summary>A message to all players, as long as it is switched on.</summary>
public class GlobalMessage : EntityModel
{
    [Key("global_message_type_slug", SerializeNull = false)]
    public string? GlobalMessageTypeSlug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("last_activated")]
    public DateTime? LastActivated { get; set; }

    [Key("last_deactivated")]
    public DateTime? LastDeactivated { get; set; }

    [Form("enabled", Rendered = true)]
    public bool Enabled { get; set; }

    [Form("enabled")]
    public CalendarControlled? EnabledCalendarControlled { get; set; }

    [Form("on_activate", "content", Rendered = true)]
    public string? OnActivateContent { get; set; }

    [Form("on_activate", "content")]
    public Localize? LocalizeOnActivateContent { get; set; }

    [Form("on_deactivate", "content", Rendered = true)]
    public string? OnDeactivateContent { get; set; }

    [Form("on_deactivate", "content")]
    public Localize? LocalizeOnDeactivateContent { get; set; }
}

/// <summary>A kind of message to all players.</summary>
public class GlobalMessageType : EntityModel
{
    [Key("slug", SerializeNull = false)]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }
}
