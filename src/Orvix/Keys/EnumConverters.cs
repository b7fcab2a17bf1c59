using System.Collections;
using System.Reflection;

namespace PellamGames.Orvix;

/// <summary>Enumerations that travel as texts, each member's declared by <see cref="StrValueAttribute"/>.</summary>
public class StringToEnumConverter<T> : TypeConverter
    where T : struct, Enum
{
    readonly Dictionary<string, T> _values = [];
    readonly Dictionary<T, string> _texts = [];

    public StringToEnumConverter()
    {
        foreach (var member in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (member.GetCustomAttribute<StrValueAttribute>() is { Value: var text })
            {
                var value = (T)member.GetValue(null)!;
                _values.Add(text, value);
                _texts.Add(value, text);
            }
    }

    public T GetEnum(string? text) => text == null ? default : _values.GetValueOrDefault(text);

    public string? GetString(T value) => _texts.GetValueOrDefault(value);

    public override object? ConvertToDestinationType(Type destinationType, object? source, Context? context) =>
        source switch
        {
            string text => GetEnum(text),
            null => destinationType == typeof(T?) ? null : default(T),
            _ => throw new ArgumentException($"{source} is not a text for {typeof(T).Name}", nameof(source)),
        };

    public override object? ConvertToSourceType(Type destinationType, object? destination) =>
        destination == null ? null : GetString((T)destination);
}

/// <summary>Lists of enumeration members that travel as texts.</summary>
public sealed class StringListToEnumConverter<T> : StringToEnumConverter<T>
    where T : struct, Enum
{
    public override object? ConvertToDestinationType(Type destinationType, object? source, Context? context) =>
        ((IEnumerable?)source)
            ?.Cast<object?>()
            .Select(item =>
                GetEnum(item as string ?? throw new ArgumentException($"{item} is not a text", nameof(source)))
            )
            .ToList();

    public override object? ConvertToSourceType(Type destinationType, object? destination) =>
        ((IEnumerable<T>?)destination)?.Select(GetString).ToList();
}

/// <summary>Enumerations that travel as numbers.</summary>
public sealed class EnumConverter : TypeConverter
{
    public override object? ConvertToDestinationType(Type destinationType, object? source, Context? context) =>
        Enum.ToObject(
            Nullable.GetUnderlyingType(destinationType) ?? destinationType,
            source ?? throw new ArgumentNullException(nameof(source))
        );

    public override object? ConvertToSourceType(Type destinationType, object? destination) =>
        destination == null ? null : Convert.ToInt32(destination, null);
}
