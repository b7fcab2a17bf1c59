using System.Globalization;

namespace VexoGame.Base;

/// <summary>A colour as content writes it.</summary>
public readonly record struct Rgba(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Rgba White = new(255, 255, 255);

    /// <summary>Reads RGB, RGBA, RRGGBB or RRGGBBAA digits, with or without a "#".</summary>
    public static bool TryParse(string? hex, out Rgba colour)
    {
        var digits = hex.AsSpan().Trim().TrimStart('#');
        colour = White;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits))
            return false;
        byte Short(int shift) => (byte)((bits >> shift & 15) * 17);
        byte Long(int shift) => (byte)(bits >> shift);
        Rgba? read = digits.Length switch
        {
            3 => new(Short(8), Short(4), Short(0)),
            4 => new(Short(12), Short(8), Short(4), Short(0)),
            6 => new(Long(16), Long(8), Long(0)),
            8 => new(Long(24), Long(16), Long(8), Long(0)),
            _ => null,
        };
        colour = read ?? White;
        return read != null;
    }
}
