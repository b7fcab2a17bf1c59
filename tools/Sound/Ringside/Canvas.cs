using static VexoGame.Sound.Ringside.Layers;
using static VexoGame.Sound.Signals.Tones;

namespace VexoGame.Sound.Ringside;

/// <summary>What lands on the canvas: boards on a steel frame.</summary>
static class Canvas
{
    /// <param name="weight">0.7 is a knee, 1 a body, 1.4 a body that won't get up soon.</param>
    public static Clip Slam(Dice dice, double weight = 1)
    {
        double size = dice.Range(0.95, 1.05) / Math.Sqrt(weight);
        float[] boards = Ring(
            dice,
            0.8,
            new(118 * size, 0.4 * weight, 1),
            new(187 * size, 0.28, 0.7),
            new(263 * size, 0.2, 0.5),
            new(391 * size, 0.14, 0.35),
            new(577 * size, 0.1, 0.25)
        );
        float[] steel = Ring(
            dice,
            0.9,
            new(1130 * size, 0.5, 0.03),
            new(1710 * size, 0.4, 0.02),
            new(2630, 0.3, 0.015)
        );
        const double legs = 0.105; // they land after the back
        return Mix(
                1.1,
                (Thud(112 * size, 52 * size, 0.06, 1, 0.45 * weight), 0, 1.5),
                (boards, 0.001, 0.8),
                (Noise(dice, 0.5).Struck(0.001, 0.24).Band(800, 0.45), 0, 4.2),
                (Skin(dice, 1700, 0.11), 0.001, 2),
                (steel, 0.004, 2),
                (Thud(95 * size, 55 * size, 0.04, 0.4, 0.2), legs, 0.35 * weight),
                (Noise(dice, 0.2).Struck(0.002, 0.1).Band(900, 0.6), legs, 1.2)
            )
            .Drive(2.1)
            .InTheHall(0.2 * weight, 0.8);
    }

    /// <summary>A palm on the canvas, as referees count.</summary>
    public static Clip Slap(Dice dice) =>
        Mix(
                0.4,
                (Skin(dice, 1000, 0.1), 0, 4),
                (Thud(190, 98, 0.02, 0.3, 0.2), 0, 0.9),
                (Ring(dice, 0.3, new(187, 0.2, 0.5), new(263, 0.15, 0.4), new(391, 0.1, 0.25)), 0.001, 0.5)
            )
            .Drive(1.6)
            .InTheHall(0.15);
}
