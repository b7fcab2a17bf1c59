using VexoGame.Engine;

namespace VexoGame.Core.AssetManagement;

/// <summary>
/// Content that came with the game: nothing to download, and an address is the name of a picture file.
/// </summary>
public sealed class LocalBundles(string folder) : IContentBundles
{
    readonly Lazy<HashSet<string>> _names = new(() =>
        Directory.Exists(folder)
            ? [.. Directory.EnumerateFiles(folder).Select(file => Path.GetFileNameWithoutExtension(file))]
            : []
    );

    /// <summary>The pictures that lie beside the program.</summary>
    public static LocalBundles Installed { get; } = new(Path.Combine(AppContext.BaseDirectory, "assets", "pictures"));

    public bool Has(string address) => _names.Value.Contains(address);

    public Task InitializeAsync() => Task.CompletedTask;

    public Task<IReadOnlyList<string>> CheckForCatalogUpdatesAsync() => Task.FromResult<IReadOnlyList<string>>([]);

    public Task UpdateCatalogsAsync(IReadOnlyList<string> catalogs) => Task.CompletedTask;

    public Task<long> GetDownloadSizeAsync(string label) => Task.FromResult(0L);

    public Task DownloadAsync(string label, Action<DownloadStatus> report) => Task.CompletedTask;

    public Task<object?> LoadAssetAsync(string address)
    {
        string? file = new[] { ".webp", ".png" }
            .Select(ending => Path.Combine(folder, Path.GetFileName(address) + ending))
            .FirstOrDefault(File.Exists);
        return Task.FromResult<object?>(file == null ? null : Texture.FromFile(file));
    }

    public void Release(object asset) => (asset as Texture)?.Release();
}
