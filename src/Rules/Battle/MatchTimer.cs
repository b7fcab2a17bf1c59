using System.Globalization;

namespace VexoGame.Rules.Battle;

/// <summary>Measures the fight from its first turn, and against the limit if there is one.</summary>
public sealed class MatchTimer
{
    readonly GameplayDataStore _data;
    readonly GameplayTimerManager _clock;
    float _startTime;
    float? _endTime;
    float _timeLimit;
    bool _isTimerOn;

    public MatchTimer(BattleContext context, GameplayDataStore data, GameplayTimerManager clock)
    {
        _data = data;
        _clock = clock;
        _timeLimit = context.TimeLimit;
        data.OnFightStarted += () =>
        {
            if (context.Tuning.UseDebugMatchTimeLimit)
                _timeLimit = Seconds(context.Tuning.MatchTimeLimit);
            _isTimerOn = _timeLimit > 0;
            _startTime = clock.Time;
        };
        data.OnGameOver += OnBattleEnd;
        data.OnFinisherMoveAnimationStarted += OnBattleEnd;
    }

    public bool HasLimit => _timeLimit > 0;

    /// <summary>Never true without a limit.</summary>
    public bool IsTimerFinished => HasLimit && GetTimeElapsed() >= _timeLimit;

    public float GetTimeElapsed() => (_endTime ?? _clock.Time) - _startTime;

    public float GetTimeRemaining() => Math.Max(_timeLimit - GetTimeElapsed(), 0);

    public string GetRemainingTimeString() => SetFormat(GetTimeRemaining());

    public string GetElapsedTimeString() => SetFormat(GetTimeElapsed());

    public void PauseTimer() => _isTimerOn = false;

    public void ResumeTimer() => _isTimerOn = HasLimit && _endTime == null;

    public void OnUpdate()
    {
        if (!_isTimerOn || !IsTimerFinished)
            return;
        _isTimerOn = false;
        _data.OnMatchTimerEnd?.Invoke();
    }

    /// <summary>Minutes, seconds and hundredths.</summary>
    public static string SetFormat(float seconds) =>
        string.Format(
            CultureInfo.InvariantCulture,
            "{0:00}:{1:00}:{2:00}",
            (int)(seconds / 60),
            (int)(seconds % 60),
            (int)(seconds % 1 * 100)
        );

    void OnBattleEnd()
    {
        _isTimerOn = false;
        _endTime ??= _clock.Time;
    }

    static float Seconds(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds) ? seconds : 0;
}
