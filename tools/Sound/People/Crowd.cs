namespace VexoGame.Sound.People;

/// <summary>
/// A crowd is many people, not filtered noise. A few dozen voices are made once; then hundreds of copies are strewn
/// over the hall, higher and lower, near and far.
/// </summary>
static class Crowd
{
    public static float[][] Make(int count, Func<float[]> voice) =>
        [.. Enumerable.Range(0, count).Select(_ => voice())];

    /// <param name="when">Gives the moment at which a copy begins.</param>
    /// <param name="loud">How loud a copy is that begins at a moment.</param>
    public static void Strew(
        this Clip hall,
        Dice dice,
        float[][] voices,
        int copies,
        Func<double> when,
        Func<double, double>? loud = null
    )
    {
        var far = new Clip(hall.Seconds, hall.Loops);
        for (int copy = 0; copy < copies; copy++)
        {
            double at = when();
            double distance = Math.Sqrt(dice.Next());
            double gain = (loud?.Invoke(at) ?? 1) * (1 - 0.75 * distance);
            (distance > 0.45 ? far : hall).Add(
                dice.Pick(voices),
                at + distance * 0.06,
                gain * dice.Range(0.5, 1),
                dice.Bipolar() * (0.4 + 0.6 * distance),
                dice.Range(0.9, 1.12)
            );
        }
        hall.Add(far.Each(side => side.Low(5500)));
    }

    /// <summary>Everybody claps at a pace of their own.</summary>
    /// <param name="loud">How loud it is at a moment.</param>
    public static void Clap(this Clip hall, Dice dice, int people, Func<double, double> loud)
    {
        float[][] hands = Make(24, () =>
            Noise(dice, 0.08)
                .Struck(0.0006, dice.Range(0.025, 0.06))
                .Band(dice.Range(800, 2200), dice.Range(0.9, 2))
                .Times(2.2)
        );
        double end = hall.Seconds;
        for (int person = 0; person < people; person++)
        {
            // A whole number of claps, so that nobody stumbles over a loop's seam
            double beat = end / Math.Round(end * dice.Range(3, 4.8));
            double start = dice.Range(0, beat);
            double pan = dice.Bipolar();
            double near = dice.Range(0.25, 1);
            float[] own = dice.Pick(hands);
            double speed = dice.Range(0.85, 1.15);
            for (double t = start; t < end + start - 0.001; t += beat)
                hall.Add(own, t + 0.012 * dice.Gauss(), near * near * loud(t) * dice.Range(0.75, 1), pan, speed);
        }
    }

    public static Clip InTheArena(this Clip hall, double echo = 0.35) =>
        hall.In(echo, 2.2, 3800, 0.03, 1.6).Each(side => side.High(140).Low(12000)).Squeeze(-22, 1.8, 0.03, 0.3);

    public static float[][] Cheers(Dice dice) =>
        Make(44, () =>
            Voice.Hold(
                dice,
                Speaker.Anyone(dice, dice.Range(0.75, 1)),
                Wide(dice.Pick(Vowel.Ah, Vowel.Eh, Vowel.Uh, Vowel.Ah, Vowel.Ah)),
                dice.Range(0.7, 1.9),
                dice.Range(0.9, 1.1),
                dice.Range(1.2, 1.6),
                dice.Range(0.8, 1.1)
            )
        );

    static Vowel Wide(Vowel v) => new(v.F1 * 1.3, v.F2 * 1.15, v.F3);

    public static float[] Whistle(Dice dice)
    {
        double phase = 0;
        double low = dice.Range(1500, 2100);
        double high = dice.Range(2300, 3100);
        double seconds = dice.Range(0.45, 0.8);
        return Signal.Make(seconds, t =>
        {
            double done = t / seconds;
            double bend = done < 0.45 ? done / 0.45 : 1 - (done - 0.45) / 0.55;
            phase += 2 * Math.PI * (low + (high - low) * bend) / Rate;
            return (Math.Sin(phase) + 0.12 * dice.Bipolar()) * Math.Pow(Math.Sin(Math.PI * done), 0.6) * 0.12;
        });
    }
}
