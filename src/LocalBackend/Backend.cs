using System.Net;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.AspNetCore.WebSockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using VexoGame.Base;
using VexoGame.LocalBackend.Game;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Realtime;
using VexoGame.LocalBackend.Services;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Content;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend;

/// <summary>What may be set for one run of the backend; the defaults suit a player at home.</summary>
public sealed record BackendOptions
{
    /// <summary>Where a backend that runs alone, and the games that play against it, find their key.</summary>
    public const string KeyVariable = "RUCKUS_BACKEND_KEY";

    /// <summary>The port on loopback, or 0 for a free one.</summary>
    public int Port { get; init; }

    /// <summary>32 hex digits that every client has to show; a new key for each run unless given.</summary>
    public string ApiKey { get; init; } = Ids.New(bytes: 16);

    /// <summary>The settings for the game's clients: switches and limits of its features.</summary>
    public JsonMap Settings { get; init; } = [];

    /// <summary>
    /// The device that the backend is embedded on. When its id was lost and made anew, it goes on as the one who plays
    /// here.
    /// </summary>
    public string? OwnDevice { get; init; }

    /// <summary>For developers: switches debugging on in the settings, whatever they say.</summary>
    public bool AllowsDebugging { get; init; }

    public IServerClock Clock { get; init; } = new SystemClock();

    public IRandom Random { get; init; } = new SeededRandom(RandomNumberGenerator.GetInt32(int.MaxValue));
}

/// <summary>
/// The embedded backend: a web server on loopback that knows the game's rules and keeps the player in one file.
/// </summary>
public sealed class Backend : IAsyncDisposable
{
    public const string RealtimePath = "/realtime";

    readonly KestrelServer _server;
    readonly Func<Edition> _publish;
    Edition _edition;

