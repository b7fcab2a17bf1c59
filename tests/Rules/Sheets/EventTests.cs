/*
 * Checks how rows of the event and league sheets turn into states, days and ranks when measured
 * against the fixed clock in Documents. Test by test, a small JSON fragment is built with dates
 * relative to that clock, Documents.Read makes game data of it, and one result is compared. The
 * two tests of pveEvent rows share Schedules, whose day names hold only while the clock stays on
 * its weekday.
 */
using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Sheets;

public class EventTests
{
    // The tests' clock stands on a Wednesday.
    const string Schedules = """
        "eventSchedule": {"today": {"wed": true}, "tomorrow": {"thu": true}, "friday": {"fri": true}},
        "unlockRequirement": {"Level_UnlockReq": {"unlockRequirementDetail":
            [{"requirementType": "PLAYERLEVELREQUIREMENT", "value": 5}]}}
        """;

    /// <summary>
    /// The four numbers are days from now for preview, start, end and postview. With -4, -3, -1, 4
    /// the end is past and the postview is not, which gives Postview. The rows carry no reference
    /// to Level_UnlockReq, yet level 1 is Locked against its value of 5. A farming event also needs
    /// its schedule to allow today: "friday" and the unknown "lost" give Ended although the dates
    /// are still open.
    /// </summary>
    [Theory]
    [InlineData("CHARACTEREVENT", -2, -1, 2, 3, "", 5, EventState.InProgress)]
    [InlineData("CHARACTEREVENT", -2, -1, 2, 3, "", 1, EventState.Locked)]
    [InlineData("CHARACTEREVENT", 1, 2, 3, 4, "", 5, EventState.BeforePreview)]
    [InlineData("CHARACTEREVENT", -1, 1, 3, 4, "", 5, EventState.Preview)]
    [InlineData("CHARACTEREVENT", -4, -3, -1, 4, "", 5, EventState.Postview)]
    [InlineData("CHARACTEREVENT", -4, -3, -2, -1, "", 5, EventState.Ended)]
    [InlineData("FARMINGEVENT", -4, -3, 3, 4, "today", 5, EventState.InProgress)]
    [InlineData("FARMINGEVENT", -4, -3, 3, 4, "friday", 5, EventState.Ended)]
    [InlineData("FARMINGEVENT", -4, -3, 3, 4, "lost", 5, EventState.Ended)]
    public void An_event_goes_through_its_dates(
        string type,
        int preview,
        int start,
        int end,
        int postview,
        string schedule,
        int level,
        EventState expected
    )
    {
        string Day(int days) => new DateTimeOffset(Documents.Clock.UtcNow.AddDays(days)).ToUnixTimeSeconds().ToString();
        var data = Documents
            .Read(
                $$$"""
                {{{Schedules}}}, "pveEvent": {"e": {"id": "e", "eventType": "{{{type}}}", "datePreview": "{{{Day(
                    preview
                )}}}",
                    "dateStart": "{{{Day(start)}}}", "dateEnd": "{{{Day(end)}}}", "datePostview": "{{{Day(postview)}}}",
                    "useSchedule": {{{(schedule.Length > 0 ? "true" : "false")}}}, "eventScheduleId": "{{{schedule}}}"}}
                """
            )
            .EventsGameData.GetEvent("e")!;
        Assert.Equal(expected, data.GetEventState(new Player { Level = level }));
    }

    /// <summary>
    /// The end falls on a midnight and must lie after the next day's own midnight: for "friday",
    /// two days ahead, an end at 3 gives day 2, and an end at 2 gives none. "today" skips the
    /// running day and finds the same weekday 7 days on. Only the "tomorrow" case is new tomorrow,
    /// since an event without a schedule already runs today.
    /// </summary>
    [Theory]
    [InlineData("", 3, 1)]
    [InlineData("", 1, null)]
    [InlineData("tomorrow", 3, 1, true)]
    [InlineData("tomorrow", -3, null)]
    [InlineData("friday", 3, 2)]
    [InlineData("friday", 2, null)]
    [InlineData("today", 8, 7)]
    [InlineData("lost", 8, null)]
    public void An_event_has_a_next_day_unless_it_ends_before(
        string schedule,
        int end,
        int? next,
        bool isNewTomorrow = false
    )
    {
        var today = Documents.Clock.UtcNow.Date;
        var events = Documents
            .Read(
                $$$"""
                {{{Schedules}}}, "pveEvent": {"e": {"id": "e", "eventType": "FARMINGEVENT",
                    "dateEnd": "{{{today.AddDays(end).ToUnixSeconds()}}}",
                    "useSchedule": {{{(schedule.Length > 0 ? "true" : "false")}}}, "eventScheduleId": "{{{schedule}}}"}}
                """
            )
            .EventsGameData;
        Assert.Equal(next is { } days ? today.AddDays(days) : default, events.GetEvent("e")!.NextDay);
        Assert.Equal(isNewTomorrow, events.NewTomorrow != null);
    }

    /// <summary>
    /// A start 4 minutes ago counts and one 6 minutes ago does not. The start 63 minutes ahead
    /// would catch a comparison that lost the sign or the hours of the difference.
    /// </summary>
    [Theory]
    [InlineData(-4, true)]
    [InlineData(-6, false)]
    [InlineData(63, false)]
    public void A_contest_is_new_for_some_minutes(int minutes, bool isNew)
    {
        long start = new DateTimeOffset(Documents.Clock.UtcNow.AddMinutes(minutes)).ToUnixTimeSeconds();
        var data = Documents.Read($$$""" "pvpEvent": {"e": {"id": "e", "dateStart": "{{{start}}}"}} """);
        Assert.Equal(isNew, data.PvpEventsGameData.IsAnyEventStarted);
    }

    /// <summary>
    /// Orders are texts but compare as numbers: as text "9" would beat "10". An empty ladder stays
    /// in Entries and has no last league, while one without the detail cell is left out and answers
    /// "0".
    /// </summary>
    [Theory]
    [InlineData("tall", "10")]
    [InlineData("empty", null)]
    [InlineData("none", "0")]
    public void The_last_league_is_the_one_with_the_greatest_number(string ladder, string? last)
    {
        var leagues = Documents
            .Read(
                """
                "pvpLeague": {"none": {}, "empty": {"pvpLeagueDetail": []},
                    "tall": {"pvpLeagueDetail": [{"order": "9"}, {"order": "10"}, {"order": "1"}]}}
                """
            )
            .PvpLeaguesGameData;
        Assert.Equal(last, leagues.GetLastLeagueRank(ladder));
        Assert.Equal(ladder != "none", leagues.Entries.ContainsKey(ladder));
    }
}
