using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>Names the wire key, or the path of nested keys, under which a property travels.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public class KeyAttribute(params string[] path) : Attribute
{
    public string? Key { get; } = path.Length == 1 ? path[0] : null;
    public string[]? Path { get; } = path.Length > 1 ? path : null;

    /// <summary>False for what only the backend sets.</summary>
    public bool IsSerializable { get; set; } = true;

    /// <summary>False leaves the key out when there is no value.</summary>
    public bool SerializeNull { get; set; } = true;

    /// <summary>Needed only where the property's type alone doesn't tell how its value travels.</summary>
    public Type? Converter { get; set; }

    public TypeConverter? GetConverter() => TypeConverter.GetConverter(Converter);
}

/// <summary>
/// Names a key whose value comes in several forms, such as a plain text or a localized one. Each form has a property of
/// its own, which takes the value only when it is of the property's type. Such values are read, never sent.
/// </summary>
public sealed class FormAttribute : KeyAttribute
{
    public FormAttribute(params string[] path)
        : base(path) => IsSerializable = false;

    /// <summary>The property also takes what the backend has rendered of a richer form.</summary>
    public bool Rendered { get; set; }

    internal bool Accepts(Type type, ref object? value)
    {
        if (Rendered && value is Localize text)
            value = text.Rendered;
        else if (Rendered && value is CalendarControlled controlled)
            value = type.IsInstanceOfType(controlled.Rendered)
                ? controlled.Rendered
                : throw new InvalidCastException($"The calendar has set '{controlled.Rendered}' for a {type.Name}.");
        return type.IsInstanceOfType(value);
    }
}

/// <summary>Where a request option travels.</summary>
public enum OptionType
{
    Query = 0,
    Body = 1,
    Header = 2,
}

/// <summary>Names the key and the place of a request option; without a key it holds further options.</summary>
public sealed class OptionAttribute(string key = "", OptionType @for = OptionType.Query) : KeyAttribute(key)
{
    public OptionType For { get; } = @for;
}

/// <summary>Says for a whole record whether absent values are written.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SerializationOptionsAttribute : Attribute
{
    public bool SerializeNulls { get; set; } = true;
}

/// <summary>The text by which an enumeration member travels.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StrValueAttribute(string value) : Attribute
{
    public string Value { get; } = value;
}

/// <summary>The notification command whose payload a class holds.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NotificationCmdAttribute(string cmd) : Attribute
{
    public string Cmd { get; } = cmd;
}
