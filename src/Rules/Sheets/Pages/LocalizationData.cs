namespace VexoGame.Rules.Sheets;

/// <summary>Every text of the game data in every language.</summary>
public sealed class LocalizationData(GameData game)
    : Table<LocalizationDefinition>(
        game,
        new("localization", BadSheet.StopsBuild)
        {
            Required = true,
            Quiet = true,
            FailedLine = "[LocalizationData.LoadFromDeserializedObject] Error processing localization data. ",
            BadRowLine = "[LocalizationDefinition.LoadFromDeserializedObject] Error processing localization data. ",
        },
        row => new(row)
    )
{
    IReadOnlyList<string>? _languages;

    /// <summary>Every language that some text has, in order of appearance.</summary>
    public IReadOnlyList<string> Languages =>
        _languages ??= [.. Entries.Values.SelectMany(row => row.GetLanguages).Distinct()];

    /// <summary>The player's, or English after the texts have lost that one.</summary>
    public string Language => Languages.Contains(Game.Language.Id) ? Game.Language.Id : "en";

    /// <summary>The text in the player's language. Whatever is missing shows the id.</summary>
    public string GetLocalization(string? localizationId)
    {
        if (string.IsNullOrEmpty(localizationId))
            return "";
        return Entries.TryGetValue(GetReplaceLocalizationKey(localizationId), out var row)
            ? row.GetLocalizationByLanguageId(Language) ?? localizationId
            : localizationId;
    }

    public string GetReplaceLocalizationKey(string localizedKey) =>
        Game.Language.GetReplaceKey(localizedKey) is { Length: > 0 } other ? other : localizedKey;
}

/// <summary>One text in every language it was written in.</summary>
public sealed class LocalizationDefinition
{
    readonly IReadOnlyDictionary<string, string?> _texts;

    public LocalizationDefinition(Row row)
        : this(row.Text("id"), row.TextsByCell("id")) { }

    public LocalizationDefinition(string localizationId, IReadOnlyDictionary<string, string?> texts)
    {
        LocalizationId = localizationId;
        _texts = texts;
    }

    public string LocalizationId { get; }

    public IEnumerable<string> GetLanguages => _texts.Keys;

    public string? GetLocalizationByLanguageId(string? languageId) =>
        languageId == null ? null : _texts.GetValueOrDefault(languageId);
}
