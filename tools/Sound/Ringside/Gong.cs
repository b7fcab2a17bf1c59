using static VexoGame.Sound.Ringside.Layers;

namespace VexoGame.Sound.Ringside;

/// <summary>The ringside bell. The game plays it at double speed, so here it is an octave low.</summary>
static class Gong
{
    const double Slow = 2;
    const double Hz = 640 / Slow;
    const double Gap = 0.34 * Slow;
    const double RingSeconds = 2.4 * Slow;

    // A thin shell's overtones
    static readonly Mode[] _shell =
    [
        new(1, 2.6, 0.55),
        new(2.83, 1.7, 1),
        new(5.43, 0.9, 0.6),
        new(8.77, 0.45, 0.35),
        new(12.6, 0.25, 0.2),
    ];

    public static Clip Strike(Dice dice, int times)
    {
        var bell = new Clip((times - 1) * Gap + RingSeconds);
        for (int number = 0; number < times; number++)
        {
            float[] strike = Mix(
                RingSeconds,
                (Tones.Ring(dice, RingSeconds, [.. _shell.SelectMany(mode => Beating(mode, dice))]), 0, 0.5),
                (Noise(dice, 0.05 * Slow).Struck(0.0003, 0.02 * Slow).Band(4200 / Slow, 0.8), 0, 0.6)
            );
            // The hammer damps what still rings from the blow before
            double left = number == times - 1 ? RingSeconds : Gap + 0.05;
            bell.Add(strike[..Math.Min(strike.Length, Samples(left))].Fade(0.05), number * Gap, number == 0 ? 1 : 0.92);
        }
        return bell.In(0.1, 1.4 * Slow, 6000 / Slow).Fade(0.4);
    }

    /// <summary>No bell is quite round: each overtone is two that beat against each other.</summary>
    static Mode[] Beating(Mode mode, Dice dice) =>
        [
            new(Hz * mode.Hz, mode.Decay * Slow, mode.Level * dice.Range(0.85, 1.15)),
            new(Hz * mode.Hz * 1.0035, mode.Decay * Slow * 0.9, mode.Level * 0.5),
        ];
}
