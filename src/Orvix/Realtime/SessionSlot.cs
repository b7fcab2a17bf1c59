using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>A session that a record wants to join, and what it says when that fails.</summary>
sealed record SessionWish(string Id, LogicType Logic, object? Data = null)
{
    public required string NoContext { get; init; }

    /// <summary>The method that only a player's client may call; null when game servers may join, too.</summary>
    public string? PlayersOnly { get; init; }
    public required string NotConnected { get; init; }

    /// <summary>Says why the cluster of this name is the wrong one, or null.</summary>
    public Func<string, string?> WrongCluster { get; init; } = _ => null;
    public required string Refused { get; init; }
    public required string TimedOut { get; init; }
    public bool IsKept { get; init; } = true;
}

/// <summary>The one place in which a record keeps a joined session: a new one takes the old one's place.</summary>
sealed class SessionSlot : IDisposable
{
    (LogicType Logic, string? Connection, Task<RealtimeSession> Answer)? _joining;

    public RealtimeSession? Session { get; private set; }

    /// <summary>
    /// Ends with the backend's answer, or after five seconds without one. Whoever asks again before gets the same
    /// session: a second one would leave the first without an answer. Over a new connection, the old answer never comes.
    /// </summary>
    public Task<RealtimeSession> Join(Context? context, SessionWish wish)
    {
        string? connection = context?.Realtime.ConnectionId;
        if (
            _joining is { Answer.IsCompleted: false } joining
            && (joining.Logic, joining.Connection) == (wish.Logic, connection)
        )
            return joining.Answer;
        var answer = Enter(context, wish);
        _joining = (wish.Logic, connection, answer);
        return answer;
    }

    async Task<RealtimeSession> Enter(Context? context, SessionWish wish)
    {
        Require(context != null, wish.NoContext);
        Require(
            wish.PlayersOnly == null || context!.RequireClient(wish.PlayersOnly) != null,
            "Attempting to join a chat session from a server."
        );
        var realtime = context!.Realtime;
        Require(realtime.IsConnected, wish.NotConnected);
        Require(realtime.Cluster != null, "Realtime no connected to cluster");
        string? wrongCluster = wish.WrongCluster(realtime.Cluster!.Name);
        Require(wrongCluster == null, wrongCluster);

        var leaving = Release();
        var answer = new TaskCompletionSource<RealtimeSession>(TaskCreationOptions.RunContinuationsAsynchronously);
        var session = realtime.CreateSession(wish.Id);
        if (wish.IsKept)
            Session = session;
        session.Joined += (_, success, _) =>
        {
            if (success)
                answer.TrySetResult(session);
            else
                answer.TrySetException(new InvalidOperationException(wish.Refused));
        };
        await session.JoinSession(wish.Logic, wish.Data, leaving).ConfigureAwait(false);
        HelperUtil.OnTimeout(
            answer,
            late => late.TrySetException(new InvalidOperationException(wish.TimedOut)),
            context.Interfaces.Time
        );
        return await answer.Task.ConfigureAwait(false);
    }

    public Task Leave() => Session?.LeaveSession() ?? Task.CompletedTask;

    /// <summary>Leaves the session, and forgets it at once, so that the next can take its place.</summary>
    public async Task Release()
    {
        using var session = Session;
        (Session, _joining) = (null, null);
        if (session != null)
            await session.LeaveSession().ConfigureAwait(false);
    }

    public void Dispose() => Session?.Dispose();

    static void Require(bool holds, string? otherwise)
    {
        if (!holds)
            throw new InvalidOperationException(otherwise);
    }
}
