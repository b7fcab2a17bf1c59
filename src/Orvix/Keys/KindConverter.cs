using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>
/// Records that say, under a key of theirs, of which kind they are: one alone, a list of them, or a map by name, as the
/// property wants it. An unknown kind leaves an empty place, so that lists keep their positions and maps their names.
/// </summary>
public abstract class KindConverter<K, T>(string key) : TypeConverter
    where K : struct, Enum
    where T : Model
{
    public override object? ConvertToDestinationType(Type destinationType, object? source, Context? context)
    {
        if (destinationType.IsAssignableTo(typeof(IDictionary)))
            return ReadMap((IDictionary?)source, context);
        if (destinationType.IsAssignableTo(typeof(IList)))
            return ((IList?)source ?? Array.Empty<object>())
                .Cast<object?>()
                .Select(item => Read(item, context))
                .ToList();
        return Read(source, context);
    }

    public override object? ConvertToSourceType(Type destinationType, object? destination) => Model.ToData(destination);

    public T? Read(object? source, Context? context) =>
        source is IDictionary map && Make(HelperUtil.GetEnum<K>(map, key)) is { } item
            ? Model.Fill(item, map, context)
            : null;

    public Dictionary<string, T?> ReadMap(IDictionary? source, Context? context)
    {
        var items = new Dictionary<string, T?>();
        foreach (DictionaryEntry entry in source ?? new Hashtable())
            items.Add((string)entry.Key, Read(entry.Value, context));
        return items;
    }

    /// <summary>An empty record of the kind, or null for a kind that this version doesn't know.</summary>
    protected abstract T? Make(K kind);
}
