using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;
using static PellamGames.Orvix.Util.StreamUtils;

namespace PellamGames.Orvix;

/// <summary>The bodies of the frames that the client sends.</summary>
public sealed class OutgoingSerializerRegistry : MessageSerializerRegistry<OutgoingMessage>
{
    const int AccountIdBytes = 12;

    public OutgoingSerializerRegistry()
    {
        RegisterWriter<AuthMessage>(OutgoingMessage.Auth, WriteAuth);
        RegisterWriter<ServerAuthMessage>(OutgoingMessage.ServerAuth, (stream, message) =>
        {
            WriteHexBinary16(stream, message.ServerApiKey);
            WriteString16(stream, message.ServerSecret);
            WriteString16(stream, message.GameServerTypeSlug);
            WriteString16(stream, message.GameServerInstanceId);
        });
        RegisterWriter<DisconnectMessage>(OutgoingMessage.Disconnect, (_, _) => { });
        RegisterWriter<PongMessage>(OutgoingMessage.Pong, (_, _) => { });
        RegisterWriter<SessionSendMessage>(OutgoingMessage.SendAll, WriteSend);
        RegisterWriter<SessionSendMessage>(OutgoingMessage.SendOther, WriteSend);
        RegisterWriter<SessionSendMessage>(OutgoingMessage.LogicSend, WriteSend);
        RegisterWriter<SendToMessage>(OutgoingMessage.SendTo, (stream, message) =>
        {
            WriteUInt32(stream, message.Alias);
            WriteString16(stream, message.ConnetionId);
            WritePayload(stream, message);
        });
        RegisterWriter<JoinMessage>(OutgoingMessage.Join, (stream, message) =>
        {
            WriteString8(stream, message.Type);
            WriteString16(stream, message.Id);
            BinaryPacker.write(stream, Model.ToData(message.Data));
        });
        RegisterWriter<LeaveMessage>(OutgoingMessage.Leave, (stream, message) => WriteUInt32(stream, message.Alias));
        RegisterWriter<TimeRequestMessage>(OutgoingMessage.Time, (stream, message) =>
        {
            WriteUInt32(stream, message.Alias);
            WriteBytes(stream, message.Reliable ? (byte)1 : (byte)0);
            WriteInt64(stream, HelperUtil.GetMilisecondsSinceEpoch(message.RequestTime));
            BinaryPacker.write(stream, Model.ToData(message.Data));
        });
        RegisterWriter<RelayedResponse>(OutgoingMessage.RelayedResponse, (stream, message) =>
        {
            WriteBytes(stream, (byte)message.Origin);
            BinaryPacker.write(stream, Model.ToData(message.Data));
        });
    }

    static void WriteAuth(Stream stream, AuthMessage message)
    {
        WriteHexBinary16(stream, message.ApiKey);
        WriteString16(stream, message.Token);
        WriteHexBinaryFixed(stream, message.AccountId, AccountIdBytes);
        var details = new Dictionary<string, object?>
        {
            ["identity"] = new Dictionary<string, object?>
            {
                ["username"] = message.Identity?.Username,
                ["avatar"] = message.Identity?.Avatar,
            },
            ["connection"] = message.ConnectionId,
            ["supports-server-pings"] = true,
        };
        if (message.Metadata != null)
            details["metadata"] = Model.ToData(message.Metadata);
        BinaryPacker.write(stream, details);
    }

    static void WriteSend(Stream stream, SessionSendMessage message)
    {
        WriteUInt32(stream, message.Alias);
        WritePayload(stream, message);
    }

    /// <summary>One byte says both what the payload is and whether it must arrive.</summary>
    static void WritePayload(Stream stream, SessionSendMessage message)
    {
        WriteBytes(stream, (byte)((message.Reliable ? 0x80 : 0) | (int)message.PayloadType));
        WriteBinary16(stream, message.Payload);
    }
}
