namespace VexoGame.Sound.Mastering;

/// <summary>Keeps peaks under a ceiling. It looks 3 ms ahead, so that it can give way softly.</summary>
public static class Limiter
{
    const double AheadSeconds = 0.003;
    const double ReleaseSeconds = 0.08;

    public static void Limit(this Clip clip, double ceiling)
    {
        double[] allowed =
        [
            .. clip.Left.Zip(clip.Right, (left, right) =>
                ceiling / (Math.Max(Math.Abs(left), Math.Abs(right)) + 1e-12)
            ),
        ];
        if (allowed.Min() >= 1)
            return;
        int ahead = Samples(AheadSeconds);
        double[] gains = Smooth(clip, Lowest(clip, allowed, ahead), ahead / 2);
        double gain = 1;
        double back = 1 - Math.Exp(-1 / (ReleaseSeconds * Rate));
        for (int i = clip.Loops ? -clip.Length : 0; i < clip.Length; i++)
        {
            int at = clip.Find(i)!.Value;
            gain = Math.Min(gains[at], gain + back * (1 - gain));
            if (i < 0)
                continue;
            clip.Left[at] = (float)Math.Clamp(clip.Left[at] * gain, -ceiling, ceiling);
            clip.Right[at] = (float)Math.Clamp(clip.Right[at] * gain, -ceiling, ceiling);
        }
    }

    static int Near(Clip clip, int sample) => clip.Find(sample) ?? Math.Clamp(sample, 0, clip.Length - 1);

    /// <summary>The smallest gain that is allowed anywhere around a moment, and at most 1.</summary>
    static double[] Lowest(Clip clip, double[] allowed, int reach)
    {
        double[] lowest = new double[clip.Length];
        var candidates = new LinkedList<int>();
        for (int i = -reach; i < clip.Length + reach; i++)
        {
            double At(int sample) => allowed[Near(clip, sample)];
            while (candidates.Last is { } last && At(last.Value) >= At(i))
                candidates.RemoveLast();
            candidates.AddLast(i);
            while (candidates.First!.Value < i - 2 * reach)
                candidates.RemoveFirst();
            if (i >= reach)
                lowest[i - reach] = Math.Min(1, At(candidates.First.Value));
        }
        return lowest;
    }

    /// <summary>The average over as much time before a moment as after it.</summary>
    static double[] Smooth(Clip clip, double[] gains, int reach)
    {
        double[] smooth = new double[clip.Length];
        double sum = 0;
        for (int i = -reach; i < reach; i++)
            sum += gains[Near(clip, i)];
        for (int i = 0; i < clip.Length; i++)
        {
            smooth[i] = sum / (2 * reach);
            sum += gains[Near(clip, i + reach)] - gains[Near(clip, i - reach)];
        }
        return smooth;
    }
}
