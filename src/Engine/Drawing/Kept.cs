namespace VexoGame.Engine;

/// <summary>
/// Things that every frame asks for, each made once. When there are too many it starts over; what it lets go of may
/// still be in a picture, so nothing is disposed of here.
/// </summary>
sealed class Kept<TKey, TValue>(int most, Func<TKey, TValue> make)
    where TKey : notnull
{
    readonly Dictionary<TKey, TValue> _things = [];

    public TValue this[TKey key]
    {
        get
        {
            if (_things.TryGetValue(key, out var thing))
                return thing;
            if (_things.Count >= most)
                _things.Clear();
            return _things[key] = make(key);
        }
    }
}
