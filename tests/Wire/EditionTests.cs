using VexoGame.Base;

namespace VexoGame.Tests.Wire;

/// <summary>A new edition may take away or rename what players are in the middle of, and they lose nothing by it.</summary>
public sealed class EditionTests : IAsyncLifetime
{
    const string Device = "device";

    TestBackend _backend = null!;
    WireCaller _player = null!;

    public async ValueTask InitializeAsync()
    {
        _backend = await TestBackend.StartAsync();
        _player = await _backend.SignInAsync("Default_Profile_QA", Device);
        await _player.PlayAsync("add-xp", new { model = "profile", xp = 10000 });
    }

    public ValueTask DisposeAsync() => _backend.DisposeAsync();

    [Fact]
    public async Task A_season_goes_on_under_another_name_and_from_another_day()
    {
        await _player.PlayAsync("custom-purchase", new { containerId = "season_premium_0" });
        await WinDuelAsync();

        await PublishAsync(document =>
        {
            Rename(document.Map("battlePass"), "season_parking", "season_tow");
            document.Map("battlePass").Map("season_tow")["dateStart"] = $"{new DateTime(2026, 1, 3).ToUnixSeconds()}";
        });

        var pass = (await _player.SendAsync("GET", "/profiles/me")).Part("server_data.battlePass");
        Assert.Equal(("season_tow", 10L), (pass.At("id"), pass.At("battlePassPoints")));
        Assert.Equal(2, ((List<object?>)pass.At("types")!).Count);
    }

