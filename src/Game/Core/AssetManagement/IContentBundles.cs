namespace VexoGame.Core.AssetManagement;

/// <summary>How far a download has come, in bytes.</summary>
public readonly record struct DownloadStatus(long DownloadedBytes, long TotalBytes)
{
    public float Percent => TotalBytes == 0 ? 1 : (float)DownloadedBytes / TotalBytes;
}

/// <summary>Where pictures, templates and other assets come from. A step that fails throws.</summary>
public interface IContentBundles
{
    Task InitializeAsync();

    Task<IReadOnlyList<string>> CheckForCatalogUpdatesAsync();

    Task UpdateCatalogsAsync(IReadOnlyList<string> catalogs);

    /// <summary>The bytes of a label that are still missing on this device.</summary>
    Task<long> GetDownloadSizeAsync(string label);

    /// <summary>Fetches what is missing; the status may be read from the loop while it runs.</summary>
    Task DownloadAsync(string label, Action<DownloadStatus> report);

    /// <summary>Whether there is something at an address. Asked in every frame, so it must be quick.</summary>
    bool Has(string address);

    /// <summary>The asset at an address, or null when there is none.</summary>
    Task<object?> LoadAssetAsync(string address);

    void Release(object asset);
}
