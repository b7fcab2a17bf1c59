namespace VexoGame.Core.AssetManagement;

/// <summary>An asset in the cache, and how many hold it.</summary>
sealed class AssetData(string id, bool keepAlwaysLoaded)
{
    public string Id => id;
    public bool KeepAlwaysLoaded => keepAlwaysLoaded;

    /// <summary>Null while it loads.</summary>
    public object? Object { get; set; }
    public int RefCount { get; set; } = 1;

    /// <summary>The load that all who ask meanwhile wait for.</summary>
    public Task Loading { get; set; } = Task.CompletedTask;
}
