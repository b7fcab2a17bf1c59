using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Services;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>A game server's way to the backend: a private key in place of a player's session.</summary>
public sealed class Server : Context
{
    string? _gameServerInstanceID;
    string? _gameServerTypeSlug;

    public Server(
        ContextInterfaces interfaces,
        ServerConfig config,
        IRunner? runner,
        Transport transport,
        ILogger? logger
    )
        : this(interfaces, config, runner, transport, logger, inBatch: false) { }

    Server(
        ContextInterfaces interfaces,
        ServerConfig config,
        IRunner? runner,
        Transport transport,
        ILogger? logger,
        bool inBatch
    )
        : base(interfaces, config, runner, transport, logger, isServer: true, registerNotifications: !inBatch) { }

    public ServerConfig Config => (ServerConfig)BaseConfig;
    public RedemptionCodeServerService RedemptionCodes => Service(() => new RedemptionCodeServerService(this));
    public CrashDumpServerService CrashDumps => Service(() => new CrashDumpServerService(this));
    public override CrashDumpBaseService CrashDumpsBase => CrashDumps;

    public override Task Startup(CancellationToken cancellation = default)
    {
        if (Status == ContextState.FailedForMaintenance)
            throw new InvalidOperationException(
                "Maintenance mode is active and this client does not have access during a maintenance"
            );
        Initialize();
        LoadSuccessful();
        return Task.CompletedTask;
    }

    public void Shutdown() => Dispose();

    /// <summary>Connects as the game-server instance of this id and type.</summary>
    public async Task ConnectRealtime(string serverID, string serverSlug)
    {
        (_gameServerInstanceID, _gameServerTypeSlug) = (serverID, serverSlug);
        await ReloadConfiguration("ReloadConfiguration").ConfigureAwait(false);
        await ConnectRealtime().ConfigureAwait(false);
    }

    public override Message<OutgoingMessage> GenerateAuthMessage(string? connectionId) =>
        new ServerAuthMessage(Config.ApiKey, Config.PrivateKey, _gameServerTypeSlug, _gameServerInstanceID);

    public override Context GetBatchContext(Transport batchTransport) =>
        new Server(Interfaces, Config, runner: null, batchTransport, Logger, inBatch: true);

    protected override void SetRequestHeaders(OrvixRequest request)
    {
        base.SetRequestHeaders(request);
        request.Headers[ORVIX_API_PRIVATE_KEY] = Config.PrivateKey;
    }
}
