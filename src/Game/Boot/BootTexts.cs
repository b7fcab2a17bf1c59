using System.Globalization;
using VexoGame.Base;
using VexoGame.Rules.Content;

namespace VexoGame.Boot;

/// <summary>
/// The texts that are needed before the game's data is there. They lie beside the program: English under its ids, other
/// languages under those or the English wording.
/// </summary>
public sealed class BootTexts(string language)
{
    const string Original = "en";

    readonly JsonMap _texts = Read(Path.Combine(FolderOf(Original), "boot.json"));
    readonly JsonMap[] _translations =
        language == Original || !Speaks(language)
            ? []
            : [.. Directory.EnumerateFiles(FolderOf(language), "*.json").Select(Read)];

    /// <summary>The nearest language with texts, if any: in Brazil that is "pt-BR", or else "pt".</summary>
    public static string? FindFor(CultureInfo culture) =>
        culture.Name == "" ? null
        : Speaks(culture.Name) ? culture.Name
        : FindFor(culture.Parent);

    public static bool Speaks(string language) => Directory.Exists(FolderOf(language));

    /// <summary>The text, or the id itself when there is none: settings may bring wordings of their own.</summary>
    public string Get(string id)
    {
        string text = Find(_texts, id) ?? id;
        return InTranslation(id) ?? InTranslation(text) ?? text;
    }

    string? InTranslation(string key) =>
        _translations.Select(file => Find(file, key)).FirstOrDefault(found => found != null);

    static string? Find(JsonMap texts, string id) => texts.GetValueOrDefault(id) as string;

    static string FolderOf(string language) => Path.Combine(ContentFolder.Path, "texts", language);

    static JsonMap Read(string file) => File.Exists(file) ? ContentFolder.Read(file) : [];
}
