using VexoGame.Engine;

namespace VexoGame.Core.AssetManagement;

/// <summary>
/// Content that came with the game: nothing to download, and an address is the name of a picture file.
/// </summary>
public sealed class LocalBundles(string folder) : IContentBundles
{
    /// <summary>Only what can be loaded: other kinds of pictures would leave a blank.</summary>
    readonly Lazy<ILookup<string, string>> _files = new(() =>
        (Directory.Exists(folder) ? Directory.EnumerateFiles(folder) : [])
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".png" or ".webp")
            .ToLookup(file => Path.GetFileNameWithoutExtension(file))
    );

    /// <summary>The pictures that lie beside the program.</summary>
    public static LocalBundles Installed { get; } = new(Path.Combine(AppContext.BaseDirectory, "assets", "pictures"));

    public IEnumerable<string> Files => _files.Value.SelectMany(sameName => sameName);

    public bool Has(string address) => _files.Value.Contains(address);

    public Task InitializeAsync() => Task.CompletedTask;

    public Task<IReadOnlyList<string>> CheckForCatalogUpdatesAsync() => Task.FromResult<IReadOnlyList<string>>([]);

    public Task UpdateCatalogsAsync(IReadOnlyList<string> catalogs) => Task.CompletedTask;

    public Task<long> GetDownloadSizeAsync(string label) => Task.FromResult(0L);

    public Task DownloadAsync(string label, Action<DownloadStatus> report) => Task.CompletedTask;

    public Task<object?> LoadAssetAsync(string address) =>
        Task.FromResult<object?>(_files.Value[address].FirstOrDefault() is { } file ? Texture.FromFile(file) : null);

    public void Release(object asset) => (asset as Texture)?.Release();
}
