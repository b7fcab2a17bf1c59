using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Web;

namespace VexoGame.Integrations.Wallet;

/// <summary>
/// Where a browser brings the answer of a sign-in: a port on this machine that takes one request and closes.
/// </summary>
public sealed class LoopbackRedirect : IDisposable
{
    const int LongestRequest = 8192;

    static readonly TimeSpan _patience = TimeSpan.FromSeconds(1);

    readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    public LoopbackRedirect() => _listener.Start();

    /// <summary>Comes back with the answer, so that nobody else's can be slipped in.</summary>
    public string State { get; } = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    public string Address => $"http://{_listener.LocalEndpoint}/callback";

    /// <exception cref="OperationCanceledException">The player has refused.</exception>
    /// <exception cref="InvalidDataException">The answer isn't one to our question.</exception>
    public async Task<string> WaitForCodeAsync(CancellationToken cancelled)
    {
        var (client, request) = await AcceptRequestAsync(cancelled);
        Dispose();
        string target = request.Split(' ').ElementAtOrDefault(1) ?? "";
        var answer = HttpUtility.ParseQueryString(target[(target.IndexOf('?') + 1)..]);
        bool isOurs = answer["state"] == State;
        using (client)
            await client.GetStream().WriteAsync(Encoding.UTF8.GetBytes(Reply(isOurs)), cancelled);
        return !isOurs ? throw new InvalidDataException("The sign-in was answered by somebody else.")
            : answer["code"] is { Length: > 0 } code ? code
            : throw new OperationCanceledException("The player has refused.");
    }

    /// <summary>Browsers like to connect before they have anything to say; such silence counts as no request.</summary>
    async Task<(TcpClient Client, string Request)> AcceptRequestAsync(CancellationToken cancelled)
    {
        byte[] request = new byte[LongestRequest];
        while (true)
        {
            var client = await _listener.AcceptTcpClientAsync(cancelled);
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
            patience.CancelAfter(_patience);
            try
            {
                int length = await client.GetStream().ReadAsync(request, patience.Token);
                if (length > 0)
                    return (client, Encoding.ASCII.GetString(request, 0, length));
            }
            catch (Exception fault) when (fault is IOException or OperationCanceledException) { }
            client.Dispose();
            cancelled.ThrowIfCancellationRequested();
        }
    }

    static string Reply(bool isOurs)
    {
        string page = $"""
            <!doctype html><meta charset=utf-8><title>Ruckus</title>
            <body style="background:#15102e;color:#f6f3ff;font:1.6rem sans-serif;text-align:center;padding-top:30vh">
            {(isOurs ? "That's all. You can go back to the game." : "Nobody has asked for this.")}
            """;
        return $"HTTP/1.1 {(isOurs ? "200 OK" : "400 Bad Request")}\r\nContent-Type: text/html\r\n"
            + $"Content-Length: {page.Length}\r\nConnection: close\r\n\r\n{page}";
    }

    public void Dispose() => _listener.Dispose();
}
