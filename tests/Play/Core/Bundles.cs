using VexoGame.Core;
using VexoGame.Core.AssetManagement;

namespace VexoGame.Tests.Play.Core;

/// <summary>Content that fails as often as told, has the size it is told, and answers loads when told.</summary>
sealed class Bundles : IContentBundles
{
    public int Failures { get; set; }
    public long Size { get; set; }
    public int Attempts { get; private set; }
    public List<string> Loads { get; } = [];
    public List<object> Released { get; } = [];
    public TaskCompletionSource<object?> Arrival { get; set; } = new();

    public bool Has(string address) => address == "poster";

    public Task InitializeAsync() =>
        ++Attempts <= Failures ? Task.FromException(new IOException("offline")) : Task.CompletedTask;

    public Task<IReadOnlyList<string>> CheckForCatalogUpdatesAsync() => Task.FromResult<IReadOnlyList<string>>([]);

    public Task UpdateCatalogsAsync(IReadOnlyList<string> catalogs) => Task.CompletedTask;

    public Task<long> GetDownloadSizeAsync(string label) => Task.FromResult(Size);

    public async Task DownloadAsync(string label, Action<DownloadStatus> report)
    {
        report(new(Size / 2, Size));
        await CoroutineExecuter.Instance.WaitReal(1);
    }

    public Task<object?> LoadAssetAsync(string address)
    {
        Loads.Add(address);
        return Arrival.Task;
    }

    public void Release(object asset) => Released.Add(asset);
}
