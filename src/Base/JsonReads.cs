using System.Globalization;

namespace VexoGame.Base;

/// <summary>
/// Reads of decoded maps, short enough for a record's property to be one line. A missing or absent value gives the
/// default; one of the wrong kind throws and names its key.
/// </summary>
public static class JsonReads
{
    public static string Text(this JsonMap map, string key, string otherwise = "") =>
        JsonHelpers.TryGetValueFromJson(map, key, out string? text) && text != null ? text : otherwise;

    public static int Int(this JsonMap map, string key, int otherwise = 0)
    {
        JsonHelpers.TryGetValueFromJson(map, key, out int value, otherwise);
        return value;
    }

    public static long Long(this JsonMap map, string key, long otherwise = 0)
    {
        JsonHelpers.TryGetValueFromJson(map, key, out long value, otherwise);
        return value;
    }

    public static bool Flag(this JsonMap map, string key, bool otherwise = false)
    {
        JsonHelpers.TryGetValueFromJson(map, key, out bool value, otherwise);
        return value;
    }

    /// <summary>A member's name, in any case; whatever names none gives the default.</summary>
    public static T Enum<T>(this JsonMap map, string key, T otherwise = default)
        where T : struct, Enum =>
        System.Enum.TryParse(map.Text(key), ignoreCase: true, out T member) && System.Enum.IsDefined(member)
            ? member
            : otherwise;

    /// <summary>A date, also as ISO text, or milliseconds since 1970 as a number or a text; the minimum date when there is none.</summary>
    public static DateTime Moment(this JsonMap map, string key) =>
        map.GetValueOrDefault(key) switch
        {
            DateTime moment => moment,
            null or "" => default,
            string text when text.Contains('-', StringComparison.Ordinal) => DateTime.TryParse(
                text,
                CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
                out var moment
            )
                ? moment
                : default,
            _ => map.Long(key) is > 0 and var milliseconds ? DateTime.UnixEpoch.AddMilliseconds(milliseconds) : default,
        };

    /// <summary>Seconds since 1970; the minimum date when there are none.</summary>
    public static DateTime MomentOfSeconds(this JsonMap map, string key) =>
        map.Long(key) is > 0 and var seconds ? DateTime.UnixEpoch.AddSeconds(seconds) : default;

    /// <summary>The map under a key, or one without entries.</summary>
    public static JsonMap Map(this JsonMap map, string key)
    {
        JsonHelpers.TryGetValueFromJson(map, key, out JsonMap? inner);
        return inner ?? [];
    }

    /// <summary>The list of maps under a key, or none.</summary>
    public static IReadOnlyList<JsonMap> Maps(this JsonMap map, string key) =>
        map.GetValueOrDefault(key) == null ? [] : JsonHelpers.GetListOfDictionary(map, key);

    /// <summary>The texts of the list under a key, or none.</summary>
    public static IReadOnlyList<string> Texts(this JsonMap map, string key) =>
        map.GetValueOrDefault(key) == null ? []
        : JsonHelpers.TryGetList(map, key, out List<string>? texts) ? texts!
        : [];

    /// <summary>Each member of the map under a key that is itself a map, with a record made of it.</summary>
    public static Dictionary<string, T> Records<T>(this JsonMap map, string key, Func<JsonMap, T> read) =>
        map.Map(key)
            .Where(entry => entry.Value is JsonMap)
            .ToDictionary(entry => entry.Key, entry => read((JsonMap)entry.Value!));
}
