namespace VexoGame.Sound.Menus;

/// <summary>What the interface is played on: small wooden bars, clicks, and sparks of the highest ones.</summary>
static class Bars
{
    /// <summary>Soft and short, never shrill.</summary>
    /// <param name="ring">Seconds until it has died away.</param>
    public static float[] Bar(Dice dice, double note, double ring = 0.35, double force = 0.5) =>
        Tones
            .Ring(
                dice,
                ring,
                new(Hz(note), ring, 0.8),
                new(Hz(note) * 3.93, ring * 0.35, 0.3 * force),
                new(Hz(note) * 9.2, 0.05, 0.12 * force)
            )
            .Low(9000)
            .Fade(0.02);

    public static float[] Click(Dice dice, double hz, double decay) =>
        Noise(dice, decay * 1.5).Struck(0.0005, decay).Band(hz, 1.2);

    /// <summary>A few bars one after the other.</summary>
    public static Clip Notes(Dice dice, double seconds, double force, params (double At, double Note)[] notes)
    {
        var clip = new Clip(seconds);
        foreach (var (at, note) in notes)
            clip.Add(Bar(dice, note, 0.45, force), at, 0.6);
        return clip.In(0.06, 0.6).Fade(0.05);
    }

    public static Clip Sparkle(this Clip clip, Dice dice, double from, double to, int count, double gain)
    {
        for (int spark = 0; spark < count; spark++)
            clip.Add(
                Bar(dice, dice.Pick(88, 91, 93, 95, 98, 100), 0.3, 0.1),
                dice.Range(from, to),
                gain * dice.Range(0.3, 1),
                dice.Bipolar() * 0.8
            );
        return clip;
    }
}
