using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>
/// Lists whose elements say, under a key of theirs, which record they are. An element of an unknown kind leaves an empty
/// place, so that positions stay those of the backend's list.
/// </summary>
public abstract class KindListConverter<K, T>(string key) : TypeConverter
    where K : struct, Enum
    where T : Model
{
    public override object ConvertToDestinationType(Type destinationType, object? source, Context? context) =>
        ((IList?)source ?? Array.Empty<object>()).Cast<IDictionary>().Select(Read).ToList();

    public override object? ConvertToSourceType(Type destinationType, object? destination) => Model.ToData(destination);

    protected abstract T? Make(K kind);

    T? Read(IDictionary map)
    {
        var item = Make(HelperUtil.GetEnum<K>(map, key));
        item?.Merge(map);
        return item;
    }
}
