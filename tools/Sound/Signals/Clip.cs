namespace VexoGame.Sound.Signals;

/// <summary>
/// A stereo sound in the making. When it loops, whatever rings past its end comes in again at its start, so that the
/// seam can't be heard.
/// </summary>
public sealed class Clip(double seconds, bool loops = false)
{
    public float[] Left { get; } = new float[Samples(seconds)];
    public float[] Right { get; } = new float[Samples(seconds)];
    public bool Loops => loops;
    public int Length => Left.Length;
    public double Seconds => Left.Seconds();

    /// <param name="at">In seconds.</param>
    /// <param name="pan">From -1, left, to 1, right.</param>
    public Clip Add(float[] signal, double at = 0, double gain = 1, double pan = 0, double speed = 1)
    {
        double angle = (Math.Clamp(pan, -1, 1) + 1) * Math.PI / 4;
        float left = (float)(gain * Math.Cos(angle) * 1.414);
        float right = (float)(gain * Math.Sin(angle) * 1.414);
        long start = (long)Math.Round(at * Rate);
        int count = (int)((signal.Length - 2) / speed);
        for (int i = 0; i < count; i++)
        {
            if (Find(start + i) is not { } place)
                continue;
            double exact = i * speed;
            int before = (int)exact;
            float sample = signal[before] + (signal[before + 1] - signal[before]) * (float)(exact - before);
            Left[place] += sample * left;
            Right[place] += sample * right;
        }
        return this;
    }

    public Clip Add(Clip other, double at = 0, double gain = 1)
    {
        long start = (long)Math.Round(at * Rate);
        for (int i = 0; i < other.Length; i++)
        {
            if (Find(start + i) is not { } place)
                continue;
            Left[place] += (float)(other.Left[i] * gain);
            Right[place] += (float)(other.Right[i] * gain);
        }
        return this;
    }

    /// <summary>Where a moment lies: wrapped around in a loop, otherwise perhaps nowhere.</summary>
    public int? Find(long sample) =>
        loops ? (int)((sample % Length + Length) % Length)
        : sample >= 0 && sample < Length ? (int)sample
        : null;

    /// <summary>Does something to both sides. A loop's last second goes first, so that filters have settled.</summary>
    public Clip Each(Func<float[], float[]> process)
    {
        foreach (var side in (float[][])[Left, Right])
        {
            int lead = loops ? Math.Min(side.Length, Rate) : 0;
            float[] done = process([.. side[^lead..], .. side]);
            done.AsSpan(lead).CopyTo(side);
        }
        return this;
    }

    public Clip Times(double gain)
    {
        Left.Times(gain);
        Right.Times(gain);
        return this;
    }

    public Clip Fade(double seconds)
    {
        Left.Fade(seconds);
        Right.Fade(seconds);
        return this;
    }
}
