using PellamGames.Orvix.Exceptions;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>
/// The realtime channel: finds a server, keeps the connection, and hands each frame to whom it concerns.
/// </summary>
public sealed partial class RealtimeService : IDisposable
{
    const string LOG_TAG = "RealtimeService";
    const int MaxConfigMultiplier = 6;

    readonly List<RealtimeConnection> _connections = [];
    readonly RealtimeConfig _config;
    readonly IRunner? _runner;
    readonly ILogger? _logger;
    RealtimeConnection? _reliableConnection;
    RealtimeConnection? _unreliableConnection;
    bool _refreshScheduled;
    int _refreshAttempts;
    int _refreshDelayMS = 1000;

    public RealtimeService(Context context, ILogger? logger, IRunner? runner, RealtimeConfig config)
    {
        (Context, _logger, _runner, _config) = (context, logger, runner, config);
        RegisterReliableConnection(new RealtimeWebsocketConnection(context, logger, runner, config));
    }

    public static OutgoingSerializerRegistry OutgoingRegistry { get; } = new();
    public static IncomingSerializerRegistry IncomingRegistry { get; } = new();

    public event EventHandler<ConnectionProtocol>? Connected;
    public event EventHandler<ConnectionProtocol>? Disconnected;
    public event EventHandler<RealtimeErrorArgs>? Error;

    public Context Context { get; }
    public RealtimeCluster? Cluster { get; internal set; }
    public RealtimeServer? Server { get; private set; }
    public string? ConnectionId { get; private set; }
    public int ConnectedCount => _connections.Count(connection => connection.IsConnected);
    public bool IsConnected => ConnectedCount > 0;

    public bool IsProtocolConnected(ConnectionProtocol protocol) =>
        _connections.Exists(connection => connection.Protocol == protocol && connection.IsConnected);

    /// <summary>Takes one connection of each protocol; false when there is one already.</summary>
    public bool RegisterConnection(RealtimeConnection connection)
    {
        if (_connections.Exists(known => known.Protocol == connection.Protocol))
            return false;
        _connections.Add(connection);
        connection.Connected += OnConnected;
        connection.Disconnected += (_, _) => Disconnected?.Invoke(this, connection.Protocol);
        connection.Error += OnError;
        connection.MessageReceived += (_, message) =>
        {
            if (_runner != null)
                _runner.Post(() => ProcessMessage(message));
            else
                ProcessMessage(message);
        };
        return true;
    }

    public void RegisterReliableConnection(RealtimeConnection connection)
    {
        if (RegisterConnection(connection))
            _reliableConnection = connection;
    }

    public void RegisterUnReliableConnection(RealtimeConnection connection)
    {
        if (RegisterConnection(connection))
            _unreliableConnection = connection;
    }

    public void SetAutoReconnect(bool reconnect) =>
        _connections.ForEach(connection => connection.AutoReconnect = reconnect);

    /// <summary>Connects to one of the servers that the backend's configuration names.</summary>
    public async Task AutoConnect()
    {
        if (Context.Status != ContextState.Started)
            throw new RealtimeException("Client has not started");
        if (Context.CurrentConfiguration is not { } configuration)
            _logger?.Error(LOG_TAG, "Cannot connect to Realtime, configuration not loaded.");
        else if (!configuration.RealtimeEnabled)
            _logger?.Info(LOG_TAG, "Not connecting to Realtime, server has disabled it.");
        else if (configuration.PickCluster(_config) is { } cluster)
            await ConnectToCluster(cluster).ConfigureAwait(false);
        else
            _refreshScheduled = true;
    }

    public Task ConnectToCluster(RealtimeCluster cluster)
    {
        if (cluster.ServerCount == 0)
            throw new RealtimeException("Cannot connect to Realtime, no servers found in cluster.");
        Context.RealtimeConnectPrecheck();
        Cluster = cluster;
        var server = cluster.PickServer(_config) ?? throw new RealtimeException("Realtime Server not found");
        return Run(async () =>
        {
            if (Context.Status != ContextState.Started)
                await Context.Startup().ConfigureAwait(false);
            await Connect(server).ConfigureAwait(false);
        });
    }

