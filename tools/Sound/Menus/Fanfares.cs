using VexoGame.Sound.Music;

namespace VexoGame.Sound.Menus;

/// <summary>The horns alone. What they play is the game's own tune: E E G A B D E.</summary>
static class Fanfares
{
    public static Clip LevelUp(Dice dice)
    {
        const double step = 15 / 112.0;
        const double top = 6 * step;
        var clip = new Clip(2.6)
            .Line(dice, step, 0.9, (0, 1, 62), (1, 1, 67), (2, 1, 71), (3, 2, 76), (5, 1, 74))
            .Chord(dice, top, 1.1, 55, 62, 67, 71, 74, 79)
            .Add(Instruments.Bass(dice, 43, 1.1, 0.7), top, 0.35);
        for (int roll = 0; roll < 6; roll++)
            clip.Add(Kit.SoftSnare, roll * step, 0.2 + 0.06 * roll);
        return clip.Hit(top, 0.9).Sparkle(dice, 7 * step, 1.8, 14, 0.1).In(0.13, 1.2).Fade(0.5);
    }

    /// <summary>The tune in major, over C and D, which lift into a last chord of E.</summary>
    public static Clip Victory(Dice dice)
    {
        const double step = 15 / 112.0;
        const double end = 32 * step;
        var clip = new Clip(6.2)
            .Line(
                dice,
                step,
                0.9,
                (0, 2, 64),
                (3, 1, 64),
                (4, 1, 67),
                (6, 2, 69),
                (10, 2, 71),
                (12, 2, 74),
                (14, 2, 76)
            )
            .Line(dice, step, 1, (16, 2, 76), (19, 1, 74), (20, 2, 76), (24, 2, 78), (26, 2, 81));
        for (int half = 0; half < 4; half++)
        {
            double at = half * 8 * step;
            bool isC = half % 2 == 0;
            clip.Hit(at, 0.7).Chord(dice, at, step * 2, isC ? [60, 64, 67] : [57, 62, 66]);
            for (int eighth = 0; eighth < 4; eighth++)
                clip.Add(Instruments.Bass(dice, isC ? 36 : 38, step * 1.6, 0.6), at + 2 * eighth * step, 0.35);
            clip.Add(Kit.Snare, at + 4 * step, 0.6).Add(Kit.Kick, at + 6 * step, 0.6);
        }
        foreach (var (number, tom) in ((float[][])[Kit.HighTom, Kit.HighTom, Kit.MiddleTom, Kit.LowTom]).Index())
            clip.Add(tom, (28 + number) * step, 0.6);
        return clip.Chord(dice, end, 1.5, 52, 59, 64, 68, 71, 76, 80)
            .Add(Instruments.Bass(dice, 40, 1.5, 0.8), end, 0.4)
            .Hit(end, 1)
            .In(0.13, 1.3)
            .Fade(0.6);
    }

    /// <summary>The tune downwards, sagging at its end. It is short: whoever has lost wants to go on.</summary>
    public static Clip Defeat(Dice dice)
    {
        const double step = 15 / 84.0;
        const double end = 10 * step;
        var clip = new Clip(4.4).Line(dice, step, 0.35, (0, 2, 64), (2, 2, 62), (4, 3, 59), (7, 1, 57), (8, 2, 55));
        foreach (int note in (int[])[52, 55, 59])
            clip.Add(Instruments.Horn(dice, note, 1.7, 0.3, fall: 2), end, 0.4, (note - 55) * 0.1);
        foreach (var (at, note) in ((int, int)[])[(0, 40), (4, 36), (8, 35)])
            clip.Add(Instruments.Bass(dice, note, step * 3.5, 0.3), at * step, 0.4);
        return clip.Add(Instruments.Bass(dice, 28, 1.5, 0.3), end, 0.4)
            .Add(Kit.LowTom, 0, 0.5)
            .Add(Kit.LowTom, 8 * step, 0.4)
            .Add(Kit.BassDrum, end, 0.6)
            .In(0.16, 1.5, 3500)
            .Fade(0.8);
    }

    /// <summary>Horns spread from left to right.</summary>
    public static Clip Chord(this Clip clip, Dice dice, double at, double seconds, params int[] notes)
    {
        foreach (var (player, note) in notes.Index())
            clip.Add(
                Instruments.Horn(dice, note, seconds, 0.9),
                at + 0.004 * player,
                0.3,
                -0.6 + 1.2 * player / notes.Length
            );
        return clip;
    }

    /// <summary>Three horns play a tune in octaves.</summary>
    /// <param name="notes">Start and length are in steps.</param>
    static Clip Line(
        this Clip clip,
        Dice dice,
        double step,
        double force,
        params (double At, double Length, int Note)[] notes
    )
    {
        foreach (var (at, length, note) in notes)
            for (int player = 0; player < 3; player++)
                clip.Add(
                    Instruments.Horn(dice, player == 2 ? note - 12 : note, length * step * 0.88, force),
                    at * step + 0.004 * player + 0.003 * Math.Abs(dice.Gauss()),
                    0.36,
                    -0.4 + 0.4 * player
                );
        return clip;
    }

    static Clip Hit(this Clip clip, double at, double force) =>
        clip.Add(Kit.Kick, at, 0.7 * force).Add(Kit.Snare, at, 0.5 * force).Add(Kit.Crash, at, 0.35 * force, 0.3);
}
