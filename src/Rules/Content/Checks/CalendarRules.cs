using System.Globalization;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>On every day of the coming year there is something to do of every kind that the game has.</summary>
static class CalendarRules
{
    /// <summary>In a season's last days, what was missed is for sale.</summary>
    const string Season = "battlePass";

    const string Daily = "FARMINGEVENT";
    const string Guest = "CHARACTEREVENT";

    static readonly (string Sheet, string What)[] _kinds =
    [
        ("pvpEvent", "duel"),
        (Season, "season"),
        ("dailyMission", "set of missions"),
        ("dailyLogin", "calendar of presents"),
    ];

    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        var events = content.Rows("pveEvent").ToDictionary(row => row.Id, row => row.Row);
        var schedules = content.Rows("eventSchedule").ToDictionary(row => row.Id, row => row.Row);
        var rows = content.Calendar.Rows;

        bool IsOpen(string sheet, DateTime day, Func<string, bool>? fits = null) =>
            rows.Any(row =>
                row.Sheet == sheet
                && (sheet == Season ? IsShown(row.Window, day) : content.Calendar.IsOpen(row.Window, day))
                && fits?.Invoke(row.Row) != false
            );

        bool IsShown(string window, DateTime day) => content.Calendar.IsShown(window, day);

        IEnumerable<string> SeasonsOn(DateTime day) =>
            rows.Where(row => row.Sheet == Season && IsShown(row.Window, day)).Select(row => row.Row);

        bool IsOn(string id, DateTime day) =>
            !events[id].Get<bool>("useSchedule")
            || schedules.GetValueOrDefault(events[id].Get("eventScheduleId", ""))?.Get<bool>(Weekday(day)) == true;

        foreach (var (sheet, what) in _kinds.Where(kind => content.Rows(kind.Sheet).Any()))
            if (FirstDay(day => !IsOpen(sheet, day)) is { } closed)
                yield return Closed(sheet, what, closed);
        if (FirstDay(day => SeasonsOn(day).Count() > 1) is { } shared)
            yield return At(
                Season,
                $"two seasons are shown on {shared:yyyy-MM-dd}, but players have one at a time",
                SeasonsOn(shared).Last()
            );
        foreach (var (id, row) in events)
            if (!IsOf(Daily, id) && !IsOf(Guest, id))
                yield return new("pveEvent", id, "eventType", $"must be {Daily} or {Guest}; duels stand in a sheet");
            else if (!(row.Number("openWindowTries") > 0))
                yield return new("pveEvent", id, "openWindowTries", "is needed: how many battles can be won in a day");
            else if (IsOf(Daily, id) && !row.Get<bool>("useSchedule"))
                yield return new(
                    "pveEvent",
                    id,
                    "useSchedule",
                    "must be true, with the days in \"eventScheduleId\", or the event is never shown"
                );
        foreach (string kind in ((string[])[Daily, Guest]).Where(kind => events.Keys.Any(id => IsOf(kind, id))))
            if (FirstDay(day => !IsOpen("pveEvent", day, id => IsOf(kind, id) && IsOn(id, day))) is { } closed)
                yield return Closed("pveEvent", kind, closed);

        bool IsOf(string kind, string id) => events[id].Get<string>("eventType") == kind;

        DateTime? FirstDay(Func<DateTime, bool> isClosed)
        {
            var today = content.Calendar.Now.Date;
            for (var day = today; day < today.AddYears(1); day = day.AddDays(1))
                if (isClosed(day))
                    return day;
            return null;
        }
    }

    static SheetFault Closed(string sheet, string what, DateTime day) =>
        At(sheet, $"no {what} is open on {day:yyyy-MM-dd}");

    static SheetFault At(string sheet, FormattableString problem, string row = "") =>
        new(sheet, row, "window", FormattableString.Invariant(problem));

    static string Weekday(DateTime day) => day.ToString("ddd", CultureInfo.InvariantCulture).ToLowerInvariant();
}