    public Task Connect(RealtimeServer server)
    {
        Server = server;
        return ConnectNextConnection();
    }

    public Task ConnectNextConnection() =>
        _connections.Find(connection => !connection.IsConnected) is not { } next ? Task.CompletedTask
        : Server == null ? throw new RealtimeException("Realtime Server not found")
        : next.Connect(Server, 0);

    public Task Disconnect()
    {
        ConnectionId = null;
        return Run(async () =>
        {
            foreach (var connection in _connections)
                await connection.Disconnect().ConfigureAwait(false);
        });
    }

    public Task Ping() =>
        Run(async () =>
        {
            foreach (var connection in _connections)
            {
                _logger?.Debug(LOG_TAG, $"Ping {connection.Protocol}");
                await connection.Ping().ConfigureAwait(false);
            }
        });

    public void ClearSessionInfo() => ConnectionId = null;

    public Task Send(Message<OutgoingMessage> message, bool reliable) =>
        Send(OutgoingRegistry.ToBytes(message), reliable);

    public Task Send(byte[] bytes, bool reliable)
    {
        var connection =
            !reliable && ReadyToSend(_unreliableConnection) ? _unreliableConnection
            : ReadyToSend(_reliableConnection) ? _reliableConnection
            : throw new RealtimeException("No available connection for sending");
        return Run(() => connection!.Send(bytes, reliable));
    }

    /// <summary>Called by the owner once per frame.</summary>
    public void Update()
    {
        _reliableConnection?.Update();
        if (!_refreshScheduled)
            return;
        _refreshScheduled = false;
        _ = RefreshConfiguration();
    }

    public void ResetConnectionRefresh() => (_refreshAttempts, _refreshDelayMS) = (0, 1000);

    /// <summary>Asks the backend for its servers again; a refusal leaves those that are known.</summary>
    public async Task ReloadConfiguration()
    {
        try
        {
            await Context.ReloadConfiguration("ReloadConfiguration").ConfigureAwait(false);
        }
        catch (Exception e)
        {
            _logger?.Error(LOG_TAG, $"Encountered error reloading configuration: {e.Message}");
        }
    }

    public void Dispose() => _connections.ForEach(connection => connection.Dispose());

    static bool ReadyToSend(RealtimeConnection? connection) => connection is { IsConnected: true };

    Task Run(Func<Task> func) => _runner?.Run(func) ?? func();

    void OnConnected(object? sender, string id)
    {
        var protocol = ((RealtimeConnection)sender!).Protocol;
        _logger?.Debug(LOG_TAG, $"Connected over {protocol}");
        if (ConnectedCount == 1)
        {
            ConnectionId = id;
            _logger?.Debug(LOG_TAG, $"Connection established. id: {id}");
        }
        Connected?.Invoke(this, protocol);
        // A connection lost since then comes back by itself.
        if (IsConnected)
            _ = ConnectNextConnection();
    }

    void OnError(object? sender, RealtimeErrorArgs args)
    {
        _logger?.Error(LOG_TAG, args.Message);
        Error?.Invoke(this, args);
    }

    /// <summary>Looks for a usable server again, after waits that grow to a minute.</summary>
    async Task RefreshConfiguration()
    {
        _logger?.Error(LOG_TAG, "Cannot connect to Realtime, no suitable realtime cluster found in configuration.");
        await ReloadConfiguration().ConfigureAwait(false);
        if (_refreshAttempts < MaxConfigMultiplier)
            _refreshDelayMS *= 2;
        _logger?.Info(LOG_TAG, $"Realtime: Reloading configuration in {_refreshDelayMS / 1000} s");
        await Task.Delay(_refreshDelayMS).ConfigureAwait(false);
        _refreshAttempts++;
        try
        {
            await AutoConnect().ConfigureAwait(false);
        }
        catch (Exception e)
        {
            _logger?.Error(LOG_TAG, e);
        }
    }
}
