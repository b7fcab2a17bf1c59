using System.Collections;
using PellamGames.Orvix.Exceptions;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Services;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>A player's session with the backend.</summary>
public sealed partial class Client : Context
{
    const string LOG_TAG = "Client";

    readonly bool _enableAuthentication;

    public Client(
        ContextInterfaces interfaces,
        ClientConfig config,
        IRunner? runner,
        Transport transport,
        ILogger? logger
    )
        : this(interfaces, config, runner, transport, logger, inBatch: false) =>
        transport.AddRequestHandler(new RetryOnFailureHandler(this));

    Client(
        ContextInterfaces interfaces,
        ClientConfig config,
        IRunner? runner,
        Transport transport,
        ILogger? logger,
        bool inBatch
    )
        : base(interfaces, config, runner, transport, logger, isServer: false, registerNotifications: !inBatch)
    {
        _enableAuthentication = !inBatch;
        _defaultAuth = config.Authentications?.GetValueOrDefault(config.DefaultAuthType);
        if (inBatch)
            return;
        Notifications.RegisterNotification("session-started", (_, sent) => SessionStarted?.Invoke(this, new(sent)));
        Notifications.RegisterNotification("session-ended", (_, sent) =>
            SessionEnded?.Invoke(this, new(sent, hasMetadata: false))
        );
        Notifications.RegisterNotification("account-banned", (_, _) => OnBanned());
        Notifications.RegisterNotification("kicked", (_, _) => OnKicked());
    }

    public event EventHandler<SessionEventArg>? SessionStarted;
    public event EventHandler<SessionEventArg>? SessionEnded;

    /// <summary>The player was banned while connected. Whoever was banned before gets an exception on logging in.</summary>
    public event Action? Banned;

    /// <summary>The account plays elsewhere now. This client stays out until <see cref="Startup(CancellationToken)"/>.</summary>
    public event Action? Kicked;

    public ClientConfig Config => (ClientConfig)BaseConfig;

    public MatchMakingService MatchMaking => Service(() => new MatchMakingService(this));
    public RedemptionCodeClientService RedemptionCodes => Service(() => new RedemptionCodeClientService(this));
    public CrashDumpClientService CrashDumps => Service(() => new CrashDumpClientService(this));
    public override CrashDumpBaseService CrashDumpsBase => CrashDumps;
    public LoginQueueService LoginQueueService => Service(() => new LoginQueueService(this));
    public EnvironmentLocatorService EnvironmentLocatorService => Service(() => new EnvironmentLocatorService(this));

    protected override IEnumerable<INotificationListener> Listeners =>
        [.. base.Listeners, MatchMaking, LoginQueueService];

    /// <summary>The account is needed to say whose connection it is.</summary>
    public override void RealtimeConnectPrecheck()
    {
        if (MyAccount == null)
            throw new RealtimeException("Cannot connect to Realtime, account not loaded.");
    }

    public override Message<OutgoingMessage> GenerateAuthMessage(string? connectionId) =>
        new AuthMessage(AccessToken, Config.ApiKey, MyAccount?.Id, connectionId, SessionMetadata, MyAccount?.Identity);

    public override Context GetBatchContext(Transport batchTransport) =>
        new Client(Interfaces, Config, runner: null, batchTransport, Logger, inBatch: true);

    void OnBanned()
    {
        Logger?.Warn(LOG_TAG, "Account Banned");
        Status = ContextState.Banned;
        Banned?.Invoke();
    }

    void OnKicked()
    {
        Logger?.Warn(LOG_TAG, "Account Kicked");
        _isKicked = true;
        Realtime.SetAutoReconnect(false);
        Status = ContextState.Unauthorized;
        Kicked?.Invoke();
    }
}

/// <summary>Tells of a session that began or ended.</summary>
public sealed class SessionEventArg(string? sessionId, string? realtimeConnectionId, object? metadata) : EventArgs
{
    internal SessionEventArg(Notification notification, bool hasMetadata = true)
        : this(
            Read(notification, "session_id") as string,
            Read(notification, "realtime_connection_id") as string,
            hasMetadata ? Read(notification, "metadata") : null
        ) { }

    public string? SessionId { get; } = sessionId;
    public string? RealtimeConnectionId { get; } = realtimeConnectionId;
    public object? Metadata { get; } = metadata;

    static object? Read(Notification notification, string key) => ((IDictionary?)notification.Payload)?[key];
}
