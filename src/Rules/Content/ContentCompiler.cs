using VexoGame.Base;
using VexoGame.Rules.Battle.Staging;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>Makes the one game-data document out of the many small files that people edit.</summary>
public static class ContentCompiler
{
    /// <param name="folder">The content folder.</param>
    /// <param name="now">The moment for which recurring dates are written.</param>
    public static CompiledContent Compile(string folder, DateTime now)
    {
        var problems = new List<ContentProblem>();
        var source = new SourceReader(folder, problems);
        var calendar = new Calendar(now);
        var texts = new Texts(problems);
        var document = new Document(source, calendar, texts, problems);

        foreach (var (name, window) in source.Maps(source.File("calendar.json")))
            calendar.Define(name, window);
        foreach (var (_, file) in source.Files("sheets"))
            AddSheets(source, document, file);
        Adulthood.Add(document, source.File("adulthood.json"));
        Levels.Add(document, source.File("levels.json"));
        Gear.Add(source, document, source.File("gear.json"));

        var clips = ClipBook.Load(Path.Combine(folder, "clips"));
        AddClipEvents(document, clips);
        var moves = new Moves(document, clips);
        foreach (var (style, file) in source.Files("styles"))
            AddStyle(source, document, moves, style, file);
        var wrestlers = new Wrestlers(source, document, moves);
        foreach (var (id, file) in source.Files("wrestlers"))
            wrestlers.Add(id, file);
        var battles = new Battles(document);
        var campaigns = new Campaigns(document, battles);
        foreach (var (id, file) in source.Files("campaigns"))
            campaigns.Add(id, file);
        var events = new Events(document, battles);
        foreach (var (id, file) in source.Files("events"))
            events.Add(id, file);

        Grantables.Add(document);
        Chests.Add(source, document, source.File("chests.json"));
        Stores.Add(source, document, source.File("store.json"));
        DailyLogins.Add(source, document, source.File("daily_logins.json"));
        Missions.Add(source, document, source.File("missions.json"));
        BattlePasses.Add(source, document, source.File("passes.json"));
        ReadTexts(source, texts, folder);
        texts.WriteTo(document);
        return new(document, calendar, clips, problems);
    }

    /// <summary>Rows as the document has them. A row named "*" holds what the others of its sheet have in common.</summary>
    static void AddSheets(SourceReader source, Document document, JsonMap file)
    {
        foreach (var (sheet, rows) in source.Maps(file))
        {
            var common = rows.Get<JsonMap>("*", [])!;
            document.Sheet(sheet);
            foreach (var (id, row) in source.Maps(rows))
                if (id != "*")
                    document.Add(sheet, id, row.Over(Named(common, id)), row);
        }
    }

    /// <summary>What rows have in common may name the row itself as {id}.</summary>
    static JsonMap Named(JsonMap common, string id)
    {
        var named = common.Copy();
        foreach (var (cell, value) in common)
            if (value is string text)
                named[cell] = text.Replace("{id}", id);
        return named;
    }

    static void AddClipEvents(Document document, ClipBook clips)
    {
        document.Sheet("animationEvent");
        foreach (var clip in clips.Clips.Values)
            document.Add(
                "animationEvent",
                clip.Id,
                new() { ["animationEventDetail"] = List(clip.Events.Select(happening => ToRow(happening))) }
            );

        // The document counts thirty frames a second.
        static JsonMap ToRow(ClipEvent happening) =>
            new()
            {
                ["function"] = happening.Function,
                ["frame"] = (long)MathF.Round(happening.Time * 30),
                ["param"] = happening.Text,
            };
    }

    static void AddStyle(SourceReader source, Document document, Moves moves, string style, JsonMap file)
    {
        var basics = new JsonList();
        foreach (var (id, move) in source.Maps(file))
            basics.Add(moves.AddBasic($"{style}_{id}", id, move));
        document.Add("synergy", style, new() { ["moveDefinitionIds"] = basics }, file);
    }

    static void ReadTexts(SourceReader source, Texts texts, string folder)
    {
        foreach (string path in Directory.GetDirectories(Path.Combine(folder, "texts")).Order(StringComparer.Ordinal))
        {
            string language = Path.GetFileName(path);
            foreach (var (_, file) in source.Files($"texts/{language}"))
                foreach (var (key, text) in source.Texts(file))
                {
                    if (language == Texts.Original)
                        texts.Add(key, text, source.OriginOf(file, key));
                    else
                        texts.Translate(language, key, text, source.OriginOf(file, key));
                }
        }
    }
}
