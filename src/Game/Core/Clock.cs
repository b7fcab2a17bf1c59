using VexoGame.Base;

namespace VexoGame.Core;

/// <summary>
/// The backend's time. It asks the backend now and then and counts on from there, so setting the device's own clock
/// changes nothing.
/// </summary>
/// <param name="fetchServerTime">The earliest date means that there is no answer.</param>
/// <param name="timeWarpMs">By how much this player's time is moved.</param>
/// <param name="ticks">Milliseconds that only ever count on, and may wrap around.</param>
public sealed class Clock(Func<Task<DateTime>> fetchServerTime, Func<long> timeWarpMs, Func<int>? ticks = null)
    : IServerClock
{
    readonly Func<int> _ticks = ticks ?? (() => Environment.TickCount);
    DateTime _syncedTime;
    int _syncedTickCount;
    DateTime _startOfNextDay;
    bool _initialized;
    bool _hasFocus;

    /// <summary>A day of the server has ended; raised once, by the first who looks at the clock afterwards.</summary>
    public Action? OnHasDayEndedEvent { get; set; }

    public DateTime UtcNow => Time;

    public DateTime Time
    {
        get
        {
            if (!_initialized)
            {
                Logger.LogWarning("[Clock.Time] Has never synced, returning device time");
                return ApplyTimeWarp(DateTime.UtcNow);
            }
            var time = ApplyTimeWarp(_syncedTime.AddMilliseconds(unchecked(_ticks() - _syncedTickCount)));
            HasDayEnded(time, _startOfNextDay);
            return time;
        }
    }

    public DateTime ApplyTimeWarp(DateTime time) => time.AddMilliseconds(timeWarpMs());

    public bool HasDayEnded(DateTime current, DateTime next)
    {
        if (current < next)
            return false;
        _startOfNextDay = current.NextDay();
        OnHasDayEndedEvent?.Invoke();
        Logger.Log(
            $"[Clock.HasDayEnded] The day has finished. Current date time: {current:D}; {current:T} / Next date time: "
                + $"{next:D}; {next:T} "
        );
        return true;
    }

    public async Task SynchronizeClockAsync()
    {
        var time = await fetchServerTime();
        if (time == DateTime.MinValue)
        {
            Logger.LogWarning("[Clock.SynchronizeClockAsync] Couldn't get orvix server time");
            return;
        }
        (_initialized, _syncedTime, _syncedTickCount) = (true, new(time.Ticks, DateTimeKind.Utc), _ticks());
        if (_startOfNextDay == DateTime.MinValue)
            _startOfNextDay = _syncedTime.NextDay();
        HasDayEnded(_syncedTime, _startOfNextDay);
        Logger.Log($"[Clock.SynchronizeClockAsync] Synced to server time: {_syncedTime:D}; {_syncedTime:T}");
    }

    /// <summary>Whoever comes back to the game may have been away for long.</summary>
    public async Task SynchronizeClockAsync(bool hasFocus)
    {
        bool cameBack = hasFocus && !_hasFocus;
        _hasFocus = hasFocus;
        if (cameBack)
            await SynchronizeClockAsync();
    }
}
