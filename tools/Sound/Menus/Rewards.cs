/*
 * Builds the menu clips for purchases, rewards, chests and stars by layering short sounds on one
 * Clip. Each public method adds its sounds at their own times and gains and calls Fade last, so
 * that the fade works on the whole sum. The class keeps no state, but the dice move on with each
 * call, so two calls with the same dice give slightly different clips.
 */
using VexoGame.Sound.Music;
using VexoGame.Sound.Ringside;
using static VexoGame.Sound.Menus.Bars;

namespace VexoGame.Sound.Menus;

/// <summary>What one gets. Here the menus' E minor turns to its G major.</summary>
static class Rewards
{
    public static Clip Purchase(Dice dice)
    {
        var clip = Notes(dice, 1, 0.6, (0.05, 71), (0.12, 74), (0.19, 76));
        // Three coins fall unevenly, each rung anew with its own place and speed, so they don't
        // sound like one coin repeated.
        foreach (double at in (double[])[0, 0.07, 0.16])
            clip.Add(Coin(dice), at, 0.25, dice.Bipolar() * 0.3, dice.Range(0.94, 1.06));
        return clip.Fade(0.2);
    }

    public static Clip Reward(Dice dice) =>
        Notes(dice, 1.3, 0.7, (0, 67), (0.08, 71), (0.16, 74), (0.24, 76), (0.24, 71))
            .Sparkle(dice, 0.25, 0.8, 10, 0.12)
            .Fade(0.3);

    public static Clip ChestRattles(Dice dice)
    {
        var clip = new Clip(0.9).Add(Tones.Thud(170, 90, 0.02, 0.2, 0.15)).Add(Click(dice, 800, 0.06), gain: 2);
        for (int knock = 0; knock < 3; knock++)
        {
            // The knocks come at 0.05, 0.105 and 0.16 seconds with gains of 0.6, 0.45 and 0.3, so
            // the lock dies away.
            float[] lockRings = Tones.Ring(dice, 0.15, new(1460, 0.12, 0.4), new(2770, 0.1, 0.3), new(4100, 0.06, 0.2));
            clip.Add(lockRings, 0.05 + knock * 0.055, 0.6 - 0.15 * knock);
        }
        return clip.In(0.1, 0.6).Fade(0.1);
    }

    public static Clip ChestStrains(Dice dice)
    {
        var clip = new Clip(0.9);
        // Time, click and gain all grow with the step: the first click is 500 at gain 1.2, the
        // last, at 0.45 seconds, 950 at gain 2.2.
        foreach (var (step, note) in ((int[])[64, 67, 69, 71, 74, 76]).Index())
            clip.Add(Click(dice, 500 + 90 * step, 0.05), step * 0.09, 1.2 + 0.2 * step)
                .Add(Bar(dice, note, 0.25), step * 0.09, 0.25 + 0.05 * step);
        return clip.Add(Ropes.Creak(dice), gain: 0.25).In(0.1, 0.8).Fade(0.1);
    }

    public static Clip ChestBursts(Dice dice) =>
        new Clip(2.4)
            .Add(Canvas.Slam(dice, 0.8), gain: 0.5)
            .Add(Kit.Crash, gain: 0.35, pan: 0.2)
            .Chord(dice, 0.03, 1.3, 55, 59, 62, 67, 71, 74)
            .Sparkle(dice, 0.1, 1.6, 26, 0.12)
            .In(0.14, 1.3)
            .Fade(0.5);

    /// <summary>Stars land one after the other on G, B and D, each harder; the third brings the whole chord.</summary>
    /// <param name="number">1, 2 or 3.</param>
    public static Clip Star(Dice dice, int number)
    {
        bool last = number == 3;
        // A number outside 1 to 3 fails here with an IndexOutOfRangeException.
        int note = ((int[])[79, 83, 86])[number - 1];
        var clip = new Clip(last ? 1.6 : 0.8)
            .Add(Blows.Punch(dice), gain: 0.25 + 0.1 * number)
            .Add(Bar(dice, note, 0.7, 0.8), 0.005, 0.7)
            .Add(Bar(dice, note - 12, 0.6), 0.005, 0.5);
        if (last)
            clip.Chord(dice, 0.01, 0.8, 59, 62, 67, 71).Sparkle(dice, 0.08, 0.9, 14, 0.12);
        return clip.In(0.1, 0.9).Fade(0.2);
    }

    static float[] Coin(Dice dice) =>
        Tones.Ring(dice, 0.35, new(3150, 0.3, 0.5), new(5230, 0.25, 0.4), new(7410, 0.12, 0.2));
}
