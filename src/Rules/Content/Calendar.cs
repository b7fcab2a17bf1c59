using System.Globalization;
using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>
/// The dates of whatever comes and goes. Content names a recurring window, and each compilation writes the dates of
/// its latest turn, so that nothing ever closes for good.
/// </summary>
/// <param name="now">The moment for which dates are written.</param>
sealed class Calendar(DateTime now)
{
    /// <summary>Which dates a sheet's rows carry; the others carry a start and an end.</summary>
    static readonly Dictionary<string, string[]> _cells = new()
    {
        ["pveEvent"] = ["datePreview", "dateStart", "dateEnd", "datePostview"],
        ["pvpEvent"] = ["datePreview", "dateStart", "dateEnd", "datePostview"],
        ["battlePass"] = ["dateStart", "dateEnd", "datePostview"],
    };

    static readonly string[] _startAndEnd = ["dateStart", "dateEnd"];

    readonly Dictionary<string, Window> _windows = [];

    public DateTime Now => now;

    /// <summary>Every row that comes and goes, with its window.</summary>
    public List<(string Sheet, string Row, string Window)> Rows { get; } = [];

    /// <summary>Reads windows such as <c>{ "from": "2026-01-05", "everyDays": 14, "openDays": 7 }</c>.</summary>
    public void Define(SourceReader source, JsonMap file)
    {
        foreach (var (name, window) in source.Maps(file))
            Define(name, window);
    }

    void Define(string name, JsonMap window)
    {
        JsonHelpers.TryGetValueFromJson(window, "from", out string? from);
        JsonHelpers.TryGetValueFromJson(window, "everyDays", out int everyDays);
        JsonHelpers.TryGetValueFromJson(window, "everyMonths", out int everyMonths);
        JsonHelpers.TryGetValueFromJson(window, "openDays", out int openDays);
        JsonHelpers.TryGetValueFromJson(window, "openMonths", out int openMonths);
        JsonHelpers.TryGetValueFromJson(window, "afterDays", out int afterDays);
        _windows[name] = new(ToDate(from!), new(everyMonths, everyDays), new(openMonths, openDays), new(0, afterDays));
    }

    public bool Knows(string window) => _windows.ContainsKey(window);

    /// <summary>Whether the window stands open at a moment, whatever moment the dates are written for.</summary>
    public bool IsOpen(string window, DateTime moment)
    {
        var (start, end, _) = _windows[window].LatestTurn(moment);
        return start <= moment && !(end <= moment);
    }

    public void Write(string sheet, JsonMap row, string window)
    {
        Rows.Add((sheet, (string)row["id"]!, window));
        var (start, end, after) = _windows[window].LatestTurn(now);
        foreach (string cell in _cells.GetValueOrDefault(sheet, _startAndEnd))
            row[cell] = cell switch
            {
                "dateEnd" => ToCell(end),
                "datePostview" => ToCell(after),
                _ => ToCell(start),
            };
    }

    /// <summary>Dates stand in the document as seconds since 1970, written as text.</summary>
    static string ToCell(DateTime? date) =>
        date is { } set ? set.ToUnixSeconds().ToString(CultureInfo.InvariantCulture) : "";

    static DateTime ToDate(string text) =>
        DateTime.ParseExact(
            text,
            "yyyy-MM-dd",
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal
        );

    readonly record struct Span(int Months, int Days)
    {
        public bool IsNone => Months == 0 && Days == 0;

        public DateTime After(DateTime date, int times = 1) => date.AddMonths(Months * times).AddDays(Days * times);
    }

    sealed record Window(DateTime From, Span Every, Span Open, Span Rest)
    {
        /// <summary>The turn that began last; without an end when the window opens once and stays open.</summary>
        public (DateTime Start, DateTime? End, DateTime? After) LatestTurn(DateTime now)
        {
            if (Every.IsNone)
                return (From, null, null);
            int turn = 0;
            while (Every.After(From, turn + 1) <= now)
                turn++;
            var start = Every.After(From, turn);
            var end = (Open.IsNone ? Every : Open).After(start);
            return (start, end, Rest.After(end));
        }
    }
}
