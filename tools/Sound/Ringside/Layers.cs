namespace VexoGame.Sound.Ringside;

/// <summary>Everything in the ring is a few simple sounds on top of each other, in the same hall.</summary>
static class Layers
{
    public static float[] Mix(double seconds, params (float[] Signal, double At, double Gain)[] layers)
    {
        var sum = new float[Samples(seconds)];
        foreach (var (signal, at, gain) in layers)
        {
            int start = Samples(at);
            for (int i = 0; i < signal.Length && start + i < sum.Length; i++)
                sum[start + i] += (float)(signal[i] * gain);
        }
        return sum;
    }

    public static Clip InTheHall(this float[] signal, double echo, double tail = 0.5) =>
        new Clip(signal.Seconds() + tail).Add(signal).In(echo, 0.9, 4500, 0.018).Fade(0.15);

    /// <summary>Skin on skin. A hand doesn't land all at once, so these are three bursts within milliseconds.</summary>
    public static float[] Skin(Dice dice, double hz, double decay)
    {
        const int bursts = 3;
        var skin = new float[Samples(decay * 1.5 + 0.03)];
        double at = 0;
        for (int number = 1; number <= bursts; number++)
        {
            bool last = number == bursts;
            float[] burst = Noise(dice, decay * 1.4)
                .Struck(0.0004, last ? decay : 0.012)
                .Band(hz * dice.Range(0.85, 1.2), 0.8);
            int start = Samples(at);
            for (int i = 0; i < burst.Length && start + i < skin.Length; i++)
                skin[start + i] += burst[i] * (last ? 1.3f : 0.8f);
            at += dice.Range(0.001, 0.0028);
        }
        return skin;
    }
}
