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

/// <summary>A document of settings that the backend keeps for the game.</summary>
public class GlobalConfiguration : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("global_configuration_type_slug")]
    public string? GlobalConfigurationTypeSlug { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("created_at")]
    public DateTime CreatedAt { get; set; }

    [Key("updated_at")]
    public DateTime? UpdatedAt { get; set; }
}
