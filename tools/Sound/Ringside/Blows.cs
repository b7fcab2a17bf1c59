using static VexoGame.Sound.Ringside.Layers;
using static VexoGame.Sound.Signals.Tones;

namespace VexoGame.Sound.Ringside;

/// <summary>What wrestlers do to each other. Other dice give another take.</summary>
static class Blows
{
    public static Clip Slap(Dice dice)
    {
        double size = dice.Range(0.92, 1.08);
        return Mix(
                0.3,
                (Skin(dice, 1500 * size, 0.11), 0, 1.6),
                (Noise(dice, 0.1).Struck(0.0005, 0.06).High(2500), 0.001, 0.25),
                (Thud(330 * size, 190 * size, 0.02, 0.15, 0.12), 0.001, 0.28)
            )
            .Drive(1.4)
            .InTheHall(0.12);
    }

    /// <summary>An open hand across the chest: a slap with the rib cage under it.</summary>
    public static Clip Chop(Dice dice)
    {
        double size = dice.Range(0.93, 1.07);
        return Mix(
                0.4,
                (Skin(dice, 1150 * size, 0.16), 0, 1.9),
                (Noise(dice, 0.1).Struck(0.0005, 0.05).High(3000), 0.001, 0.3),
                (Thud(260 * size, 120 * size, 0.03, 0.3, 0.24), 0.001, 0.5)
            )
            .Drive(1.7)
            .InTheHall(0.16);
    }

    public static Clip Punch(Dice dice)
    {
        double size = Shape(dice);
        double depth = Shape(dice);
        return Mix(
                0.45,
                (Thud(210 * size, 78 * size, 0.022 * depth, 0.35, 0.22 * depth), 0, 1.1),
                (Noise(dice, 0.2).Struck(0.0008, 0.12 * depth).Band(620 * Shape(dice), 0.6), 0, 6),
                (Skin(dice, 1900 * Shape(dice), 0.07), 0.001, 3),
                After(dice, 500 * size)
            )
            .Drive(1.9)
            .InTheHall(0.12);
    }

    /// <summary>A boot: leather, and a deeper body than under a fist.</summary>
    public static Clip Kick(Dice dice)
    {
        double size = Shape(dice);
        double depth = Shape(dice);
        return Mix(
                0.55,
                (Thud(170 * size, 62 * size, 0.03 * depth, 0.45, 0.3 * depth), 0, 1.2),
                (Noise(dice, 0.25).Struck(0.001, 0.15 * depth).Band(520 * Shape(dice), 0.6), 0, 6),
                (Skin(dice, 1300 * Shape(dice), 0.09), 0, 3.2),
                (Noise(dice, 0.1).Struck(0.0005, 0.03).Band(3200, 1), 0.002, 0.4),
                After(dice, 400 * size)
            )
            .Drive(2)
            .InTheHall(0.14);
    }

    /// <summary>No two blows meet the same spot.</summary>
    static double Shape(Dice dice) => dice.Range(0.78, 1.28);

    /// <summary>The body gives way a moment later: a second burst, weaker and duller.</summary>
    static (float[] Signal, double At, double Gain) After(Dice dice, double hz) =>
        (Noise(dice, 0.15).Struck(0.003, 0.07).Band(hz, 0.7), dice.Range(0.025, 0.06), dice.Range(1.4, 2.8));

    public static Clip Whoosh(Dice dice) => Whoosh(dice, 0.3);

    /// <summary>An arm or a leg through the air.</summary>
    public static Clip Whoosh(Dice dice, double seconds)
    {
        var filter = new Filter();
        float[] air = Noise(dice, seconds);
        for (int i = 0; i < air.Length; i++)
        {
            double done = (double)i / air.Length;
            double near = Math.Pow(Math.Sin(Math.PI * Math.Pow(done, 1.6)), 2);
            air[i] = (float)(filter.Set(350 + 1500 * near, 1.6).Run(air[i]).Band * near);
        }
        return new Clip(seconds).Add(air);
    }
}
