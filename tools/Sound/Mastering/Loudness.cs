namespace VexoGame.Sound.Mastering;

/// <summary>How loud a sound is to the ear, in LUFS (ITU-R BS.1770).</summary>
public static class Loudness
{
    const double Window = 0.4;

    // Both at 48 kHz: the head's treble shelf, then the ear's deafness for deep tones
    static readonly double[] _shelf =
    [
        1.53512485958697,
        -2.69169618940638,
        1.19839281085285,
        -1.69065929318241,
        0.73248077421585,
    ];
    static readonly double[] _deaf = [1, -2, 1, -1.99004745483398, 0.99007225036621];

    /// <summary>Of the loudest 400 ms: what counts for short sounds.</summary>
    public static double Loudest(Clip clip) => ToLufs(Powers(clip).Max());

    /// <summary>Of the whole, without its pauses: what counts for music.</summary>
    public static double Average(Clip clip)
    {
        double[] loud = [.. Powers(clip).Where(power => ToLufs(power) > -70)];
        double gate = ToLufs(loud.Average()) - 10;
        return ToLufs(loud.Where(power => ToLufs(power) > gate).Average());
    }

    static double ToLufs(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    static List<double> Powers(Clip clip)
    {
        double[] left = AsHeard(clip.Left, clip.Loops);
        double[] right = AsHeard(clip.Right, clip.Loops);
        int window = Samples(Window);
        int hop = window / 4;
        var powers = new List<double>();
        for (int start = hop - window; start < clip.Length; start += hop)
        {
            double sum = 0;
            for (int i = Math.Max(0, start); i < Math.Min(clip.Length, start + window); i++)
                sum += left[i] * left[i] + right[i] * right[i];
            powers.Add(sum / window);
        }
        return powers;
    }

    static double[] AsHeard(float[] signal, bool loops)
    {
        double[] heard = [.. signal];
        foreach (double[] stage in (double[][])[_shelf, _deaf])
        {
            double first = 0;
            double second = 0;
            for (int i = loops ? -heard.Length : 0; i < heard.Length; i++) // a loop goes round once before
            {
                double sample = heard[i < 0 ? i + heard.Length : i];
                double result = stage[0] * sample + first;
                first = stage[1] * sample - stage[3] * result + second;
                second = stage[2] * sample - stage[4] * result;
                if (i >= 0)
                    heard[i] = result;
            }
        }
        return heard;
    }
}
