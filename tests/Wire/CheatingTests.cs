using VexoGame.Base;

namespace VexoGame.Tests.Wire;

public sealed class CheatingTests
{
    const string C = "c1_loading_dock";
    const string Ch = "c1_loading_dock_ch1";
    const string B1 = "c1_loading_dock_ch1_b1";
    const string B2 = "c1_loading_dock_ch1_b2";
    const string B3 = "c1_loading_dock_ch1_b3";

    [Fact]
    public async Task Cheating_is_refused_and_changes_nothing()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        var stranger = await backend.SignInAsync();
        string own = await player.FindAsync("rook_bastion");
        string foreign = await stranger.FindAsync("rook_bastion");
        await player.PlayAsync("play-campaign", new { campaignId = C });
        await player.WinAsync(C, Ch, B1, own);
        await player.PlayAsync("claim-daily-login-reward", new { dailyLoginId = "month", day = 1 });
        var match = await player.PlayAsync("play-campaign-battle", Battle(B2, own));
        string running = (string)match.At("match.id")!;
        var noCount = new Dictionary<string, object?> { ["brawn_xp_1"] = null };

        (string Refusal, string Action, object Body)[] cases =
        [
            // What isn't theirs.
            ("WrestlerNotOwned", "play-campaign-battle", Battle(B2, foreign)),
            ("WrestlerNotOwned", "play-campaign-battle", Battle(B2, own, "nova_quill")),
            ("WrestlerNotOwned", "character-rank-up", new { characterId = foreign }),
            // What isn't reached.
            ("BattleLocked", "play-campaign-battle", Battle(B3, own)),
            (
                "NotInCampaign",
                "play-campaign-battle",
                new
                {
                    campaignId = "c2",
                    chapterId = "",
                    battleId = "",
                    characterId = own,
                    gamedataCharacterId = "",
                }
            ),
            ("NotReached", "claim-battle-pass-reward", new { battlePassId = "season_parking", order = 29 }),
            ("NoTicket", "claim-battle-pass-reward", new { battlePassId = "season_parking", order = 30 }),
            (
                "NotCompleted",
                "claim-mission-rewards",
                new
                {
                    type = "daily",
                    missionId = "daily",
                    missionItemId = "daily_win_three",
                }
            ),
            ("NotAvailable", "claim-daily-login-reward", new { dailyLoginId = "month", day = 2 }),
            ("PlayerLevelTooLow", "character-level-up", new { characterId = own, xpItems = new { brawn_xp_1 = 10 } }),
            ("Locked", "register-in-pvpevent", new { eventId = "duel_velvet" }),
            // What they can't pay.
            ("NotEnoughCurrency", "custom-purchase", new { containerId = "vault_of_legends_0" }),
            ("NotEnoughItems", "character-rank-up", new { characterId = own }),
            ("NotEnoughItems", "unlock-character", new { characterId = "nova_quill" }),
            ("NotForCoins", "custom-purchase", new { containerId = "gem_chest_0" }),
            (
                "BadReceipt",
                "custom-iap-purchase",
                new
                {
                    containerId = "gem_chest_0",
                    platform = "google",
                    receiptId = "forged",
                }
            ),
            // What they have had.
            ("AlreadyClaimed", "claim-daily-login-reward", new { dailyLoginId = "month", day = 1 }),
            (
                "AlreadyClaimed",
                "claim-daily-login-reward",
                new
                {
                    dailyLoginId = "month",
                    day = 1,
                    pay = true,
                }
            ),
            // Matches that never were, or were others.
            ("MatchNotOpen", "finish-campaign-battle", Result(B2, own, "made-up")),
            ("MatchNotOpen", "finish-campaign-battle", Result(B3, own, running)),
            // Odd numbers and shapes.
            ("InvalidData", "character-level-up", new { characterId = own, xpItems = new { brawn_xp_1 = -5 } }),
            (
                "InvalidData",
                "character-level-up",
                new { characterId = own, xpItems = new { brawn_xp_1 = long.MaxValue } }
            ),
            (
                "NotEnoughItems",
                "character-level-up",
                new { characterId = own, xpItems = new { brawn_xp_1 = int.MaxValue } }
            ),
            ("InvalidData", "character-level-up", new { characterId = own, xpItems = noCount }),
            ("InvalidData", "claim-daily-login-reward", new { dailyLoginId = "month", day = -1 }),
            ("InvalidData", "claim-daily-login-reward", new { dailyLoginId = "month", day = new { } }),
            ("InvalidData", "custom-purchase", new { containerId = new[] { "daily_gift_0" } }),
            ("InvalidData", "custom-purchase", new { }),
        ];
        string before = await StateAsync(player);
        foreach (var (refusal, action, body) in cases)
            Assert.Equal((action, refusal), (action, await player.RefusedAsync(action, body)));
        Assert.Equal(before, await StateAsync(player));
    }

    [Fact]
    public async Task Match_reported_twice_is_rewarded_once()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        string own = await player.FindAsync("rook_bastion");
        await player.PlayAsync("play-campaign", new { campaignId = C });
        var match = await player.PlayAsync("play-campaign-battle", Battle(B1, own));
        object result = Result(B1, own, (string)match.At("match.id")!);

        var first = await player.PlayAsync("finish-campaign-battle", result);
        string state = await StateAsync(player);
        var second = await player.PlayAsync("finish-campaign-battle", result);

        Assert.Equal(first.ToString(), second.ToString());
        Assert.Equal(state, await StateAsync(player));
    }

    [Fact]
    public async Task Match_is_opened_once_under_a_number_until_another_has_followed()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        string own = await player.FindAsync("rook_bastion");
        await player.PlayAsync("play-campaign", new { campaignId = C });
        var opened = new List<object?>();
        foreach (string number in (string[])["a", "a", "b", "a"])
        {
            player.Number = number;
            opened.Add((await player.PlayAsync("play-campaign-battle", Battle(B1, own))).At("match.id"));
        }
        Assert.Equal([0, 0, 2, 3], opened.Select(id => opened.IndexOf(id)));
    }

    [Fact]
    public async Task Purchase_for_money_is_handed_over_once()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        object? receiptId = (await player.SendAsync("POST", "/till/purchases", new { product = "gem_chest" })).At(
            "purchaseToken"
        );
        Assert.Equal([receiptId], await PaidAsync());
        var purchase = new
        {
            containerId = "gem_chest_0",
            platform = "google",
            receiptId,
        };

        var first = await player.PlayAsync("custom-iap-purchase", purchase);
        string state = await StateAsync(player);
        var second = await player.PlayAsync("custom-iap-purchase", purchase);

        Assert.Equal(1200L, first.At("rolled_items.0.properties.item_amount"));
        Assert.Empty(await PaidAsync());
        Assert.Equal((first.ToString(), state), (second.ToString(), await StateAsync(player)));
        var other = new
        {
            containerId = "gem_pouch_0",
            platform = "google",
            receiptId,
        };
        Assert.Equal("BadReceipt", await player.RefusedAsync("custom-iap-purchase", other));

        async Task<IEnumerable<object?>> PaidAsync() =>
            ((List<object?>)(await player.SendAsync("GET", "/till/purchases")).At("purchases")!).Select(paid =>
                new Reply(paid).At("purchaseToken")
            );
    }

    [Fact]
    public async Task Chest_gives_as_many_things_as_it_promises()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync("Default_Profile_QA");
        for (int chest = 0; chest < 8; chest++)
        {
            var opened = await player.PlayAsync("custom-purchase", new { containerId = "vault_of_legends_0" });
            Assert.Equal(6, ((List<object?>)opened.At("rolled_items")!).Count);
        }
    }

    [Theory]
    [InlineData("GET", "/profiles/{other}/inventory", 403, 1)]
    [InlineData("PUT", "/profiles/{other}", 403, 1)]
    [InlineData("PUT", "/profiles/me", 403, 30)]
    [InlineData("GET", "/no/such/thing", 404, 41)]
    [InlineData("PUT", "/profiles/me", 400, 1, "inc", "data.ftue")]
    [InlineData("PUT", "/profiles/me", 400, 1, "set", "data.avatarId.0")]
    public async Task Request_beyond_a_players_rights_is_an_error(
        string verb,
        string path,
        int status,
        int error,
        string command = "set",
        string field = "server_data.level"
    )
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync();
        var other = await backend.SignInAsync();
        object?[] operation = [command, field, 60];

        var reply = await player.SendAsync(
            verb,
            path.Replace("{other}", other.Account),
            new { operations = new[] { operation } }
        );

        Assert.Equal((status, (long)error), ((int)player.Status, reply.At("orvix_error")));
    }

    [Theory]
    [InlineData(true, "Default_Profile_QA")]
    [InlineData(false, "Trainer_QA")]
    public async Task Only_with_debugging_does_a_client_choose_what_it_begins_with(bool debugging, string given)
    {
        await using var backend = await TestBackend.StartAsync();
        backend.Backend.Settings["profile-type"] = "Trainer_QA";
        backend.Backend.Settings.Map("debugConfig")["debugEnabled"] = debugging;

        var player = await backend.SignInAsync("Default_Profile_QA");

        Assert.Equal(given, (await player.SendAsync("GET", "/profiles/me")).At("data.profileType"));
    }

    static object Battle(string battleId, string characterId, string gamedataCharacterId = "rook_bastion") =>
        new
        {
            campaignId = C,
            chapterId = Ch,
            battleId,
            characterId,
            gamedataCharacterId,
        };

    static object Result(string battleId, string characterId, string matchId) =>
        new
        {
            campaignId = C,
            chapterId = Ch,
            battleId,
            characterId,
            matchId,
            win = true,
            rating = new
            {
                won = true,
                health = true,
                finisher = true,
            },
        };

    static async Task<string> StateAsync(WireCaller player) =>
        $"{await player.SendAsync("GET", "/profiles/me")}{await player.SendAsync("GET", "/profiles/me/inventory")}"
        + $"{await player.PlayAsync("get-profile-currencies", verb: "GET")}";
}
