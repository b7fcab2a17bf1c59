using System.Collections;
using System.Reflection;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>Every record of the client library reads from the wire what it writes there.</summary>
public class RecordTests
{
    const BindingFlags Visible = BindingFlags.Public | BindingFlags.Instance;

    public static TheoryData<Type> Records =>
        [
            .. typeof(Model)
                .Assembly.GetExportedTypes()
                .Where(type => type is { IsAbstract: false, ContainsGenericParameters: false })
                .Where(type => type.GetConstructor([]) != null)
                .Where(type => !type.IsAssignableTo(typeof(Options)) && type.GetProperties(Visible).Any(Travels)),
        ];

    [Theory]
    [MemberData(nameof(Records))]
    public void Record_reads_what_it_writes(Type type)
    {
        object written = Fill(type, depth: 0)!;
        string sent = Json.Serialize(Model.ToData(written));
        object? read = Model.ToType(type, BinaryPacker.decode(Model.ToBytes(written)));
        Assert.Equal(sent, Json.Serialize(Model.ToData(read)));
        Assert.NotEqual("{}", sent);
    }

    static bool Travels(PropertyInfo property) =>
        property.CanWrite
        && property.GetCustomAttribute<KeyAttribute>() is { IsSerializable: true } and not FormAttribute;

    static object? Fill(Type type, int depth)
    {
        if (depth > 3)
            return null;
        object record = Activator.CreateInstance(type)!;
        foreach (var property in type.GetProperties(Visible).Where(Travels))
            if (ValueFor(property.PropertyType, depth) is { } value)
                property.SetValue(record, value);
        return record;
    }

    /// <summary>A value unlike the type's default.</summary>
    static object? ValueFor(Type wanted, int depth)
    {
        var type = Nullable.GetUnderlyingType(wanted) ?? wanted;
        if (type == typeof(string) || type == typeof(object))
            return "text";
        if (type == typeof(DateTime))
            return new DateTime(2026, 3, 4, 5, 6, 7, DateTimeKind.Utc);
        if (type.IsEnum)
            return Enum.GetValues(type).Cast<object>().Take(2).Last();
        if (type.IsPrimitive)
            return Convert.ChangeType(1, type, null);
        if (type.IsArray)
            return FillList(Array.CreateInstance(type.GetElementType()!, 1), type.GetElementType()!, depth);
        if (type.IsGenericType && type.IsAssignableTo(typeof(IEnumerable)))
            return FillCollection(type, depth);
        return type.IsAbstract || type.GetConstructor([]) == null ? null : Fill(type, depth + 1);
    }

    static object? FillCollection(Type type, int depth)
    {
        var arguments = type.GenericTypeArguments;
        bool isMap = arguments.Length == 2;
        var plain = (isMap ? typeof(Dictionary<,>) : typeof(List<>)).MakeGenericType(arguments);
        object filled = Activator.CreateInstance(plain)!;
        if (ValueFor(arguments[^1], depth) is not { } item)
            return type == plain ? filled : null;
        if (isMap)
            ((IDictionary)filled).Add(ValueFor(arguments[0], depth)!, item);
        else
            ((IList)filled).Add(item);
        return type == plain ? filled : Activator.CreateInstance(type, filled);
    }

    static Array? FillList(Array array, Type element, int depth)
    {
        if (ValueFor(element, depth) is not { } item)
            return null;
        array.SetValue(item, 0);
        return array;
    }
}
