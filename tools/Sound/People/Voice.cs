namespace VexoGame.Sound.People;

/// <summary>A voice built like ours: pulses of the vocal cords and breath, through the resonances of a mouth.</summary>
sealed class Voice
{
    const int GlideEvery = 32; // samples between two movements of the mouth

    static readonly double[] _levels = [1, 1.1, 1, 0.8, 0.5];

    readonly Speaker _who;
    readonly Dice _dice;
    readonly Filter[] _throat = [.. Enumerable.Range(0, 5).Select(_ => new Filter())];
    readonly Filter _teeth = new();
    readonly Filter _air = new Filter().Set(6500, 0.7);
    readonly double _softness;
    double _cords;
    double _tremble = 1;
    double _strength = 1;
    double _drift;
    double _pulse;
    bool _odd;

    Voice(Speaker who, Dice dice)
    {
        (_who, _dice) = (who, dice);
        _softness = 1 - Math.Exp(-2 * Math.PI * (700 + 4500 * who.Effort) / Rate);
    }

    public static float[] Say(Dice dice, Speaker who, params Mouth[] track)
    {
        var voice = new Voice(who, dice);
        var mouth = track[0];
        int next = 0;
        int sample = 0;
        return Make(track[^1].At, t =>
            {
                if (sample++ % GlideEvery == 0)
                {
                    while (next < track.Length - 2 && t >= track[next + 1].At)
                        next++;
                    var (from, to) = (track[next], track[next + 1]);
                    double way = Math.Clamp((t - from.At) / (to.At - from.At), 0, 1);
                    mouth = from.Towards(to, way * way * (3 - 2 * way));
                    voice.Shape(mouth);
                }
                return voice.Sound(mouth);
            })
            .High(90)
            .Fade(0.01);
    }

    /// <summary>One long vowel, whose pitch goes from the start over the middle to the end.</summary>
    public static float[] Hold(
        Dice dice,
        Speaker who,
        Vowel vowel,
        double seconds,
        double start,
        double middle,
        double end,
        double attack = 0.08
    ) =>
        Say(
            dice,
            who,
            new(0, start, 0, 0.2, vowel with { F1 = vowel.F1 * 0.85 }),
            new(attack, start + (middle - start) * 0.5, 1, 0.15, vowel),
            new(seconds * 0.4, middle, 1, 0.12, vowel with { F1 = vowel.F1 * 1.03 }),
            new(seconds * 0.75, (middle + end) / 2, 0.7, 0.12, vowel),
            new(seconds, end, 0, 0.05, vowel with { F1 = vowel.F1 * 0.9 })
        );

    void Shape(Mouth mouth)
    {
        // Whoever shouts opens the mouth wider: the first resonance follows the pitch up
        double first = Math.Max(mouth.F1 * _who.Size, _who.Hz * mouth.Pitch * 1.05);
        _throat[0].Set(first, first / (60 + 50 * _who.Effort));
        _throat[1].Set(mouth.F2 * _who.Size, mouth.F2 / 100);
        _throat[2].Set(mouth.F3 * _who.Size, mouth.F3 / 150);
        _throat[3].Set(3500 * _who.Size, 15);
        _throat[4].Set(4400 * _who.Size, 14);
        _teeth.Set(mouth.HissHz, 0.9);
        _drift += 0.15 * (_dice.Bipolar() - _drift);
    }

    double Sound(Mouth mouth)
    {
        _cords += _who.Hz * mouth.Pitch * _tremble * (1 + 0.02 * _drift) / Rate;
        if (_cords >= 1)
            BeginPulse();
        double opened = _cords / (0.68 - 0.18 * _who.Effort);
        bool open = opened < 1;
        double pulse = open ? (2 * opened - 3 * opened * opened) * _strength : 0;
        _pulse += _softness * (pulse - _pulse);
        double noise = _dice.Bipolar();
        double source = mouth.Voiced * _pulse + mouth.Breath * noise * (open ? 0.4 : 0.25);
        double sum = 0;
        for (int i = 0; i < _throat.Length; i++)
            sum += (i % 2 == 0 ? 1 : -1) * _levels[i] * _throat[i].Run(source).Band;
        // The harder one shouts, the more air rushes past the cords while they are open
        double rush = open ? 0.06 * _who.Effort * mouth.Voiced : 0;
        return sum + mouth.Hiss * _teeth.Run(noise).Band + _air.Run(rush * noise).Band;
    }

    /// <summary>No two are alike, and in a growl every other one is weak.</summary>
    void BeginPulse()
    {
        _cords -= 1;
        _odd = !_odd;
        _tremble = 1 + (0.006 + 0.07 * _who.Rough) * _dice.Bipolar();
        _strength = 1 + (0.05 + 0.3 * _who.Rough) * _dice.Bipolar() - (_odd ? 0.45 * _who.Rough : 0);
    }
}
