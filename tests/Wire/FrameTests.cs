using PellamGames.Orvix;
using PellamGames.Orvix.Models;

namespace VexoGame.Tests.Wire;

/// <summary>The realtime frames, byte for byte.</summary>
public class FrameTests
{
    static readonly (Message<OutgoingMessage> Message, string Hex)[] _sent =
    [
        (
            new AuthMessage(
                "t1",
                "00112233445566778899aabbccddeeff",
                "000000000000000000000001",
                null,
                null,
                new Identity { Username = "P" }
            ),
            "00001000112233445566778899AABBCCDDEEFF00027431000000000000000000000001600330086964656E7469747960023008757365"
                + "726E616D65300150300661766174617201300A636F6E6E656374696F6E013015737570706F7274732D7365727665722D70696E"
                + "677302"
        ),
        (new DisconnectMessage(), "01"),
        (new PongMessage(), "0A"),
        (
            new SessionSendMessage(OutgoingMessage.SendAll, 7, MessageType.String, [0x68, 0x69], Reliable: true),
            "020000000782" + "00026869"
        ),
    ];

    [Fact]
    public void Frames_go_out_as_the_backend_reads_them()
    {
        foreach (var (message, hex) in _sent)
            Assert.Equal(hex, Convert.ToHexString(RealtimeService.OutgoingRegistry.ToBytes(message)));
    }

    [Fact]
    public void Frames_come_in_as_the_backend_writes_them()
    {
        Assert.Equal(new AuthResponseMessage(true, "c1", default), Read("0901000263310000"));
        Assert.Equal(
            new AuthResponseMessage(false, "", AuthResponseMessage.ErrorCodes.AccessTokenInvalid),
            Read("090000000001")
        );
        var notification = Assert.IsType<NotificationMessage>(Read("06000F60013003636D6430066B69636B6564"));
        Assert.Equal("kicked", notification.Data["cmd"]);
        Assert.IsType<PingMessage>(Read("0C"));
        var player = Assert.IsType<PlayerMessage>(Read("020000000700016A5F00000000000000000000AB"));
        Assert.Equal((7u, "j", "5f00000000000000000000ab"), (player.Alias, player.ConnectionId, player.PlayerId));
    }

    [Theory]
    [InlineData("")]
    [InlineData("0A")]
    [InlineData("0E")]
    [InlineData("06FFFF60")]
    [InlineData("09010002")]
    public void Unknown_and_broken_frames_are_refused(string hex) => Assert.ThrowsAny<Exception>(() => Read(hex));

    [Fact]
    public void Text_that_its_field_cannot_hold_is_refused() =>
        Assert.Throws<ArgumentException>(() =>
            RealtimeService.OutgoingRegistry.ToBytes(new JoinMessage(new string('x', 256), "id", null))
        );

    static Message<IncomingMessage> Read(string hex) =>
        RealtimeService.IncomingRegistry.FromBytes(Convert.FromHexString(hex));
}
