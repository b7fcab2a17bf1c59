using System.Globalization;
using System.Text.RegularExpressions;
using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>
/// The document as it grows, row by row. Its authors may write short where the meaning is plain:
/// a text itself in place of a text's id, what a reward holds in place of a reward's id, and a window in place of dates.
/// </summary>
sealed partial class Document(SourceReader source, Calendar calendar, Texts texts, List<ContentProblem> problems)
{
    /// <summary>Cells that hold a text itself; the document has its id in the cell of the same name and this ending.</summary>
    static readonly HashSet<string> _textCells =
    [
        "name", "subname", "nameSingular", "namePlural", "description", "shortDescription", "longDescription",
        "inactive", "title", "message", "text", "dialogue", "lockedReason", "group", "battlePoints", "topLabel",
        "infoDescription", "newRibbonDisplay", "delta",
    ];

    readonly Dictionary<(string Sheet, string Row), Origin> _origins = [];

    public JsonMap Sheets { get; } = [];

    public Origin OriginOf(string sheet, string row) => _origins.GetValueOrDefault((sheet, row));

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
        var row = new JsonMap { ["id"] = id };
        Expand(sheet, $"{sheet}/{id}", cells, row, origin);
        if (!Sheet(sheet).TryAdd(id, row))
            problems.Add(new(origin, $"{sheet} / {id}", $"is already there, from {OriginOf(sheet, id)}"));
        else
            _origins[(sheet, id)] = origin;
    }

    void Expand(string sheet, string path, JsonMap cells, JsonMap row, Origin origin)
    {
        foreach (var (cell, value) in cells)
        {
            if (_textCells.Contains(cell) && value is string text)
                row[cell == "text" ? "localizationId" : cell + "LocalizationId"] = texts.Add($"{path}/{cell}", text, origin);
            else if (cell == "window" && value is string window)
                AddDates(sheet, path, row, window, origin);
            else if (cell.EndsWith("ewardPackId", StringComparison.Ordinal) && value is string { Length: > 0 } pack)
                row[cell] = RewardPack(pack, origin);
            else
                row[cell] = value is JsonList list ? ExpandList(sheet, $"{path}/{cell}", list, origin) : value;
        }
    }

    JsonList ExpandList(string sheet, string path, JsonList list, Origin origin)
    {
        var expanded = new JsonList();
        foreach (object? item in list)
        {
            if (item is JsonMap cells)
            {
                var row = new JsonMap();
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
            problems.Add(new(origin, path, $"'{window}' is no window of the calendar"));
    }

    /// <summary>
    /// A reward written out, such as "100 Coins, 2-4 gear_tape, 25% 1 Gems", becomes a pack of that very name.
    /// </summary>
    string RewardPack(string text, Origin origin)
    {
        if (!text.Contains(' ') || Sheet("rewardPack").ContainsKey(text))
            return text;
        var lines = new JsonList();
        foreach (string part in text.Split(',', StringSplitOptions.TrimEntries))
        {
            var match = RewardLine().Match(part);
            if (!match.Success)
            {
                problems.Add(new(origin, "reward", $"'{part}' should read like '100 Coins' or '25% 2-4 Gems'"));
                continue;
            }
            var line = new JsonMap { ["rewardId"] = match.Groups["item"].Value, ["min"] = Number(match, "min") };
            // The range's end stands one higher in the document, since draws stop below it.
            if (match.Groups["max"].Success)
                line["max"] = Number(match, "max") + 1;
            if (match.Groups["chance"].Success)
                line["probability"] = Number(match, "chance");
            lines.Add(line);
        }
        Sheet("rewardPack")[text] = new JsonMap { ["id"] = text, ["rewardPackDetail"] = lines };
        _origins[("rewardPack", text)] = origin;
        return text;
    }

    static long Number(Match match, string group) =>
        long.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^((?<chance>\d+)% )?(?<min>\d+)(-(?<max>\d+))? (?<item>\S+)$")]
    private static partial Regex RewardLine();
}
