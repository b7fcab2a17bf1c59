using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>
/// The document as it grows, row by row. Its authors may write short where the meaning is plain:
/// a text itself in place of a text's id, what a reward holds in place of its id, and a window in place of dates.
/// </summary>
sealed class Document(SourceReader source, Calendar calendar, Texts texts, List<ContentProblem> problems)
{
    /// <summary>Cells in which authors write a text itself, and the cells in which the document has its id.</summary>
    static readonly Dictionary<string, string> _textCells = new()
    {
        ["name"] = "nameLocalizationId",
        ["subname"] = "subnameLocalizationId",
        ["nameSingular"] = "nameSingularLocalizationId",
        ["namePlural"] = "namePluralLocalizationId",
        ["description"] = "descriptionLocalizationId",
        ["shortDescription"] = "shortDescriptionLocalizationId",
        ["longDescription"] = "longDescriptionLocalizationId",
        ["infoDescription"] = "infoDescriptionLocalizationId",
        ["inactive"] = "inactiveLocalizationId",
        ["title"] = "titleLocalizationId",
        ["subject"] = "subjectLocalizationId",
        ["message"] = "messageLocalizationId",
        ["dialogue"] = "dialogueLocalizationId",
        ["lockedReason"] = "lockedReasonLocalizationId",
        ["label"] = "textLocalizationId",
        ["text"] = "localizationId",
    };

    readonly Dictionary<(string Sheet, string Row), Origin> _origins = [];

    public JsonMap Sheets { get; } = [];

    /// <summary>Where a cell was written, or else what it stands in: its row, or the sheet that lacks the row.</summary>
    /// <param name="cell">May lead into lists, such as "storeDetail[0].amount".</param>
    public Origin OriginOf(string sheet, string row, string cell = "")
    {
        if (!_origins.TryGetValue((sheet, row), out var origin))
            return _origins.GetValueOrDefault((sheet, ""));
        var map = Sheet(sheet).Get<JsonMap>(row);
        foreach (string step in cell.Split('.'))
        {
            string[] parts = step.Split('[', ']');
            if (map == null || source.OriginOf(map, parts[0]) is not { File: not null } nearer)
                break;
            origin = nearer;
            // Somebody may have misspelt a cell so that it only looks like a place in a list
            bool isInList = int.TryParse(parts.ElementAtOrDefault(1), out int place);
            map = isInList ? map.Maps(parts[0]).ElementAtOrDefault(place) : null;
        }
        return origin;
    }

    /// <summary>Notes where a row begins; without a name, where its sheet does.</summary>
    public void Place(string sheet, string row, Origin origin) => _origins.TryAdd((sheet, row), origin);

    public JsonMap Sheet(string name)
    {
        if (Sheets.TryGetValue(name, out object? there))
            return (JsonMap)there!;
        var sheet = new JsonMap();
        Sheets[name] = sheet;
        return sheet;
    }

    /// <summary>Adds a row; <paramref name="from"/> is what its author wrote, if the row was derived from it.</summary>
    public void Add(string sheet, string id, JsonMap cells, object? from = null)
    {
        var origin = source.OriginOf(from ?? cells);
        var row = source.Derive(new() { ["id"] = id }, from as JsonMap ?? cells);
        Expand(sheet, $"{sheet}/{id}", cells, row, origin);
        if (!Sheet(sheet).TryAdd(id, row))
            problems.Add(new(origin, $"{sheet} / {id}", $"is already there, from {OriginOf(sheet, id)}"));
        Place(sheet, id, origin);
        Place(sheet, "", origin);
    }

    public void Complain(object about, string place, string message) =>
        problems.Add(new(source.OriginOf(about), place, message));

    public string AddText(string id, string english, Origin origin) => texts.Add(id, english, origin);

    void Expand(string sheet, string path, JsonMap cells, JsonMap row, Origin origin)
    {
        foreach (var (cell, value) in cells)
        {
            var place = source.OriginOf(row, cell) is { File: not null } own ? own : origin;
            if (value is string text && _textCells.TryGetValue(cell, out string? textId))
            {
                if (string.IsNullOrWhiteSpace(text))
                    problems.Add(new(place, $"{path}/{cell}", "is empty"));
                row[textId] = texts.Add($"{path}/{cell}", text, place);
            }
            else if (cell == "window" && value is string window)
                AddDates(sheet, path, row, window, place);
            else if (cell.EndsWith("ewardPackId", StringComparison.Ordinal) && value is string { Length: > 0 } pack)
                row[cell] = RewardPack(pack, place);
            else
                row[cell] = value is JsonList list ? ExpandList(sheet, $"{path}/{cell}", list, place) : value;
        }
    }

    JsonList ExpandList(string sheet, string path, JsonList list, Origin origin)
    {
        var expanded = new JsonList();
        foreach (object? item in list)
        {
            if (item is JsonMap cells)
            {
                var row = source.Derive([], cells);
                Expand(sheet, $"{path}/{expanded.Count + 1}", cells, row, origin);
                expanded.Add(row);
            }
            else
                expanded.Add(item);
        }
        return expanded;
    }

    void AddDates(string sheet, string path, JsonMap row, string window, Origin origin)
    {
        if (calendar.Knows(window))
            calendar.Write(sheet, row, window);
        else
            problems.Add(new(origin, path, $"'{window}' is not a window of the calendar"));
    }

    /// <summary>
    /// A reward written out, such as "100 Coins, 2-4 foam, 25% 1 Gems", becomes a pack of that very name.
    /// </summary>
    public string RewardPack(string text, Origin origin)
    {
        if (!text.Contains(' ') || Sheet("rewardPack").ContainsKey(text))
            return text;
        var lines = RewardLines(text, origin).Select(line => line.ToPackLine());
        Sheet("rewardPack")[text] = new JsonMap { ["id"] = text, ["rewardPackDetail"] = Authoring.List(lines) };
        Place("rewardPack", text, origin);
        return text;
    }

    public List<Reward> RewardLines(string text, Origin origin)
    {
        var lines = new List<Reward>();
        foreach (string part in text.Split(',', StringSplitOptions.TrimEntries))
            if (Reward.Parse(part) is { } line)
                lines.Add(line);
            else
                problems.Add(new(origin, "reward", $"'{part}' should read like '100 Coins' or '25% 2-4 Gems'"));
        return lines;
    }
}
