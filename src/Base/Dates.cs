namespace VexoGame.Base;

/// <summary>Dates as the game has them: all are UTC, and the minimum date means that none is set.</summary>
public static class Dates
{
    public static bool IsSet(this DateTime date) => date != default;

    /// <summary>Both ends belong to the range; without an end it never closes.</summary>
    public static bool IsInRange(this DateTime date, DateTime start, DateTime end) =>
        date >= start && (!end.IsSet() || date <= end);

    /// <summary>Where the backend's day ends, whatever the time is where the player lives.</summary>
    public static DateTime NextDay(this DateTime now) => now.Date.AddDays(1);

    /// <summary>The first day after this one that is such a weekday, at midnight.</summary>
    public static DateTime Next(this DateTime from, DayOfWeek day)
    {
        var tomorrow = from.NextDay();
        return tomorrow.AddDays((day - tomorrow.DayOfWeek + 7) % 7);
    }

    /// <summary>Seconds since 1970, as the backend writes moments.</summary>
    public static long ToUnixSeconds(this DateTime utc) => new DateTimeOffset(utc.Ticks, default).ToUnixTimeSeconds();

    public static long ToUnixMilliseconds(this DateTime utc) =>
        new DateTimeOffset(utc.Ticks, default).ToUnixTimeMilliseconds();
}
