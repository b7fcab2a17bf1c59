using VexoGame.Base;
using VexoGame.LocalBackend;
using VexoGame.Rules.Content;

namespace VexoGame.Tests.Wire;

/// <summary>A backend with the shipped content, a clock that stands still, and a player file of its own.</summary>
sealed class TestBackend : IAsyncDisposable
{
    /// <summary>A Monday in a week with a duel.</summary>
    static readonly DateTime Start = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);

    static readonly Lazy<JsonMap> Document = new(() => ContentCompiler.Compile(ContentFolder.Path, Start).Document);

    readonly TemporaryFolder _folder;

    static TestBackend() => Logger.Setup();

    TestBackend(TemporaryFolder folder, FixedClock clock, Backend backend) => (_folder, Clock, Backend) = (folder, clock, backend);

    public FixedClock Clock { get; }

    public Backend Backend { get; }

    public static async Task<TestBackend> StartAsync()
    {
        var folder = new TemporaryFolder();
        var clock = new FixedClock(Start);
        var options = new BackendOptions { Clock = clock, Random = new SeededRandom(1) };
        return new TestBackend(folder, clock, await Backend.StartAsync(folder.Path, Document.Value, options));
    }

    public async Task<WireCaller> SignInAsync(string profileType = "Default_Profile")
    {
        var caller = new WireCaller(Backend) { ProfileType = profileType };
        await caller.SignInAsync(Guid.NewGuid().ToString());
        return caller;
    }

    public async ValueTask DisposeAsync()
    {
        await Backend.DisposeAsync();
        _folder.Dispose();
    }
}
