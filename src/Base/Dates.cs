namespace VexoGame.Base;

/// <summary>Tests of dates, among which the minimum date means that none is set.</summary>
public static class Dates
{
    public static bool IsSet(this DateTime date) => date != default;

    /// <summary>Both ends belong to the range; without an end it never closes.</summary>
    public static bool IsInRange(this DateTime date, DateTime start, DateTime end) =>
        date >= start && (!end.IsSet() || date <= end);
}
