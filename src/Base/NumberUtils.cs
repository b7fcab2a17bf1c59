using System.Globalization;

namespace VexoGame.Base;

/// <summary>Numbers as short texts, for counters, prices and power values.</summary>
public static class NumberUtils
{
    /// <summary>"999", "1.9K", "12.3M", "1.2B": cut to one decimal, never rounded up.</summary>
    public static string FormatLarge(long value)
    {
        if (value < 1_000)
            return value.ToString("n0", CultureInfo.CurrentCulture);
        var (unit, size) =
            value < 1_000_000 ? ("K", 1_000L)
            : value < 1_000_000_000 ? ("M", 1_000_000L)
            : ("B", 1_000_000_000L);
        long tenths = value / (size / 10);
        string format = tenths % 10 == 0 ? "n0" : "n1";
        return (tenths / 10m).ToString(format, CultureInfo.CurrentCulture) + unit;
    }
}
