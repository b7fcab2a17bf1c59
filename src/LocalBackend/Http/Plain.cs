using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace VexoGame.LocalBackend.Http;

/// <summary>
/// Between the backend's own types and the plain maps, lists and values of the wire. A reply is any object: its
/// properties are the keys, with a small letter first; one without a value is left out.
/// </summary>
public static class Plain
{
    static readonly ConcurrentDictionary<Type, (string Key, PropertyInfo Property)[]> _properties = new();

    public static object? From(object? value) =>
        value switch
        {
            null or string or bool or long or int or double or DateTime or byte[] => value,
            Enum name => name.ToString(),
            IDictionary map => FromMap(map),
            IEnumerable list => list.Cast<object?>().Select(From).ToList(),
            _ => FromProperties(value),
        };

    /// <summary>The value as a parameter wants it; a value of another kind, or out of range, is an error.</summary>
    public static object? To(Type type, object? value) =>
        value switch
        {
            null => null,
            long whole when type == typeof(int) => checked((int)whole),
            long whole when type == typeof(float) => (float)whole,
            double wide when type == typeof(float) => (float)wide,
            string text when type == typeof(int) => int.Parse(text, CultureInfo.InvariantCulture),
            string text when type == typeof(bool) => bool.Parse(text),
            List<object?> list when type == typeof(string[]) => list.Cast<string>().ToArray(),
            Dictionary<object, object?> map when type == typeof(Dictionary<string, int>) => map.ToDictionary(
                entry => (string)entry.Key,
                entry => To(typeof(int), entry.Value) as int? ?? throw new InvalidCastException("a count is missing")
            ),
            _ when type.IsInstanceOfType(value) => value,
            Dictionary<object, object?> map when IsRecord(type) => ToRecord(type, map),
            _ => throw new InvalidCastException($"{value.GetType().Name} is not {type.Name}"),
        };

    static Dictionary<object, object?> FromMap(IDictionary map)
    {
        var plain = new Dictionary<object, object?>(map.Count);
        foreach (DictionaryEntry entry in map)
            plain.Add(entry.Key, From(entry.Value));
        return plain;
    }

    static Dictionary<object, object?> FromProperties(object value)
    {
        var properties = _properties.GetOrAdd(value.GetType(), type =>
            [.. type.GetProperties().Select(found => (JsonNamingPolicy.CamelCase.ConvertName(found.Name), found))]
        );
        var plain = new Dictionary<object, object?>(properties.Length);
        foreach (var (key, property) in properties)
            if (property.GetValue(value) is { } present)
                plain.Add(key, From(present));
        return plain;
    }

    static bool IsRecord(Type type) => !type.IsAssignableTo(typeof(IEnumerable)) && type.GetConstructors() is not [];

    /// <summary>A record takes the members that its constructor names, in any case; missing ones are zero.</summary>
    static object ToRecord(Type type, Dictionary<object, object?> map)
    {
        var constructor = type.GetConstructors()[0];
        var arguments = constructor
            .GetParameters()
            .Select(wanted =>
            {
                var name = map.Keys.FirstOrDefault(key =>
                    string.Equals(key as string, wanted.Name, StringComparison.OrdinalIgnoreCase)
                );
                return name == null ? null : To(wanted.ParameterType, map[name]);
            });
        return constructor.Invoke(arguments.ToArray());
    }
}
