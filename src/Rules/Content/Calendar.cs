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

    static readonly Form _form = new()
    {
        Texts = ["from"],
        Counts = ["everyDays", "everyMonths", "openDays", "openMonths", "afterDays", "shownMonths", "beforeDays"],
    };

    readonly Dictionary<string, Window> _windows = [];

    public DateTime Now => now;

    /// <summary>Every row that comes and goes, with its window.</summary>
    public List<(string Sheet, string Row, string Window)> Rows { get; } = [];

    /// <summary>Reads windows such as <c>{ "from": "2026-01-05", "everyDays": 14, "openDays": 7 }</c>.</summary>
    public void Define(SourceReader source, JsonMap file)
    {
        foreach (var (name, written) in source.Maps(file))
        {
            var window = source.Expect(written, _form);
            if (!TryReadDate(window.Get("from", ""), out var from))
            {
                source.Complain(written, "from", "must be a date such as 2026-01-05");
                from = now.Date;
            }
            _windows[name] = new(
                from,
                new(Count("everyMonths"), Count("everyDays")),
                new(Count("openMonths"), Count("openDays")),
                new(0, Count("afterDays")),
                new(Count("shownMonths"), 0),
                Count("beforeDays")
            );

            int Count(string member) => (int)window.Get<long>(member);
        }
    }

    public bool Knows(string window) => _windows.ContainsKey(window);

    /// <summary>Whether the window stands open at a moment, whatever moment the dates are written for.</summary>
    public bool IsOpen(string window, DateTime moment)
    {
        var turn = _windows[window].TurnAt(moment);
        return turn.Start <= moment && !(turn.End <= moment);
    }

    /// <summary>Open, or over and still to be looked at.</summary>
    public bool IsShown(string window, DateTime moment)
    {
        var turn = _windows[window].TurnAt(moment);
        return turn.Start <= moment && !(turn.After <= moment);
    }

    /// <summary>When the dates of some row will be others; never when nothing comes back.</summary>
    public DateTime NextTurn =>
        _windows.Values.Select(window => window.NextChange(now)).Append(DateTime.MaxValue).Min();

    public void Write(string sheet, JsonMap row, string window)
    {
        Rows.Add((sheet, (string)row["id"]!, window));
        var turn = _windows[window].TurnAt(now);
        foreach (string cell in _cells.GetValueOrDefault(sheet, _startAndEnd))
            row[cell] = cell switch
            {
                "datePreview" => ToCell(turn.Preview),
                "dateEnd" => ToCell(turn.End),
                "datePostview" => ToCell(turn.After),
                _ => ToCell(turn.Start),
            };
    }

    /// <summary>Dates stand in the document as seconds since 1970, written as text.</summary>
    static string ToCell(DateTime? date) =>
        date is { } set ? set.ToUnixSeconds().ToString(CultureInfo.InvariantCulture) : "";

    static bool TryReadDate(string text, out DateTime date) =>
        DateTime.TryParseExact(
            text,
            "yyyy-MM-dd",
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out date
        );

    readonly record struct Span(int Months, int Days)
    {
        public bool IsNone => Months == 0 && Days == 0;

        public DateTime After(DateTime date, int times = 1) => date.AddMonths(Months * times).AddDays(Days * times);
    }

    readonly record struct Turn(DateTime Preview, DateTime Start, DateTime? End, DateTime? After);

    sealed record Window(DateTime From, Span Every, Span Open, Span Rest, Span Shown, int BeforeDays)
    {
        /// <summary>The turn that began or was announced last; without an end when the window opens once and stays open.</summary>
        public Turn TurnAt(DateTime now) =>
            !Every.IsNone ? Turn(NumberAt(now))
            : Open.IsNone ? new(From, From, null, null)
            : Turn(0);

        public DateTime NextChange(DateTime now) => Every.IsNone ? DateTime.MaxValue : Turn(NumberAt(now) + 1).Preview;

        int NumberAt(DateTime now)
        {
            int turn = 0;
            while (Turn(turn + 1).Preview <= now)
                turn++;
            return turn;
        }

        /// <summary>Nothing is announced before the turn before it is over, prizes and all.</summary>
        Turn Turn(int number)
        {
            var start = Every.After(From, number);
            var end = EndOf(start);
            var free = number == 0 ? DateTime.MinValue : GoneAfter(Every.After(From, number - 1));
            var preview = start.AddDays(-BeforeDays);
            preview = preview < free ? free : preview;
            return new(preview < start ? preview : start, start, end, GoneAfter(start));
        }

        /// <summary>The rest either has a length, or goes on until the whole turn has lasted so long.</summary>
        DateTime GoneAfter(DateTime start) => Shown.IsNone ? Rest.After(EndOf(start)) : Shown.After(start);

        DateTime EndOf(DateTime start) => (Open.IsNone ? Every : Open).After(start);
    }
}
