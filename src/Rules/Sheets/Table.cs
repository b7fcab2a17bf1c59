using System.Diagnostics;
using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The rows of one sheet by id, in the document's order. A row that reads as null is left out.</summary>
public class Table<T>
    where T : class
{
    readonly Func<Row, T?> _read;
    readonly string _sheet;
    T? _blank;

    public Table(GameData game, Sheet sheet, Func<Row, T?> read)
    {
        Game = game;
        (_read, _sheet) = (read, sheet.Name);
        Rows = Load(sheet with { Tag = sheet.Tag ?? GetType().Name });
    }

    public IReadOnlyDictionary<string, T> Entries => Rows;

    /// <summary>What the table was read from.</summary>
    public virtual JsonMap SourceData => Game.AllData;

    /// <summary>The table's own part of it, for tools that want no more; nothing if it can't be read.</summary>
    protected JsonMap OwnSheet => Rows.Count == 0 ? [] : (JsonMap)Game.AllData[_sheet]!;

    /// <summary>For tables that put their rows in order once all are read.</summary>
    protected Dictionary<string, T> Rows { get; }

    protected GameData Game { get; }

    /// <summary>A row of nothing but defaults, for look-ups that never come back empty-handed.</summary>
    protected T Blank => _blank ??= _read(Row.Blank(Game))!;

    /// <summary>The row of an id, or null after the line that fits the miss; {0} is the id.</summary>
    protected T? Find(
        string? id,
        string? unknown = null,
        string? noRows = null,
        string? noId = null,
        bool isWarning = false
    )
    {
        if (!string.IsNullOrEmpty(id) && Entries.TryGetValue(id, out var row))
            return row;
        string? line =
            string.IsNullOrEmpty(id) ? noId
            : Entries.Count == 0 ? noRows
            : unknown;
        if (line != null)
            Game.LogError(string.Format(CultureInfo.InvariantCulture, line, id), isWarning);
        return null;
    }

    Dictionary<string, T> Load(Sheet sheet)
    {
        var stopwatch = Stopwatch.StartNew();
        var entries = new Dictionary<string, T>();
        if (ReadInto(entries, sheet) is not { } error)
        {
            if (sheet.DoneLine != null)
            {
                foreach (string id in entries.Keys)
                    Game.Log($"Key {id} configured successfully!");
                Game.Log(sheet.DoneLine);
            }
            else if (!sheet.Quiet)
                Game.Log(
                    $"[{sheet.Tag}.LoadFromDeserializedObject] Sheet '{sheet.Name}' loaded successfully in "
                        + $"{stopwatch.ElapsedMilliseconds} ms, with a total of {entries.Count} entries."
                );
            return entries;
        }
        if (Game.Audit != null)
            return entries;
        string line = sheet.FailedLine ?? $"[{sheet.Tag}.LoadFromDeserializedObject] Failed to deserialize object";
        Logger.LogException(
            error,
            string.Format(CultureInfo.InvariantCulture, line, sheet.Name, stopwatch.ElapsedMilliseconds, error.Message)
        );
        return sheet.OnError switch
        {
            BadSheet.StopsBuild => throw error,
            BadSheet.KeepsRowsBefore => entries,
            _ => [],
        };
    }

    /// <summary>Reads row after row; the error that ends the reading, or null.</summary>
    Exception? ReadInto(Dictionary<string, T> entries, Sheet sheet)
    {
        Game.Audit?.Expect(sheet.Name);
        if (string.IsNullOrEmpty(sheet.Name))
            return Report(sheet, new InvalidSheetException());
        if (!Game.AllData.TryGetValue(sheet.Name, out object? stored))
            return sheet.Required ? Report(sheet, new SheetNotFoundException(sheet.Name)) : null;
        if (stored is not JsonMap rows)
            return new SheetException(Report(sheet, "", "is not a sheet of rows."));
        foreach (var (key, value) in rows)
        {
            SheetFault? fault = null;
            if (value is not JsonMap cells)
                fault = Report(sheet, key, "is not a row.");
            else
            {
                var row = new Row(Game, sheet.Name, key, cells);
                string id = sheet.ById ? row.Text("id") : key;
                if (Game.Audit != null && cells.GetValueOrDefault("id") is string own && own != key)
                    Report(sheet, key, $"the id '{own}' differs from the row's key.");
                if (!row.TryRead(_read, sheet.BadRow, sheet.BadRowLine, out T? entry))
                    fault = row.Fault;
                else if (entry != null && (id.Length == 0 || !entries.TryAdd(id, entry)))
                    fault = Report(sheet, key, id.Length == 0 ? "has no id." : $"the id '{id}' is taken already.");
            }
            if (fault != null && sheet.BadRow != BadRow.IsDropped && Game.Audit == null)
                return new SheetException(fault);
        }
        foreach (string id in sheet.Needs)
            if (!entries.ContainsKey(id))
                Game.Audit?.Report(new(sheet.Name, id, "", "is needed."));
        return null;
    }

    Exception Report(Sheet sheet, Exception error)
    {
        Game.Audit?.Report(new(sheet.Name, "", "", error.Message));
        return error;
    }

    SheetFault Report(Sheet sheet, string row, string problem)
    {
        var fault = new SheetFault(sheet.Name, row, "", problem);
        Game.Audit?.Report(fault);
        if (sheet.BadRow == BadRow.IsDropped && Game.Audit == null)
            Logger.LogException(new SheetException(fault), sheet.BadRowLine?.Replace("{0}", row));
        return fault;
    }
}
