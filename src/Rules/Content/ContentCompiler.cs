using System.Globalization;
using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;

namespace VexoGame.Rules.Content;

/// <summary>Makes the one game-data document out of the many small files that people edit.</summary>
public sealed class ContentCompiler
{
    /// <summary>What a small game has none of. Its tables still want a sheet, if an empty one.</summary>
    static readonly string[] _spare =
    [
        "enemyPack",
        "pveEvent",
        "pvpEvent",
        "store",
        "storeTab",
        "storeConditions",
        "infoModalContent",
        "infoModalGroup",
    ];

    readonly string _folder;
    readonly List<ContentProblem> _problems = [];
    readonly SourceReader _source;

    ContentCompiler(string folder)
    {
        _folder = folder;
        _source = new(folder, _problems);
    }

    /// <param name="folder">The content folder.</param>
    /// <param name="now">The moment for which recurring dates are written.</param>
    public static CompiledContent Compile(string folder, DateTime now) => new ContentCompiler(folder).Compile(now);

    CompiledContent Compile(DateTime now)
    {
        var settings = _source.File("settings.json");
        var calendar = new Calendar(now);
        var texts = new Texts(_problems);
        var document = new Document(_source, calendar, texts, _problems);
        var clips = LoadClips();
        var moves = new Moves(_source, document, clips);
        var wrestlers = new Wrestlers(_source, document, moves);
        var battles = new BattleRecipes(_source, document);

        document.Place(CompiledContent.SettingsSheet, "", _source.OriginOf(settings));
        foreach (string setting in settings.Keys)
            document.Place(CompiledContent.SettingsSheet, setting, _source.OriginOf(settings, setting));
        // Recipes look up what earlier ones have added.
        One("calendar.json", file => calendar.Define(_source, file));
        Each("sheets", (_, file) => PlainSheets.Add(_source, document, file));
        One("adulthood.json", file => Adulthood.Add(document, file));
        One("levels.json", file => Levels.Add(_source, document, file));
        One("gear.json", file => GearRecipes.Add(_source, document, file));
        ClipEvents.Add(document, clips);
        Each("styles", moves.AddStyle);
        Each("wrestlers", wrestlers.Add);
        Each("campaigns", new CampaignRecipes(_source, document, battles).Add);
        Each("events", new EventRecipes(_source, document, battles).Add);
        Grantables.Add(document);
        One("chests.json", file => Chests.Add(_source, document, file));
        One("store.json", file => StoreRecipes.Add(_source, document, file));
        One("daily_logins.json", file => DailyLogins.Add(_source, document, file));
        One("missions.json", file => MissionRecipes.Add(_source, document, file));
        One("passes.json", file => BattlePassRecipes.Add(_source, document, file));
        foreach (string language in FindLanguages())
            Each("texts/" + language, (_, file) => texts.Read(_source, language, file));
        texts.WriteTo(document, isWhole: language => Directory.Exists(Path.Combine(_folder, "docs", language)));
        foreach (string sheet in _spare)
            document.Sheet(sheet);
        return new(document, calendar, clips, settings, _problems);
    }

    /// <summary>A copy that somebody keeps beside them, such as "de old", is none: the settings couldn't name it.</summary>
    List<string> FindLanguages()
    {
        var languages = new List<string>();
        foreach (var folder in new DirectoryInfo(Path.Combine(_folder, "texts")).GetDirectories())
            try
            {
                _ = CultureInfo.GetCultureInfo(folder.Name);
                languages.Add(folder.Name);
            }
            catch (CultureNotFoundException)
            {
                _problems.Add(new(new($"texts/{folder.Name}", 0), "folder", "is not a language's code, such as 'fr'"));
            }
        return [.. languages.Order(StringComparer.Ordinal)];
    }

    void One(string file, Action<JsonMap> add) => Try(_source.File(file), add);

    void Each(string folder, Action<string, JsonMap> add)
    {
        foreach (var (name, file) in _source.Files(folder))
            Try(file, content => add(name, content));
    }

    /// <summary>A file of another shape than its recipe expects is one more problem, and no reason to stop.</summary>
    void Try(JsonMap file, Action<JsonMap> add)
    {
        try
        {
            add(file);
        }
        catch (Exception e)
            when (e
                    is InvalidCastException
                        or InvalidOperationException
                        or FormatException
                        or OverflowException
                        or ArgumentException
                        or KeyNotFoundException
            )
        {
            _problems.Add(
                new(
                    _source.OriginOf(file),
                    "file",
                    $"is not written as files of its kind are: {e.Message}",
                    ProblemKind.Unreadable
                )
            );
        }
    }

    ClipBook LoadClips()
    {
        var faults = new List<ClipException>();
        var clips = ClipBook.Load(Path.Combine(_folder, "clips"), faults);
        _problems.AddRange(
            faults.Select(fault => new ContentProblem(
                new($"clips/{fault.File}", fault.Line),
                "clip",
                fault.Reason,
                ProblemKind.Unreadable
            ))
        );
        return clips;
    }
}
