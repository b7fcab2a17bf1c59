using VexoGame.Sound.Ringside;
using static VexoGame.Sound.Menus.Bars;

namespace VexoGame.Sound.Menus;

/// <summary>What fingers do in the menus. All notes are of E minor, like the music behind them.</summary>
static class Taps
{
    public static Clip Tap(Dice dice) =>
        new Clip(0.12).Add(Click(dice, 2300, 0.02), gain: 1.2).Add(Bar(dice, 76, 0.08), 0.001, 0.5).Fade(0.03);

    public static Clip StrongTap(Dice dice) =>
        new Clip(0.22)
            .Add(Click(dice, 1700, 0.03), gain: 1.6)
            .Add(Tones.Thud(240, 110, 0.02, 0.15, 0.12), gain: 0.6)
            .Add(Bar(dice, 71, 0.14), 0.001, 0.5)
            .Fade(0.04);

    public static Clip Back(Dice dice) => Notes(dice, 0.4, 0.2, (0, 71), (0.06, 67));

    public static Clip Cancel(Dice dice) => Notes(dice, 0.4, 0.2, (0, 67), (0.07, 64));

    /// <summary>One step of a number that runs up. The game lets its pitch climb.</summary>
    public static Clip Tick(Dice dice) =>
        new Clip(0.07).Add(Click(dice, 3200, 0.012), gain: 0.8).Add(Bar(dice, 83, 0.05), gain: 0.5).Fade(0.02);

    public static Clip Open(Dice dice) =>
        new Clip(0.35).Add(Blows.Whoosh(dice, 0.24), gain: 1.2).Add(Click(dice, 1300, 0.04), 0.17).Fade(0.05);

    public static Clip Close(Dice dice) =>
        new Clip(0.25)
            .Add(Click(dice, 1100, 0.04))
            .Add(Blows.Whoosh(dice, 0.18), 0.01, 0.8)
            .Each(side => side.Low(2500))
            .Fade(0.05);

    public static Clip Flip(Dice dice) =>
        new Clip(0.3)
            .Add(Blows.Whoosh(dice, 0.13), gain: 1.4)
            .Add(Click(dice, 3400, 0.015), 0.07, 1.2)
            .Add(Click(dice, 1500, 0.05), 0.095, 1.6)
            .Fade(0.05);
}
