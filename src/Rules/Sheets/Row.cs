using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>
/// One row of a sheet, or of a list inside a row, as the row types read it: a line for each cell.
/// Nothing here throws. The first bad cell marks the row as damaged, and whatever is read after it gives defaults;
/// whoever holds the row decides what becomes of it.
/// </summary>
public sealed partial class Row
{
    static readonly JsonMap _noCells = [];

    readonly JsonMap _cells;
    readonly string _sheet;
    readonly string _place;
    readonly SheetAudit? _audit;
    readonly HashSet<string>? _asked;
    Row? _owner;

    internal Row(
        GameData game,
        string sheet,
        string key,
        JsonMap cells,
        string place = "",
        HashSet<string>? asked = null
    )
    {
        Game = game;
        Key = key;
        _sheet = sheet;
        _cells = cells;
        _place = place;
        _audit = cells == _noCells ? null : game.Audit;
        _asked = _audit == null ? null : asked ?? [];
    }

    /// <summary>A row without cells, from which a row type reads nothing but its defaults.</summary>
    internal static Row Blank(GameData game) => new(game, "", "", _noCells);

    /// <summary>The same cells once more, so that a bad one damages only what is read from here.</summary>
    internal Row Group() => new(Game, _sheet, Key, _cells, _place, _asked);

    /// <summary>The same cells, for those that change nothing in the game: authors are told that nobody reads them.</summary>
    internal Row Idle => _audit == null ? this : new(Game, _sheet, Key, _cells, _place);

    /// <summary>The tables read so far.</summary>
    public GameData Game { get; }

    /// <summary>The key under which the sheet holds the row.</summary>
    public string Key { get; }

    public bool IsBlank => _cells == _noCells;

    /// <summary>The first thing wrong with the row.</summary>
    internal SheetFault? Fault { get; private set; }

    public bool Has(string cell) => _cells.ContainsKey(cell);

    public string Text(string cell, string otherwise = "") => TextOrNull(cell) ?? otherwise;

    /// <summary>For the few cells where an absent text means something else than an empty one.</summary>
    public string? TextOrNull(string cell)
    {
        string? text = Read<string?>(cell, null, JsonHelpers.TryGetValueFromJson);
        _audit?.CheckText(this, cell, text);
        return text;
    }

    /// <summary>The id of the name or title that players see; authors are told where there is none.</summary>
    public string Name(string cell = "name")
    {
        string id = Text(cell + "LocalizationId");
        if (id.Length == 0)
            _audit?.Report(FaultAt(cell, "is needed."));
        return id;
    }

    /// <summary>The cell as it stands.</summary>
    public object? Value(string cell) => Read<object?>(cell, null, JsonHelpers.TryGetValueFromJson);

    /// <param name="needed">Authors are told when it isn't above 0.</param>
    public int Int(string cell, int otherwise = 0, bool needed = false) =>
        Number(cell, otherwise, JsonHelpers.TryGetValueFromJson, needed);

    public long Long(string cell, long otherwise = 0) => Number(cell, otherwise, JsonHelpers.TryGetValueFromJson);

    /// <param name="needed">Authors are told when it isn't above 0.</param>
    public float Float(string cell, float otherwise = 0, bool needed = false) =>
        Number(cell, otherwise, JsonHelpers.TryGetValueFromJson, needed);

    public float Float(string cell, int decimals, float otherwise, bool needed = false) =>
        Number(
            cell,
            otherwise,
            (JsonMap? cells, string key, out float value, float absent) =>
                JsonHelpers.TryGetValueFromJson(cells, key, decimals, out value, absent),
            needed
        );

    public bool Bool(string cell) => Read(cell, false, JsonHelpers.TryGetValueFromJson);

