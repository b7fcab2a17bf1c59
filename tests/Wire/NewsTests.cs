using System.Collections;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Notifications;
using PellamGames.Orvix.Services;
using PellamGames.Orvix.Util;

namespace VexoGame.Tests.Wire;

/// <summary>What services make of the backend's notifications.</summary>
public class NewsTests
{
    [Fact]
    public async Task Services_unregister_all_that_they_registered()
    {
        using var server = new ScriptedServer();
        using var client = server.Connect();
        int heard = 0;
        client.Seasons.SeasonDecay += (_, _) => heard++;
        await Tell(client, "season-decay", new { });
        client.Seasons.UnRegisterNotifications(client.Notifications);
        await Tell(client, "season-decay", new { });
        Assert.Equal(1, heard);
    }

    [Theory]
    [InlineData("clan-membership-kicked", ClanNotificationType.Kicked, false)]
    [InlineData("clan-membership-leave-bulk", ClanNotificationType.Leave, true)]
    public async Task Clan_tells_what_has_happened_to_whom(string cmd, ClanNotificationType type, bool isBulk)
    {
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (200, new { id = "a" }),
            (200, new { id = "a", public_id = "A" })
        );
        using var client = server.Connect();
        ClanMembershipNotificationArgs? heard = null;
        client.ClanMembers.ClanMembershipNotification += (_, args) => heard = args;

        await Tell(client, cmd, new { account_id = "a", clan_id = "c" });
        await heard!.LoadEntities(new() { Fields = ["id"] });
        await heard.LoadEntities();
        await heard.LoadEntities();

        Assert.Equal((type, isBulk, "A"), (heard.Type, heard.IsBulk, heard.Account?.PublicId));
        Assert.Null(heard.OriginatingAccount);
        Assert.Null(heard.Clan);
    }

    [Fact]
    public async Task Owner_of_an_arena_place_can_be_a_clan_which_nobody_asks_for()
    {
        using var server = new ScriptedServer();
        using var client = server.Connect();
        ArenaGroupNotificationArgs? heard = null;
        client.Arenas.ArenaJoined += (_, args) => heard = args;
        await Tell(client, "msg_arena_join", new { owner_id = "c", ownership_type = "clan" });
        var (account, _, clan) = await heard!.Load();
        Assert.Equal((null, "c"), (account, clan?.Id));
        Assert.Empty(server.Requests);
    }

    /// <summary>The news hold nothing but ids, with which alone neither could be asked for.</summary>
    [Fact]
    public async Task Clan_and_group_that_were_loaded_come_with_the_news_of_them()
    {
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (200, new { id = "c", name = "Iron" }),
            (200, new { id = "g", tier_slug = "gold" })
        );
        using var client = server.Connect();
        await client.Clans.LoadClan("guild", "c");
        await client.Arenas.LoadArenaGroup("weekly", "run", "g");
        ClanMembershipNotificationArgs? left = null;
        ArenaGroupNotificationArgs? scored = null;
        client.ClanMembers.ClanMembershipNotification += (_, args) => left = args;
        client.Arenas.ArenaParticipantScoreUpdated += (_, args) => scored = args;

        await Tell(client, "clan-membership-leave", new { clan_id = "c" });
        await Tell(client, "msg_arena_participant_score_update", new { arena_group_id = "g" });
        await left!.LoadEntities();
        await scored!.Load();

        Assert.Equal(("Iron", "gold"), (left.Clan?.Name, scored.Group?.TierSlug));
    }

    [Fact]
    public async Task Item_that_was_loaded_whole_comes_with_its_events_and_subscriptions()
    {
        object[] posted = [new { @event = new { item_id = "i" } }, new { @event = new { item_id = "part" } }];
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (200, new { id = "i", name = "Belt" }),
            (200, new { id = "part" }),
            (200, new { results = posted }),
            (200, new { item_id = "i" })
        );
        using var client = server.Connect();
        await client.UserContentItems.LoadItem("i");
        await client.UserContentItems.LoadItem("part", new() { Fields = ["id"] });
        var feed = await client.ProfileFeeds.ShowFeed("me", "news");
        var subscription = await client.ProfileFeeds.LoadUserContentItemSubscription("me", "news", "i", "ratings");

        var items = await Task.WhenAll(feed!.Results!.Select(entry => ((UserContentItemEvent)entry.Event!).LoadItem()));
        await subscription!.LoadItem();

        Assert.Equal(["Belt", null, "Belt"], items.Append(subscription.Item).Select(item => item?.Name));
        Assert.Null(items[1]);
    }

    [Fact]
    public async Task Stored_news_are_heard_on_the_thread_of_the_client_and_deleted_before_its_session()
    {
        using var server = new ScriptedServer(
            (200, new { token = "t", in_queue = false }),
            (200, new[] { new { id = "n", cmd = "hello" } }),
            (200, null),
            (403, new { code = 403 }),
            (200, new[] { new { id = "m", cmd = "hello" } }),
            (200, null),
            (200, null)
        );
        await Task.Factory.StartNew(Play, TaskCreationOptions.LongRunning);
        Assert.Equal(
            ["/accounts/me/notifications/bulk/n", "/access", "/accounts/me/notifications/bulk/m", "/access"],
            server.Requests.Where(request => request.Verb == "DELETE").Select(request => request.Url)
        );

        // A thread that has no synchronization context of its own.
        void Play()
        {
            using var client = Client
                .Builder()
                .UseInterfaces(new ContextInterfaces(new DotNetClockManager()))
                .UseConfig(new ClientConfig { BaseUrl = server.Address })
                .UseHttpClientTransport()
                .UseSTASynchronizationContextRunner()
                .Build();
            var (owner, heard) = (Thread.CurrentThread, new List<Thread>());
            client.Notifications.RegisterNotification("hello", (_, _) => heard.Add(Thread.CurrentThread));
            var hearing = Hear();
            while (!hearing.IsCompleted)
            {
                client.Update();
                Thread.Sleep(1);
            }
            hearing.GetAwaiter().GetResult();
            Assert.Equal([owner, owner, owner], heard);

            async Task Hear()
            {
                await client.Startup(new AuthAnonymous());
                heard.Add(Thread.CurrentThread);
                await client.Notifications.FetchNotificationsAndDispatch();
                // A client that could not be shut down goes on as before.
                await Assert.ThrowsAsync<RequestException>(() => client.Shutdown());
                await client.Notifications.FetchNotificationsAndDispatch();
                await client.Shutdown();
            }
        }
    }

    /// <summary>As the realtime channel would bring it.</summary>
    static Task Tell(Client client, string cmd, object payload) =>
        client.Notifications.OnPushNotification((IDictionary)BinaryPacker.decode(Model.ToBytes(new { cmd, payload }))!);
}
