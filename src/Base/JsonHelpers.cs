using System.Globalization;

namespace VexoGame.Base;

/// <summary>
/// Typed reads of single values from a decoded map. Each names its default and tells whether the key was there;
/// a value of the wrong kind throws, so that whoever reads a whole record can name the faulty one.
/// </summary>
public static class JsonHelpers
{
    const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    /// <summary>The stored value itself; nothing is converted.</summary>
    public static bool TryGetValueFromJson<T>(JsonMap? dict, string key, out T? value, T? defaultValue = default)
    {
        if (!Find(dict, key, out object? stored))
        {
            value = defaultValue;
            return false;
        }
        value = stored switch
        {
            T right => right,
            null when default(T) is null => default,
            _ => throw new InvalidCastException($"'{key}' holds {Describe(stored)}, not {typeof(T).Name}."),
        };
        return true;
    }

    public static bool TryGetValueFromJson(JsonMap? dict, string key, out int value, int defaultValue = 0)
    {
        bool found = TryGetValueFromJson(dict, key, out long wide, defaultValue);
        value = checked((int)wide);
        return found;
    }

    public static bool TryGetValueFromJson(JsonMap? dict, string key, out long value, long defaultValue = 0)
    {
        bool found = Find(dict, key, out object? stored);
        value = found ? ToWhole(key, stored) : defaultValue;
        return found;
    }

    public static bool TryGetValueFromJson(JsonMap? dict, string key, out float value, float defaultValue = 0) =>
        TryGetValueFromJson(dict, key, 2, out value, defaultValue);

    public static bool TryGetValueFromJson(
        JsonMap? dict,
        string key,
        int allowedDecimals,
        out float value,
        float defaultValue = 0
    )
    {
        if (!Find(dict, key, out object? stored))
        {
            value = defaultValue;
            return false;
        }
        value = MathfUtils.Round(ToFloat(key, stored), allowedDecimals);
        return true;
    }

    public static bool TryGetValueFromJson(
        JsonMap? dict,
        string key,
        out DateTime value,
        DateTime defaultValue = default
    )
    {
        value = defaultValue;
        if (!Find(dict, key, out object? stored))
            return false;
        switch (stored)
        {
            case null:
                throw Wrong(key, stored, "a date");
            case DateTime moment:
                value = InSeconds(moment);
                return true;
            default:
                bool parsed = DateTime.TryParse(Text(stored), CultureInfo.CurrentCulture, Utc, out var read);
                value = parsed ? InSeconds(read) : defaultValue;
                return parsed;
        }
    }

    /// <summary>A map whose every member is a map itself: a sheet of rows.</summary>
    public static bool TryGetDict(JsonMap? dict, string key, out Dictionary<string, JsonMap>? value)
    {
        if (!Find(dict, key, out object? stored))
        {
            value = null;
            return false;
        }
        value = ConvertDataDictionary(stored is string text ? Json.DecodeMap(text) : stored as JsonMap);
        return true;
    }

    public static Dictionary<string, JsonMap> ConvertDataDictionary(JsonMap? dict)
    {
        if (dict == null)
            throw new InvalidCastException("A map of maps was expected.");
        var maps = new Dictionary<string, JsonMap>(dict.Count);
        foreach (var (key, value) in dict)
            maps.Add(key, value as JsonMap ?? throw Wrong(key, value, "an object"));
        return maps;
    }

    /// <summary>The list of maps under a key that must be there.</summary>
    public static List<JsonMap> GetListOfDictionary(JsonMap from, string key) =>
        from.TryGetValue(key, out object? stored) && stored is JsonList list
            ? list.ConvertAll(item => item as JsonMap ?? throw Wrong(key, item, "a list of objects"))
            : throw Wrong(key, stored, "a list of objects");

    public static JsonMap? GetDictionary(JsonMap from, string key) => from.GetValueOrDefault(key) as JsonMap;

    public static bool TryGetList<T>(JsonMap? dict, string key, out List<T>? value, List<T>? defaultValue = null)
    {
        if (!Find(dict, key, out object? stored))
        {
            value = defaultValue;
            return false;
        }
        value = stored is JsonList list
            ? list.ConvertAll(item => item is T right ? right : throw Wrong(key, item, $"a list of {typeof(T).Name}"))
            : throw Wrong(key, stored, "a list");
        return true;
    }

    static bool Find(JsonMap? dict, string key, out object? stored) =>
        dict == null
            ? throw new ArgumentNullException(null, $"Trying to get data key '{key}' from a null dictionary")
            : dict.TryGetValue(key, out stored);

    static long ToWhole(string key, object? stored) =>
        stored switch
        {
            null => 0,
            long whole => whole,
            string text => long.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture),
            bool or double or float or int or ulong => Convert.ToInt64(stored, CultureInfo.InvariantCulture),
            _ => throw Wrong(key, stored, "a whole number"),
        };

    static float ToFloat(string key, object? stored) =>
        stored switch
        {
            null => throw Wrong(key, stored, "a number"),
            double wide => (float)wide,
            long whole => whole,
            _ when float.TryParse(Text(stored), NumberStyles.Float, CultureInfo.InvariantCulture, out float read) =>
                read,
            _ when double.TryParse(Text(stored), CultureInfo.CurrentCulture, out double local) => (float)local,
            _ => 0,
        };

    static DateTime InSeconds(DateTime moment) => moment.AddTicks(-(moment.Ticks % TimeSpan.TicksPerSecond));

    static string? Text(object stored) => Convert.ToString(stored, CultureInfo.InvariantCulture);

    static string Describe(object? stored) => stored == null ? "nothing" : $"{stored.GetType().Name} {stored}";

    static InvalidCastException Wrong(string key, object? stored, string wanted) =>
        new($"'{key}' holds {Describe(stored)}, not {wanted}.");
}
