namespace VexoGame.Base;

/// <summary>What dictionaries lack.</summary>
public static class DictionaryExtensions
{
    /// <summary>A new dictionary of the pairs that pass, in the same order.</summary>
    public static Dictionary<TKey, TValue> Filter<TKey, TValue>(
        this IReadOnlyDictionary<TKey, TValue> dictionary,
        Func<KeyValuePair<TKey, TValue>, bool> predicate
    )
        where TKey : notnull => new(dictionary.Where(predicate));
}
