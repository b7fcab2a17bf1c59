using SkiaSharp;

namespace VexoGame.UI;

/// <summary>Every colour, size and type of the game. Pages name these roles and nothing else.</summary>
public static partial class Theme
{
    public static readonly SKColor Ink = C(0x0B0A1A);
    public static readonly SKColor Night = C(0x15102E);
    public static readonly SKColor Deep = C(0x1E1647);
    public static readonly SKColor Line = C(0x4B3A9C);
    public static readonly SKColor Ghost = C(0x3A2D7A);
    public static readonly SKColor White = C(0xF6F3FF);
    public static readonly SKColor Muted = C(0xA99FD6);
    public static readonly SKColor Gold = C(0xFFC53D);
    public static readonly SKColor Orange = C(0xFF8A1F);
    public static readonly SKColor Red = C(0xFF3B5C);
    public static readonly SKColor Cyan = C(0x2BD9FE);
    public static readonly SKColor Violet = C(0x8A4BFF);
    public static readonly SKColor Green = C(0x7BE84A);
    public static readonly SKColor Pink = C(0xFF6AC0);

    /// <summary>Space at the window's edge, between neighbours, and between groups.</summary>
    public const float Edge = 48;
    public const float Gap = 12;
    public const float WideGap = 22;

    /// <summary>The heights that the chrome takes from a page.</summary>
    public const float TopBar = 100;
    public const float Footer = 104;

    static SKColor C(uint rgb, byte alpha = 255) => new SKColor(0xFF000000 | rgb).WithAlpha(alpha);

    public static SKColor Mix(SKColor a, SKColor b, float share)
    {
        byte Part(byte from, byte to) => (byte)(from + (to - from) * share);
        return new(Part(a.Red, b.Red), Part(a.Green, b.Green), Part(a.Blue, b.Blue), a.Alpha);
    }

    public static SKColor Lighter(SKColor colour, float share) => Mix(colour, SKColors.White, share);

    public static SKColor Darker(SKColor colour, float share) => Mix(colour, C(0x120B2E), share);

    /// <summary>The side away from the light: gold turns to orange, cyan to blue, white to a cool grey.</summary>
    public static SKColor Shaded(SKColor colour)
    {
        colour.ToHsv(out float hue, out float saturation, out float value);
        if (saturation < 18)
            return SKColor.FromHsv(235, 24, value * 0.86f, colour.Alpha);
        float turn = hue switch
        {
            > 20 and < 75 => -16,
            > 75 and < 230 => 16,
            _ => -8,
        };
        float turned = (hue + turn + 360) % 360;
        return SKColor.FromHsv(turned, Math.Min(100, saturation * 1.15f), value * 0.86f, colour.Alpha);
    }
}
