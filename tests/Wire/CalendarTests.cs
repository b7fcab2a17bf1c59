using VexoGame.Base;

namespace VexoGame.Tests.Wire;

public sealed class CalendarTests
{
    [Fact]
    public async Task Energy_comes_back_by_the_minute_up_to_its_cap()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        long cap = await EnergyAsync();
        await player.PlayAsync("play-campaign", new { campaignId = "c1_loading_dock" });
        await player.BeginAsync(
            "c1_loading_dock",
            "c1_loading_dock_ch1",
            "c1_loading_dock_ch1_b1",
            await player.FindAsync("rook_bastion")
        );

        var energy = new List<long> { await EnergyAsync() };
        foreach (double minutes in (double[])[1.5, 0.5, 100])
        {
            backend.Clock.UtcNow += TimeSpan.FromMinutes(minutes);
            energy.Add(await EnergyAsync());
        }

        Assert.Equal([cap - 5, cap - 4, cap - 3, cap], energy);

        async Task<long> EnergyAsync() => (await Ledger.OpenAsync(player))["CampaignEnergy"];
    }

    [Fact]
    public async Task New_day_brings_new_presents_and_missions()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        await player.PlayAsync("custom-purchase", new { containerId = "daily_gift_0" });
        Assert.Equal(
            "NotAvailable",
            await player.RefusedAsync("custom-purchase", new { containerId = "daily_gift_0" })
        );
        Assert.Equal(["Available", "Not_Active", "Not_Active"], await DaysAsync());

        backend.Clock.UtcNow += TimeSpan.FromDays(2);

        await player.PlayAsync("custom-purchase", new { containerId = "daily_gift_0" });
        Assert.Equal(["Blocked", "Blocked", "Available"], await DaysAsync());
        await player.PlayAsync(
            "claim-daily-login-reward",
            new
            {
                dailyLoginId = "month",
                day = 1,
                pay = true,
            }
        );
        Assert.Equal(["Claimed", "Blocked", "Available"], await DaysAsync());

        async Task<IEnumerable<object?>> DaysAsync()
        {
            var progress = await player.PlayAsync("get-daily-login-progress", new { dailyLoginId = "month" });
            return Enumerable.Range(0, 3).Select(day => progress.At($"data.progressByDay.{day}.status"));
        }
    }

    [Fact]
    public async Task Offers_and_missions_of_a_week_begin_anew_in_the_next()
    {
        const string Device = "device";
        var basket = new { containerId = "welcome_bundle_0" };
        object?[] portrait = ["set", "data.avatarId", "kid_mercury_Portrait"];
        await using var backend = await TestBackend.StartAsync(OpenByTheWeek);
        var player = await backend.SignInAsync("Default_Profile_QA", Device);
        await player.PlayAsync("custom-purchase", basket);
        await player.SendAsync("PUT", "/profiles/me", new { operations = new[] { portrait } });
        backend.Clock.UtcNow += TimeSpan.FromDays(6);
        Assert.Equal("NotAvailable", await player.RefusedAsync("custom-purchase", basket));
        Assert.Equal("Completed", await FirstMissionAsync());

        await backend.RestartAsync(backend.Clock.UtcNow.AddDays(1), OpenByTheWeek);

        player = await backend.SignInAsync(device: Device);
        Assert.Equal("Pending", await FirstMissionAsync());
        await player.PlayAsync("custom-purchase", basket);

        async Task<object?> FirstMissionAsync() =>
            (await player.PlayAsync("get-missions?missionId=career", verb: "GET")).At("progress.0.milestoneStatus");

        static void OpenByTheWeek(JsonMap document)
        {
            var week = document.Map("dailyLogin").Map("week");
            foreach (string date in (string[])["dateStart", "dateEnd"])
                document.Map("store").Map("welcome_bundle")[date] = document.Map("dailyMission").Map("career")[date] =
                    week[date];
        }
    }

    [Fact]
    public async Task Choosing_another_portrait_counts_for_the_mission_that_asks_for_it()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        var claim = new
        {
            type = "career",
            missionId = "career",
            missionItemId = "career_profile",
        };
        Assert.Equal("NotCompleted", await player.RefusedAsync("claim-mission-rewards", claim));

        object?[] operation = ["set", "data.avatarId", "kid_mercury_Portrait"];
        await player.SendAsync("PUT", "/profiles/me", new { operations = new[] { operation } });

        await player.PlayAsync("claim-mission-rewards", claim);
    }

    [Fact]
    public async Task A_mission_may_be_about_one_wrestler_alone()
    {
        await using var backend = await TestBackend.StartAsync(edit: document =>
        {
            var daily = (JsonMap)((JsonMap)document["dailyMissionItem"]!)["daily"]!;
            daily["dailyMissionItemDetail"] = new JsonList { Train("rook_bastion"), Train("kid_mercury") };
        });
        var player = await backend.SignInAsync("Test_User_QA");
        await player.PlayAsync("add-xp", new { model = "profile", xp = 10000 });
        string wrestler = await player.FindAsync("rook_bastion");

        await player.PlayAsync("character-level-up", new { characterId = wrestler, xpItems = new { brawn_xp_3 = 1 } });

        await player.PlayAsync("claim-mission-rewards", Claim("rook_bastion"));
        Assert.Equal("NotCompleted", await player.RefusedAsync("claim-mission-rewards", Claim("kid_mercury")));

        static JsonMap Train(string wrestler) =>
            new()
            {
                ["internalId"] = wrestler,
                ["milestoneType"] = "ImproveLevel",
                ["itemId"] = wrestler,
                ["count"] = 1L,
            };

        static object Claim(string mission) =>
            new
            {
                type = "daily",
                missionId = "daily",
                missionItemId = mission,
            };
    }

    [Fact]
    public async Task New_season_takes_the_ticket_and_sends_on_what_was_earned()
    {
        const string Device = "device";
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync("Default_Profile_QA", Device);
        await player.PlayAsync("custom-purchase", new { containerId = "season_premium_0" });
        await player.PlayAsync("play-campaign", new { campaignId = "c1_loading_dock" });
        string wrestler = await player.FindAsync("rook_bastion");
        for (int wins = 0; wins < 20; wins++)
            await player.WinAsync("c1_loading_dock", "c1_loading_dock_ch1", "c1_loading_dock_ch1_b1", wrestler);

        await backend.RestartAsync(new DateTime(2026, 2, 3, 0, 0, 0, DateTimeKind.Utc));

        player = await backend.SignInAsync(device: Device);
        var pass = (await player.SendAsync("GET", "/profiles/me")).Part("server_data.battlePass");
        Assert.Equal(("season_bloom", 0L), (pass.At("id"), pass.At("battlePassPoints")));
        Assert.Equal("Free", pass.At("types.0.type"));
        var inbox = await player.PlayAsync("custom-inbox?inboxType=default-inbox", verb: "GET");
        Assert.Equal("Inbox_SeasonLeft_Title", inbox.At("0.inbox_message.data.title.text"));
        await player.PlayAsync("custom-purchase", new { containerId = "season_premium_0" });
    }

    [Fact]
    public async Task Tickets_are_offered_to_those_whom_they_help()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync("Default_Profile_QA");

        Assert.Equal(["season_backstage_0", "season_premium_0"], await TicketsAsync(player));
        Assert.Equal(
            "NotAvailable",
            await player.RefusedAsync("custom-purchase", new { containerId = "season_upgrade_0" })
        );
        await player.PlayAsync("custom-purchase", new { containerId = "season_premium_0" });
        Assert.Equal(["season_upgrade_0"], await TicketsAsync(player));
        await player.PlayAsync("custom-purchase", new { containerId = "season_upgrade_0" });
        Assert.Empty(await TicketsAsync(player));
    }

    /// <summary>The second step takes the ringside ticket, the fourth the backstage ticket.</summary>
    [Fact]
    public async Task Last_days_of_a_season_sell_only_tickets_that_open_a_step_climbed_before()
    {
        await using var backend = await TestBackend.StartAsync(document =>
            ((JsonMap)((JsonMap)document["backendRule"]!)["battlePointsPerWin"]!)["value"] = 200L
        );
        var player = await backend.SignInAsync("Default_Profile_QA");
        await player.PlayAsync("play-campaign", new { campaignId = "c1_loading_dock" });
        string wrestler = await player.FindAsync("rook_bastion");

        Assert.Empty(await ClimbAndLookOnThe27thAsync());
        Assert.Equal(
            "NotAvailable",
            await player.RefusedAsync("custom-purchase", new { containerId = "season_premium_0" })
        );
        Assert.Equal(["season_backstage_0", "season_premium_0"], await ClimbAndLookOnThe27thAsync());
        await player.PlayAsync("custom-purchase", new { containerId = "season_premium_0" });
        Assert.Empty(await ClimbAndLookOnThe27thAsync());
        Assert.Equal(["season_upgrade_0"], await ClimbAndLookOnThe27thAsync());

        async Task<IEnumerable<string>> ClimbAndLookOnThe27thAsync()
        {
            backend.Clock.UtcNow = new DateTime(2026, 1, 20, 12, 0, 0, DateTimeKind.Utc);
            await player.WinAsync("c1_loading_dock", "c1_loading_dock_ch1", "c1_loading_dock_ch1_b1", wrestler);
            backend.Clock.UtcNow = new DateTime(2026, 1, 27, 12, 0, 0, DateTimeKind.Utc);
            return await TicketsAsync(player);
        }
    }

    static async Task<IEnumerable<string>> TicketsAsync(WireCaller player) =>
        ((List<object?>)(await player.PlayAsync("get-stores", verb: "GET")).Value!)
            .Select(store => (string)new Reply(store).At("slug")!)
            .Where(slug => slug.StartsWith("season_", StringComparison.Ordinal))
            .Order();

    [Fact]
    public async Task Last_days_of_a_season_sell_what_was_missed_to_those_who_have_its_ticket()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync("Default_Profile_QA");
        await player.PlayAsync("custom-purchase", new { containerId = "season_premium_0" });
        backend.Clock.UtcNow = new DateTime(2026, 1, 26, 12, 0, 0, DateTimeKind.Utc);
        long gems = await GemsAsync();

        await player.PlayAsync("claim-battle-pass-reward", Step(1));
        await player.PlayAsync("claim-battle-pass-reward", Step(10));
        Assert.Equal("NoTicket", await player.RefusedAsync("claim-battle-pass-reward", Step(4)));
        Assert.Equal(gems - 30, await GemsAsync());

        static object Step(int order) => new { battlePassId = "season_parking", order };
        async Task<long> GemsAsync() => (await Ledger.OpenAsync(player))["Gems"];
    }

    [Fact]
    public async Task Notices_invite_to_what_the_player_has_not_joined_yet()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync("Default_Profile_QA");
        await player.PlayAsync("add-xp", new { model = "profile", xp = 1000 });
        Assert.Equal(["duel_velvet", "season_parking"], await InvitationsAsync());

        await player.PlayAsync("register-in-pvpevent", new { eventId = "duel_velvet" });
        Assert.Equal(["season_parking"], await InvitationsAsync());
        await player.PlayAsync("custom-purchase", new { containerId = "season_premium_0" });
        Assert.Empty(await InvitationsAsync());

        async Task<IEnumerable<string>> InvitationsAsync()
        {
            var inbox = await player.PlayAsync("custom-inbox?inboxType=default-promotional-modals", verb: "GET");
            return ((List<object?>)inbox.Value!)
                .Select(notice => (string)new Reply(notice).At("inbox_message.data.linkedPromo")!)
                .Where(linked =>
                    linked.StartsWith("duel_", StringComparison.Ordinal)
                    || linked.StartsWith("season_", StringComparison.Ordinal)
                )
                .Order();
        }
    }

    [Fact]
    public async Task Letter_brings_its_gift_in_an_edition_that_words_it_otherwise_and_tells_what_was_in_its_chest()
    {
        const string Device = "device";
        await using var backend = await TestBackend.StartAsync();
        await backend.SignInAsync(device: Device);
        await backend.RestartAsync(backend.Clock.UtcNow, Reword);
        var player = await backend.SignInAsync(device: Device);
        var inbox = await player.PlayAsync("custom-inbox?inboxType=default-inbox", verb: "GET");
        var claim = new { inboxSlug = "default-inbox", messageIds = new[] { inbox.At("0.id") } };

        var won = (List<object?>)(await player.PlayAsync("claim-all-inbox", claim)).At("0.rewards.modifications")!;
        Assert.True(won.Count > 2);
        Assert.DoesNotContain(won, item => new Reply(item).At("slug") is "lost_suitcase");
        Assert.Empty((List<object?>)(await player.PlayAsync("claim-all-inbox", claim)).At("0.rewards.modifications")!);

        static void Reword(JsonMap document)
        {
            var letter = (JsonMap)((JsonMap)document["letter"]!)["welcome"]!;
            letter.Remove("rewardPackId", out object? pack);
            ((JsonMap)document["rewardPack"]!).Remove((string)pack!);
        }
    }

    [Fact]
    public async Task What_a_letter_holds_is_drawn_when_it_is_sent()
    {
        await using var backend = await TestBackend.StartAsync(document =>
        {
            string pack = (string)document.Map("letter").Map("welcome")["rewardPackId"]!;
            document.Map("rewardPack").Map(pack)["rewardPackDetail"] = new JsonList
            {
                new JsonMap
                {
                    ["rewardId"] = "Coins",
                    ["min"] = 1L,
                    ["max"] = 1_000_001L,
                },
                new JsonMap
                {
                    ["rewardId"] = "Gems",
                    ["min"] = 1L,
                    ["probability"] = 1L,
                },
            };
        });
        var player = await backend.SignInAsync();

        var inbox = await player.PlayAsync("custom-inbox?inboxType=default-inbox", verb: "GET");
        var gift = new Reply(Assert.Single((List<object?>)inbox.At("0.inbox_message.data.rewardsPreview")!));
        Assert.Equal("Coins", gift.At("item_slug"));
        Assert.NotEqual(1L, gift.At("item_amount"));
    }

    [Fact]
    public async Task Letter_says_all_that_content_has_written_until_its_last_day()
    {
        await using var backend = await TestBackend.StartAsync(document =>
            document.Map("letter")["news"] = new JsonMap
            {
                ["id"] = "news",
                ["titleLocalizationId"] = "News",
                ["subjectLocalizationId"] = "Chests",
                ["messageLocalizationId"] = "Have a look.",
                ["bannerAssetsId"] = "shelf_specials",
                ["url"] = "StoreScreen",
                ["days"] = 3L,
            }
        );
        var player = await backend.SignInAsync();

        var letters = (await ListAsync()).Select(letter => new Reply(letter).At("inbox_message.data")).ToList();
        var news = new Reply(letters.Single(data => new Reply(data).At("title.text") is "News"));
        Assert.Equal(
            ("Chests", true, "shelf_specials", true, "StoreScreen"),
            (news.At("subject.text"), news.At("hasImage"), news.At("image"), news.At("hasUrl"), news.At("url"))
        );

        backend.Clock.UtcNow += TimeSpan.FromDays(3);
        Assert.Equal(letters.Count - 1, (await ListAsync()).Count);

        async Task<List<object?>> ListAsync() =>
            (List<object?>)(await player.PlayAsync("custom-inbox?inboxType=default-inbox", verb: "GET")).Value!;
    }

    [Fact]
    public async Task Farming_event_pays_three_wins_on_each_of_its_days()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        await player.PlayAsync("add-xp", new { model = "profile", xp = 1000 });
        string wrestler = await player.FindAsync("rook_bastion");
        var first = new { eventId = "buffet", battleId = "buffet_b1" };
        await player.PlayAsync("register-in-event", new { first.eventId });
        Assert.Equal("AlreadyRegisteredInEvent", await player.RefusedAsync("register-in-event", new { first.eventId }));

        await player.WinEventBattleAsync(first.eventId, first.battleId, wrestler);
        await player.PlayAsync("autoplay-event-match", first);
        await player.PlayAsync("autoplay-event-match", first);
        Assert.Equal("NoTriesLeft", await player.RefusedAsync("autoplay-event-match", first));
        var progress = await player.PlayAsync("get-event-progress", new { first.eventId, characterId = "" });
        Assert.Equal(("buffet_b2", 3L), (progress.At("data.nextBattleId"), progress.At("data.winCountToday")));

        backend.Clock.UtcNow += TimeSpan.FromDays(1);
        Assert.Equal("EventClosed", await player.RefusedAsync("autoplay-event-match", first));
        backend.Clock.UtcNow += TimeSpan.FromDays(1);
        await player.PlayAsync("autoplay-event-match", first);
    }

    [Fact]
    public async Task Duel_pays_its_league_once_the_week_is_over()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        await player.PlayAsync("add-xp", new { model = "profile", xp = 1000 });
        var duel = new { eventId = "duel_velvet" };
        await player.WinDuelAsync(duel.eventId, await player.FindAsync("rook_bastion"));
        Assert.Equal("EventRunning", await player.RefusedAsync("claim-pvp-event-rewards", duel));

        backend.Clock.UtcNow += TimeSpan.FromDays(8);

        var ladder =
            (List<object?>)(await player.PlayAsync("get-pvp-event-leaderboard?id=duel_velvet", verb: "GET")).Value!;
        Assert.Equal(
            Enumerable.Range(1, ladder.Count).Select(rank => (object)(long)rank),
            ladder.Select(row => new Reply(row).At("rank"))
        );
        var prize = await player.PlayAsync("claim-pvp-event-rewards", duel);
        Assert.NotEmpty((List<object?>)prize.At("rewards.rolled_items")!);
        Assert.Equal("AlreadyClaimed", await player.RefusedAsync("claim-pvp-event-rewards", duel));
    }

    [Fact]
    public async Task Duel_offers_five_different_wrestlers()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync("Default_Profile_QA");
        await player.PlayAsync("add-xp", new { model = "profile", xp = 1000 });
        await player.WinDuelAsync("duel_velvet", await player.FindAsync("rook_bastion"));
        for (int boards = 0; boards < 10; boards++)
        {
            var board = await player.PlayAsync("pvp-event-matchmaking", new { eventId = "duel_velvet", reroll = true });
            Assert.Distinct(Enumerable.Range(0, 5).Select(place => board.At($"results.{place}.character.slug")));
        }
    }

    [Fact]
    public async Task Opponents_are_as_strong_on_the_ladder_as_on_the_board()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        await player.PlayAsync("add-xp", new { model = "profile", xp = 1000 });
        await player.WinDuelAsync("duel_velvet", await player.FindAsync("rook_bastion"));
        var board = await player.PlayAsync("pvp-event-matchmaking", new { eventId = "duel_velvet", reroll = false });
        // Nor do they lose it when others take their places.
        await player.PlayAsync("pvp-event-matchmaking", new { eventId = "duel_velvet", reroll = true });

        var ladder =
            (List<object?>)(await player.PlayAsync("get-pvp-event-leaderboard?id=duel_velvet", verb: "GET")).Value!;
        var powers = ladder
            .Select(row => new Reply(row))
            .ToDictionary(row => row.At("username")!, row => row.At("powerScore"));
        Assert.All(Enumerable.Range(0, 5), place =>
            Assert.Equal(
                board.At($"results.{place}.character.opponentPowerScore"),
                powers[board.At($"results.{place}.account.name")!]
            )
        );
    }

    [Fact]
    public async Task A_weak_defender_brings_no_weaker_opponents()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync("Test_User_QA");
        await player.PlayAsync("add-xp", new { model = "profile", xp = 10000 });
        string best = await player.FindAsync("rook_bastion");
        await player.PlayAsync("character-level-up", new { characterId = best, xpItems = new { brawn_xp_3 = 5 } });
        var duel = new { eventId = "duel_velvet" };
        await player.PlayAsync("register-in-pvpevent", duel);

        long strongest = await PowerOfAsync(best);
        long weakest = await PowerOfAsync(await player.FindAsync("flip_fontaine"));

        Assert.True(weakest < strongest / 2);
        var board = await player.PlayAsync("pvp-event-matchmaking", new { duel.eventId, reroll = false });
        Assert.InRange((long)board.At("results.2.character.opponentPowerScore")!, 0.9 * strongest, 1.1 * strongest);

        async Task<long> PowerOfAsync(string characterId)
        {
            await player.PlayAsync("set-defender", new { duel.eventId, characterId });
            string standing = "get-account-leaderboard-info?id=" + duel.eventId;
            return (long)(await player.PlayAsync(standing, verb: "GET")).At("powerScore")!;
        }
    }

    [Fact]
    public async Task Prizes_of_a_duel_that_nobody_collected_come_by_mail()
    {
        const string Device = "device";
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync(device: Device);
        await player.PlayAsync("add-xp", new { model = "profile", xp = 1000 });
        await player.WinDuelAsync("duel_velvet", await player.FindAsync("rook_bastion"));

        await backend.RestartAsync(backend.Clock.UtcNow.AddDays(15));

        player = await backend.SignInAsync(device: Device);
        var profile = await player.SendAsync("GET", "/profiles/me");
        Assert.Equal((1L, 0L), (profile.At("server_data.matchStats.wins"), profile.At("server_data.matchStats.loses")));
        var inbox = await player.PlayAsync("custom-inbox?inboxType=default-inbox", verb: "GET");
        Assert.Equal("Inbox_DuelLeft_Title", inbox.At("0.inbox_message.data.title.text"));
        await player.PlayAsync("register-in-pvpevent", new { eventId = "duel_velvet" });
    }

    [Fact]
    public async Task A_letter_counts_until_it_is_read_and_empty()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        object? id = (await player.PlayAsync("custom-inbox?inboxType=default-inbox", verb: "GET")).At("0.id");

        await MarkAsync("read");
        Assert.Equal(1L, await WaitingAsync());
        await player.PlayAsync("claim-all-inbox", new { inboxSlug = "default-inbox", messageIds = new[] { id } });
        Assert.Equal(0L, await WaitingAsync());

        await MarkAsync("deleted");
        Assert.Equal("deleted", (await MarkAsync("deleted")).At("0.inbox_message.state")); // the first answer was lost

        Task<Reply> MarkAsync(string state) =>
            player.SendAsync(
                "PUT",
                $"/inbox/default-inbox/{player.Account}/messages/state",
                new { ids = new[] { id }, state }
            );

        async Task<object?> WaitingAsync() =>
            (await player.PlayAsync("alert-badges-v2", verb: "GET")).At("inbox.unreadCount");
    }

    [Fact]
    public async Task Login_calendar_opens_at_once_for_whoever_began_it_with_the_clock_ahead()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        var right = backend.Clock.UtcNow;
        backend.Clock.UtcNow = right.AddDays(5);
        await player.PlayAsync("get-daily-login-progress", new { dailyLoginId = "month" });

        backend.Clock.UtcNow = right;

        await player.PlayAsync("claim-daily-login-reward", new { dailyLoginId = "month", day = 1 });
    }

    [Fact]
    public async Task Clock_that_was_a_year_ahead_costs_nothing_once_it_is_right_again()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync("Test_User_QA", "device");
        await player.PlayAsync("custom-purchase", new { containerId = "season_premium_0" });
        await player.PlayAsync("custom-purchase", new { containerId = "daily_gift_0" });
        var right = backend.Clock.UtcNow;
        object? ticket = await TicketsAsync();

        await backend.RestartAsync(right.AddYears(1));
        player = await backend.SignInAsync(device: "device");
        await player.PlayAsync("custom-purchase", new { containerId = "daily_gift_0" });
        Assert.NotEqual(ticket, await TicketsAsync());

        await backend.RestartAsync(right.AddDays(2));
        player = await backend.SignInAsync(device: "device");
        Assert.Equal(ticket, await TicketsAsync());
        await player.PlayAsync("get-stores", verb: "GET");
        backend.Clock.UtcNow += TimeSpan.FromDays(1);
        await player.PlayAsync("custom-purchase", new { containerId = "daily_gift_0" });

        async Task<object?> TicketsAsync() =>
            ((List<object?>)(await player.SendAsync("GET", "/profiles/me")).At("server_data.battlePass.types")!).Count;
    }
}
