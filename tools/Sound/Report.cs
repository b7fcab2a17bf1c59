namespace VexoGame.Sound;

/// <summary>What can be measured, for whoever can't listen.</summary>
static class Report
{
    public static string Describe(Recipe recipe, Clip clip)
    {
        double loudest = Math.Max(clip.Left.Max(Math.Abs), clip.Right.Max(Math.Abs));
        string seam = clip.Loops ? $"  seam {Seam(clip.Left):0.00}" : "";
        return $"{recipe.Id, -58}{clip.Seconds, 6:0.00} s{recipe.Level.Measure(clip), 7:0.0} LUFS"
            + $"{20 * Math.Log10(loudest), 7:0.0} dB{seam}";
    }

    /// <summary>The step over the seam against the largest ones within. Above 1 one would hear a click.</summary>
    static double Seam(float[] signal)
    {
        float[] steps = [.. signal.Zip(signal.Skip(1), (one, next) => Math.Abs(next - one)).Order()];
        return Math.Abs(signal[0] - signal[^1]) / steps[(int)(steps.Length * 0.999)];
    }
}
