using static VexoGame.Sound.People.Crowd;

namespace VexoGame.Sound.People;

/// <summary>A crowd that goes on for as long as one likes. None has a beat, so they cross-fade at any point.</summary>
static class CrowdBeds
{
    /// <summary>People talk, and now and then one shouts.</summary>
    public static Clip Murmur(Dice dice)
    {
        var hall = new Clip(14, loops: true);
        double Whenever() => dice.Range(0, hall.Seconds);
        hall.Strew(dice, Make(50, () => Chatter(dice)), 1050, Whenever, Breathing(hall));
        hall.Strew(dice, Cheers(dice), 16, Whenever, _ => 0.35);
        return hall.InTheArena(0.5);
    }

    public static Clip Boo(Dice dice)
    {
        var hall = new Clip(11, loops: true);
        float[][] boos = Make(40, () =>
            Voice.Hold(
                dice,
                Speaker.Anyone(dice, dice.Range(0.45, 0.75)),
                dice.Pick(Vowel.Oo, Vowel.Oh, Vowel.Oh) with
                {
                    F1 = dice.Range(480, 760),
                    F2 = dice.Range(1000, 1350),
                },
                dice.Range(0.9, 2.6),
                dice.Range(0.95, 1.3),
                dice.Range(1.05, 1.4),
                dice.Range(0.6, 0.85),
                0.12
            )
        );
        hall.Strew(dice, boos, 200, () => dice.Range(0, hall.Seconds), Waves(hall));
        hall.Strew(dice, Cheers(dice), 60, () => dice.Range(0, hall.Seconds), t => 0.6 * Waves(hall)(t));
        return hall.InTheArena();
    }

    public static Clip Applause(Dice dice)
    {
        var hall = new Clip(9, loops: true);
        hall.Clap(dice, 150, _ => 1);
        return hall.InTheArena(0.2);
    }

    /// <summary>Two slow waves that fit the loop.</summary>
    static Func<double, double> Breathing(Clip hall)
    {
        double turn = 2 * Math.PI / hall.Seconds;
        return t => 1 + 0.3 * Math.Sin(turn * t) + 0.2 * Math.Sin(3 * turn * t + 1);
    }

    /// <summary>A displeased crowd comes in waves of two seconds.</summary>
    static Func<double, double> Waves(Clip hall)
    {
        double turn = 2 * Math.PI / hall.Seconds;
        return t => 1 + 0.5 * Math.Sin(5 * turn * t) + 0.4 * Math.Sin(8 * turn * t + 1);
    }

    /// <summary>A few syllables that mean nothing.</summary>
    static float[] Chatter(Dice dice)
    {
        var who = Speaker.Anyone(dice, dice.Range(0.1, 0.45));
        int syllables = 3 + (int)(dice.Next() * 5);
        var track = new List<Mouth> { new(0, 1, 0, 0, new(500, 1500, 2500), 0, 4500) };
        double t = 0.02;
        for (int number = 0; number < syllables; number++)
        {
            var vowel = dice.Pick(Vowel.Ah, Vowel.Eh, Vowel.Oh, Vowel.Oo, Vowel.Uh, Vowel.Ee);
            double pitch = 1.15 - 0.3 * number / syllables + 0.1 * dice.Bipolar();
            double length = dice.Range(0.1, 0.2);
            track.Add(new(t, pitch, 0.1, 0.1, vowel, dice.Next() < 0.4 ? 0.25 : 0, 4500));
            track.Add(new(t + length * 0.4, pitch, 1, 0.05, vowel, 0, 4500));
            track.Add(new(t + length * 0.8, pitch * 0.96, 0.8, 0.05, vowel, 0, 4500));
            t += length;
        }
        track.Add(new(t + 0.06, 0.8, 0, 0, new(500, 1400, 2500), 0, 4500));
        return Voice.Say(dice, who, [.. track]);
    }
}
