namespace VexoGame.Sound.Signals;

/// <summary>One channel of sound, and what is done to it: in place, unless it says so.</summary>
public static class Signal
{
    public const int Rate = 48000;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    public static double Seconds(this float[] signal) => (double)signal.Length / Rate;

    /// <summary>The factor that so many decibels are.</summary>
    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>The frequency of a note by its MIDI number.</summary>
    public static double Hz(double midi) => 440 * Math.Pow(2, (midi - 69) / 12);

    /// <param name="at">The sample at a time in seconds; called in order.</param>
    public static float[] Make(double seconds, Func<double, double> at)
    {
        var signal = new float[Samples(seconds)];
        for (int i = 0; i < signal.Length; i++)
            signal[i] = (float)at((double)i / Rate);
        return signal;
    }

    public static float[] Noise(Dice dice, double seconds) => Make(seconds, _ => dice.Bipolar());

    /// <summary>Rises straight, then dies away.</summary>
    /// <param name="decay">Seconds in which it falls by 60 dB.</param>
    public static float[] Struck(this float[] signal, double attack, double decay)
    {
        for (int i = 0; i < signal.Length; i++)
        {
            double t = (double)i / Rate;
            signal[i] *= (float)(t < attack ? t / attack : Math.Exp(-6.91 * (t - attack) / decay));
        }
        return signal;
    }

    public static float[] Times(this float[] signal, double gain)
    {
        for (int i = 0; i < signal.Length; i++)
            signal[i] *= (float)gain;
        return signal;
    }

    /// <summary>Lets its end die away.</summary>
    public static float[] Fade(this float[] signal, double seconds)
    {
        int count = Math.Min(Samples(seconds), signal.Length);
        for (int i = 0; i < count; i++)
            signal[^(i + 1)] *= (float)i / count;
        return signal;
    }

    public static float[] Low(this float[] signal, double hz) => signal.Through(hz, 0.707, filter => filter.Low);

    public static float[] High(this float[] signal, double hz) => signal.Through(hz, 0.707, filter => filter.High);

    public static float[] Band(this float[] signal, double hz, double q) =>
        signal.Through(hz, q, filter => filter.Band);

    /// <summary>Raises what lies around a frequency, or lowers it.</summary>
    public static float[] Boost(this float[] signal, double hz, double q, double decibels)
    {
        var filter = new Filter().Set(hz, q);
        double gain = Gain(decibels) - 1;
        for (int i = 0; i < signal.Length; i++)
            signal[i] += (float)(gain * filter.Run(signal[i]).Band);
        return signal;
    }

    static float[] Through(this float[] signal, double hz, double q, Func<Filter, double> output)
    {
        var filter = new Filter().Set(hz, q);
        for (int i = 0; i < signal.Length; i++)
            signal[i] = (float)output(filter.Run(signal[i]));
        return signal;
    }
}
