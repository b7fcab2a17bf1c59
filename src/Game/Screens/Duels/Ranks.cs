using SkiaSharp;
using VexoGame.UI;

namespace VexoGame.Screens.Duels;

/// <summary>The first three places have a colour each.</summary>
static class Ranks
{
    public static SKColor ColourOf(long rank) =>
        rank switch
        {
            1 => Theme.Gold,
            2 => Theme.Cyan,
            3 => Theme.Red,
            _ => Theme.Line,
        };
}
