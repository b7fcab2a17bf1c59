using System.Globalization;
using System.Text;
using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>Questions about dates, all by the backend's time.</summary>
public static class DateTimeUtils
{
    /// <summary>Where a region says nothing else.</summary>
    const int UsualAgeOfAdulthood = 18;

    public static DateTime GetServerTime() => UIHost.Current.Clock.UtcNow;

    public static DateTime Next(DateTime from, DayOfWeek day) => from.Next(day);

    public static bool IsCurrentDateTimeInRange(DateTime start, DateTime end) => GetServerTime().IsInRange(start, end);

    public static TimeSpan GetRemainingTime(DateTime now, DateTime target) => target - now;

    /// <summary>In whole years, by the device's date.</summary>
    public static int GetAge(DateTime birthDate)
    {
        var today = DateTime.UtcNow;
        bool hadBirthday = (today.Month, today.Day).CompareTo((birthDate.Month, birthDate.Day)) >= 0;
        return today.Year - birthDate.Year - (hadBirthday ? 0 : 1);
    }

    public static long ToUnixTimestampSeconds(DateTime date) => new DateTimeOffset(date).ToUnixTimeSeconds();

    public static long ToUnixTimestampMiliSeconds(DateTime date) => new DateTimeOffset(date).ToUnixTimeMilliseconds();

    public static DateTime ConvertToDateTimeSeconds(long seconds) =>
        DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    public static DateTime ConvertToDateTimeMilliseconds(long milliseconds) =>
        DateTimeOffset.FromUnixTimeMilliseconds(milliseconds).UtcDateTime;

    /// <summary>An empty text is no date.</summary>
    public static DateTime ConvertToDateTimeSeconds(string? seconds) =>
        string.IsNullOrEmpty(seconds)
            ? default
            : ConvertToDateTimeSeconds(long.Parse(seconds, CultureInfo.InvariantCulture));

    public static DateTime ConvertToDateTimeMilliseconds(string? milliseconds) =>
        string.IsNullOrEmpty(milliseconds)
            ? default
            : ConvertToDateTimeMilliseconds(long.Parse(milliseconds, CultureInfo.InvariantCulture));

    /// <summary>What is left, such as "ends in 2d" or " 3h 20m": whole days alone from two days on.</summary>
    public static string ToDateString(this TimeSpan time, string prefix = "", string suffix = "")
    {
        var text = new StringBuilder(prefix);
        if (prefix != "")
            text.Append(' ');
        if (time.Days > 0)
            text.Append($"{time.Days}d");
        if (time.Days <= 1)
            foreach (var (count, unit) in new[] { (time.Hours, 'h'), (time.Minutes, 'm'), (time.Seconds, 's') })
                if (count > 0)
                    text.Append($" {count}{unit}");
        if (suffix != "")
            text.Append(' ').Append(suffix);
        return text.ToString();
    }

    /// <summary>Whether somebody is an adult in a region by now.</summary>
    public static bool IsAdultPerRegionCode(DateTime birthDate, string region) =>
        IsAdult(birthDate, GetServerTime(), UIHost.Current.GameData, region);

    public static bool IsAdult(DateTime birthDate, DateTime now, GameData gameData, string region)
    {
        var threshold = gameData.UnderageThresholdGameData.GetByIdUnderageThresholdDefinition(region);
        return birthDate <= now.AddYears(-(threshold?.Threshold ?? UsualAgeOfAdulthood));
    }
}
