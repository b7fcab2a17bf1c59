namespace VexoGame.Tests.Wire;

/// <summary>Time that passes only when a test lets it.</summary>
sealed class ManualTime : TimeProvider
{
    readonly List<Timer> _timers = [];
    volatile int _settings;
    TimeSpan _now;

    /// <summary>How often a timer was set, or set anew.</summary>
    public int Settings => _settings;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, () => callback(state));
        timer.Change(dueTime, period);
        lock (_timers)
            _timers.Add(timer);
        return timer;
    }

    public void Pass(TimeSpan span)
    {
        _now += span;
        Timer[] due;
        lock (_timers)
            due = [.. _timers.Where(timer => timer.Due <= _now)];
        foreach (var timer in due)
            timer.Ring();
    }

    sealed class Timer(ManualTime time, Action ring) : ITimer
    {
        public TimeSpan? Due { get; private set; }

        public void Ring()
        {
            Due = null;
            ring();
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            Interlocked.Increment(ref time._settings);
            Due = dueTime == Timeout.InfiniteTimeSpan ? null : time._now + dueTime;
            return true;
        }

        public void Dispose() => Due = null;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
