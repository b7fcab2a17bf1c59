using System.Diagnostics.CodeAnalysis;
using VexoGame.Base;

namespace VexoGame.Rules.Content;

/// <summary>Reading what authors write, for the recipes that turn one entry into many rows.</summary>
static class Authoring
{
    /// <summary>A cell's value, gone from the map afterwards: what a recipe leaves goes on as it stands.</summary>
    [return: NotNullIfNotNull(nameof(otherwise))]
    public static T? Take<T>(this JsonMap map, string cell, T? otherwise = default) =>
        map.Remove(cell, out object? value) && value is T right ? right : otherwise;

    [return: NotNullIfNotNull(nameof(otherwise))]
    public static T? Get<T>(this JsonMap map, string cell, T? otherwise = default) =>
        map.GetValueOrDefault(cell) is T right ? right : otherwise;

    /// <summary>Nothing if the cell holds no number.</summary>
    public static double? Number(this JsonMap map, string cell) =>
        map.GetValueOrDefault(cell) switch
        {
            long whole => whole,
            double number => number,
            _ => null,
        };

    /// <summary>As the tables read it: in any case, and by default the first.</summary>
    public static T Member<T>(this JsonMap? map, string cell)
        where T : struct, Enum =>
        Enum.TryParse(map?.GetValueOrDefault(cell) as string, true, out T member) ? member : default;

    /// <summary>The objects of a list; whatever else is in it is passed over.</summary>
    public static IEnumerable<JsonMap> Maps(this JsonMap? map, string cell) => map.Items<JsonMap>(cell);

    public static IEnumerable<string> Texts(this JsonMap? map, string cell) => map.Items<string>(cell);

    static IEnumerable<T> Items<T>(this JsonMap? map, string cell) =>
        (map?.GetValueOrDefault(cell) as JsonList ?? []).OfType<T>();

    /// <summary>Every cell of a row and of the lists in it, with its place.</summary>
    public static IEnumerable<(string Place, string Cell, object? Value)> CellsIn(JsonMap row, string place = "") =>
        row.SelectMany(cell =>
            cell.Value is JsonList list
                ? list.OfType<JsonMap>().SelectMany((item, i) => CellsIn(item, $"{place}{cell.Key}[{i}]."))
                : [($"{place}{cell.Key}", cell.Key, cell.Value)]
        );

    /// <summary>Some wrestlers are only ever met, so nobody needs their shards.</summary>
    public static bool IsForHire(JsonMap wrestler) => wrestler.Get<bool>("showInRoster");

    public static JsonMap Copy(this JsonMap map) => map.Over([]);

    /// <summary>These cells laid over some defaults. A null takes a default away.</summary>
    public static JsonMap Over(this JsonMap map, JsonMap defaults)
    {
        var merged = new JsonMap();
        foreach (var (cell, value) in defaults)
            merged[cell] = value;
        foreach (var (cell, value) in map)
            merged[cell] = value;
        foreach (string cell in map.Keys)
            if (map[cell] == null)
                merged.Remove(cell);
        return merged;
    }

    public static JsonList List(params IEnumerable<object?> items)
    {
        var list = new JsonList();
        list.AddRange(items);
        return list;
    }
}
