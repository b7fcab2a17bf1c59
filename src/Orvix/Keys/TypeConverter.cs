namespace PellamGames.Orvix;

/// <summary>
/// Translates between a wire value and a property's value. There is one shared instance per converter type.
/// </summary>
public abstract class TypeConverter
{
    static readonly Dictionary<Type, TypeConverter> _shared = [];
    static readonly Lock _gate = new();

    public virtual bool IsCacheable => true;

    public virtual object? ConvertToDestinationType(Type destinationType, object? source, Context? context) => source;

    public virtual object? ConvertToSourceType(Type destinationType, object? destination) => destination;

    public object? ConvertToDestinationType(object? source) =>
        source == null ? null : ConvertToDestinationType(source.GetType(), source, null);

    public object? CovertToSourceType(object? destination) =>
        destination == null ? null : ConvertToSourceType(destination.GetType(), destination);

    public static TypeConverter? GetConverter(Type? converterType)
    {
        if (converterType == null)
            return null;
        lock (_gate)
        {
            if (_shared.TryGetValue(converterType, out var converter))
                return converter;
            converter = (TypeConverter)Activator.CreateInstance(converterType)!;
            if (converter.IsCacheable)
                _shared.Add(converterType, converter);
            return converter;
        }
    }

    public static T GetConverter<T>()
        where T : TypeConverter => (T)GetConverter(typeof(T))!;

    public static T GetEnum<T>(string? text)
        where T : struct, Enum => GetConverter<StringToEnumConverter<T>>().GetEnum(text);

    public static string? GetString<T>(T value)
        where T : struct, Enum => GetConverter<StringToEnumConverter<T>>().GetString(value);
}
