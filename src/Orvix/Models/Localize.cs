namespace PellamGames.Orvix.Models;

/// <summary>One localized text: every language the backend has, and the one it chose for this player.</summary>
public class Localize
{
    public Localize() { }

    public Localize(string? slug, string? defaultValue, Dictionary<string, string?>? localizations, string? rendered) =>
        (Slug, Default, Localizations, Rendered) = (slug, defaultValue, localizations, rendered);

    public string? Default { get; set; }
    public Dictionary<string, string?>? Localizations { get; set; }
    public string? Slug { get; set; }
    public string? Rendered { get; set; }

    public override string? ToString() => Rendered;
}
