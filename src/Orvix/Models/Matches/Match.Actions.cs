/*
 * Lets the holder of a match act on it, join its realtime sessions and hear its news. Actions that
 * change the record run through Take, which calls the matches service, merges the raw data of the
 * answer into this object and may then track it in the cache. Sessions live in two slots, one for
 * the match state and one for chat, both filled through the private Join. Notifications arrive
 * through the internal handlers, which only raise events. Actions and sessions both need the
 * context, and the id must be set.
 */
using System.Collections;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Services;

namespace PellamGames.Orvix.Models;

/// <summary>
/// What can be done with a match that one holds, and what it tells. Its news leave the record as it is;
/// <see cref="Load"/> brings it up to date.
/// </summary>
public partial class Match
{
    readonly SessionSlot _session = new();
    /// <summary>
    /// Kept apart from the state session, so either can be joined or left without the other.
    /// </summary>
    readonly SessionSlot _chat = new();

    public event EventHandler<MatchUpdateArgs>? Updated;
    public event EventHandler<MatchPlayerEventArg>? PlayerJoined;
    public event EventHandler<MatchPlayerEventArg>? PlayerLeft;
    public event EventHandler<MatchPlayerEventArg>? PlayerKicked;
    public event EventHandler<MatchPlayerEventArg>? PlayerBanned;
    public event EventHandler<MatchPlayerEventArg>? Completed;
    public event EventHandler<MatchPlayerEventArg>? ArbitrationStarted;
    /// <summary>
    /// Takes the plainer argument type, so its handlers get no typed access to a player.
    /// </summary>
    public event EventHandler<MatchEventArg>? ExpirationWarning;

    /// <summary>Where the players share the match's state, once it is joined.</summary>
    public RealtimeSession? Session => _session.Session;
    public RealtimeSession? ChatSession => _chat.Session;
    public IRealtimeLogic? ChatLogic => ChatSession?.Logic;

    public Task Load(FieldsOptions? options = null) => Take((matches, id) => matches.Load(options, id));

    public Task Update(CommandList cmds, UpdateMatchOptions? options = null) =>
        Take((matches, id) => matches.Update(id, cmds, options));

    public Task AdvancedUpdate(MatchUpdateModel model, UpdateMatchOptions? options = null) =>
        Take((matches, id) => matches.AdvancedUpdate(id, model, options));

    public Task InvitePlayerById(string playerId, FieldsOptions? options = null, bool reserve = true) =>
        Take((matches, id) => matches.InvitePlayerById(id, playerId, reserve, options));

    public Task InvitePlayerByUsername(string playerUsername, FieldsOptions? options = null, bool reserve = true) =>
        Take((matches, id) => matches.InvitePlayerByUsername(id, playerUsername, reserve, options));

    public Task ChallengeById(string playerId, FieldsOptions? options = null, bool reserve = true) =>
        Take((matches, id) => matches.ChallengeByPlayerId(id, playerId, reserve, options));

    public Task ChallengeByUsername(string playerUsername, FieldsOptions? options = null, bool reserve = true) =>
        Take((matches, id) => matches.ChallengeByUsername(id, playerUsername, reserve, options));

    /// <summary>
    /// Enters the match itself through the backend; the realtime session is a separate step, made
    /// with JoinSession.
    /// </summary>
    public Task Join(MatchJoinOptions? options = null, string? fromMatchId = null, bool reserve = true) =>
        Take((matches, id) => matches.Join(id, options, fromMatchId, reserve));

    public Task Complete(MatchUpdateResult result, MatchCompleteOptions? options = null) =>
        Take((matches, id) => matches.Complete(id, result, options));

    public Task Leave(FieldsOptions? options = null, string? accountId = null) =>
        Take((matches, id) => matches.Leave(id, options, accountId));

    public Task Kick(string accountId, MatchRemovalOptions? options = null) =>
        Take((matches, id) => matches.Kick(id, accountId, options));

    public Task Ban(string accountId, MatchRemovalOptions? options = null) =>
        Take((matches, id) => matches.Ban(id, accountId, options));

