using VexoGame.Wrestling.Bodies;

namespace VexoGame.BattleScene.Talk;

/// <summary>A face between blows: it blinks, and the lips follow what is said.</summary>
sealed class LivingFace
{
    const float BlinkSeconds = 0.14f;
    const float Softness = 12;
    public const float Friendly = 0.15f;

    /// <summary>For whoever helps.</summary>
    public const float Kind = -0.5f;

    float _time;
    float _nextBlink = 1.3f;
    float _anger = Friendly;
    float _mouth;

    /// <summary>How the brows are set, up to 1 for furious.</summary>
    public float Anger { get; set; } = Friendly;

    /// <summary>How far the mouth stays open, whatever is said.</summary>
    public float Laughter { get; set; }

    public bool Speaks { get; set; }

    public Expression Shown { get; private set; } = new(Friendly, 0, 0);

    /// <summary>What a clip marks, such as <c>!anger:1</c>.</summary>
    public void Show(string mark, float power)
    {
        if (mark == "anger")
            Anger = power;
        else if (mark == "laugh")
            Laughter = power;
    }

    public void Step(float seconds)
    {
        _time += seconds;
        if (_time > _nextBlink + BlinkSeconds)
            _nextBlink = _time + 1.6f + 2.2f * MathF.Abs(MathF.Sin(_time * 7.3f)); // never in step with another's
        float blink = MathF.Sin(Math.Clamp((_time - _nextBlink) / BlinkSeconds, 0, 1) * MathF.PI);
        float syllable = Speaks ? 0.15f + 0.65f * MathF.Abs(MathF.Sin(_time * 9) * MathF.Cos(_time * 5.3f)) : 0;
        float step = 1 - MathF.Exp(-Softness * seconds);
        _anger += (Anger - _anger) * step;
        _mouth += (MathF.Max(Laughter, syllable) - _mouth) * MathF.Min(1, step * 2);
        Shown = new(_anger, blink, _mouth);
    }
}
