/*
 * Drive spreads a signal over a finer grid, bends it with tanh and filters it back to its old
 * length. Both conversions share one windowed sinc, built once. Nothing carries over between
 * calls, so a signal has to come in whole.
 */
namespace VexoGame.Sound.Signals;

/// <summary>Soft saturation, at four times the rate: else its overtones would come back as wrong notes.</summary>
public static class Overdrive
{
    const int Times = 4;
    const int Taps = 32;

    static readonly double[] _smooth = Smooth();

    /// <summary>Returns a new signal.</summary>
    /// <param name="bias">Lopsided, as amplifiers are: it adds even overtones.</param>
    public static float[] Drive(this float[] signal, double amount, double bias = 0)
    {
        float[] fine = Refine(signal);
        // Taken off again below, so that silence stays at zero despite the bias.
        double rest = Math.Tanh(bias);
        for (int i = 0; i < fine.Length; i++)
            fine[i] = (float)(Math.Tanh(fine[i] * amount + bias) - rest);
        return Coarsen(fine);
    }

    static double[] Smooth()
    {
        double[] taps = new double[Times * Taps];
        for (int i = 0; i < taps.Length; i++)
        {
            // The middle falls between two taps, at -0.125 and 0.125, so t is never zero and the
            // division below holds.
            double t = (i - (taps.Length - 1) / 2.0) / Times;
            double window = 0.5 - 0.5 * Math.Cos(2 * Math.PI * (i + 0.5) / taps.Length);
            taps[i] = Math.Sin(Math.PI * t * 0.9) / (Math.PI * t) * window;
        }
        return taps;
    }

    static float[] Refine(float[] signal)
    {
        var fine = new float[signal.Length * Times];
        for (int i = 0; i < fine.Length; i++)
        {
            double sum = 0;
            int last = i / Times + Taps / 2;
            // Beyond its ends the signal counts as silence: for i = 0 and 100 samples, only taps 0
            // to 16 are used.
            for (int tap = Math.Max(0, last - signal.Length + 1); tap < Math.Min(Taps, last + 1); tap++)
                sum += signal[last - tap] * _smooth[tap * Times + i % Times];
            fine[i] = (float)sum;
        }
        return fine;
    }

    static float[] Coarsen(float[] fine)
    {
        var signal = new float[fine.Length / Times];
        for (int i = 0; i < signal.Length; i++)
        {
            double sum = 0;
            int first = i * Times - _smooth.Length / 2 + Times - 1;
            for (int tap = Math.Max(0, -first); tap < Math.Min(_smooth.Length, fine.Length - first); tap++)
                sum += fine[first + tap] * _smooth[tap];
            // All taps together add up to about 4; Refine uses every fourth, about 1, and needs no
            // division.
            signal[i] = (float)(sum / Times);
        }
        return signal;
    }
}
