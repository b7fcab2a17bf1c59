using PellamGames.Orvix.Exceptions;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>The ways in which frames can travel.</summary>
public enum ConnectionProtocol
{
    WebSocket = 0,
    UDP = 1,
}

/// <summary>What has gone wrong on a connection.</summary>
public sealed class RealtimeErrorArgs(RealtimeConnection connection, string? message) : EventArgs
{
    /// <summary>The kinds of trouble.</summary>
    public enum ErrorType
    {
        ConnectionError = 0,
    }

    public RealtimeConnection Connection { get; } = connection;
    public ErrorType Type => ErrorType.ConnectionError;
    public string? Message { get; } = message;
}

/// <summary>
/// One connection of the realtime channel: who it is known as, whether it lives, and how it comes back.
/// A subclass moves the bytes.
/// </summary>
public abstract class RealtimeConnection(Context context, ILogger? logger, IRunner? runner, RealtimeConfig config)
    : IDisposable
{
    const string LOG_TAG = "RealtimeConnection";
    const int MaxReconnectAttemptBeforeRefresh = 5;
    static readonly TimeSpan _iDLE_TIMESPAN = TimeSpan.FromSeconds(64);

    int _connected;
    bool _answered;
    long _lastReceiveTime;
    string? _connectionId;

    public event EventHandler<string>? Connected;
    public event EventHandler? Disconnected;
    public event EventHandler<RealtimeErrorArgs>? Error;
    public event EventHandler<Message<IncomingMessage>>? MessageReceived;

    public abstract ConnectionProtocol Protocol { get; }
    public RealtimeServer? Server { get; private set; }
    public bool AutoReconnect { get; set; } = true;
    public int AutoReconnectDelayMS { get; private set; } = 1000;
    public int AutoReconnectAttempts { get; private set; }

    /// <summary>True from a successful authentication until the connection is lost or given up.</summary>
    public bool IsConnected => _connected == 1;

    protected Context Context => context;
    protected ILogger? Logger => logger;
    protected RealtimeConfig Config => config;

    public Task Connect(RealtimeServer? server, int delayMS)
    {
        Server = server ?? throw new RealtimeException("server can not be null");
        AutoReconnect = true;
        return ConnectProtocol(server, delayMS);
    }

    public async Task Disconnect()
    {
        AutoReconnect = false;
        try
        {
            if (IsConnected)
                await Send(new DisconnectMessage(), reliable: false).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            // Over a broken connection there is nobody to say goodbye to.
            logger?.Debug(LOG_TAG, e.Message);
        }
        await DisconnectProtocol().ConfigureAwait(false);
    }

    public Task Send(Message<OutgoingMessage> message, bool reliable) =>
        Send(RealtimeService.OutgoingRegistry.ToBytes(message), reliable);

    public abstract Task Send(byte[] data, bool reliable);

    public abstract Task<bool> Ping();

    public abstract void Dispose();

    /// <summary>Notices, once per frame, when nothing has come for too long.</summary>
    public void Update()
    {
        long last = _lastReceiveTime;
        if (last == 0 || Environment.TickCount64 - last <= _iDLE_TIMESPAN.TotalMilliseconds)
            return;
        logger?.Warn(LOG_TAG, "RealtimeConnection: Connection has gone idle");
        OnDisconnected();
    }

    public void ResetAutoConnect() => (AutoReconnectDelayMS, AutoReconnectAttempts) = (1000, 0);

    /// <summary>
    /// Waits and opens the way to the server; a failure to open goes to <see cref="OnConnectionFailure"/>.
    /// </summary>
    protected abstract Task ConnectProtocol(RealtimeServer server, int delayMS);

    protected abstract Task DisconnectProtocol();

    protected void DataReceived() => _lastReceiveTime = Environment.TickCount64;

    protected void OnMessageReceived(Message<IncomingMessage> message)
    {
        _answered |= message is AuthResponseMessage;
        switch (message)
        {
            case AuthResponseMessage { Success: true } answer:
                _connectionId = answer.ConnectionId;
                _connected = 1;
                context.Post(() => Connected?.Invoke(this, answer.ConnectionId));
                break;
            case AuthResponseMessage refusal:
                OnError("Realtime authentication failed");
                Begin(() => OnRefused(refusal.ErrorCode));
                break;
            case PingMessage:
                Begin(() => Send(new PongMessage(), reliable: true));
                break;
            default:
                MessageReceived?.Invoke(this, message);
                break;
        }
    }

    /// <summary>Names the connection that was there before, so that the backend can replace it.</summary>
    protected Task Authenticate() => Send(context.GenerateAuthMessage(_connectionId), reliable: true);

    /// <summary>Called before each opening: a server that hangs up at once has answered nothing yet.</summary>
    protected void ForgetAnswer() => _answered = false;

    /// <summary>An open connection was lost. After a refusal that is no news, and no reason to come back.</summary>
    protected void OnDisconnected()
    {
        bool lost = MarkDisconnected() || !_answered;
        if (lost && AutoReconnect)
            Begin(AutoReconnectConnection);
    }

    /// <summary>The connection could not be opened.</summary>
    protected void OnConnectionFailure()
    {
        OnError("Error while trying to establish websocket connection.");
        if (AutoReconnect)
            Begin(AutoReconnectConnection);
    }

    protected void OnError(string? message) =>
        context.Post(() => Error?.Invoke(this, new RealtimeErrorArgs(this, message)));

    /// <summary>Several may notice the same loss; only the first reports it.</summary>
    protected bool MarkDisconnected()
    {
        _lastReceiveTime = 0;
        if (Interlocked.Exchange(ref _connected, 0) == 0)
            return false;
        context.Post(() => Disconnected?.Invoke(this, EventArgs.Empty));
        return true;
    }

    async Task OnRefused(AuthResponseMessage.ErrorCodes code)
    {
        switch (code)
        {
            case AuthResponseMessage.ErrorCodes.ConnectionError:
                logger?.Warn(LOG_TAG, "Realtime: Connection failure. Refreshing config and retrying...");
                await AutoReconnectConnection().ConfigureAwait(false);
                break;
            case AuthResponseMessage.ErrorCodes.AccessTokenInvalid:
                AutoReconnect = false;
                await context.OnUnauthorized().ConfigureAwait(false);
                break;
            case AuthResponseMessage.ErrorCodes.AccountInfoMissing:
                logger?.Warn(LOG_TAG, "Realtime: Account info missing. Will not refresh config and retry");
                break;
            case AuthResponseMessage.ErrorCodes.ConfigurationInfoMissing:
                logger?.Warn(LOG_TAG, "Realtime: Configuration info missing. Will not refresh config and retry");
                break;
        }
    }

    /// <summary>
    /// Tries the same server after ever longer waits, and then asks the backend for its servers anew.
    /// </summary>
    async Task AutoReconnectConnection()
    {
        if (AutoReconnectAttempts > MaxReconnectAttemptBeforeRefresh)
        {
            ResetAutoConnect();
            await context.Realtime.ReloadConfiguration().ConfigureAwait(false);
            await context.Realtime.AutoConnect().ConfigureAwait(false);
            return;
        }
        int delay = AutoReconnectDelayMS;
        AutoReconnectAttempts++;
        AutoReconnectDelayMS *= 2;
        logger?.Info(LOG_TAG, $"RealtimeConnection: Automatically reconnecting in {delay / 1000} s");
        await ConnectProtocol(Server!, delay).ConfigureAwait(false);
    }

    /// <summary>Starts work that nobody waits for; its failure is at least told.</summary>
    void Begin(Func<Task> work) =>
        _ = (runner?.Run(work) ?? work()).ContinueWith(
            failed => logger?.Error(LOG_TAG, failed.Exception!.InnerException!),
            CancellationToken.None,
            TaskContinuationOptions.OnlyOnFaulted,
            TaskScheduler.Default
        );
}