    /// <summary>Seconds since 1970, written as text. The minimum date means that none is set.</summary>
    public DateTime Date(string cell)
    {
        string text = Text(cell);
        if (text.Length == 0)
            return default;
        if (
            long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long seconds)
            && Math.Abs(seconds) < 100_000_000_000
        )
            return DateTime.UnixEpoch.AddSeconds(seconds);
        Fail(cell, $"'{text}' is not a date; write seconds since 1970 as text.");
        return default;
    }

    /// <summary>Hexadecimal digits such as FF8000; anything else counts as absent.</summary>
    public Rgba Color(string cell, Rgba otherwise = default)
    {
        string text = Text(cell);
        if (Rgba.TryParse(text, out var colour))
            return colour;
        if (text.Length > 0)
            _audit?.Report(FaultAt(cell, $"'{text}' is not a colour such as FF8000."));
        return otherwise;
    }

    /// <summary>
    /// A member's name in any case; a name that is no member counts as absent. <paramref name="mend"/> is for names
    /// that the sheet writes a little differently.
    /// </summary>
    public T Enum<T>(string cell, T otherwise = default, Func<string, string>? mend = null)
        where T : struct, Enum
    {
        string text = Text(cell);
        if (TryParse(mend == null ? text : mend(text), out T member))
            return member;
        if (text.Length > 0)
            _audit?.Report(FaultAt(cell, NoMember<T>(text)));
        return otherwise;
    }

    /// <summary>A member's name in any case; a name that is no member is an error.</summary>
    public T StrictEnum<T>(string cell, T otherwise = default, Func<string, string>? mend = null)
        where T : struct, Enum
    {
        string text = Text(cell);
        if (TryParse(mend == null ? text : mend(text), out T member))
            return member;
        if (text.Length > 0)
            Fail(cell, NoMember<T>(text));
        return otherwise;
    }

    /// <summary>A member's name that must be there.</summary>
    public T RequiredEnum<T>(string cell)
        where T : struct, Enum
    {
        if (Text(cell).Length == 0)
            Fail(cell, $"is needed: one of {Members<T>()}.");
        return StrictEnum<T>(cell);
    }

    /// <summary>A list of members' names.</summary>
    public IReadOnlyList<T> Enums<T>(string cell, bool required = false)
        where T : struct, Enum
    {
        var members = new List<T>();
        foreach (string text in Texts(cell, required))
            if (TryParse(text, out T member))
                members.Add(member);
            else
                Fail(cell, NoMember<T>(text));
        return members;
    }

    public IReadOnlyList<string> Texts(string cell, bool required = false)
    {
        if (required && !Has(cell))
            Fail(cell, "is needed: a list of texts.");
        return Read<List<string>?>(cell, null, JsonHelpers.TryGetList) ?? [];
    }

    /// <summary>All cells but one, as texts; a cell that holds no text gives null.</summary>
    public IReadOnlyDictionary<string, string?> TextsByCell(string except)
    {
        _asked?.UnionWith(_cells.Keys);
        var texts = new Dictionary<string, string?>(_cells.Count);
        foreach (var (cell, value) in _cells)
            if (cell != except)
                texts.Add(cell, value as string);
        return texts;
    }

    /// <summary>The row's place in its list, from 0.</summary>
    public int Index { get; private init; }

    /// <summary>Marks the row as damaged, for rules that a row type tests itself.</summary>
    public void Fail(string cell, string problem)
    {
        if (IsBlank)
            return;
        var fault = FaultAt(cell, problem);
        Fault ??= fault;
        _owner?.Fault ??= fault;
        _audit?.Report(fault);
    }

    /// <summary>Builds the row's record; false when a bad cell costs the row its place.</summary>
    internal bool TryRead<T>(Func<Row, T> read, BadRow badRow, string? badRowLine, out T row)
    {
        row = read(this);
        CheckUnread();
        if (Fault == null)
            return true;
        if (_audit != null)
            return true;
        if (badRowLine == null && !typeof(T).IsInterface)
            badRowLine = $"[{typeof(T).Name}.LoadFromDeserializedObject] Failed to deserialize object";
        if (badRowLine != null)
            Logger.LogException(new SheetException(Fault), Fill(badRowLine));
        if (badRow == BadRow.StaysBlank)
            row = read(Blank(Game));
        return badRow is BadRow.StaysBlank or BadRow.StaysPartly;
    }

    internal void CheckUnread()
    {
        if (_audit != null)
            foreach (string cell in _cells.Keys)
                if (cell != "id" && !_asked!.Contains(cell))
                    _audit.ReportUnread(FaultAt(cell, "no table reads this cell."));
    }

    internal SheetFault FaultAt(string cell, string problem) => new(_sheet, Key, _place + cell, problem);

    /// <summary>Lines name the row by its key as {0}, by its place in a list as {index}, or by a cell.</summary>
    string Fill(string line) =>
        PlaceInLine()
            .Replace(line, place => place.Groups[1].Value switch
                {
                    "0" => Key,
                    "index" => Index.ToString(CultureInfo.InvariantCulture),
                    var cell => _cells.GetValueOrDefault(cell)?.ToString() ?? "",
                });

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex PlaceInLine();

    delegate bool Reader<T>(JsonMap? cells, string cell, out T value, T otherwise);

    /// <summary>Players get something in place of many a wrong number; authors are told.</summary>
    T Number<T>(string cell, T otherwise, Reader<T> read, bool needed = false)
        where T : struct, INumber<T>
    {
        if (_audit != null && _cells.GetValueOrDefault(cell) is { } stored && stored is not (long or double))
            if (!double.TryParse($"{stored}", CultureInfo.InvariantCulture, out _))
                _audit.Report(FaultAt(cell, $"must be a number, not '{stored}'."));
        var number = Read(cell, otherwise, read);
        if (_audit != null && number is int or long && _cells.GetValueOrDefault(cell) is double exact)
            if (!double.IsInteger(exact))
                _audit.Report(FaultAt(cell, $"must be a whole number; this is read as {number}."));
        if (needed && number <= T.Zero)
            _audit?.Report(FaultAt(cell, "must be a number above 0."));
        return number;
    }

    T Read<T>(string cell, T otherwise, Reader<T> read)
    {
        _asked?.Add(cell);
        if (Fault != null && _audit == null)
            return otherwise;
        try
        {
            read(_cells, cell, out T value, otherwise);
            return value;
        }
        catch (Exception e) when (e is InvalidCastException or FormatException or OverflowException)
        {
            Fail(cell, e.Message);
            return otherwise;
        }
    }

    static bool TryParse<T>(string text, out T member)
        where T : struct, Enum => System.Enum.TryParse(text, true, out member) && System.Enum.IsDefined(member);

    static string NoMember<T>(string text)
        where T : struct, Enum => $"'{text}' is none of {Members<T>()}.";

    static string Members<T>()
        where T : struct, Enum => string.Join(", ", System.Enum.GetNames<T>());
}
