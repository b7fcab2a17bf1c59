namespace VexoGame.Sound.People;

/// <summary>What wrestlers say while they work.</summary>
static class Grunts
{
    /// <summary>"Hah!", with a blow.</summary>
    public static Clip Strike(Dice dice, Speaker who) =>
        Say(
            dice,
            who,
            new(0, 1.2, 0, 0.9, new(600, 1300, 2500), 0.1, 2500),
            new(0.035, 1.35, 0.4, 0.8, new(720, 1300, 2500), 0.05, 2500),
            new(0.06, 1.4, 1, 0.25, new(760, 1250, 2500), 0, 2500),
            new(0.16, 1.15, 0.8, 0.3, new(700, 1200, 2500), 0, 2500),
            new(0.26, 0.9, 0, 0.3, new(600, 1200, 2500), 0, 2500),
            new(0.33, 0.8, 0, 0, new(600, 1200, 2500), 0, 2500)
        );

    /// <summary>"Grrrh!", with somebody on the shoulders.</summary>
    public static Clip Strain(Dice dice, Speaker who) =>
        Say(
            dice,
            who with
            {
                Rough = 0.85,
            },
            new(0, 0.8, 0, 0.1, new(450, 1200, 1800), 0, 2000),
            new(0.08, 0.95, 0.8, 0.15, new(480, 1250, 1800), 0, 2000),
            new(0.45, 1.2, 1, 0.15, new(560, 1300, 2000), 0, 2000),
            new(0.62, 1.1, 0.8, 0.3, new(600, 1250, 2300), 0, 2000),
            new(0.75, 0.8, 0, 0.3, new(550, 1250, 2300), 0, 2000),
            new(0.82, 0.8, 0, 0, new(550, 1250, 2300), 0, 2000)
        );

    /// <summary>"Ba", as part of any word: the game babbles with it while a text is written.</summary>
    public static Clip Syllable(Dice dice)
    {
        float[] voice = Voice.Say(
            dice,
            Speaker.Man with
            {
                Effort = 0.3,
                Rough = 0.05,
            },
            new(0, 0.95, 0, 0, new(300, 900, 2300)),
            new(0.012, 1.05, 0.8, 0.05, new(420, 1000, 2350)),
            new(0.035, 1.1, 1, 0.05, new(640, 1200, 2450)),
            new(0.07, 1.02, 0.6, 0.05, new(560, 1200, 2400)),
            new(0.1, 0.95, 0, 0, new(400, 1100, 2300))
        );
        return new Clip(voice.Seconds() + 0.02).Add(voice).Fade(0.02);
    }

    static Clip Say(Dice dice, Speaker who, params Mouth[] track)
    {
        float[] voice = Voice.Say(dice, who with { Effort = 0.85, Rough = Math.Max(0.45, who.Rough) }, track);
        return new Clip(voice.Seconds() + 0.25).Add(voice).In(0.1, 0.6).Fade(0.1);
    }
}
