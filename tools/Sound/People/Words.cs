using VexoGame.Sound.Ringside;

namespace VexoGame.Sound.People;

/// <summary>The only words that the game speaks.</summary>
static class Words
{
    static readonly Mouth[] _one =
    [
        new(0, 0.95, 0, 0, new(290, 660, 2150)),
        new(0.03, 1, 0.5, 0.04, new(290, 660, 2150)),
        new(0.1, 1.05, 0.7, 0.04, new(320, 720, 2200)),
        new(0.16, 1.15, 1, 0.04, new(553, 1220, 2450)),
        new(0.23, 1.1, 1, 0.04, new(553, 1370, 2500)),
        new(0.27, 1, 0.47, 0, new(260, 1670, 2500)),
        new(0.48, 0.9, 0.38, 0, new(250, 1670, 2500)),
        new(0.54, 0.85, 0, 0, new(250, 1670, 2500)),
    ];

    static readonly Mouth[] _two =
    [
        new(0, 1.1, 0, 0, new(320, 1750, 2600), 0, 4500),
        new(0.03, 1.1, 0, 0, new(320, 1750, 2600), 0, 4500),
        new(0.034, 1.1, 0, 0.15, new(320, 1750, 2600), 0.6, 4500),
        new(0.05, 1.1, 0, 0.3, new(320, 1700, 2500), 0.35, 4000),
        new(0.09, 1.12, 0.1, 0.35, new(320, 1550, 2400), 0.06, 3500),
        new(0.12, 1.15, 1, 0.1, new(310, 1500, 2300)),
        new(0.3, 1.12, 1, 0.08, new(310, 1250, 2250)),
        new(0.5, 0.95, 0.8, 0.08, new(300, 1150, 2250)),
        new(0.6, 0.85, 0, 0, new(320, 900, 2250)),
    ];

    static readonly Mouth[] _three =
    [
        new(0, 1.1, 0, 0, new(320, 1400, 2500), 0, 5400),
        new(0.02, 1.1, 0, 0.08, new(320, 1400, 2500), 0.3, 5400),
        new(0.115, 1.1, 0, 0.08, new(320, 1300, 2300), 0.3, 5400),
        new(0.135, 1.1, 0.5, 0.03, new(320, 1260, 1570), 0.06, 5400),
        new(0.16, 1.15, 0.8, 0.02, new(340, 1320, 1620), 0, 5400),
        new(0.24, 1.2, 1, 0.02, new(310, 2250, 2900), 0, 5400),
        new(0.5, 1.05, 0.9, 0.02, new(310, 2300, 3000), 0, 5400),
        new(0.62, 0.9, 0, 0, new(280, 2300, 3000), 0, 5400),
    ];

    /// <summary>A commentator counts, and slaps the table.</summary>
    public static Clip Comment(Dice dice, Speaker who, int number)
    {
        float[] voice = Count(dice, who, number);
        return new Clip(0.95)
            .Add(voice.Times(0.7 / voice.Max()), 0.05)
            .Add(Canvas.Slap(dice), 0, 0.2)
            .In(0.06, 0.4)
            .Fade(0.1);
    }

    /// <param name="number">1, 2 or 3.</param>
    /// <param name="stretch">At 1 it takes about 0.6 s.</param>
    /// <param name="hiss">How sharp t and th are. In a crowd they smear into noise, so it takes less.</param>
    public static float[] Count(Dice dice, Speaker who, int number, double stretch = 1, double hiss = 1)
    {
        var word = number switch
        {
            1 => _one,
            2 => _two,
            _ => _three,
        };
        return Voice.Say(dice, who, [.. word.Select(m => m with { At = m.At * stretch, Hiss = m.Hiss * hiss })]);
    }
}
