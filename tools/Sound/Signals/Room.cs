namespace VexoGame.Sound.Signals;

/// <summary>A room's echo: eight delays that feed each other, duller with every turn.</summary>
public static class Room
{
    const int Lines = 8;

    static readonly double[] _lengths = [0.0297, 0.0371, 0.0411, 0.0437, 0.0533, 0.0617, 0.0683, 0.0797];

    /// <param name="wet">How much echo is added.</param>
    /// <param name="seconds">After which it has died away.</param>
    /// <param name="treble">Above this frequency the walls swallow it.</param>
    /// <param name="late">Seconds before the first echo.</param>
    /// <param name="size">1 is a gym hall.</param>
    public static Clip In(
        this Clip clip,
        double wet,
        double seconds,
        double treble = 5000,
        double late = 0.012,
        double size = 1
    )
    {
        double[][] lines = [.. _lengths.Select(length => new double[Samples(length * size)])];
        double[] keeps = [.. _lengths.Select(length => Math.Pow(10, -3 * length * size / seconds))];
        double damping = 1 - Math.Exp(-2 * Math.PI * treble / Rate);
        float[] dryLeft = [.. clip.Left];
        float[] dryRight = [.. clip.Right];
        // A loop's echo has to be there when it begins
        int lead = clip.Loops ? Samples(seconds * 1.5) : 0;
        Span<double> dull = stackalloc double[Lines];
        Span<double> now = stackalloc double[Lines];
        double lowLeft = 0;
        double lowRight = 0;
        for (int i = 0; i < clip.Length + lead; i++)
        {
            int? source = clip.Find(i - lead - Samples(late));
            double left = source is { } l ? dryLeft[l] : 0;
            double right = source is { } r ? dryRight[r] : 0;
            lowLeft += 0.02 * (left - lowLeft);
            lowRight += 0.02 * (right - lowRight);
            for (int line = 0; line < Lines; line++)
            {
                dull[line] += damping * (lines[line][i % lines[line].Length] - dull[line]);
                now[line] = dull[line] * keeps[line];
            }
            if (i >= lead)
            {
                clip.Left[i - lead] += (float)(wet * (now[0] - now[2] + now[4] - now[6]));
                clip.Right[i - lead] += (float)(wet * (now[1] - now[3] + now[5] - now[7]));
            }
            Scatter(now);
            for (int line = 0; line < Lines; line++)
            {
                double fresh = line % 2 == 0 ? left - lowLeft : right - lowRight;
                lines[line][i % lines[line].Length] = now[line] * 0.35355 + 0.5 * fresh;
            }
        }
        return clip;
    }

    /// <summary>Every line goes into every other, with equal force and different signs.</summary>
    static void Scatter(Span<double> lines)
    {
        for (int step = 1; step < Lines; step *= 2)
        for (int line = 0; line < Lines; line++)
            if ((line & step) == 0)
                (lines[line], lines[line + step]) = (
                    lines[line] + lines[line + step],
                    lines[line] - lines[line + step]
                );
    }
}
