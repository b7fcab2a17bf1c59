using System.Collections.Concurrent;
using System.Collections.Immutable;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

public sealed partial class RealtimeService
{
    readonly ConcurrentDictionary<string, RealtimeSession> _sessions = [];
    readonly ConcurrentDictionary<uint, RealtimeSession> _sessionsByAlias = [];
    readonly Lock _subscribeLock = new();
    Task _handled = Task.CompletedTask;

    /// <summary>
    /// Handlers by what they listen to. The lists are replaced, never changed, so a dispatch needs no lock.
    /// </summary>
    ImmutableDictionary<Enum, ImmutableList<Delegate>> _listeners = ImmutableDictionary<
        Enum,
        ImmutableList<Delegate>
    >.Empty;

    public void Subscribe<T>(IncomingMessage type, Action<T> handler)
        where T : Message<IncomingMessage> => Change(type, handlers => handlers.Add(handler));

    public void UnSubscribe<T>(IncomingMessage type, Action<T> handler)
        where T : Message<IncomingMessage> => Change(type, handlers => handlers.Remove(handler));

    public void SubscribeRelayedRequestHandler(RelayedRequestOrigins origin, Action<RelayedRequest> handler) =>
        Change(origin, handlers => handlers.Add(handler));

    public RealtimeSession CreateSession(string id) => new(this, id);

    public void RegisterSession(RealtimeSession session) => _sessions[session.SessionId] = session;

    public void RemoveSession(RealtimeSession session)
    {
        // A newer session may have taken the id over.
        _sessions.TryRemove(new(session.SessionId, session));
        _sessionsByAlias.TryRemove(new(session.SessionAlias, session));
    }

    /// <summary>A failing handler is logged, and the next one runs.</summary>
    void ProcessMessage(Message<IncomingMessage> message)
    {
        _logger?.Debug(LOG_TAG, $"ProcessMessage {message.MsgType} async:{_runner == null}");
        if (message is SessionMessage sessionMessage)
        {
            if (FindSession(sessionMessage) is { } session)
                Try(() => session.Dispatch(sessionMessage));
            else
            {
                _logger?.Error(LOG_TAG, "unknown session");
                // Who has given a join up before its answer came is in the room all the same.
                if (message is JoinedSessionMessage { Success: true } late)
                    Try(() => _ = Send(new LeaveMessage(late.Alias), reliable: true));
            }
            return;
        }
        Enum key = message is RelayedRequest request ? request.Origin : message.MsgType;
        foreach (var handler in _listeners.GetValueOrDefault(key, []))
            if (_runner != null)
                Handle(handler);
            else
                // The thread that receives must stay free: a handler may wait for a session's answer.
                _handled = _handled.ContinueWith(_ => Handle(handler), TaskScheduler.Default);

        void Handle(Delegate handler) => Try(() => handler.DynamicInvoke(message));
    }

    /// <summary>The answer to a join is where a session's alias becomes known.</summary>
    RealtimeSession? FindSession(SessionMessage message)
    {
        if (message is not JoinedSessionMessage joined)
            return _sessionsByAlias.GetValueOrDefault(message.Alias);
        if (_sessions.GetValueOrDefault(joined.SessionId) is { } session)
            return _sessionsByAlias[joined.Alias] = session;
        return null;
    }

    void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            _logger?.Error(LOG_TAG, (e as System.Reflection.TargetInvocationException)?.InnerException ?? e);
        }
    }

    void Change(Enum key, Func<ImmutableList<Delegate>, ImmutableList<Delegate>> change)
    {
        lock (_subscribeLock)
        {
            var handlers = change(_listeners.GetValueOrDefault(key, []));
            _listeners = handlers.IsEmpty ? _listeners.Remove(key) : _listeners.SetItem(key, handlers);
        }
    }
}
