using static VexoGame.Sound.Ringside.Layers;
using static VexoGame.Sound.Signals.Tones;

namespace VexoGame.Sound.Ringside;

/// <summary>What the ropes do.</summary>
static class Ropes
{
    /// <summary>Sticking and slipping: irregular clicks that speed up, through the rope's own resonances.</summary>
    public static Clip Creak(Dice dice)
    {
        const double seconds = 0.7;
        double phase = 1;
        float[] clicks = Make(seconds, t =>
        {
            double done = t / seconds;
            phase += (45 + 80 * Math.Sin(Math.PI * done * 0.8)) * (1 + 0.25 * dice.Bipolar()) / Rate;
            if (phase < 1)
                return 0;
            phase -= 1;
            return Math.Sin(Math.PI * done) * dice.Range(0.5, 1);
        });
        float[] Through(double hz, double q) => ((float[])[.. clicks]).Band(hz, q);
        return Mix(seconds, (Through(430, 9), 0, 1), (Through(980, 12), 0, 0.9), (Through(1730, 12), 0, 0.6))
            .Times(6)
            .InTheHall(0.12);
    }

    /// <summary>They throw a body back: a slack, low string with a slap at its start.</summary>
    public static Clip Snap(Dice dice)
    {
        double hz = dice.Range(52, 60);
        var rope = Enumerable
            .Range(1, 14)
            .Select(n => new Mode(hz * n * Math.Sqrt(1 + 0.004 * n * n), 0.75 / (1 + 0.14 * n), 1 / Math.Pow(n, 0.75)));
        return Mix(
                0.9,
                (Ring(dice, 0.8, rope), 0, 0.5),
                (Skin(dice, 1250, 0.08), 0, 2.2),
                (Thud(150, 70, 0.03, 0.3, 0.2), 0, 0.5)
            )
            .Drive(1.6)
            .InTheHall(0.14);
    }
}
