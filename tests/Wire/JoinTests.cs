using System.Collections;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>Records that join a realtime session of their own.</summary>
public sealed class JoinTests : IAsyncLifetime
{
    readonly ManualTime _time = new();
    readonly ScriptedServer _server = new(
        (
            200,
            new
            {
                token = "t",
                in_queue = false,
                account = new { id = "me" },
            }
        )
    );
    Client _client = null!;
    JoinAnswering _connection = null!;

    public async ValueTask InitializeAsync()
    {
        _client = _server.Connect(time: _time);
        await _client.Startup();
        _connection = await JoinAnswering.Connect(_client);
    }

    public ValueTask DisposeAsync()
    {
        _client.Dispose();
        _server.Dispose();
        return ValueTask.CompletedTask;
    }

    public static TheoryData<string, string, string> Owners =>
        new()
        {
            { "match", "match 1", "JoinSession timeout" },
            { "match chat", "chat-match 1.chat", "JoinSession timeout" },
            { "clan", "advanced-chat-clan 1.guild", "JoinChatSession timeout" },
            { "lobby", "chat-lobby 1", "JoinChatSession timeout" },
            { "party", "party 1", "JoinPartySession timeout" },
        };

    [Theory]
    [MemberData(nameof(Owners))]
    public async Task Record_joins_once_and_again_is_refused_and_gives_up(string owner, string join, string givesUp)
    {
        var enter = EntryOf(owner);
        var first = await enter();
        Assert.True(first.IsJoined);
        Assert.Equal("friend", Assert.Single(first.Players).Value.AccountId);

        var second = await enter();
        Assert.Equal([join, "leave", join], _connection.Sent);
        Assert.True(second.IsJoined);

        _connection.Answer = false;
        var refusal = await Assert.ThrowsAsync<InvalidOperationException>(enter);
        Assert.EndsWith(" could not join", refusal.Message);

        _connection.Answer = null;
        var waiting = enter();
        Assert.False(waiting.IsCompleted);
        int asked = _connection.Sent.Count;
        var impatient = enter();
        Assert.Equal(asked, _connection.Sent.Count);
        _time.Pass(TimeSpan.FromSeconds(5));
        foreach (var attempt in new[] { waiting, impatient })
            Assert.Equal(givesUp, (await Assert.ThrowsAsync<InvalidOperationException>(() => attempt)).Message);
    }

    [Fact]
    public async Task Lobby_of_another_cluster_is_not_even_asked()
    {
        var lobby = LobbyOf("us");
        var refusal = await Assert.ThrowsAsync<InvalidOperationException>(() => lobby.JoinChatSession());
        Assert.Equal("Attempting to join a lobby on cluster us while connected to eu", refusal.Message);
        Assert.Empty(_connection.Sent);
    }

    [Fact]
    public async Task Who_goes_before_the_answer_comes_is_in_no_room_afterwards()
    {
        var lobby = LobbyOf("eu");
        _connection.Answer = null;
        _ = lobby.JoinChatSession();
        await lobby.LeaveChatSession();
        _connection.Receive(new JoinedSessionMessage(7, "1", true, null));
        Assert.Equal(["chat-lobby 1", "leave"], _connection.Sent);
    }

    [Fact]
    public async Task Who_was_answered_twice_is_in_the_room_once()
    {
        var session = await EntryOf("lobby")();
        _connection.Receive(new JoinedSessionMessage(7, "1", true, null));
        Assert.Equal((true, 7u), (session.IsJoined, session.SessionAlias));
        Assert.Equal(["chat-lobby 1", "leave"], _connection.Sent);
    }

    [Fact]
    public async Task Join_over_a_new_connection_does_not_wait_for_the_answer_that_the_old_one_took_along()
    {
        var enter = EntryOf("lobby");
        _connection.Answer = null;
        _ = enter();
        await ConnectAnew();
        _connection.Answer = true;
        Assert.True((await enter().WaitAsync(TimeSpan.FromSeconds(10))).IsJoined);
    }

