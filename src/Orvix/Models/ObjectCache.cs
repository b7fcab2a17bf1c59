using System.Collections.Concurrent;

namespace PellamGames.Orvix;

/// <summary>One instance per id, so that every holder of a live record sees the same object.</summary>
public sealed class ModelCache<T> : ITracker
    where T : class
{
    readonly ConcurrentDictionary<string, T?> _cache = [];

    public T? this[string id]
    {
        get => _cache.GetValueOrDefault(id);
        set => _cache[id] = value;
    }

    public ICollection<T?> Values => _cache.Values;

    public T? Get(string id, Func<string, T?> onNotFound) => this[id] ?? Keep(id, onNotFound(id));

    public async Task<T?> GetAsync(string id, Func<string, Task<T?>> onNotFound) =>
        this[id] ?? Keep(id, await onNotFound(id).ConfigureAwait(false));

    public void Remove(string id) => _cache.TryRemove(id, out _);

    void ITracker.Track(string id, object? item) => this[id] = (T?)item;

    void ITracker.UnTrack(string id, object? item) => _cache.TryRemove(new(id, (T?)item));

    T? Keep(string id, T? loaded) => loaded == null ? null : _cache[id] = loaded;
}

/// <summary>The caches of one context, one for each kind of record.</summary>
public sealed class ObjectCache
{
    readonly ConcurrentDictionary<Type, object> _caches = [];

    public ModelCache<T> GetCache<T>()
        where T : class => (ModelCache<T>)_caches.GetOrAdd(typeof(T), static _ => new ModelCache<T>());

    public T? Get<T>(string id)
        where T : class => GetCache<T>()[id];

    public T? Get<T>(string id, Func<string, T?> onNotFound)
        where T : class => GetCache<T>().Get(id, onNotFound);

    public Task<T?> GetAsync<T>(string id, Func<string, Task<T?>> onNotFound)
        where T : class => GetCache<T>().GetAsync(id, onNotFound);
}
