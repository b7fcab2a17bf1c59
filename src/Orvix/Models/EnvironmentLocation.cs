namespace PellamGames.Orvix.Models;

/// <summary>The environment that a player belongs to.</summary>
public class EnvironmentLocation
{
    [Key("domain")]
    public string? Domain { get; set; }

    [Key("apikey")]
    public string? ApiKey { get; set; }

    [Key("name")]
    public string? Name { get; set; }
}
