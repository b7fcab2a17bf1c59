using VexoGame.Base;
using VexoGame.LocalBackend;
using VexoGame.Rules;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Wire;

/// <summary>A backend with the shipped content, a clock that stands still, and a player file of its own.</summary>
sealed class TestBackend : IAsyncDisposable
{
    /// <summary>A Monday in a week with a duel.</summary>
    static readonly DateTime _start = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);

    static readonly Lazy<JsonMap> _document = new(() => Compile(_start));

    static readonly Lazy<GameData> _tables = new(() =>
        GameData.Build(_document.Value, new FixedClock(_start), new English())
    );

    readonly TemporaryFolder _folder;

    static TestBackend() => Logger.Setup();

    TestBackend(TemporaryFolder folder, FixedClock clock, Backend backend) =>
        (_folder, Clock, Backend) = (folder, clock, backend);

    /// <summary>The tables of the same document, for a test to look prices up.</summary>
    public static GameData Game => _tables.Value;

    public FixedClock Clock { get; }

    public Backend Backend { get; private set; }

    /// <param name="edit">Makes another edition of the content.</param>
    public static async Task<TestBackend> StartAsync(Action<JsonMap>? edit = null)
    {
        var folder = new TemporaryFolder();
        var clock = new FixedClock(_start);
        var document = edit == null ? _document.Value : Compile(_start, edit);
        return new TestBackend(folder, clock, await StartAsync(folder, clock, document));
    }

    /// <summary>Ends the backend and starts it again at a later time, as players do.</summary>
    public async Task RestartAsync(DateTime later, Action<JsonMap>? edit = null)
    {
        await Backend.DisposeAsync();
        Clock.UtcNow = later;
        Backend = await StartAsync(_folder, Clock, Compile(later, edit));
    }

    static Task<Backend> StartAsync(TemporaryFolder folder, FixedClock clock, JsonMap document) =>
        Backend.StartAsync(
            folder.Path,
            document,
            new BackendOptions
            {
                Clock = clock,
                Random = new SeededRandom(1),
                AllowsDebugging = true,
            }
        );

    static JsonMap Compile(DateTime now, Action<JsonMap>? edit = null)
    {
        var document = ContentCompiler.Compile(ContentFolder.Path, now).Document;
        edit?.Invoke(document);
        return document;
    }

    public async Task<WireCaller> SignInAsync(string profileType = "Default_Profile", string? device = null)
    {
        var caller = new WireCaller(Backend.Address, Backend.ApiKey) { ProfileType = profileType };
        await caller.SignInAsync(device ?? Guid.NewGuid().ToString());
        return caller;
    }

    public async ValueTask DisposeAsync()
    {
        await Backend.DisposeAsync();
        _folder.Dispose();
    }
}
