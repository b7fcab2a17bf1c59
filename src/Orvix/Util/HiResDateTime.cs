using System.Diagnostics;

/// <summary>A UTC clock with the resolution of the stopwatch, which never goes backwards.</summary>
public static class HiResDateTime
{
    static (DateTime Time, long Ticks)? _start;

    public static DateTime UtcNow
    {
        get
        {
            if (_start == null)
                Reset();
            var (time, ticks) = _start!.Value;
            return time + Stopwatch.GetElapsedTime(ticks);
        }
    }

    public static void Reset() => _start = (DateTime.UtcNow, Stopwatch.GetTimestamp());
}
