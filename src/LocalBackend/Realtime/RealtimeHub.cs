using System.Collections.Concurrent;
using System.Net.WebSockets;
using PellamGames.Orvix.Util;
using VexoGame.Base;
using VexoGame.LocalBackend.Http;

namespace VexoGame.LocalBackend.Realtime;

/// <summary>The push channels of all signed-in players, one for each account.</summary>
public sealed class RealtimeHub(string apiKey, Sessions sessions) : IDisposable
{
    static readonly TimeSpan _signInLimit = TimeSpan.FromSeconds(10);
    static readonly TimeSpan _pingInterval = TimeSpan.FromSeconds(20);
    static readonly TimeSpan _silenceLimit = TimeSpan.FromSeconds(60);

    static readonly byte[] _kicked = BinaryPacker.encode(Plain.From(new { cmd = "kicked" }));

    readonly ConcurrentDictionary<string, RealtimeLink> _links = new();
    readonly CancellationTokenSource _closing = new();
    readonly Lock _gate = new();

    /// <summary>What players without a link still have to hear, in this order.</summary>
    readonly Dictionary<string, List<byte[]>> _missed = [];

    public void Dispose() => _closing.Cancel();

    /// <summary>Serves one client until it leaves, falls silent or signs in elsewhere.</summary>
    public async Task ServeAsync(WebSocket socket)
    {
        using var link = new RealtimeLink(socket);
        try
        {
            if (await SignInAsync(link))
                await ListenAsync(link);
            await link.CloseAsync();
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            // A client that vanishes is the ordinary end of a link.
        }
        finally
        {
            if (link.Session != null)
                _links.TryRemove(KeyValuePair.Create(link.Session.AccountId, link));
        }
    }

    /// <summary>
    /// Sends a notification. A player who has no link hears it with the next one, unless it is only about this moment.
    /// </summary>
    public Task NotifyAsync(string accountId, object notification, bool canWait = true)
    {
        byte[] packed = BinaryPacker.encode(Plain.From(notification));
        RealtimeLink? link;
        lock (_gate)
            if (!_links.TryGetValue(accountId, out link))
            {
                if (canWait)
                    Keep(accountId, packed);
                return Task.CompletedTask;
            }
        return DeliverAsync(link, accountId, packed, canWait);
    }

    async Task DeliverAsync(RealtimeLink link, string accountId, byte[] notification, bool canWait = true)
    {
        try
        {
            await link.NotifyAsync(notification);
        }
        catch (Exception e)
        {
            Logger.LogWarning("[Backend] A notification could not be sent.", exception: e);
            lock (_gate)
                if (canWait)
                    Keep(accountId, notification);
        }
    }

    /// <summary>Breaks a player's link without a word, as a lost connection would.</summary>
    public void Drop(string accountId)
    {
        if (_links.TryRemove(accountId, out var link))
            link.Dispose();
    }

    async Task<bool> SignInAsync(RealtimeLink link)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(_closing.Token);
        limit.CancelAfter(_signInLimit);
        if (await link.ReceiveAsync(limit.Token) is not { } frame)
            return false;
        if (RealtimeLink.ReadCredentials(frame) is not { } shown || FindSession(shown) is not { } session)
        {
            await link.RefuseAsync();
            return false;
        }
        link.Session = session;
        await link.AcceptAsync(Guid.NewGuid().ToString("N"));
        RealtimeLink? earlier;
        List<byte[]>? missed;
        // In one step, or neither of two clients that come at once would see the other.
        lock (_gate)
        {
            _links.TryRemove(shown.AccountId, out earlier);
            _links[shown.AccountId] = link;
            _missed.Remove(shown.AccountId, out missed);
        }
        // Two clients would take the place from each other for ever; one that only comes back has lost its link.
        if (earlier?.Session is { End: null } other && other != session)
            _ = DismissAsync(earlier, other);
        else
            earlier?.Dispose();
        foreach (byte[] notification in missed ?? [])
            await DeliverAsync(link, shown.AccountId, notification);
        return true;
    }

    /// <summary>Tells a client that its player is elsewhere now. Broken off, the link would take that along.</summary>
    static async Task DismissAsync(RealtimeLink link, Session session)
    {
        session.End = BackendError.SessionKicked;
        try
        {
            await link.NotifyAsync(_kicked);
            await link.CloseAsync();
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            link.Dispose();
        }
    }

    void Keep(string accountId, byte[] notification)
    {
        if (!_missed.TryAdd(accountId, [notification]))
            _missed[accountId].Add(notification);
    }

    Session? FindSession(Credentials shown)
    {
        try
        {
            var session = sessions.Find(shown.Token);
            bool isGenuine =
                apiKey.Equals(shown.ApiKey, StringComparison.OrdinalIgnoreCase) && session.AccountId == shown.AccountId;
            return isGenuine ? session : null;
        }
        catch (RequestError)
        {
            return null;
        }
    }

    async Task ListenAsync(RealtimeLink link)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(_closing.Token);
        using var pings = new Timer(_ => _ = PingAsync(link), null, _pingInterval, _pingInterval);
        do silence.CancelAfter(_silenceLimit);
        while (await link.ReceiveAsync(silence.Token) != null);
    }

    /// <summary>A ping that can't be sent ends the link, which its reader then notices.</summary>
    static async Task PingAsync(RealtimeLink link)
    {
        try
        {
            await link.PingAsync();
        }
        catch (Exception)
        {
            link.Dispose();
        }
    }
}
