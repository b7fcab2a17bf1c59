using System.Collections;

namespace PellamGames.Orvix.Util;

/// <summary>Reads and writes nested maps by dotted paths.</summary>
public sealed class MapHelper(IDictionary map)
{
    public IDictionary Map { get; } = map;

    public object? this[string key]
    {
        get => GetValue(key);
        set => SetValue(key, value);
    }

    public object? GetValue(string key) => GetValue<object>(key);

    public T? GetValue<T>(string key, T? defaultValue = default) => GetValue(key, defaultValue, value => (T)value);

    public T? GetValue<T>(string key, T? defaultValue, Func<object, T?> converter)
    {
        object? value = Map;
        foreach (string part in key.Split('.'))
            value = (value as IDictionary)?[part];
        return value == null ? defaultValue : converter(value);
    }

    /// <summary>Makes the maps on the way; a value in the way that is no map stays, and nothing is stored.</summary>
    public void SetValue(string key, object? value)
    {
        string[] parts = key.Split('.');
        var map = Map;
        foreach (string part in parts.AsSpan(..^1))
        {
            if (!map.Contains(part))
                map[part] = new Dictionary<object, object?>();
            if (map[part] is not IDictionary inner)
                return;
            map = inner;
        }
        map[parts[^1]] = value;
    }

    public void Merge(MapHelper other)
    {
        foreach (DictionaryEntry entry in other.Map)
            Map[entry.Key] = entry.Value;
    }
}