    Backend(string dataFolder, Func<Edition> publish, BackendOptions options)
    {
        Clock = options.Clock;
        ApiKey = options.ApiKey;
        Settings = options.Settings;
        if (options.AllowsDebugging)
        {
            var debugging = Settings.Map("debugConfig");
            debugging["debugEnabled"] = true;
            debugging["consoleEnabled"] = true;
            Settings["debugConfig"] = debugging;
        }
        Random = options.Random;
        OwnDevice = options.OwnDevice;
        _publish = publish;
        _edition = publish();
        Store = PlayerStore.Open(dataFolder);
        Sessions = new Sessions(Clock);
        Realtime = new RealtimeHub(ApiKey, Sessions);
        Wallets = new PretendWallet(Path.GetFullPath(dataFolder), Clock, () => HasWallets);
        Events = new EventFile(dataFolder, () => Analytics.Text("backend-header-key", "x-app-key"), ApiKey);

        // The bare server starts far sooner than the usual host, and leaves the process's signals alone.
        var settings = new KestrelServerOptions { AddServerHeader = false };
        settings.Limits.MaxRequestBodySize = 1024 * 1024;
        settings.Listen(IPAddress.Loopback, options.Port);
        _server = new KestrelServer(
            Options.Create(settings),
            new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance),
            NullLoggerFactory.Instance
        );
    }

    /// <summary>Where it listens, such as "http://127.0.0.1:5000", without a slash at the end.</summary>
    public string Address { get; private set; } = "";

    public string ApiKey { get; }

    /// <summary>What clients are told when they ask for their settings; a change counts for the next one.</summary>
    public JsonMap Settings { get; set; }

    /// <summary>
    /// Clients may choose what they begin with, reset their profile, and give themselves experience and any name. The same
    /// setting opens their debug menu.
    /// </summary>
    internal bool AllowsDebugging => Settings.Map("debugConfig").Flag("debugEnabled");

    /// <summary>The maintenance that keeps players out, if any: what the maintenance screen shows.</summary>
    public Dictionary<string, object?>? Maintenance { get; private set; }

    public Sessions Sessions { get; }

    public RealtimeHub Realtime { get; }

    internal string? OwnDevice { get; }

    /// <summary>What the settings say of analytics.</summary>
    internal JsonMap Analytics => Settings.GetValueOrDefault("analyticsConfig") as JsonMap ?? [];

    /// <summary>The settings let players connect a wallet.</summary>
    internal bool HasWallets =>
        Settings.GetValueOrDefault("nftConfig") is JsonMap config && config.Flag("enable", true);

    internal EventFile Events { get; }

    internal PretendWallet Wallets { get; }

    internal IServerClock Clock { get; }

    internal IRandom Random { get; }

    internal PlayerStore Store { get; }

    /// <summary>What clients download. The rules go by the one that the edition began with.</summary>
    internal PublishedDocument Document
    {
        get => _edition.Document;
        set => _edition.Document = value;
    }

    internal GameData Game => _edition.Game;

    internal BackendSheets Sheets => _edition.Sheets;

    /// <summary>Starts with the settings and the game data of the content folder, as every player gets them.</summary>
    public static Task<Backend> StartAsync(string dataFolder, BackendOptions? options = null)
    {
        options ??= new BackendOptions();
        return StartAsync(dataFolder, Compile, options with { Settings = ContentFolder.Read("settings.json") });

        Edition Compile()
        {
            var content = ContentCompiler.Compile(ContentFolder.Path, options.Clock.UtcNow);
            foreach (var problem in content.Problems.Where(problem => problem.Kind != ProblemKind.Unfinished))
                Logger.LogError($"[Content] {problem}");
            if (content.Problems.FirstOrDefault(problem => problem.Kind == ProblemKind.Unreadable) is { } damage)
                throw new DamagedGameException($"{damage}");
            return new(content.Document, options.Clock, content.OutdatedFrom);
        }
    }

    /// <summary>Reads the sheets that nobody else does, for whoever wants to know whether they can be read.</summary>
    public static void ReadSheets(GameData game) => _ = new BackendSheets(game);

    /// <summary>Starts with a document that stays as it is, whatever the day.</summary>
    public static Task<Backend> StartAsync(string dataFolder, JsonMap document, BackendOptions? options = null)
    {
        options ??= new BackendOptions();
        return StartAsync(dataFolder, () => new(document, options.Clock, DateTime.MaxValue), options);
    }

    /// <summary>Listens on loopback; the players' file is made in the folder when it isn't there.</summary>
    static async Task<Backend> StartAsync(string dataFolder, Func<Edition> publish, BackendOptions options)
    {
        var backend = new Backend(dataFolder, publish, options);
        // The first player to sign in needs these; by then they are nearly always there.
        _ = Task.Run(() => (backend.Document.Version, backend.Sheets));
        var sockets = new WebSocketMiddleware(
            backend.AcceptAsync,
            Options.Create(new WebSocketOptions { KeepAliveInterval = TimeSpan.Zero }),
            NullLoggerFactory.Instance
        );
        await backend._server.StartAsync(
            new Pipeline(
                backend,
                new Router([.. Endpoints.All, .. NewPlayer.DebugEndpoints]),
                new()
                {
                    [RealtimePath] = sockets.Invoke,
                    [EventFile.Path] = backend.Events.AcceptAsync,
                    [PretendWallet.Path] = backend.Wallets.ShowAsync,
                    [PretendWallet.TokenPath] = backend.Wallets.TradeAsync,
                    [PretendWallet.RegisterPath] = backend.Wallets.RegisterAsync,
                    [PretendWallet.LogoutPath] = backend.Wallets.LogoutAsync,
                }
            ),
            default
        );
        backend.Address = backend._server.Features.Get<IServerAddressesFeature>()!.Addresses.First();
        Logger.Log($"[Backend] Listening at {backend.Address}.");
        return backend;
    }

    public async ValueTask DisposeAsync()
    {
        Realtime.Dispose();
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        await _server.StopAsync(patience.Token);
        _server.Dispose();
        lock (Store.Gate)
            Store.Dispose();
    }

    /// <summary>
    /// Brings in what the calendar has opened since. Only between two sessions of a client: its matches, boards and
    /// claims belong to the dates that it began with.
    /// </summary>
    internal void TurnCalendar()
    {
        if (_edition.IsOutdated)
            _edition = _publish();
    }

    /// <summary>Shuts every player out until <see cref="EndMaintenance"/>.</summary>
    /// <param name="notice">Texts, or their ids, for what the game's message shall say otherwise.</param>
    public async Task BeginMaintenanceAsync(Dictionary<string, object?> notice)
    {
        Maintenance = new() { ["button-continue"] = "maintenance/retry", ["button-cancel"] = "maintenance/quit" };
        foreach (var (key, text) in notice)
            Maintenance[key] = text;
        foreach (string account in Sessions.All.Select(session => session.AccountId).Distinct())
            await Realtime.NotifyAsync(account, new { cmd = "maintenance" }, canWait: false);
    }

    public void EndMaintenance() => Maintenance = null;

    /// <summary>Ends a player's sessions: expired ones sign in anew by themselves, kicked ones are told.</summary>
    public async Task EndSessionsAsync(string accountId, BackendError reason)
    {
        foreach (var session in Sessions.Of(accountId))
            session.End = reason;
        if (reason == BackendError.SessionKicked)
            await Realtime.NotifyAsync(accountId, new { cmd = "kicked" }, canWait: false);
    }

    /// <summary>Tells those who wait their place, and at 0 lets them in.</summary>
    public async Task MoveQueueAsync(int position)
    {
        Sessions.HasQueue = position > 0;
        foreach (var session in Sessions.All.Where(session => session.InQueue))
        {
            session.InQueue = position > 0;
            string cmd = position > 0 ? "queue-update" : "queue-complete";
            await Realtime.NotifyAsync(session.AccountId, new { cmd, payload = new { queue_position = position } });
        }
    }

    async Task AcceptAsync(HttpContext http)
    {
        if (http.WebSockets.IsWebSocketRequest)
            await Realtime.ServeAsync(await http.WebSockets.AcceptWebSocketAsync());
        else
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
    }
}
