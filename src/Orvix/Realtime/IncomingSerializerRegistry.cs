/*
 * Builds the table that turns a frame's type and body stream into a message object. The
 * constructor registers the readers by type; related types share ReadReceive or ReadPlayer, which
 * get the type passed in. The readers take fields straight off the stream, and since C# evaluates
 * arguments from left to right, the order of the arguments is the order of the bytes: swapping two
 * reads would misread the frame.
 */
using System.Collections;
using PellamGames.Orvix.Util;
using static PellamGames.Orvix.Util.StreamUtils;

namespace PellamGames.Orvix;

/// <summary>The bodies of the frames that the backend sends.</summary>
public sealed class IncomingSerializerRegistry : MessageSerializerRegistry<IncomingMessage>
{
    /// <summary>
    /// A fixed width; another count would shift the start of the data that is read after the id.
    /// </summary>
    const int AccountIdBytes = 12;

    public IncomingSerializerRegistry()
    {
        foreach (
            var type in new[]
            {
                IncomingMessage.Receive,
                IncomingMessage.ReceiveLogic,
                IncomingMessage.ReceiveLogicLarge,
            }
        )
            RegisterReader(type, ReadReceive);
        // Runs over the enum's numbers, so a member placed between these two gets ReadPlayer as
        // well.
        for (var type = IncomingMessage.PlayerJoin; type <= IncomingMessage.PlayerReconnect; type++)
            RegisterReader(type, ReadPlayer);
        // For the flag, just the byte 1 counts as true; other values give false.
        RegisterReader(IncomingMessage.Joined, (_, stream) =>
            new JoinedSessionMessage(
                ReadUInt32(stream),
                ReadString16(stream),
                ReadByte(stream) == 1,
                BinaryPacker.decode(stream)
            )
        );
        // Decoded from a block of its own and refused unless it is a map, so null throws too.
        RegisterReader(IncomingMessage.Notification, (_, stream) =>
            new NotificationMessage(
                BinaryPacker.decode(ReadBinary16(stream)) as IDictionary
                    ?? throw new InvalidDataException("The notification is not a map.")
            )
        );
        RegisterReader(IncomingMessage.Time, (_, stream) =>
            new TimeResponseMessage(
                ReadUInt32(stream),
                HelperUtil.FromMillisecondsSinceEpoch(ReadInt64(stream)),
                HelperUtil.FromMillisecondsSinceEpoch(ReadInt64(stream)),
                BinaryPacker.decode(stream)
            )
        );
        RegisterReader(IncomingMessage.Auth, (_, stream) =>
            new AuthResponseMessage(
                ReadByte(stream) == 1,
                ReadString16(stream),
                (AuthResponseMessage.ErrorCodes)ReadUInt16(stream)
            )
        );
        // Reads nothing from the stream.
        RegisterReader(IncomingMessage.Ping, (_, _) => new PingMessage());
        // Data that isn't a map becomes null here, where a notification throws.
        RegisterReader(IncomingMessage.RelayedRequest, (_, stream) =>
            new RelayedRequest((RelayedRequestOrigins)ReadByte(stream), BinaryPacker.decode(stream) as IDictionary)
        );
    }

    /// <summary>A large payload of the session's logic is read like any other.</summary>
    static ReceiveMessage ReadReceive(IncomingMessage type, Stream stream) =>
        new(
            type == IncomingMessage.ReceiveLogicLarge ? IncomingMessage.ReceiveLogic : type,
            ReadUInt32(stream),
            (MessageType)ReadByte(stream),
            ReadBinary16(stream)
        );

    /// <summary>
    /// Keeps the type in the message, since the layout is the same for all the player events.
    /// </summary>
    static PlayerMessage ReadPlayer(IncomingMessage type, Stream stream) =>
        new(
            type,
            ReadUInt32(stream),
            ReadString16(stream),
            ReadHexBinaryFixed(stream, AccountIdBytes),
            BinaryPacker.decode(stream)
        );
}
