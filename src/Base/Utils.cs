using System.Globalization;

namespace VexoGame.Base;

/// <summary>Small readings that tables and screens share.</summary>
public static class Utils
{
    /// <summary>No tutorial begins: for developers and tests, as long as the process lives.</summary>
    public static bool SkipTutorial { get; set; }

    /// <summary>An empty text gives the default; a malformed one throws.</summary>
    public static DateTime StringToDate(string? text, DateTime defaultValue) =>
        string.IsNullOrEmpty(text) ? defaultValue : DateTime.Parse(text, CultureInfo.CurrentCulture);

    /// <summary>An empty text gives the default; a malformed one throws.</summary>
    public static int StringToInt(string? text, int defaultValue) =>
        string.IsNullOrEmpty(text) ? defaultValue : int.Parse(text, CultureInfo.CurrentCulture);

    /// <summary>What a stat has grown to at a level; <paramref name="factor"/> is the growth of one level.</summary>
    public static int IncreaseStatByLevel(float stat, int level, float factor) =>
        (int)MathF.Floor(stat * MathF.Pow(factor, level - 1));

    /// <summary>White when the text is no colour.</summary>
    public static Rgba GetRGBFromHex(string? hex) => Rgba.TryParse(hex, out var colour) ? colour : Rgba.White;

    public static T? GetRandomObject<T>(IReadOnlyList<T>? collection, IRandom random) =>
        collection is { Count: > 0 } ? collection[random.Next(0, collection.Count)] : default;
}
