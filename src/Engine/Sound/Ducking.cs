namespace VexoGame.Engine;

/// <summary>Presses a group of sounds down for a moment, quickly down and slowly up. The deepest press wins.</summary>
public sealed class Ducking : Node
{
    const float DownSeconds = 0.03f;
    const float UpSeconds = 0.35f;

    readonly List<(float Decibels, double Until)> _presses = [];
    float _decibels;

    /// <summary>What the group's volume is multiplied by.</summary>
    public float Gain => MathF.Pow(10, _decibels / 20);

    /// <param name="decibels">How much softer, as a negative number.</param>
    /// <param name="hold">For how many seconds.</param>
    public void Press(float decibels, float hold) => _presses.Add((decibels, Stage!.RealNow + hold));

    protected override void OnFrame(float seconds)
    {
        var stage = Stage!;
        _presses.RemoveAll(press => press.Until <= stage.RealNow);
        float target = _presses.Count == 0 ? 0 : _presses.Min(press => press.Decibels);
        float pace = target < _decibels ? DownSeconds : UpSeconds;
        _decibels += (target - _decibels) * Math.Min(1, 3 * stage.RealSeconds / pace);
    }
}
