using System.Net.WebSockets;
using PellamGames.Orvix.Exceptions;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>The realtime channel over a websocket.</summary>
public sealed class RealtimeWebsocketConnection(
    Context context,
    ILogger? logger,
    IRunner? runner,
    RealtimeConfig config
) : RealtimeConnection(context, logger, runner, config)
{
    const string LOG_TAG = "RealtimeWebsocketConnection";

    WebsocketLink? _link;
    bool _disposed;

    public override ConnectionProtocol Protocol => ConnectionProtocol.WebSocket;

    public bool IsWsConnected => _link is { IsOpen: true };

    public override Task Send(byte[] data, bool reliable)
    {
        if (_disposed)
            return Task.CompletedTask;
        return _link is { IsOpen: true } link
            ? link.Send(data)
            : throw new RealtimeException("Sending a message when the websocket connection is not ready");
    }

    /// <summary>The backend pings the client, so the state of the socket is answer enough.</summary>
    public override Task<bool> Ping() => Task.FromResult(!_disposed && IsWsConnected);

    public override void Dispose()
    {
        _disposed = true;
        Interlocked.Exchange(ref _link, null)?.Dispose();
    }

    protected override async Task ConnectProtocol(RealtimeServer server, int delayMS)
    {
        if (_disposed)
            return;
        if (Context.Status != ContextState.Started)
            throw new RealtimeException("Client has not started");
        if (delayMS > 0)
            await Task.Delay(delayMS).ConfigureAwait(false);
        // Meanwhile the player may have been disconnected on purpose, or connected by a new log-in.
        if (_disposed || !AutoReconnect || IsConnected)
            return;

        var link = new WebsocketLink(OnFrame, OnClosed);
        if (Interlocked.Exchange(ref _link, link) is { } old)
            await old.Close().ConfigureAwait(false);
        ForgetAnswer();
        try
        {
            string? address = Config.UseSecureWebsockets ? server.WebsocketSecure : null;
            await link.Open(address ?? server.Websocket!).ConfigureAwait(false);
            // From now on silence counts, even if the backend never answers.
            DataReceived();
            Context.Realtime.ResetConnectionRefresh();
            await Authenticate().ConfigureAwait(false);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or HttpRequestException)
        {
            Logger?.Error(LOG_TAG, e);
            if (_link == link) // or a newer log-in is about to connect
                OnConnectionFailure();
        }
    }

    protected override async Task DisconnectProtocol()
    {
        if (Interlocked.Exchange(ref _link, null) is { } link)
            await link.Close().ConfigureAwait(false);
        MarkDisconnected();
    }

    void OnFrame(byte[] frame, bool binary)
    {
        DataReceived();
        if (!binary)
            return;
        try
        {
            OnMessageReceived(RealtimeService.IncomingRegistry.FromBytes(frame));
        }
        catch (Exception e)
        {
            Logger?.Error(LOG_TAG, e);
        }
    }

    void OnClosed(Exception? reason)
    {
        if (reason != null)
        {
            Logger?.Error(LOG_TAG, reason);
            OnError(reason.Message);
        }
        OnDisconnected();
    }
}
