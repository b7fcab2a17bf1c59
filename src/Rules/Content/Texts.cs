using System.Text.RegularExpressions;
using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>
/// Every text in every language. English is written where it belongs or in texts/en; the other languages translate
/// it by its wording, so that a text that was changed shows up as untranslated. A text's id may stand in for its
/// wording where one wording needs two translations.
/// </summary>
sealed partial class Texts(List<ContentProblem> problems)
{
    public const string Original = "en";

    readonly Dictionary<string, (string English, Origin Origin)> _texts = [];
    readonly Dictionary<string, Dictionary<string, (string Text, Origin Origin)>> _translations = [];

    /// <summary>Adds an English text and returns its id.</summary>
    public string Add(string id, string english, Origin origin)
    {
        if (!_texts.TryAdd(id, (english, origin)))
            problems.Add(new(origin, id, $"this text is already there, from {_texts[id].Origin}"));
        return id;
    }

    public void Read(SourceReader source, string language, JsonMap file)
    {
        foreach (var (key, text) in source.Texts(file))
            if (language == Original)
                Add(key, text, source.OriginOf(file, key));
            else
                Translate(language, key, text, source.OriginOf(file, key));
    }

    void Translate(string language, string wording, string translation, Origin origin)
    {
        if (!_translations.TryGetValue(language, out var known))
            _translations[language] = known = [];
        if (!known.TryAdd(wording, (translation, origin)))
            Complain(origin, wording, $"is translated already, in {known[wording].Origin}");
    }

    /// <summary>Writes the sheet of texts, and tells of translations that are missing or no longer used.</summary>
    /// <param name="isWhole">Whether a language should have every text, or has only begun.</param>
    public void WriteTo(Document document, Predicate<string> isWhole)
    {
        var sheet = document.Sheet("localization");
        var used = new HashSet<string>();
        foreach (var (id, (english, origin)) in _texts)
        {
            var row = new JsonMap { ["id"] = id, [Original] = english };
            foreach (var (language, known) in _translations)
            {
                string key = known.ContainsKey(id) ? id : english;
                used.Add(key);
                if (known.TryGetValue(key, out var translation))
                    CheckTranslation(english, translation.Text, translation.Origin);
                else if (english.Length > 0)
                    Complain(
                        origin,
                        id,
                        $"\"{english}\" has no translation in texts/{language}",
                        isWhole(language) ? ProblemKind.Text : ProblemKind.Unfinished
                    );
                row[language] = translation.Text ?? english;
            }
            sheet[id] = row;
        }
        foreach (var (language, known) in _translations)
        foreach (var (wording, (_, origin)) in known)
            if (!used.Contains(wording))
                Complain(origin, language, $"the translation of \"{wording}\" is not used");
    }

    void CheckTranslation(string english, string translation, Origin origin)
    {
        if (string.IsNullOrWhiteSpace(translation) && english.Length > 0)
            Complain(origin, english, "is empty");
        else if (!Marks(english).SequenceEqual(Marks(translation)))
            Complain(origin, english, "must hold the same {...} and <...> as the English text");

        static IEnumerable<string> Marks(string text) => Mark().Matches(text).Select(match => match.Value).Order();
    }

    void Complain(Origin origin, string place, string message, ProblemKind kind = ProblemKind.Text) =>
        problems.Add(new(origin, place, message, kind));

    /// <summary>A slot, or a tag; "&lt;3" and "2 &lt; 3" are neither.</summary>
    [GeneratedRegex(@"\{[^}]+\}|</?[A-Za-z#][^<>]*>")]
    private static partial Regex Mark();
}
