using System.Net.Security;
using System.Net.WebSockets;
using System.Security.Authentication;

namespace PellamGames.Orvix;

/// <summary>
/// One websocket from its opening to its end. A new connection takes a new link, so nothing that an old socket still
/// reports can be taken for news of the new one.
/// </summary>
sealed class WebsocketLink(Action<byte[], bool> received, Action<Exception?> closed) : IDisposable
{
    static readonly TimeSpan _mostPatience = TimeSpan.FromSeconds(10);
    const int MostFrameBytes = 16 * 1024 * 1024;

    static readonly Lazy<HttpMessageInvoker> _invoker = new(() =>
        new HttpMessageInvoker(
            new SocketsHttpHandler
            {
                SslOptions = new SslClientAuthenticationOptions { EnabledSslProtocols = SslProtocols.Tls12 },
            }
        )
    );

    readonly ClientWebSocket _socket = new();
    readonly SemaphoreSlim _sending = new(1, 1);
    bool _abandoned;

    public bool IsOpen => _socket.State == WebSocketState.Open;

    public async Task Open(string address)
    {
        using var patience = new CancellationTokenSource(_mostPatience);
        await _socket.ConnectAsync(new Uri(address), _invoker.Value, patience.Token).ConfigureAwait(false);
        _ = ReceiveLoop();
    }

    /// <summary>Sends one binary frame; frames never overlap.</summary>
    public async Task Send(byte[] data)
    {
        if (!await _sending.WaitAsync(_mostPatience).ConfigureAwait(false))
            throw new TimeoutException("The connection is stuck in an earlier frame.");
        try
        {
            using var patience = new CancellationTokenSource(_mostPatience);
            await _socket
                .SendAsync(data, WebSocketMessageType.Binary, endOfMessage: true, patience.Token)
                .ConfigureAwait(false);
        }
        finally
        {
            _sending.Release();
        }
    }

    /// <summary>Ends the link without a report, since whoever closes it knows.</summary>
    public async Task Close()
    {
        _abandoned = true;
        try
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2));
            if (IsOpen)
                await _socket
                    .CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token)
                    .ConfigureAwait(false);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or InvalidOperationException)
        { }
        finally
        {
            Dispose();
        }
    }

    public void Dispose()
    {
        _abandoned = true;
        _socket.Dispose();
    }

    async Task ReceiveLoop()
    {
        Exception? reason = null;
        try
        {
            byte[] buffer = new byte[16 * 1024];
            using var frame = new MemoryStream();
            while (true)
            {
                var part = await _socket.ReceiveAsync(buffer.AsMemory(), CancellationToken.None).ConfigureAwait(false);
                if (part.MessageType == WebSocketMessageType.Close)
                    break;
                frame.Write(buffer, 0, part.Count);
                if (frame.Length > MostFrameBytes)
                    throw new InvalidDataException("The backend sent a frame without end.");
                if (!part.EndOfMessage)
                    continue;
                received(frame.ToArray(), part.MessageType == WebSocketMessageType.Binary);
                frame.SetLength(0);
            }
        }
        catch (Exception e)
        {
            reason = e;
        }
        if (!_abandoned)
            closed(reason);
    }
}
