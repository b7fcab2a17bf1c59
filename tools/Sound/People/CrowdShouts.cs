using VexoGame.Sound.Ringside;
using static VexoGame.Sound.People.Crowd;

namespace VexoGame.Sound.People;

/// <summary>What a crowd answers to something. It runs out by itself.</summary>
static class CrowdShouts
{
    public static Clip Applause(Dice dice)
    {
        var hall = new Clip(4.5);
        hall.Clap(dice, 130, Wave(0.5, 2.4, 0.7));
        hall.Strew(dice, Cheers(dice), 30, () => dice.Range(0, 2.2), _ => 0.5);
        return hall.InTheArena(0.25).Fade(1);
    }

    public static Clip Ooh(Dice dice)
    {
        var hall = new Clip(2.3);
        float[][] oohs = Make(40, () =>
            Voice.Hold(
                dice,
                Speaker.Anyone(dice, dice.Range(0.4, 0.75)),
                dice.Pick(Vowel.Oh, Vowel.Oh, Vowel.Uh) with
                {
                    F1 = dice.Range(520, 700),
                    F2 = dice.Range(950, 1200),
                },
                dice.Range(0.9, 1.4),
                dice.Range(0.95, 1.05),
                dice.Range(1.22, 1.38),
                dice.Range(0.7, 0.8),
                0.1
            )
        );
        hall.Strew(dice, oohs, 150, () => 0.1 + Math.Abs(dice.Gauss()) * 0.09);
        hall.Strew(dice, Cheers(dice), 30, () => 0.15 + Math.Abs(dice.Gauss()) * 0.12, _ => 0.6);
        return hall.InTheArena().Fade(0.6);
    }

    /// <summary>The hall counts along, under the referee's voice and his hand on the canvas.</summary>
    /// <param name="number">1, 2 or 3. Counts follow each other by a second.</param>
    public static Clip Count(Dice dice, int number)
    {
        var hall = new Clip(number == 3 ? 1.3 : 0.97);
        float[][] shouts = Make(36, () =>
            Words.Count(
                dice,
                Speaker.Anyone(dice, dice.Range(0.6, 0.9)) with
                {
                    Rough = 0.1,
                },
                number,
                dice.Range(0.95, 1.1),
                hiss: 0.3
            )
        );
        hall.Strew(dice, shouts, 90, () => 0.04 + 0.022 * Math.Abs(dice.Gauss()));
        hall.InTheArena(0.16);
        hall.Times(0.3 / hall.Left.Max());
        float[] voice = Words.Count(dice, Speaker.Referee, number);
        return hall.Add(voice.Times(0.7 / voice.Max()), 0.05).Add(Canvas.Slap(dice), 0, 0.45).Fade(0.12);
    }

    /// <summary>Swells, holds until a moment, and dies away.</summary>
    static Func<double, double> Wave(double attack, double until, double fall) =>
        t =>
            t < attack ? t / attack
            : t < until ? 1
            : Math.Exp(-(t - until) / fall);
}