    /// <summary>
    /// Does not pass through Take, so this record stays as it was. A missing context also throws
    /// here at once, while in Take it surfaces when the task is awaited.
    /// </summary>
    public Task SendCustomNotification(MatchUpdateNotification notification, FieldsOptions? options = null) =>
        Matches.SendCustomNotification(Id!, notification, options);

    public Task<RealtimeSession> JoinSession() => Join(_session, Id!, LogicType.Match);

    /// <summary>
    /// A match with id "m1" has its chat under "m1.chat", which keeps it distinct from the state
    /// session "m1".
    /// </summary>
    public Task<RealtimeSession> JoinChatSession() => Join(_chat, $"{Id}.chat", LogicType.MatchChat);

    public Task LeaveSession() => _session.Leave();

    public Task LeaveChatSession() => _chat.Leave();

    /// <summary>
    /// Rebuilds the player dictionaries and the result, so player objects taken from them earlier
    /// are no longer the ones in the match.
    /// </summary>
    public void UpdateMatchDataWithRaw(IDictionary rawData)
    {
        RawData = rawData;
        Merge(rawData);
    }

    /// <summary>
    /// Picks the event by the exact, case-sensitive command; an unknown command, or an event
    /// without handlers, gives null and nothing is raised.
    /// </summary>
    internal void HandleMatchPlayerNotification(Notification notification, MatchPlayerEventArg arg)
    {
        // The expiration warning has another delegate type than the rest and needs the lambda to
        // fit; its null check therefore sits inside.
        EventHandler<MatchPlayerEventArg>? news = notification.Cmd switch
        {
            "join" => PlayerJoined,
            "leave" => PlayerLeft,
            "kick" => PlayerKicked,
            "ban" => PlayerBanned,
            "complete" => Completed,
            "arbitration" => ArbitrationStarted,
            "expiration-warning" => (sender, args) => ExpirationWarning?.Invoke(sender, args),
            _ => null,
        };
        news?.Invoke(this, arg);
    }

    internal void HandleMatchUpdateNotification(MatchUpdateArgs args) => Updated?.Invoke(this, args);

    /// <summary>
    /// Both slots are disposed whether or not they were ever joined, and the base class still has
    /// to do its part afterwards.
    /// </summary>
    protected override void OnDispose()
    {
        _session.Dispose();
        _chat.Dispose();
        base.OnDispose();
    }

    MatchesService Matches => (Context ?? throw new InvalidOperationException("Context not found")).Matches;

    /// <summary>Has the service do it, and takes over what the match has become.</summary>
    async Task Take(Func<MatchesService, string, Task<Match?>> act)
    {
        // An answer without raw data ends here and leaves the record untouched, as does a failed
        // call, which throws before the merge. The code after the await may run on another thread
        // than the caller's.
        if (await act(Matches, Id!).ConfigureAwait(false) is not { RawData: { } data } answer)
            return;
        UpdateMatchDataWithRaw(data);
        // News go to the record in the cache, and the caller listens to this one.
        var cache = Context!.ObjectCache.GetCache<Match>();
        // Tracks this object only if the cache entry for the id is the answer just merged; any
        // other entry keeps its place. The context cannot have been missing here, since Matches
        // has already checked it.
        if (cache[Id!] == answer)
            Track(cache);
    }

    Task<RealtimeSession> Join(SessionSlot slot, string sessionId, LogicType logic) =>
        slot.Join(
            Context,
            new SessionWish(sessionId, logic)
            {
                NoContext = "No Client Context was found. You must load this object using the SDK's MatchesService",
                PlayersOnly = $"{typeof(Match).FullName}.{nameof(JoinSession)}",
                NotConnected = "Could not join match session, not connected to realtime",
                WrongCluster = connected =>
                    connected == Cluster
                        ? null
                        : $"Attempting to join a match on cluster {Cluster} while connected to {connected}",
                Refused = $"Session for match {sessionId} could not join",
                TimedOut = "JoinSession timeout",
            }
        );
}
