using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>The login calendars: a reward for each day, and a price for a day that was missed.</summary>
static class DailyLogin
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("POST", "get-daily-login-progress", Progress),
        Endpoint.Game("POST", "claim-daily-login-reward", Claim),
        // Whatever a new day changes, changes when it is next looked at.
        Endpoint.Game("POST", "daily-reset", () => new { success = true }),
    ];

    enum Day
    {
        Claimed,
        Available,
        Blocked,
        Not_Active,
    }

    static object Progress(Call call, string dailyLoginId)
    {
        var calendar = call.Calendar(dailyLoginId);
        var days = Enumerable.Range(1, calendar.DailyLoginDetails.Count);
        return new
        {
            data = new { progressByDay = days.Select(day => new { day, status = call.StatusOf(calendar, day) }) },
        };
    }

    static object Claim(Call call, string dailyLoginId, int day, bool pay = false)
    {
        var calendar = call.Calendar(dailyLoginId);
        Check.That(day >= 1 && day <= calendar.DailyLoginDetails.Count, "InvalidData", "The calendar has no such day.");
        var status = call.StatusOf(calendar, day);
        Check.That(status != Day.Claimed, "AlreadyClaimed", "You have had this reward.");
        Check.That(
            status == (pay ? Day.Blocked : Day.Available),
            "NotAvailable",
            "This reward can't be claimed today."
        );
        if (pay)
            call.Pay(calendar.MissCurrencyId, calendar.Amount);
        call.State(calendar).Claimed.Add(day);
        var reward = calendar.DailyLoginDetails[day - 1];
        var winnings = new Winnings();
        call.Grant(call.Game.ItemRewardGameData.GetByIdItemRewardDefinition(reward.RewardId), reward.Amount, winnings);
        return new { rewards = winnings.Describe() };
    }

    public static IEnumerable<DailyLoginDetailData> Calendars(this Call call) =>
        call.Game.DailyLoginGameData.DailyLogins.Values.Where(calendar => calendar.IsValid);

    public static bool CanClaim(this Call call, DailyLoginDetailData calendar) =>
        Enumerable.Range(1, calendar.DailyLoginDetails.Count).Any(day => call.StatusOf(calendar, day) == Day.Available);

    static DailyLoginDetailData Calendar(this Call call, string id) =>
        Check.Found(
            call.Calendars().FirstOrDefault(calendar => calendar.OwnerDailyLoginId == id),
            "UnknownCalendar",
            "This calendar has ended."
        );

    static Day StatusOf(this Call call, DailyLoginDetailData calendar, int day)
    {
        var state = call.State(calendar);
        int today = (call.UtcNow.Date - state.FirstDay).Days + 1;
        return state.Claimed.Contains(day) ? Day.Claimed
            : day == today ? Day.Available
            : day < today ? Day.Blocked
            : Day.Not_Active;
    }

    /// <summary>A player's first day in a calendar is its day 1. A calendar that has begun anew starts over.</summary>
    static CalendarRecord State(this Call call, DailyLoginDetailData calendar)
    {
        var states = call.Player.Calendars;
        if (
            states.GetValueOrDefault(calendar.OwnerDailyLoginId) is not { } state
            || !state.Season.IsRun(calendar.StartTime, calendar.EndTime)
        )
            states[calendar.OwnerDailyLoginId] = state = new()
            {
                Season = calendar.StartTime,
                FirstDay = call.UtcNow.Date,
            };
        if (state.FirstDay > call.UtcNow) // the clock was ahead then
            state.FirstDay = call.UtcNow.Date;
        return state;
    }
}