    /// <summary>It begins as near to the next one as an edition may have moved that.</summary>
    [Fact]
    public async Task A_short_season_leaves_its_ticket_and_points_behind()
    {
        await PublishAsync(document => Move(document, "season_parking", _backend.Clock.UtcNow, days: 5));
        await _player.PlayAsync("custom-purchase", new { containerId = "season_premium_0" });
        await WinDuelAsync();

        _backend.Clock.UtcNow += TimeSpan.FromDays(6);
        await PublishAsync(document =>
        {
            document.Map("battlePass").Remove("season_parking");
            Move(document, "season_bloom", _backend.Clock.UtcNow.AddDays(-1), days: 24);
        });

        var pass = (await _player.SendAsync("GET", "/profiles/me")).Part("server_data.battlePass");
        Assert.Equal(("season_bloom", 0L), (pass.At("id"), pass.At("battlePassPoints")));
        Assert.Single((List<object?>)pass.At("types")!);

        static void Move(JsonMap document, string season, DateTime start, int days)
        {
            var row = document.Map("battlePass").Map(season);
            row["dateStart"] = $"{start.ToUnixSeconds()}";
            row["dateEnd"] = row["datePostview"] = $"{start.AddDays(days).ToUnixSeconds()}";
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Prizes_of_a_duel_that_is_gone_or_was_there_once_come_by_mail(bool isGone)
    {
        await WinDuelAsync();

        string now = $"{_backend.Clock.UtcNow.ToUnixSeconds()}";
        await PublishAsync(document =>
        {
            var duels = document.Map("pvpEvent");
            if (isGone)
                Rename(duels, "duel_velvet", "duel_satin");
            else
                duels.Map("duel_velvet")["dateEnd"] = duels.Map("duel_velvet")["datePostview"] = now;
        });

        var inbox = await _player.PlayAsync("custom-inbox?inboxType=default-inbox", verb: "GET");
        Assert.Equal("Inbox_DuelLeft_Title", inbox.At("0.inbox_message.data.title.text"));
    }

    /// <summary>It is for everybody, so newcomers get it in the same way.</summary>
    [Fact]
    public async Task A_letter_with_a_window_comes_once_also_to_those_who_play_already()
    {
        var today = _backend.Clock.UtcNow;
        List<int> letters = [];
        for (int day = 0; day < 4; day++)
        {
            _backend.Clock.UtcNow = today.AddDays(day);
            await PublishAsync(document =>
            {
                var letter = document.Map("letter").Map("welcome");
                letter["id"] = "feast";
                letter["dateStart"] = $"{today.AddDays(1).ToUnixSeconds()}";
                letter["dateEnd"] = $"{today.AddDays(3).ToUnixSeconds()}";
                document["letter"] = new JsonMap { ["feast"] = letter };
            });
            letters.Add(await CountAsync());
        }
        Assert.Equal([1, 2, 2, 2], letters);
        _player = await _backend.SignInAsync();
        Assert.Equal(0, await CountAsync());

        async Task<int> CountAsync() =>
            (
                (List<object?>)(await _player.PlayAsync("custom-inbox?inboxType=default-inbox", verb: "GET")).Value!
            ).Count;
    }

    [Fact]
    public async Task Missions_go_on_when_they_get_an_end_and_when_they_lose_it()
    {
        object?[] portrait = ["set", "data.avatarId", "kid_mercury_Portrait"];
        await _player.SendAsync("PUT", "/profiles/me", new { operations = new[] { portrait } });
        var reward = new { missionId = "career", missionItemId = "career_profile" };
        await _player.PlayAsync("claim-mission-rewards", reward);

        foreach (string end in (string[])[$"{_backend.Clock.UtcNow.AddDays(9).ToUnixSeconds()}", ""])
        {
            await PublishAsync(document => document.Map("dailyMission").Map("career")["dateEnd"] = end);
            Assert.Equal("AlreadyClaimed", await _player.RefusedAsync("claim-mission-rewards", reward));
        }
    }

    [Fact]
    public async Task A_notice_that_players_have_already_changes_with_its_row_and_goes_with_what_it_is_about()
    {
        Assert.Equal("granny_granite_FullBody", (await NoticesAsync())["welcome_bundle"]);

        await PublishAsync(document =>
        {
            var notices = document.Map("promotion");
            notices.Map("welcome_basket")["overrideFeatureAssetsId"] = "rook_bastion_FullBody";
            notices.Map("velvet_week")["promoType"] = "Campaign";
            notices.Map("velvet_week")["linkedPromo"] = "c2_studio_nine";
            document.Map("dailyMission").Map("career")["dateEnd"] =
                $"{_backend.Clock.UtcNow.AddDays(-1).ToUnixSeconds()}";
        });

        var notices = await NoticesAsync();
        Assert.Equal("rook_bastion_FullBody", notices["welcome_bundle"]);
        Assert.DoesNotContain("c2_studio_nine", notices.Keys);
        Assert.DoesNotContain("career_rating", notices.Keys);

        async Task<Dictionary<string, string>> NoticesAsync() =>
            (
                (List<object?>)
                    (await _player.PlayAsync("custom-inbox?inboxType=default-promotional-modals", verb: "GET")).Value!
            )
                .Select(notice => new Reply(notice).Part("inbox_message.data"))
                .ToDictionary(
                    notice => (string)notice.At("linkedPromo")!,
                    notice => (string)notice.At("overrideFeatureAssetsId")!
                );
    }

    /// <summary>Rook is all that this player has.</summary>
    [Fact]
    public async Task Whoever_has_no_wrestler_left_gets_one_and_can_go_on()
    {
        await WinDuelAsync();

        await PublishAsync(document =>
        {
            document.Map("character").Remove("rook_bastion");
            foreach (object? kind in document.Map("newPlayer").Values)
                ((JsonMap)kind!)["wrestlerId"] = "kid_mercury";
        });

        var duel = new { eventId = "duel_velvet", characterId = await _player.FindAsync("kid_mercury") };
        await _player.PlayAsync("set-defender", duel);
        await _player.PlayAsync("pvp-event-matchmaking", new { duel.eventId, reroll = true });
    }

    [Fact]
    public async Task Energy_comes_back_to_whoever_is_beyond_the_last_level()
    {
        _player = await _backend.SignInAsync(device: "another");
        await _player.PlayAsync("add-xp", new { model = "profile", xp = 100 });
        await _player.PlayAsync("play-campaign", new { campaignId = "c1_loading_dock" });
        string wrestler = await _player.FindAsync("rook_bastion");
        for (int fights = 0; fights < 4; fights++)
            await _player.BeginAsync("c1_loading_dock", "c1_loading_dock_ch1", "c1_loading_dock_ch1_b1", wrestler);
        long left = await EnergyAsync();

        await PublishAsync(
            document => document["playerLevelXP"] = new JsonMap { ["1"] = document.Map("playerLevelXP")["1"] },
            "another"
        );
        _backend.Clock.UtcNow += TimeSpan.FromMinutes(5);

        Assert.Equal(left + 5, await EnergyAsync());

        async Task<long> EnergyAsync() => (await Ledger.OpenAsync(_player))["CampaignEnergy"];
    }

    async Task WinDuelAsync() => await _player.WinDuelAsync("duel_velvet", await _player.FindAsync("rook_bastion"));

    async Task PublishAsync(Action<JsonMap> edit, string device = Device)
    {
        await _backend.RestartAsync(_backend.Clock.UtcNow.AddSeconds(1), edit);
        _player = await _backend.SignInAsync(device: device);
    }

    static void Rename(JsonMap rows, string id, string name)
    {
        rows.Remove(id, out object? row);
        ((JsonMap)row!)["id"] = name;
        rows[name] = row;
    }
}
