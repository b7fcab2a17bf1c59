using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>A room on the backend that clients join: a chat, a match, a party.</summary>
public sealed class RealtimeSession : IDisposable
{
    readonly RealtimeService _realtime;
    readonly Dictionary<string, RealtimePlayer> _players = [];
    TimeSpan _serverTimeOffset;
    string? _connection;
    bool _joining;
    bool _disposed;

    public RealtimeSession(RealtimeService realtime, string sessionId)
    {
        (_realtime, SessionId) = (realtime, sessionId);
        realtime.RegisterSession(this);
    }

    public event Action<RealtimeSession, RealtimePlayer>? PlayerConnected;
    public event Action<RealtimeSession, RealtimePlayer>? PlayerDisconnected;
    public event Action<RealtimeSession, RealtimePlayer>? PlayerLeft;
    public event Action<RealtimeSession, RealtimePlayer>? PlayerReconnected;
    public event Action<RealtimeSession, byte[]>? MessageReceived;
    public event Action<RealtimeSession, string?>? MessageStringReceived;
    public event Action<RealtimeSession, object?>? MessageObjectReceived;
    public event Action<RealtimeSession, bool, object?>? Joined;

    public string SessionId { get; }
    public uint SessionAlias { get; private set; }
    public IRealtimeLogic? Logic { get; private set; }

    /// <summary>Over a new connection one is in no room yet, and the alias may be another room's.</summary>
    public bool IsJoined
    {
        get => field && _connection == _realtime.ConnectionId;
        private set;
    }

    /// <summary>How many milliseconds the last time request took.</summary>
    public long LastLatency { get; private set; }
    public IReadOnlyDictionary<string, RealtimePlayer> Players => _players;
    public DateTime ServerTime => DateTime.UtcNow + _serverTimeOffset;

    /// <summary>Asks to join; the answer arrives as <see cref="Joined"/>.</summary>
    public Task<IRealtimeLogic?> JoinSession(LogicType type, object? data = null) =>
        JoinSession(type, data, Task.CompletedTask);

    /// <summary>Asks once the other task is done, but has its logic at once, so that the caller can set it up.</summary>
    internal async Task<IRealtimeLogic?> JoinSession(LogicType type, object? data, Task other)
    {
        if (_joining)
            return Logic;
        var before = Logic;
        // The answer may be here before the send has returned.
        var logic = Logic = RealtimeLogicFactory.Create(this, type);
        _joining = true;
        try
        {
            await other.ConfigureAwait(false);
            await _realtime.Send(
                new JoinMessage(RealtimeLogicFactory.GetLogicTypeString(type)!, SessionId, data),
                true
            );
        }
        catch
        {
            (Logic, _joining) = (before, false);
            throw;
        }
        return logic;
    }

