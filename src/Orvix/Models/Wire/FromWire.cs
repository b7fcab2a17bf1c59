/*
 * Turns decoded data into typed objects by reflection. Merge walks the properties of an object,
 * looks up each one's key path and sets what it finds, through a converter if there is one and
 * else through ToType. ToType calls itself for elements, keys and values, and comes back to Merge
 * for nested objects, so one call can fill a whole tree. The helpers for scalars and collections
 * return null for "not mine", and ToType throws only when nothing has applied.
 */
using System.Collections;
using System.Collections.ObjectModel;
using System.Globalization;

namespace PellamGames.Orvix.Models.Wire;

/// <summary>Decoded maps, lists and scalars to typed values.</summary>
static class FromWire
{
    /// <summary>
    /// Text without an offset counts as UTC, and text with one is converted: 12:00+02:00 becomes
    /// 10:00.
    /// </summary>
    const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    /// <summary>Fills the properties whose keys the map holds; all others keep their value.</summary>
    public static void Merge(object item, IDictionary map, Context? context)
    {
        foreach (var property in WireProperty.Of(item.GetType()))
            try
            {
                // Properties set before a failure stay set. The innermost Merge adds the member's
                // name as an inner exception, and the filter lets such an exception pass through
                // the outer levels unchanged, so the message names the deepest member.
                Merge(item, property, map, context);
            }
            catch (InvalidOperationException e) when (e.InnerException == null)
            {
                // The types alone don't lead to the value that doesn't fit.
                string member = $"{item.GetType().Name}.{property.Property.Name}";
                throw new InvalidOperationException(e.Message, new FormatException($"It was for {member}.", e));
            }
    }

    /// <summary>The first rule that applies decides: as it is, as a scalar, as a map, as a list.</summary>
    public static object? ToType(Type target, object? data, Context? context)
    {
        // A value that already fits is handed on itself, not copied, so the object shares it with
        // the decoded data. Null passes for any target; SetValue then stores the default, such as
        // 0 for an int.
        if (data == null || target.IsInstanceOfType(data))
            return data;
        var type = Nullable.GetUnderlyingType(target) ?? target;
        return ToScalar(type, data)
            ?? data switch
            {
                IDictionary map => ToObject(type, map, context),
                List<object?> list => ToCollection(type, list, context),
                _ => null,
            }
            ?? throw new InvalidOperationException(
                $"Conversion not supported from {data.GetType().FullName} To {target.FullName}"
            );
    }

    static void Merge(object item, WireProperty property, IDictionary map, Context? context)
    {
        var type = property.Property.PropertyType;
        // CanWrite is true for a private setter too, so on a Model it is the missing declaration
        // that keeps such a property out.
        if (!property.Property.CanWrite || (item is Model && property.Declaration == null))
            return;
        if (!TryFind(map, property.Path, out object? value))
            return;
        if (property.Declaration is FormAttribute form && !form.Accepts(type, ref value))
            return;
        // The converter comes first because it can make a subclass for an abstract type; without
        // one, abstract types and interfaces are skipped silently.
        if (property.Converter is { } converter)
            property.Property.SetValue(item, converter.ConvertToDestinationType(type, value, context));
        else if (!type.IsAbstract)
            property.Property.SetValue(item, ToType(type, value, context));
    }

    static bool TryFind(IDictionary map, string[] path, out object? value)
    {
        value = null;
        foreach (string step in path.AsSpan(..^1))
        {
            if (map[step] is not IDictionary inner)
                return false;
            map = inner;
        }
        // A key that is present with null counts as found and overwrites the property; only a
        // missing key leaves it alone.
        if (!map.Contains(path[^1]))
            return false;
        value = map[path[^1]];
        return true;
    }

    static object? ToScalar(Type type, object data)
    {
        // Enums need their own test, as GetTypeCode reports their underlying number type.
        if (data is not IConvertible || type.IsEnum || Type.GetTypeCode(type) == TypeCode.Object)
            return null;
        try
        {
            // The packed format writes a date as its clock reads, so a local one would come back shifted.
            return type == typeof(DateTime) && data is string text
                ? DateTime.Parse(text, CultureInfo.InvariantCulture, Utc)
                : Convert.ChangeType(data, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException)
        {
            // Text "abc" or 300 for a byte ends here and becomes the error in ToType. A double of
            // 2.5 for an int doesn't fail: it rounds to 2.
            return null;
        }
    }

    static object? ToObject(Type type, IDictionary map, Context? context)
    {
        if (ArgumentsOf(type, typeof(Dictionary<,>)) is { } arguments)
            return ToDictionary(type, arguments, map, context);
        if (ArgumentsOf(type, typeof(ReadOnlyDictionary<,>)) is { } readOnly)
        {
            var inner = typeof(Dictionary<,>).MakeGenericType(readOnly);
            return Activator.CreateInstance(type, ToDictionary(inner, readOnly, map, context));
        }
        object item = CreateInstance(type, context);
        if (item is Model model)
            return Model.Fill(model, map, context);
        Merge(item, map, context);
        return item;
    }

    static IDictionary ToDictionary(Type type, Type[] arguments, IDictionary map, Context? context)
    {
        var result = (IDictionary)Activator.CreateInstance(type, map.Count)!;
        // Keys are converted too, so 1 and "1" become the same string key, and Add throws on the
        // second.
        foreach (DictionaryEntry entry in map)
            result.Add(ToType(arguments[0], entry.Key, context)!, ToType(arguments[1], entry.Value, context));
        return result;
    }

    static object? ToCollection(Type type, List<object?> list, Context? context)
    {
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, list.Count);
            for (int i = 0; i < list.Count; i++)
                array.SetValue(ToType(type.GetElementType()!, list[i], context), i);
            return array;
        }
        if (ArgumentsOf(type, typeof(List<>)) is [var element])
            return ToList(element, list, context);
        if (ArgumentsOf(type, typeof(ReadOnlyCollection<>)) is [var readOnly])
            return Activator.CreateInstance(type, ToList(readOnly, list, context));
        // Only arrays and the two exact generic types are built; a HashSet, for example, ends in
        // ToType's error.
        return null;
    }

    static IList ToList(Type element, List<object?> list, Context? context)
    {
        var result = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(element), list.Count)!;
        foreach (object? item in list)
            result.Add(ToType(element, item, context));
        return result;
    }

    /// <summary>
    /// Prefers a public constructor that takes the context; without one, or without a context, the
    /// type needs a public parameterless constructor.
    /// </summary>
    static object CreateInstance(Type type, Context? context) =>
        context != null && type.GetConstructor([typeof(Context)]) is { } constructor
            ? constructor.Invoke([context])
            : Activator.CreateInstance(type)!;

    static Type[]? ArgumentsOf(Type type, Type definition) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == definition ? type.GenericTypeArguments : null;
}