    /// <summary>By then, the old room's alias may be that of another one, which nobody wants to leave or write to.</summary>
    [Fact]
    public async Task Over_a_new_connection_nobody_is_in_the_old_room()
    {
        var enter = EntryOf("lobby");
        var session = await enter();
        await ConnectAnew();
        await Assert.ThrowsAsync<InvalidOperationException>(() => session.SendAll("Hello!", reliable: true));
        Assert.True((await enter()).IsJoined);
        Assert.Equal(["chat-lobby 1", "chat-lobby 1"], _connection.Sent);
    }

    /// <summary>What was said before comes right upon the answer, so whoever joins again has to be ready by then.</summary>
    [Fact]
    public async Task New_logic_can_be_set_up_while_the_old_session_is_still_being_left()
    {
        var lobby = LobbyOf("eu");
        await lobby.JoinChatSession();
        var way = new TaskCompletionSource();
        _connection.Way = way.Task;
        var joining = lobby.JoinChatSession();
        var logic = lobby.ChatSession?.Logic;
        way.SetResult();
        Assert.Same((await joining).Logic, logic);
        Assert.Equal(["chat-lobby 1", "leave", "chat-lobby 1"], _connection.Sent);
    }

    /// <summary>One without a cluster can't be joined.</summary>
    [Fact]
    public void Match_of_a_batch_is_made_where_the_player_is_connected()
    {
        var batch = _client.Batches.CreateBatch();
        batch.AddRequest(context => context.Matches.CreateNew("duel"));
        Assert.Contains("\"cluster\":\"eu\"", Json.Serialize(batch.ToDictionary()));
    }

    /// <summary>The newer session must go on hearing when the older one of the same id is thrown away.</summary>
    [Fact]
    public async Task Old_session_takes_nothing_with_it()
    {
        var old = _client.Realtime.CreateSession("1");
        await old.JoinSession(LogicType.Match);
        var young = _client.Realtime.CreateSession("1");
        old.Dispose();
        await young.JoinSession(LogicType.Match);
        Assert.True(young.IsJoined);
    }

    [Fact]
    public async Task Player_who_comes_back_is_told_as_connected()
    {
        var session = await EntryOf("lobby")();
        RealtimePlayer? back = null;
        session.PlayerReconnected += (_, player) => back = player;
        _connection.Receive(new PlayerMessage(IncomingMessage.PlayerReconnect, session.SessionAlias, "c2", "f", null));
        Assert.Equal(RealtimePlayer.PlayerState.Connected, back!.State);
    }

    [Fact]
    public async Task Handler_that_waits_does_not_hold_up_the_channel()
    {
        using var answer = new ManualResetEventSlim();
        var heard = new TaskCompletionSource<bool>();
        _client.Notifications.RegisterNotification("invite-me", (_, _) => heard.SetResult(answer.Wait(1000)));
        _connection.Receive(new NotificationMessage(new Hashtable { ["cmd"] = "invite-me" }));
        answer.Set();
        Assert.True(await heard.Task);
    }

    /// <summary>Without a runner, listeners are called in the midst of the connection's own work.</summary>
    [Fact]
    public async Task Lost_connection_comes_back_even_if_whoever_hears_of_it_fails()
    {
        _client.Realtime.Disconnected += (_, _) => throw new InvalidOperationException();
        await Task.Run(_connection.Lose);
        Assert.Equal(1, _connection.AutoReconnectAttempts);
    }

    async Task ConnectAnew()
    {
        var connected = new TaskCompletionSource();
        _client.Realtime.Connected += (_, _) => connected.TrySetResult();
        _connection.Receive(new AuthResponseMessage(true, "anew", default));
        await connected.Task;
    }

    Func<Task<RealtimeSession>> EntryOf(string owner)
    {
        var match = new Match
        {
            Id = "1",
            Cluster = "eu",
            Context = _client,
        };
        var lobby = LobbyOf("eu");
        var clan = new Clan
        {
            Id = "1",
            ClanTypeSlug = "guild",
            Context = _client,
        };
        var party = new Party { Id = "1" };
        return owner switch
        {
            "match" => match.JoinSession,
            "match chat" => match.JoinChatSession,
            "clan" => () => clan.JoinAdvanceChatSession(),
            "lobby" => lobby.JoinChatSession,
            _ => () => party.JoinSession(_client, null),
        };
    }

    Lobby LobbyOf(string cluster) =>
        new()
        {
            Id = "1",
            Cluster = cluster,
            Context = _client,
        };
}
