namespace VexoGame.Rules;

/// <summary>The player's language and region, as the tables ask for them.</summary>
public interface ILanguage
{
    /// <summary>The id of a column of the texts, such as "en".</summary>
    string Id { get; }

    /// <summary>The two-letter region, such as "US", by which addresses are chosen.</summary>
    string Region => "US";

    /// <summary>The text that stands for another one in the player's country, or null.</summary>
    string? GetReplaceKey(string localizationId) => null;
}

/// <summary>The language that the content is written in, for whoever shows no texts.</summary>
public sealed class English : ILanguage
{
    public string Id => "en";
}
