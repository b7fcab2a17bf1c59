namespace VexoGame.Sound.Signals;

/// <summary>Holds loud moments back. Both sides share one gain, so that nothing wanders between the ears.</summary>
public static class Compressor
{
    /// <param name="threshold">In decibels; what is louder gets <paramref name="ratio"/> times less so.</param>
    public static Clip Squeeze(
        this Clip clip,
        double threshold,
        double ratio,
        double attack = 0.01,
        double release = 0.12
    )
    {
        double level = 0;
        double up = 1 - Math.Exp(-1 / (attack * Rate));
        double down = 1 - Math.Exp(-1 / (release * Rate));
        for (int i = clip.Loops ? -clip.Length : 0; i < clip.Length; i++) // a loop is listened to once before
        {
            int at = clip.Find(i)!.Value;
            double peak = Math.Max(Math.Abs(clip.Left[at]), Math.Abs(clip.Right[at]));
            level += (peak > level ? up : down) * (peak - level);
            double over = 20 * Math.Log10(level + 1e-9) - threshold;
            if (i < 0 || over <= 0)
                continue;
            float gain = (float)Gain(-over * (1 - 1 / ratio));
            clip.Left[at] *= gain;
            clip.Right[at] *= gain;
        }
        return clip;
    }
}
