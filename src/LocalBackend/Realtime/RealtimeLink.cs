using System.Buffers.Binary;
using System.Net.WebSockets;
using System.Text;
using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Realtime;

/// <summary>What a client shows to open its push channel.</summary>
public sealed record Credentials(string ApiKey, string Token, string AccountId);

/// <summary>One client's push channel: binary frames of a type byte and fixed big-endian fields.</summary>
sealed class RealtimeLink(WebSocket socket) : IDisposable
{
    const int LongestFrame = 64 * 1024;

    readonly SemaphoreSlim _sending = new(1, 1);
    readonly CancellationTokenSource _gone = new();

    enum FromClient : byte
    {
        Authenticate = 0,
        Disconnect = 1,
    }

    enum ToClient : byte
    {
        Notification = 6,
        Answer = 9,
        Ping = 12,
    }

    /// <summary>Whose channel it is, once the client has shown its credentials.</summary>
    public Session? Session { get; set; }

    /// <summary>A reader that waits would keep the connection up, so it is woken first.</summary>
    public void Dispose()
    {
        _gone.Cancel();
        socket.Dispose();
    }

    /// <summary>The next frame, or nothing once the client has left.</summary>
    public async Task<byte[]?> ReceiveAsync(CancellationToken cancel)
    {
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancel, _gone.Token);
        byte[] buffer = new byte[LongestFrame];
        int length = 0;
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), either.Token);
            length += part.Count;
            if (part.MessageType == WebSocketMessageType.Close || (!part.EndOfMessage && length == buffer.Length))
                return null;
            if (part.EndOfMessage)
                return buffer.AsSpan(0, length) is [(byte)FromClient.Disconnect, ..] ? null : buffer[..length];
        }
    }

    /// <summary>Reads an authentication frame; anything else gives nothing.</summary>
    public static Credentials? ReadCredentials(ReadOnlySpan<byte> frame)
    {
        if (frame is not [(byte)FromClient.Authenticate, ..])
            return null;
        frame = frame[1..];
        return Field(ref frame, out var key) && Field(ref frame, out var token) && frame.Length >= 12
            ? new Credentials(
                Convert.ToHexStringLower(key),
                Encoding.UTF8.GetString(token),
                Convert.ToHexStringLower(frame[..12])
            )
            : null;
    }

    public Task AcceptAsync(string connectionId)
    {
        byte[] id = Encoding.UTF8.GetBytes(connectionId);
        return SendAsync([(byte)ToClient.Answer, 1, 0, (byte)id.Length, .. id, 0, 0]);
    }

    /// <summary>Tells the client that its token doesn't hold, so that it signs in anew.</summary>
    public Task RefuseAsync() => SendAsync([(byte)ToClient.Answer, 0, 0, 0, 0, 1]);

    public Task PingAsync() => SendAsync([(byte)ToClient.Ping]);

    public Task NotifyAsync(byte[] notification)
    {
        byte[] frame = new byte[3 + notification.Length];
        frame[0] = (byte)ToClient.Notification;
        BinaryPrimitives.WriteUInt16BigEndian(frame.AsSpan(1), checked((ushort)notification.Length));
        notification.CopyTo(frame, 3);
        return SendAsync(frame);
    }

    public async Task CloseAsync()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
        await _sending.WaitAsync(patience.Token);
        try
        {
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token);
        }
        finally
        {
            _sending.Release();
        }
    }

    async Task SendAsync(byte[] frame)
    {
        await _sending.WaitAsync();
        try
        {
            await socket.SendAsync(frame, WebSocketMessageType.Binary, true, CancellationToken.None);
        }
        finally
        {
            _sending.Release();
        }
    }

    static bool Field(ref ReadOnlySpan<byte> frame, out ReadOnlySpan<byte> field)
    {
        field = default;
        if (frame.Length < 2)
            return false;
        int length = BinaryPrimitives.ReadUInt16BigEndian(frame);
        if (frame.Length < 2 + length)
            return false;
        field = frame.Slice(2, length);
        frame = frame[(2 + length)..];
        return true;
    }
}
