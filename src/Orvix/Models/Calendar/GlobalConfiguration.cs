namespace PellamGames.Orvix.Models;

/// <summary>A kind of document of settings.</summary>
public class GlobalConfigurationType : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("created_at")]
    public DateTime CreatedAt { get; set; }

    [Key("updated_at")]
    public DateTime? UpdatedAt { get; set; }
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
