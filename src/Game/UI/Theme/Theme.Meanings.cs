using SkiaSharp;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>Colours that mean something.</summary>
public static partial class Theme
{
    public static SKColor Rarity(ERarity rarity) =>
        rarity switch
        {
            ERarity.COMMON => C(0x8FA3C8),
            ERarity.UNCOMMON => C(0x46C98B),
            ERarity.RARE => C(0x3FA7FF),
            ERarity.EPIC => C(0xA957FF),
            ERarity.LEGENDARY => C(0xFFB21F),
            _ => Ghost,
        };

    /// <summary>Falls on portraits of those who haven't signed yet.</summary>
    public static readonly SKColor Unmet = C(0x7A6BC4);

    public static readonly SKColor Star = C(0xFFD36B);

    /// <summary>The stars of ranks beyond the fifth.</summary>
    public static readonly SKColor HighStar = C(0xC77DFF);
}
