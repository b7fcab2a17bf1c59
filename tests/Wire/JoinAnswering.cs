using System.Collections;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>A realtime connection that answers each join before its sending has returned.</summary>
sealed class JoinAnswering : RealtimeConnection
{
    uint _alias;

    JoinAnswering(Client client)
        : base(client, null, null, new RealtimeConfig()) =>
        OnMessageReceived(new AuthResponseMessage(true, "c", default));

    /// <summary>Gives a client that has logged in this connection, to a cluster named "eu".</summary>
    public static async Task<JoinAnswering> Connect(Client client)
    {
        var connection = new JoinAnswering(client);
        client.Realtime.RegisterReliableConnection(connection);
        // The client's own websocket finds nobody there.
        var nowhere = new Dictionary<string, object?> { ["ws"] = "ws://127.0.0.1:9", ["wss"] = "wss://127.0.0.1:9" };
        await client.Realtime.ConnectToCluster(new RealtimeCluster("eu", new Hashtable { ["a"] = nowhere }));
        return connection;
    }

    /// <summary>Null never answers.</summary>
    public bool? Answer { get; set; } = true;
    public List<string> Sent { get; } = [];

    /// <summary>What is sent waits for this.</summary>
    public Task Way { get; set; } = Task.CompletedTask;
    public override ConnectionProtocol Protocol => ConnectionProtocol.UDP;

    public override async Task Send(byte[] data, bool reliable)
    {
        await Way;
        using var frame = new MemoryStream(data);
        var sent = (OutgoingMessage)frame.ReadByte();
        if (sent == OutgoingMessage.Leave)
            Sent.Add("leave");
        if (sent != OutgoingMessage.Join)
            return;
        byte[] type = new byte[frame.ReadByte()];
        frame.ReadExactly(type);
        string id = StreamUtils.ReadString16(frame);
        Sent.Add($"{StreamUtils.UTF8.GetString(type)} {id}");
        var players = new List<object?>
        {
            new Dictionary<object, object?> { ["connection"] = "c2", ["id"] = "friend" },
        };
        if (Answer is { } success)
            OnMessageReceived(
                new JoinedSessionMessage(
                    ++_alias,
                    id,
                    success,
                    new Dictionary<object, object?> { ["players"] = players }
                )
            );
    }

    public void Receive(Message<IncomingMessage> message) => OnMessageReceived(message);

    public void Lose() => OnDisconnected();

    public override Task<bool> Ping() => Task.FromResult(true);

    public override void Dispose() { }

    protected override Task ConnectProtocol(RealtimeServer server, int delayMS) => Task.CompletedTask;

    protected override Task DisconnectProtocol() => Task.CompletedTask;
}