    public async Task LeaveSession()
    {
        if (!IsJoined)
            return;
        await _realtime.Send(new LeaveMessage(SessionAlias), reliable: true);
        IsJoined = false;
    }

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        if (IsJoined)
            _ = Task.Run(LeaveSession);
        _realtime.RemoveSession(this);
    }

    public Task SendAll(object value, bool reliable) => Send(OutgoingMessage.SendAll, Pack(value), reliable);

    public Task SendAll(string text, bool reliable) => Send(OutgoingMessage.SendAll, Pack(text), reliable);

    public Task SendAll(byte[] bytes, bool reliable) => Send(OutgoingMessage.SendAll, Pack(bytes), reliable);

    public Task SendOther(object value, bool reliable) => Send(OutgoingMessage.SendOther, Pack(value), reliable);

    public Task SendOther(string text, bool reliable) => Send(OutgoingMessage.SendOther, Pack(text), reliable);

    public Task SendOther(byte[] bytes, bool reliable) => Send(OutgoingMessage.SendOther, Pack(bytes), reliable);

    public Task SendTo(string playerId, object value, bool reliable) => SendTo(playerId, Pack(value), reliable);

    public Task SendTo(string playerId, string text, bool reliable) => SendTo(playerId, Pack(text), reliable);

    public Task SendTo(string playerId, byte[] bytes, bool reliable) => SendTo(playerId, Pack(bytes), reliable);

    public Task LogicSend(object value, bool reliable) => Send(OutgoingMessage.LogicSend, Pack(value), reliable);

    /// <summary>The session's logic reads texts as plain bytes.</summary>
    public Task LogicSend(string text, bool reliable) => LogicSend(StreamUtils.UTF8.GetBytes(text), reliable);

    public Task LogicSend(byte[] bytes, bool reliable) => Send(OutgoingMessage.LogicSend, Pack(bytes), reliable);

    public Task RequestServerTime(object? data, bool reliable) =>
        Send(new TimeRequestMessage(RequireAlias(), HiResDateTime.UtcNow, data, reliable), reliable);

    internal void Dispatch(SessionMessage message)
    {
        switch (message)
        {
            case JoinedSessionMessage joined:
                OnJoined(joined);
                break;
            case TimeResponseMessage time:
                OnTime(time);
                break;
            case PlayerMessage player:
                OnPlayer(player);
                break;
            case ReceiveMessage { MsgType: IncomingMessage.ReceiveLogic } payload when Logic is { } logic:
                Deliver(payload, logic.OnMessageReceived, logic.OnMessageStringReceived, logic.OnMessageObjectReceived);
                break;
            case ReceiveMessage { MsgType: IncomingMessage.Receive } payload:
                Deliver(
                    payload,
                    bytes => MessageReceived?.Invoke(this, bytes),
                    text => MessageStringReceived?.Invoke(this, text),
                    value => MessageObjectReceived?.Invoke(this, value)
                );
                break;
        }
    }

    static void Deliver(ReceiveMessage payload, Action<byte[]> bytes, Action<string?> text, Action<object?> value)
    {
        switch (payload.DataType)
        {
            case MessageType.Byte:
                bytes(payload.Payload);
                break;
            case MessageType.String:
                text(payload.StringPayload);
                break;
            case MessageType.Object:
                value(payload.ObjectPayload);
                break;
        }
    }

    void OnJoined(JoinedSessionMessage message)
    {
        // Over a slow line, the answer to a join that was given up comes first: whoever is in twice hears all twice.
        if (IsJoined && SessionAlias != message.Alias)
            _ = _realtime.Send(new LeaveMessage(SessionAlias), reliable: true);
        (_joining, _connection) = (false, _realtime.ConnectionId);
        IsJoined = message.Success;
        SessionAlias = message.Alias;
        _players.Clear();
        if (message.Data is IDictionary data)
            foreach (object? player in HelperUtil.GetList(data, "players") ?? Array.Empty<object>())
                Add(new RealtimePlayer((IDictionary)player!));
        Joined?.Invoke(this, IsJoined, message.Data);
    }

    /// <summary>Nobody knows how long the way back took, so half of the round trip has to do for it.</summary>
    void OnTime(TimeResponseMessage message)
    {
        var took = HiResDateTime.UtcNow - message.RequestTime;
        LastLatency = (long)took.TotalMilliseconds;
        // Against the clock that ServerTime reads: the other one stands still while the machine sleeps.
        _serverTimeOffset = message.ServerTime - DateTime.UtcNow - took / 2;
    }

    void OnPlayer(PlayerMessage message)
    {
        var player = new RealtimePlayer(message.ConnectionId, message.PlayerId, message.Data as IDictionary);
        switch (message.MsgType)
        {
            case IncomingMessage.PlayerJoin:
                Add(player);
                PlayerConnected?.Invoke(this, player);
                break;
            case IncomingMessage.PlayerLeave:
                _players.Remove(message.ConnectionId);
                Logic?.OnPlayerRemoved(player);
                PlayerLeft?.Invoke(this, player);
                break;
            case IncomingMessage.PlayerDisconnect:
                SetState(player, RealtimePlayer.PlayerState.Disconnected);
                PlayerDisconnected?.Invoke(this, player);
                break;
            case IncomingMessage.PlayerReconnect:
                SetState(player, RealtimePlayer.PlayerState.Connected);
                PlayerReconnected?.Invoke(this, player);
                break;
        }
    }

    void SetState(RealtimePlayer player, RealtimePlayer.PlayerState state)
    {
        player.State = state;
        if (_players.TryGetValue(player.Id!, out var known))
            known.State = state;
        else
            Add(player);
    }

    void Add(RealtimePlayer player)
    {
        _players[player.Id!] = player;
        Logic?.OnPlayerAdded(player);
    }

    static (MessageType Type, byte[] Bytes) Pack(object value) => (MessageType.Object, Model.ToBytes(value));

    static (MessageType Type, byte[] Bytes) Pack(string text) => (MessageType.String, StreamUtils.UTF8.GetBytes(text));

    static (MessageType Type, byte[] Bytes) Pack(byte[] bytes) => (MessageType.Byte, bytes);

    Task Send(OutgoingMessage type, (MessageType Type, byte[] Bytes) payload, bool reliable) =>
        Send(new SessionSendMessage(type, RequireAlias(), payload.Type, payload.Bytes, reliable), reliable);

    Task SendTo(string playerId, (MessageType Type, byte[] Bytes) payload, bool reliable) =>
        Send(new SendToMessage(playerId, RequireAlias(), payload.Type, payload.Bytes, reliable), reliable);

    Task Send(Message<OutgoingMessage> message, bool reliable) => _realtime.Send(message, reliable);

    uint RequireAlias() =>
        IsJoined
            ? SessionAlias
            : throw new InvalidOperationException("The session is not joined. You must call JoinSession first");
}
