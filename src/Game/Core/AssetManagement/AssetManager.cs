using VexoGame.Base;

namespace VexoGame.Core.AssetManagement;

/// <summary>Prepares the content at start, then hands out assets by address: each is loaded once and counted.</summary>
public sealed class AssetManager(IContentBundles bundles, string preloadLabel = "preload") : MonoSingleton<AssetManager>
{
    readonly Dictionary<string, AssetData> _entries = [];
    readonly AddressableDownloader _downloader = new(bundles);
    bool _initialized;

    /// <summary>Ends when everything needed from the start is on this device.</summary>
    public async Task InitAssetsAsync(
        Action onStarted,
        UpdateDownloadProgressCallback reportProgress,
        Func<long, Task> askForDownload
    )
    {
        await Retry(InitAddressablesAsync, "Initialize content", "Failed to initialize content.");
        await Retry(UpdateCatalogAsync, "Update Catalog", "Failed to update catalog.");
        await Retry(
            () => DownloadPreloadAssetsAsync(preloadLabel, onStarted, reportProgress, askForDownload),
            "Preload assets",
            "Failed to preload assets"
        );
    }

    Task Retry(Func<Task> step, string status, string error) =>
        TaskTools.RetryTaskAsync(this, step, status, error, useTimeLimit: true);

    public async Task InitAddressablesAsync()
    {
        if (_initialized)
            return;
        await bundles.InitializeAsync();
        _initialized = true;
    }

    public async Task UpdateCatalogAsync()
    {
        var catalogs = await bundles.CheckForCatalogUpdatesAsync();
        if (catalogs.Count == 0)
        {
            Logger.Log("[AssetManager.UpdateCatalogAsync] No catalogs to update");
            return;
        }
        Logger.Log($"[AssetManager.UpdateCatalogAsync] Catalogs to update: {catalogs.Count}");
        await bundles.UpdateCatalogsAsync(catalogs);
    }

    /// <summary>A large download is first asked for, when there is somebody to ask.</summary>
    public async Task DownloadPreloadAssetsAsync(
        string label,
        Action onStarted,
        UpdateDownloadProgressCallback reportProgress,
        Func<long, Task>? askForDownload
    )
    {
        if (askForDownload != null)
            await _downloader.CheckAndShowPromptDownload(label, askForDownload);
        Logger.Log("[AssetManager.DownloadPreloadAssets] Started downloading of preload assets");
        await _downloader.CheckContentUpdateAsync(label, onStarted, reportProgress);
        Logger.Log("[AssetManager.DownloadPreloadAssets] Preload resource check finished download");
    }

    /// <summary>
    /// The asset at an address, or null when there is none of that kind. Each call takes a reference, to be given
    /// back with <see cref="UnloadObject"/>. What is loaded already is answered at once.
    /// </summary>
    public async Task<T?> GetObject<T>(string? key, bool keepAlwaysLoaded = false)
        where T : class
    {
        if (string.IsNullOrEmpty(key))
        {
            Logger.LogError($"[AssetManager:GetObject] Error loading asset. Key '{key}' is invalid");
            return null;
        }
        if (_entries.TryGetValue(key, out var entry))
            entry.RefCount++;
        else
        {
            entry = _entries[key] = new AssetData(key, keepAlwaysLoaded);
            entry.Loading = LoadAssetRoutine(entry);
        }
        await entry.Loading;
        return entry.Object as T;
    }

    /// <summary>Whether a bundle has something at an address.</summary>
    public bool Has(string key) => bundles.Has(key);

    /// <summary>The asset, if it is loaded. One that a bundle has and nobody asked for yet is on its way then.</summary>
    public T? Find<T>(string key)
        where T : class
    {
        if (_entries.TryGetValue(key, out var entry))
            return entry.Object as T;
        if (bundles.Has(key))
            TaskTools.CheckAndCatchExceptions(GetObject<T>(key, keepAlwaysLoaded: true));
        return null;
    }

    async Task LoadAssetRoutine(AssetData entry)
    {
        object? loaded = null;
        try
        {
            loaded = await bundles.LoadAssetAsync(entry.Id);
        }
        catch (Exception fault)
        {
            Logger.LogException(fault, $"[AssetManager.LoadAssetRoutine] Could not read asset: {entry.Id}");
        }
        bool wanted = _entries.GetValueOrDefault(entry.Id) == entry;
        if (loaded == null)
        {
            Logger.LogError($"[AssetManager.LoadAssetRoutine] Failed to load asset: {entry.Id}");
            if (wanted)
                _entries.Remove(entry.Id); // the next request tries again
        }
        else if (wanted)
            entry.Object = loaded;
        else
            bundles.Release(loaded); // given back before it came
    }

    /// <summary>Gives back one reference; the last one frees the asset.</summary>
    public void UnloadObject(string key)
    {
        if (_entries.TryGetValue(key, out var entry) && --entry.RefCount <= 0)
            Free(entry);
    }

    /// <summary>Frees everything that is not kept, whoever holds it.</summary>
    public void UnloadAllAssets()
    {
        foreach (var entry in _entries.Values.Where(entry => !entry.KeepAlwaysLoaded).ToArray())
            Free(entry);
    }

    void Free(AssetData entry)
    {
        _entries.Remove(entry.Id);
        if (entry.Object != null)
            bundles.Release(entry.Object);
    }
}
