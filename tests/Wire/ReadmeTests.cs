using System.Runtime.CompilerServices;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;

namespace VexoGame.Tests.Wire;

/// <summary>The code of the client library's README, run.</summary>
public class ReadmeTests
{
    [Fact]
    public async Task Code_of_the_readme_works()
    {
        object clan = new
        {
            id = "1",
            clan_type_slug = "guild",
            name = "Iron",
        };
        using var server = new ScriptedServer(
            (
                200,
                new
                {
                    token = "t",
                    in_queue = false,
                    account = new { id = "me" },
                }
            ),
            (200, new { id = "p" }),
            (200, new { id = "p" }),
            (200, new { total_pages = 2, clans = new[] { clan } }),
            (200, new { total_pages = 2, clans = new[] { clan } }),
            (
                200,
                new
                {
                    responses = new object[]
                    {
                        new { status_code = 200, body = new { id = "me" } },
                        new { status_code = 200, body = new[] { new { slug = "winter" } } },
                    },
                }
            ),
            (200, new { realtime = new { enabled = false } }),
            (200, new { id = "m" })
        );
        var (address, key, deviceId, secret, instanceId) = (server.Address, "k", "dev-1", "s", "i");
        var config = new ClientConfig
        {
            BaseUrl = address,
            ApiKey = key,
            DefaultAuthType = AuthType.UUID,
            Authentications = new() { [AuthType.UUID] = new OrvixUUIDAuth(deviceId) },
            RealtimeConfig = new(),
        };

        using var client = Client
            .Builder()
            .UseInterfaces(new ContextInterfaces(new DotNetClockManager()))
            .UseConfig(config)
            .UseHttpClientTransport()
            .Build();

        var profile = await client.Profiles.Load();
        Assert.Equal("p", profile!.Id);

        var update = new ModelUpdate<Profile>().Set(player => player.Data!["title"], "Champion");
        await client.Profiles.UpdateProfile(update);

        var clans = new List<Clan>();
        var page = new PagedListOptions();
        while (await client.Clans.LoadClans("guild", page) is { } found)
        {
            clans.AddRange(found.Items);
            if (page.Page++ >= found.TotalPages)
                break;
        }
        Assert.Equal(2, clans.Count);

        client.Arenas.ArenaJoined += (_, news) => Console.WriteLine(news.Content);

        var connection = await JoinAnswering.Connect(client);
        var joining = clans[0].JoinAdvanceChatSession();
        // What was said before arrives right after the join, and is kept only if that was asked for by then.
        var chat = (AdvanceChatLogic)clans[0].ChatLogic!;
        chat.MaxCacheMessage = 50;
        await joining;
        byte[] history = Model.ToBytes(new { cmd = "init", messages = new[] { new { msg = "Hi!" } } });
        connection.Receive(new ReceiveMessage(IncomingMessage.ReceiveLogic, 1, MessageType.Object, history));
        await chat.SendMessage("Hello!");
        Assert.Equal("Hi!", Assert.Single(chat.Messages).Message);

        var batch = client.Batches.CreateBatch();
        var account = batch.AddRequest(context => context.Accounts.Load());
        var seasons = batch.AddRequest(context => context.Seasons.LoadSeasonTypes());
        await batch.Execute(new BatchOptions());
        Assert.Equal(("me", "winter"), (account.Value!.Id, seasons.Value![0].Slug));

        using var gameServer = new Server(
            new ContextInterfaces(new DotNetClockManager()),
            new ServerConfig
            {
                BaseUrl = address,
                ApiKey = key,
                PrivateKey = secret,
                RealtimeConfig = new(),
            },
            runner: null,
            new HttpClientTransport(),
            logger: null
        );
        await gameServer.Startup();
        await gameServer.ConnectRealtime(instanceId, "arena");
        var match = await gameServer.Matches.CreateNew("duel", cluster: "eu");
        Assert.Equal("m", match!.Id);
    }

    /// <summary>Every line of code there must stand here, in the same order.</summary>
    [Fact]
    public void Readme_shows_the_code_above()
    {
        string[] code = File.ReadAllText(Path.Combine(Here(), "../../src/Orvix/README.md")).Split("```");
        var shown = code.Where((_, index) => index % 2 == 1).SelectMany(block => block.Split('\n').Skip(1));
        using var here = File.ReadLines(Path.Combine(Here(), "ReadmeTests.cs")).GetEnumerator();
        foreach (string line in shown.Select(line => line.Trim()).Where(line => line != ""))
        {
            while (here.MoveNext() && here.Current.Trim() != line) { }
            Assert.True(here.Current?.Trim() == line, $"The README shows '{line}', which no test runs there.");
        }
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
