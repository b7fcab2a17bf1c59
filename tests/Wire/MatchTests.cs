using System.Collections;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Services;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>Matches and requests for them, from the answers and the news of a scripted backend.</summary>
public class MatchTests
{
    static readonly (int, object?) _logIn = (200, new { token = "t", in_queue = false });

    [Fact]
    public async Task News_reach_the_match_and_then_whoever_listens_to_all()
    {
        using var server = new ScriptedServer(_logIn, (200, new { id = "1", name = "new" }));
        using var client = server.Connect();
        var heard = new List<string>();
        client.Matches.PlayerJoined += (_, news) => heard.Add($"service: {news.Player!.Id}");
        object joined = new { match = new { id = "1", name = "old" }, frm = new { id = "friend" } };

        await Tell(client, "join", joined);
        var match = client.ObjectCache.Get<Match>("1")!;
        match.PlayerJoined += (_, news) => heard.Add($"match: {news.Player!.Id}");
        await match.Update(new CommandList());
        await Tell(client, "join", joined);
        await Tell(client, "join", new { frm = new { id = "nobody" } });

        Assert.Equal(["service: friend", "match: friend", "service: friend"], heard);
        Assert.Equal("new", match.Name);
    }

    [Fact]
    public async Task Match_of_a_batch_is_like_any_other()
    {
        object answers = new { responses = new object[] { new { status_code = 200, body = new { id = "1" } } } };
        using var server = new ScriptedServer(_logIn, (200, answers), (200, new { id = "1", name = "new" }));
        using var client = server.Connect();
        var batch = client.Batches.CreateBatch();
        var match = batch.AddRequest(context => context.Matches.Load(matchId: "1"));
        await batch.Execute(new BatchOptions());
        Assert.Same(match.Value, client.ObjectCache.Get<Match>("1"));
        await match.Value!.Load();
        Assert.Equal("new", match.Value.Name);
    }

    [Fact]
    public async Task Match_that_comes_within_another_record_is_like_any_other()
    {
        object trophy = new { id = "t", owner = new { match = new { id = "1" } } };
        using var server = new ScriptedServer(_logIn, (200, trophy), (200, new { id = "1", name = "new" }));
        using var client = server.Connect();
        var match = (await client.Objects.LoadObject("trophy", "t"))!.OwnerMatch!;
        await match.Load();
        Assert.Equal("new", match.Name);
    }

    [Fact]
    public async Task Whoever_hears_of_a_found_match_gets_the_one_that_hears_its_news()
    {
        using var server = new ScriptedServer();
        using var client = server.Connect();
        var joined = new List<string?>();
        client.Notifications.RegisterNotification<MatchMakingComplete>(
            (_, found) => found.Match!.PlayerJoined += (_, news) => joined.Add(news.Player!.Id)
        );
        await Tell(client, "matchmaking-complete", new { match = new { id = "1" } });
        await Tell(client, "join", new { match = new { id = "1" }, frm = new { id = "friend" } });
        Assert.Equal(["friend"], joined);
    }

    [Fact]
    public async Task Match_can_be_asked_for_a_few_fields()
    {
        using var server = new ScriptedServer(_logIn, (200, new { name = "final" }));
        using var client = server.Connect();
        var match = await client.Matches.Load(new FieldsOptions { Fields = ["name"] }, "1");
        Assert.Equal("final", match!.Name);
    }

    [Fact]
    public async Task Request_lives_from_tick_to_tick_and_ends_with_a_match_or_in_silence()
    {
        using var server = new ScriptedServer(_logIn, (200, new { id = "a" }), (200, new { id = "b" }));
        var time = new ManualTime();
        using var client = server.Connect(time: time);
        var silent = (await client.MatchMaking.Submit("duel"))!;
        var lucky = (await client.MatchMaking.Submit("duel"))!;
        var ends = new List<string>();
        silent.Timeout += (_, _) => ends.Add("silent");
        lucky.Complete += (_, _) => ends.Add("lucky");
        client.MatchMaking.Timeout += (_, news) => ends.Add($"{news.State} {news.MatchRequestId}");

        time.Pass(TimeSpan.FromSeconds(200));
        await Tell(client, "matchmaking-tick", new { id = "a", state = 2 });
        await Tell(client, "matchmaking-complete", new { id = "b", match = new { id = "1" } });
        time.Pass(TimeSpan.FromSeconds(299));
        Assert.Equal(["lucky"], ends);
        Assert.Equal(MatchMakingState.Active, silent.State);
        time.Pass(TimeSpan.FromSeconds(1));

        Assert.Equal(["lucky", "silent", "Timeout a"], ends);
        Assert.NotNull(client.ObjectCache.Get<Match>("1"));
        Assert.Null(client.ObjectCache.Get<MatchMakingRequest>("a"));
    }

    [Fact]
    public async Task Search_that_is_over_before_its_request_comes_back_does_not_time_out_later()
    {
        Client client = null!;
        using var server = new ScriptedServer(request =>
        {
            if (request.Url == "/access")
                return _logIn;
            _ = Tell(client, "matchmaking-complete", new { id = "a", match = new { id = "1" } });
            return (200, new { id = "a" });
        });
        var time = new ManualTime();
        using (client = server.Connect(time: time))
        {
            bool isTimedOut = false;
            client.MatchMaking.Timeout += (_, _) => isTimedOut = true;
            var request = await client.MatchMaking.Submit("duel");
            time.Pass(MatchMakingService.REQUEST_TIMEOUT_SECONDS * TimeSpan.FromSeconds(1));
            Assert.Equal((MatchMakingState.Completed, false), (request!.State, isTimedOut));
        }
    }

    /// <summary>As the realtime channel would bring it.</summary>
    static Task Tell(Client client, string cmd, object payload) =>
        client.Notifications.OnPushNotification((IDictionary)BinaryPacker.decode(Model.ToBytes(new { cmd, payload }))!);
}
