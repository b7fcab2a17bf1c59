using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace PellamGames.Orvix.Models.Wire;

/// <summary>Typed values to the maps, lists and scalars that the packed format carries.</summary>
static class ToWire
{
    public static object? Data(object? value)
    {
        // An object that leads back to itself would end the whole program.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        return value switch
        {
            null or string or DateTime or Localize or Compressed or CalendarControlled => value,
            // They have no packed form, and are refused as they are: their properties would be no value to get back.
            decimal or Guid or TimeSpan or DateTimeOffset or DateOnly or TimeOnly => value,
            Enum member => WireProperty.ConverterOf(member.GetType())?.ConvertToSourceType(member.GetType(), member)
                ?? member,
            Model model => model.ToDictionary(),
            CommandList changes => Data(changes.ConvertToRequest()),
            IDictionary map => Map(map),
            Array array when IsPlain(array.GetType().GetElementType()!) => array,
            IEnumerable list => list.Cast<object?>().Select(Data).ToList(),
            _ when value.GetType().IsPrimitive => value,
            _ => Properties(value),
        };
    }

    /// <summary>
    /// A record's map: what its declarations name, or every property of a record that declares nothing.
    /// </summary>
    public static Dictionary<string, object?> Properties(object item)
    {
        var type = item.GetType();
        bool keyedOnly = item is Model or Options;
        bool nulls = type.GetCustomAttribute<SerializationOptionsAttribute>()?.SerializeNulls ?? true;
        var map = new Dictionary<string, object?>();
        foreach (var property in WireProperty.Of(type))
        {
            if (!property.Property.CanRead || (keyedOnly && property.Declaration == null))
                continue;
            object? value = property.Property.GetValue(item);
            if (
                property.Declaration is { } key
                && (!key.IsSerializable || (value == null && !(nulls && key.SerializeNull)))
            )
                continue;
            Innermost(map, property.Path)
                .Add(
                    property.Key,
                    property.Converter is { } converter
                        ? converter.ConvertToSourceType(property.Property.PropertyType, value)
                        : Data(value)
                );
        }
        return map;
    }

    static object Map(IDictionary map)
    {
        var result = new Dictionary<object, object?>(map.Count);
        foreach (DictionaryEntry entry in map)
            result.Add(entry.Key, Data(entry.Value));
        return result;
    }

    static Dictionary<string, object?> Innermost(Dictionary<string, object?> map, string[] path)
    {
        foreach (string step in path.AsSpan(..^1))
        {
            if (!map.TryGetValue(step, out object? inner))
                map.Add(step, inner = new Dictionary<string, object?>());
            map =
                inner as Dictionary<string, object?>
                ?? throw new InvalidOperationException($"The key '{step}' holds both a value and further keys.");
        }
        return map;
    }

    static bool IsPlain(Type type) => type.IsPrimitive || type == typeof(string);
}
