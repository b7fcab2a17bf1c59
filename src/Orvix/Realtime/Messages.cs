using System.Collections;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix;

/// <summary>One frame of the realtime channel, told apart by its type.</summary>
public abstract record Message<T>(T MsgType);

/// <summary>The frames that the client sends.</summary>
public enum OutgoingMessage
{
    Auth = 0,
    Disconnect = 1,
    SendAll = 2,
    SendTo = 3,
    SendOther = 4,
    LogicSend = 5,
    Join = 6,
    Leave = 7,
    Time = 8,
    Pong = 10,
    RelayedResponse = 11,
    ServerAuth = 12,
}

/// <summary>The frames that the backend sends.</summary>
public enum IncomingMessage
{
    Receive = 0,
    Joined = 1,
    PlayerJoin = 2,
    PlayerLeave = 3,
    PlayerDisconnect = 4,
    PlayerReconnect = 5,
    Notification = 6,
    Time = 7,
    ReceiveLogic = 8,
    Auth = 9,
    ServerDisconnect = 10,
    ReceiveLogicLarge = 11,
    Ping = 12,
    RelayedRequest = 13,
}

/// <summary>What the bytes of a session payload are.</summary>
public enum MessageType
{
    Byte = 0,
    Object = 1,
    String = 2,
}

/// <summary>Who asks the client a question over the realtime channel.</summary>
public enum RelayedRequestOrigins
{
    Matchmaking = 0,
}

/// <summary>Proves who opens the channel.</summary>
public sealed record AuthMessage(
    string? Token,
    string? ApiKey,
    string? AccountId,
    string? ConnectionId,
    object? Metadata,
    Identity? Identity
) : Message<OutgoingMessage>(OutgoingMessage.Auth)
{
    /// <summary>A record would print its token.</summary>
    public override string ToString() => nameof(AuthMessage);
}

/// <summary>Proves which game server opens the channel.</summary>
public sealed record ServerAuthMessage(
    string? ServerApiKey,
    string? ServerSecret,
    string? GameServerTypeSlug,
    string? GameServerInstanceId
) : Message<OutgoingMessage>(OutgoingMessage.ServerAuth)
{
    public override string ToString() => nameof(ServerAuthMessage);
}

public sealed record DisconnectMessage() : Message<OutgoingMessage>(OutgoingMessage.Disconnect);

public sealed record PongMessage() : Message<OutgoingMessage>(OutgoingMessage.Pong);

public sealed record JoinMessage(string Type, string Id, object? Data) : Message<OutgoingMessage>(OutgoingMessage.Join);

public sealed record LeaveMessage(uint Alias) : Message<OutgoingMessage>(OutgoingMessage.Leave);

/// <summary>Asks for the server's time.</summary>
public sealed record TimeRequestMessage(uint Alias, DateTime RequestTime, object? Data, bool Reliable)
    : Message<OutgoingMessage>(OutgoingMessage.Time);

/// <summary>The client's answer to a <see cref="RelayedRequest"/>.</summary>
public sealed record RelayedResponse(RelayedRequestOrigins Origin, object? Data)
    : Message<OutgoingMessage>(OutgoingMessage.RelayedResponse);

/// <summary>A payload for members of a session, or for its logic.</summary>
public record SessionSendMessage(
    OutgoingMessage MsgType,
    uint Alias,
    MessageType PayloadType,
    byte[] Payload,
    bool Reliable
) : Message<OutgoingMessage>(MsgType);

/// <summary>A payload for one member of a session.</summary>
public sealed record SendToMessage(
    string ConnetionId,
    uint Alias,
    MessageType PayloadType,
    byte[] Payload,
    bool Reliable
) : SessionSendMessage(OutgoingMessage.SendTo, Alias, PayloadType, Payload, Reliable);

/// <summary>Whether the channel is open, or why it isn't.</summary>
public sealed record AuthResponseMessage(bool Success, string ConnectionId, AuthResponseMessage.ErrorCodes ErrorCode)
    : Message<IncomingMessage>(IncomingMessage.Auth)
{
    /// <summary>Why an authentication was refused.</summary>
    public enum ErrorCodes : ushort
    {
        ConnectionError = 0,
        AccessTokenInvalid = 1,
        AccountInfoMissing = 2,
        ConfigurationInfoMissing = 3,
    }
}

public sealed record PingMessage() : Message<IncomingMessage>(IncomingMessage.Ping);

/// <summary>A notification, or the id of a stored one.</summary>
public sealed record NotificationMessage(IDictionary Data) : Message<IncomingMessage>(IncomingMessage.Notification);

/// <summary>A question that reaches the client over the channel.</summary>
public sealed record RelayedRequest(RelayedRequestOrigins Origin, IDictionary? Data)
    : Message<IncomingMessage>(IncomingMessage.RelayedRequest);

/// <summary>A frame that belongs to the session of its alias.</summary>
public abstract record SessionMessage(IncomingMessage MsgType, uint Alias) : Message<IncomingMessage>(MsgType);

/// <summary>The answer to a join, with the alias that the session's frames carry.</summary>
public sealed record JoinedSessionMessage(uint Alias, string SessionId, bool Success, object? Data)
    : SessionMessage(IncomingMessage.Joined, Alias);

/// <summary>A member has come, gone, or lost the connection.</summary>
public sealed record PlayerMessage(
    IncomingMessage MsgType,
    uint Alias,
    string ConnectionId,
    string PlayerId,
    object? Data
) : SessionMessage(MsgType, Alias);

/// <summary>The server's time, and when it was asked for.</summary>
public sealed record TimeResponseMessage(uint Alias, DateTime RequestTime, DateTime ServerTime, object? Data)
    : SessionMessage(IncomingMessage.Time, Alias);

/// <summary>A payload from the other members of a session, or from the session's logic on the server.</summary>
public sealed record ReceiveMessage(IncomingMessage MsgType, uint Alias, MessageType DataType, byte[] Payload)
    : SessionMessage(MsgType, Alias)
{
    public object? ObjectPayload { get; } = DataType == MessageType.Object ? BinaryPacker.decode(Payload) : null;

    public string? StringPayload { get; } = DataType == MessageType.String ? StreamUtils.UTF8.GetString(Payload) : null;
}
