namespace PellamGames.Orvix.Models;

/// <summary>One localized text: every language the backend has, and the one it chose for this player.</summary>
public class Localize
{
    public Localize() { }

    public Localize(string? slug, string? defaultValue, Dictionary<string, string?>? localizations, string? rendered) =>
        (Slug, Default, Localizations, Rendered) = (slug, defaultValue, localizations, rendered);

    [Key("default")]
    public string? Default { get; set; }

    [Key("localizations")]
    public Dictionary<string, string?>? Localizations { get; set; }

    [Key("slug")]
    public string? Slug { get; set; }

    [Key("rendered")]
    public string? Rendered { get; set; }

    public override string? ToString() => Rendered;
}
