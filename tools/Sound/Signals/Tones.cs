namespace VexoGame.Sound.Signals;

/// <summary>One way in which a body rings.</summary>
/// <param name="Decay">Seconds in which it falls by 60 dB.</param>
public readonly record struct Mode(double Hz, double Decay, double Level);

/// <summary>The simplest things that have a pitch.</summary>
public static class Tones
{
    /// <summary>Struck metal, wood or skin.</summary>
    public static float[] Ring(Dice dice, double seconds, params IEnumerable<Mode> modes)
    {
        var signal = new float[Samples(seconds)];
        foreach (var (hz, decay, level) in modes)
        {
            double phase = dice.Range(0, 0.3);
            double turn = 2 * Math.PI * hz / Rate;
            double fall = Math.Exp(-6.91 / (decay * Rate));
            double now = level;
            for (int i = 0; i < signal.Length; i++, now *= fall)
                signal[i] += (float)(now * Math.Sin(phase + turn * i));
        }
        return signal;
    }

    /// <summary>A falling pitch: drum skins and heavy bodies.</summary>
    /// <param name="glide">Seconds that it takes for most of the way down.</param>
    public static float[] Thud(double fromHz, double toHz, double glide, double seconds, double decay)
    {
        double phase = 0;
        return Make(seconds, t =>
            {
                phase += 2 * Math.PI * (toHz + (fromHz - toHz) * Math.Exp(-t / glide)) / Rate;
                return Math.Sin(phase);
            })
            .Struck(0.001, decay);
    }

    /// <summary>The next sample of a saw wave whose step is smoothed, so that high notes stay clean.</summary>
    /// <param name="phase">From 0 to 1; moves on by <paramref name="step"/>.</param>
    public static double Saw(ref double phase, double step)
    {
        phase += step;
        if (phase >= 1)
            phase -= 1;
        double saw = 2 * phase - 1;
        if (phase < step)
        {
            double t = phase / step;
            return saw - (2 * t - t * t - 1);
        }
        if (phase > 1 - step)
        {
            double t = (phase - 1) / step;
            return saw - (t * t + 2 * t + 1);
        }
        return saw;
    }
}
