using System.Diagnostics;

/// <summary>A UTC clock with the resolution of the stopwatch, which never goes backwards.</summary>
public static class HiResDateTime
{
    /// <summary>One object, since several threads read the time.</summary>
    sealed record Start(DateTime Time, long Ticks);

    static Start? _start;

    public static DateTime UtcNow
    {
        get
        {
            var (time, ticks) = _start ??= Now();
            return time + Stopwatch.GetElapsedTime(ticks);
        }
    }

    public static void Reset() => _start = Now();

    static Start Now() => new(DateTime.UtcNow, Stopwatch.GetTimestamp());
}
