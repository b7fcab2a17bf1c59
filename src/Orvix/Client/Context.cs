using System.Collections;
using System.Collections.Concurrent;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Services;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>
/// The way to the backend: its services, the realtime channel, and the road that every request takes.
/// A player's game uses it as a <see cref="Client"/>, a game server as a <see cref="Server"/>.
/// </summary>
public abstract partial class Context : IDisposable
{
    public const string ORVIX_ACCESS_TOKEN = "X-Orvix-Access-Token";
    public const string ORVIX_API_KEY = "X-Orvix-API-Key";
    public const string ORVIX_ENVIRONMENT = "X-Orvix-Environment-Id";
    public const string ORVIX_API_PRIVATE_KEY = "X-Orvix-Server-Private-Key";
    public const string USER_AGENT = "X-Orvix-User-Agent";
    public const string DEVICE_FINGERPRINT = "X-Orvix-Device-Fingerprint";
    public const string SERVER_ID = "X-Orvix-Server-Id";
    const string LOG_TAG = "Context";

    readonly ContextInterfaces _interfaces;
    readonly ConcurrentDictionary<Type, Lazy<object>> _services = [];
    readonly Lazy<HttpClient> _httpClient = new(() => new HttpClient { Timeout = Timeout.InfiniteTimeSpan });

    protected Context(
        ContextInterfaces interfaces,
        BaseConfig config,
        IRunner? runner,
        Transport transport,
        ILogger? logger,
        bool isServer,
        bool registerNotifications
    )
    {
        (_interfaces, BaseConfig, Runner, Transport, Logger, IsServer) = (
            interfaces,
            config,
            runner,
            transport,
            logger,
            isServer
        );
        transport.Context = this;
        Realtime = new RealtimeService(this, logger, runner, config.RealtimeConfig);
        Notifications = new NotificationService(this, Realtime, logger);
        if (config.FileSystemConfig is { FileSystemEnabled: true } fileSystem)
            FileSystemState = new FileSystemStateMap(OpenHome(fileSystem.SyncHomeDirectory));
        if (!registerNotifications)
            return;
        Notifications.RegisterNotification("maintenance", OnMaintenance);
        foreach (var listener in Listeners)
            listener.RegisterNotifications(Notifications);
    }

    /// <summary>The backend went into maintenance and put this session out.</summary>
    public event Action? MaintenanceActive;

    public BaseConfig BaseConfig { get; }
    public IRunner? Runner { get; set; }
    public Transport Transport { get; set; }
    public ILogger? Logger { get; }
    public bool IsServer { get; }
    public bool IsDisposed { get; private set; }
    public ContextState Status { get; protected set; } = ContextState.Unauthorized;
    public Configuration? CurrentConfiguration { get; protected set; }
    public RealtimeService Realtime { get; }
    public NotificationService Notifications { get; }
    public ObjectCache ObjectCache { get; internal set; } = new();

    /// <summary>The operations on files that run at the moment, by id.</summary>
    internal ConcurrentDictionary<string, FileSyncOperation> FileOperationMap { get; } = [];

    /// <summary>Null unless file systems are enabled.</summary>
    internal FileSystemStateMap? FileSystemState { get; }

    /// <summary>Kept for game servers only, like the time of the backend below.</summary>
    public uint LastClientResponseTimeSeconds { get; private set; }
    public uint LastServerResponseTimeSeconds { get; private set; }

    public abstract Task Startup(CancellationToken cancellation = default);

    /// <summary>The frame by which a realtime connection proves who it is.</summary>
    public abstract Message<OutgoingMessage> GenerateAuthMessage(string? connectionId);

    /// <summary>Throws when realtime can't connect yet.</summary>
    public virtual void RealtimeConnectPrecheck() { }

    /// <summary>Called by the owner once per frame.</summary>
    public virtual void Update()
    {
        Runner?.Update();
        Realtime.Update();
    }

    public static string GetSdkVersion() => "1.47.0";

    /// <summary>
    /// Brings an action to the owner's thread. Without one it runs at once, and its failure stops nothing else.
    /// </summary>
    public void Post(Action action)
    {
        if (Runner != null)
            Runner.Post(action);
        else if (SynchronizationContext.Current is { } current)
            current.Post(_ => action(), null);
        else
            try
            {
                action();
            }
            catch (Exception e)
            {
                Logger?.Error(LOG_TAG, e);
            }
    }

    public Client? GetClient() => this as Client;

    public Server? GetServer() => this as Server;

    public Client? RequireClient(string callingMethod)
    {
        if (IsServer)
            Logger?.Warn(LOG_TAG, $"Trying to use a Client-only feature from a Server object, at: {callingMethod}");
        return GetClient();
    }

    public Server? RequireServer(string callingMethod)
    {
        if (!IsServer)
            Logger?.Warn(LOG_TAG, $"Trying to use a Server-only feature from a Client object, at: {callingMethod}");
        return GetServer();
    }

    /// <summary>For what is fetched from elsewhere, without the backend's headers.</summary>
    public HttpClient GetHttpClient() => (Transport as HttpClientTransport)?.HttpClient ?? _httpClient.Value;

    public uint GetElapsedSecsSinceLastResponse() => _interfaces.ClockManager.Now - LastClientResponseTimeSeconds;

    /// <summary>
    /// The backend's time on a game server. On a player's client it is this machine's, which players can change:
    /// <see cref="HealthService.GetServerTime"/> asks the backend.
    /// </summary>
    public uint GetEmulatedServerTime() => LastServerResponseTimeSeconds + GetElapsedSecsSinceLastResponse();

    public async Task ReloadConfiguration(string state) =>
        CurrentConfiguration = await ConfigurationService.Load(new Options(state)).ConfigureAwait(false);

    public virtual void Dispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        Status = ContextState.ShuttingDown;
        Realtime.Dispose();
        Made<FileSyncManager>()?.Dispose();
        Runner?.Dispose();
        // What was dispatched would come again at the next log-in if it were not deleted first.
        _ = Notifications.Complete().ContinueWith(_ => Transport.Dispose(), TaskScheduler.Default);
        Status = ContextState.Shutdown;
        GC.SuppressFinalize(this);
    }

    internal static DirectoryInfo OpenHome(string? directory) =>
        string.IsNullOrWhiteSpace(directory)
            ? throw new InvalidOperationException("Invalid directory name")
            : Directory.CreateDirectory(directory);

    internal ContextInterfaces Interfaces => _interfaces;

    protected Task ConnectRealtime()
    {
        if (BaseConfig.RealtimeConfig.Enabled)
            return Run(Realtime.AutoConnect);
        Logger?.Info(LOG_TAG, "Not connecting to Realtime, Client has disable it.");
        return Task.CompletedTask;
    }

    /// <summary>What a player missed while away is told on the owner's thread.</summary>
    protected void HandleNotificationResponse(object response)
    {
        if (response is IList { Count: > 0 } && Model.ToType<List<Notification>>(response, this) is { } missed)
            Post(() => Notifications.OnNewNotifications(missed));
    }

    protected void Initialize() => Status = ContextState.Starting;

    protected void LoadSuccessful()
    {
        Status = ContextState.Started;
        Logger?.Info(LOG_TAG, "Context startup successful!");
    }

    protected Task Run(Func<Task> work) => Runner?.Run(work) ?? work();

    void OnMaintenance(string cmd, Notification notification)
    {
        Logger?.Warn(LOG_TAG, "Connection kicked for maintenance.");
        Status = ContextState.FailedForMaintenance;
        MaintenanceActive?.Invoke();
    }
}
