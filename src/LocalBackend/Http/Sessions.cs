using System.Collections.Concurrent;
using VexoGame.Base;

namespace VexoGame.LocalBackend.Http;

/// <summary>A signed-in client. The token is its only proof and is never stored or logged.</summary>
public sealed class Session(string token, string accountId, DateTime startTime)
{
    public string Id { get; } = Ids.New();

    public string Token => token;

    public string AccountId => accountId;

    public DateTime StartTime { get; } = startTime;

    public DateTime LastUsed { get; set; } = startTime;

    public bool InQueue { get; set; }

    /// <summary>Why the token is refused from now on.</summary>
    public BackendError? End { get; set; }
}

/// <summary>The sessions since the backend started, by token.</summary>
public sealed class Sessions(IServerClock clock)
{
    readonly ConcurrentDictionary<string, Session> _byToken = new();

    /// <summary>Whether new sessions have to wait until <see cref="Backend.MoveQueueAsync"/> lets them in.</summary>
    public bool HasQueue { get; set; }

    public Session Open(string accountId)
    {
        string token = Ids.New(bytes: 32);
        return _byToken[token] = new Session(token, accountId, clock.UtcNow) { InQueue = HasQueue };
    }

    public Session Find(string? token)
    {
        if (string.IsNullOrEmpty(token) || !_byToken.TryGetValue(token, out var session))
            throw new RequestError(401, BackendError.SessionExpired, "The session has expired.");
        if (session.End is { } reason)
            throw new RequestError(401, reason, "The session has ended.");
        session.LastUsed = clock.UtcNow;
        return session;
    }

    public IEnumerable<Session> Of(string accountId) =>
        _byToken.Values.Where(session => session.AccountId == accountId);

    public IEnumerable<Session> All => _byToken.Values;
}
