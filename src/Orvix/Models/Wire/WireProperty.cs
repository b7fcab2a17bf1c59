using System.Collections.Concurrent;
using System.Reflection;

namespace PellamGames.Orvix.Models.Wire;

/// <summary>What the declarations of one property say about its way over the wire; worked out once per type.</summary>
sealed class WireProperty
{
    static readonly ConcurrentDictionary<Type, WireProperty[]> _known = [];

    WireProperty(PropertyInfo property)
    {
        Property = property;
        Declaration = property.GetCustomAttribute<KeyAttribute>(inherit: false);
        Path = Declaration?.Path ?? [Declaration?.Key ?? property.Name];
        Converter = Declaration?.GetConverter() ?? ConverterOf(property.PropertyType);
    }

    public PropertyInfo Property { get; }
    public KeyAttribute? Declaration { get; }
    public string[] Path { get; }
    public TypeConverter? Converter { get; }

    public string Key => Path[^1];

    /// <summary>
    /// The type's own properties first, then those of each base. The order is that of every map that is sent.
    /// A property that a subclass declares anew stands for both.
    /// </summary>
    public static WireProperty[] Of(Type type) => _known.GetOrAdd(type, Read);

    static WireProperty[] Read(Type type)
    {
        var properties = new Dictionary<string, WireProperty>();
        for (var level = type; level != null; level = level.BaseType)
            foreach (var property in level.GetProperties(Declared))
                if (property.GetIndexParameters().Length == 0)
                    properties.TryAdd(property.Name, new WireProperty(property));
        return [.. properties.Values];
    }

    const BindingFlags Declared = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>An enumeration whose members declare wire texts travels by them, alone or in a list.</summary>
    public static TypeConverter? ConverterOf(Type type)
    {
        var converter = typeof(StringToEnumConverter<>);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            (type, converter) = (type.GenericTypeArguments[0], typeof(StringListToEnumConverter<>));
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsEnum && type.GetFields().Any(member => member.IsDefined(typeof(StrValueAttribute)))
            ? TypeConverter.GetConverter(converter.MakeGenericType(type))
            : null;
    }
}
