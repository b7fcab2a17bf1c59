namespace VexoGame.Rules.Battle;

/// <summary>
/// Timers in the battle's own time, which stands still during a pause. A timer starts to count at the next update and
/// ticks at most once in each.
/// </summary>
public sealed class GameplayTimerManager
{
    sealed class Timer
    {
        public required int ID;
        public required float Time;
        public required bool IsLooped;
        public float Passed;
        public Action<int>? OnTick;
    }

    readonly List<Timer> _timers = [];
    int _nextID;

    /// <summary>Seconds of battle so far.</summary>
    public float Time { get; private set; }

    public int CreateTimer(float time, bool isLooped, Action<int> onTick)
    {
        _timers.Add(
            new Timer
            {
                ID = _nextID,
                Time = time,
                IsLooped = isLooped,
                OnTick = onTick,
            }
        );
        return _nextID++;
    }

    /// <summary>A cancelled timer never ticks again, not even one made in the same moment.</summary>
    public void CancelTimer(int id)
    {
        foreach (var timer in _timers)
            if (timer.ID == id)
                timer.OnTick = null;
    }

    public void OnUpdate(float seconds)
    {
        Time += seconds;
        int known = _timers.Count;
        for (int i = 0; i < known; i++)
        {
            var timer = _timers[i];
            timer.Passed += seconds;
            if (timer.Passed < timer.Time || timer.OnTick is not { } tick)
                continue;
            timer.Passed = 0;
            if (!timer.IsLooped)
                timer.OnTick = null;
            tick(timer.ID);
        }
        _timers.RemoveAll(static timer => timer.OnTick == null);
    }
}
