using PellamGames.Orvix.Util;
using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Services;

/// <summary>What a stored record must hold for a client's change to be made.</summary>
sealed record Condition(string Type, object? Args)
{
    public bool Holds(object? record) =>
        (Type, Args) switch
        {
            ("and", List<object?> all) => all.TrueForAll(part => Read(part).Holds(record)),
            ("or", List<object?> any) => any.Exists(part => Read(part).Holds(record)),
            ("nor", List<object?> none) => !none.Exists(part => Read(part).Holds(record)),
            (_, Dictionary<object, object?> one) when one.GetValueOrDefault("field") is string field => Compare(
                field
                    .Split('.')
                    .Aggregate(record, (map, step) => (map as Dictionary<object, object?>)?.GetValueOrDefault(step)),
                one.GetValueOrDefault("value")
            ),
            _ => throw Unknown(),
        };

    bool Compare(object? known, object? value) =>
        Type switch
        {
            "eq" => AreEqual(known, value),
            "ne" => !AreEqual(known, value),
            "gt" => Order(known, value) > 0,
            "gte" => Order(known, value) >= 0,
            "lt" => Order(known, value) < 0,
            "lte" => Order(known, value) <= 0,
            "in" when value is List<object?> list => list.Exists(item => AreEqual(known, item)),
            "nin" when value is List<object?> list => !list.Exists(item => AreEqual(known, item)),
            "exists" when value is bool wanted => known != null == wanted,
            _ => throw Unknown(),
        };

    /// <summary>Maps and lists are equal when they look alike on the wire.</summary>
    static bool AreEqual(object? one, object? other) =>
        Order(one, other) == 0 || BinaryPacker.encode(one).AsSpan().SequenceEqual(BinaryPacker.encode(other));

    /// <summary>Nothing for values that have no order among each other.</summary>
    static int? Order(object? one, object? other) =>
        (one, other) switch
        {
            (long a, long b) => a.CompareTo(b),
            (long or double, long or double) => Convert.ToDouble(one).CompareTo(Convert.ToDouble(other)),
            (DateTime a, DateTime b) => a.CompareTo(b),
            (string a, string b) => string.CompareOrdinal(a, b),
            _ => null,
        };

    static Condition Read(object? part) =>
        part is Dictionary<object, object?> map && map.GetValueOrDefault("type") is string type
            ? new(type, map.GetValueOrDefault("args"))
            : throw Unknown();

    static RequestError Unknown() => new(400, BackendError.InvalidData, "The conditions can't be read.");
}
