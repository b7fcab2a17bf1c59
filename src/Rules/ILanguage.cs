namespace VexoGame.Rules;

/// <summary>The player's language, as the text table asks for it.</summary>
public interface ILanguage
{
    /// <summary>The id of a column of the texts, such as "en".</summary>
    string Id { get; }
}
