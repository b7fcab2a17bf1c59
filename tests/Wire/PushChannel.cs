using System.Net.WebSockets;
using System.Text;
using PellamGames.Orvix.Util;
using VexoGame.LocalBackend;

namespace VexoGame.Tests.Wire;

/// <summary>Listens to a player's notifications, frame by frame.</summary>
sealed class PushChannel : IDisposable
{
    static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    readonly ClientWebSocket _socket = new();

    public static async Task<PushChannel> OpenAsync(Backend backend, string token, string account)
    {
        var channel = new PushChannel();
        await channel._socket.ConnectAsync(
            new Uri(backend.Address.Replace("http", "ws") + Backend.RealtimePath),
            default
        );
        byte[] key = Convert.FromHexString(backend.ApiKey);
        byte[] frame =
        [
            0,
            0,
            (byte)key.Length,
            .. key,
            0,
            (byte)token.Length,
            .. Encoding.UTF8.GetBytes(token),
            .. Convert.FromHexString(account),
            .. BinaryPacker.encode(new Dictionary<string, object?>()),
        ];
        await channel._socket.SendAsync(frame, WebSocketMessageType.Binary, true, default);
        return channel;
    }

    public void Dispose() => _socket.Dispose();

    /// <summary>The next frame, or an empty one when the backend hangs up.</summary>
    public async Task<byte[]> ReceiveAsync()
    {
        using var patience = new CancellationTokenSource(_patience);
        byte[] buffer = new byte[64 * 1024];
        var part = await _socket.ReceiveAsync(buffer, patience.Token);
        Assert.True(part.EndOfMessage);
        return buffer[..part.Count];
    }

    public async Task<Reply> NotificationAsync()
    {
        byte[] frame = await ReceiveAsync();
        Assert.Equal(6, frame[0]);
        return new Reply(BinaryPacker.decode(frame.AsSpan(3)));
    }
}
