using VexoGame.Base;
using VexoGame.Rules.Content;

namespace VexoGame.Core.Boot;

/// <summary>The texts that are needed before the game's data is there. They lie beside the program.</summary>
public sealed class BootTexts(string language)
{
    const string Original = "en";

    readonly JsonMap[] _texts = [.. new[] { language, Original }.Distinct().Select(Read)];

    /// <summary>The text, or the id itself when there is none.</summary>
    public string Get(string id) =>
        _texts.Select(texts => texts.GetValueOrDefault(id)).OfType<string>().FirstOrDefault(id);

    static JsonMap Read(string language)
    {
        string file = Path.Combine(ContentFolder.Path, "texts", language, "boot.json");
        return File.Exists(file) ? Json.DecodeMap(File.ReadAllBytes(file)) : [];
    }
}
