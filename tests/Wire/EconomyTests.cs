using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Wire;

public sealed class EconomyTests
{
    const string Campaign = "c1_loading_dock";

    [Fact]
    public async Task Whatever_a_player_wins_is_held_or_was_spent()
    {
        await using var backend = await TestBackend.StartAsync();
        var player = await backend.SignInAsync("Default_Profile_QA");
        using var news = await PushChannel.OpenAsync(backend.Backend, player.Token, player.Account);
        Assert.Equal(1, (await news.ReceiveAsync())[1]);
        var ledger = await Ledger.OpenAsync(player);
        var game = TestBackend.Game;
        string wrestler = await player.FindAsync("rook_bastion");

        // The first chapter, and its first battle again without fighting.
        await player.PlayAsync("play-campaign", new { campaignId = Campaign });
        var chapter = game.CampaignGameData.CampaignChapterGameData.GetByIdListCampaignChapterDetailDefinition(Campaign)[0];
        foreach (var battle in chapter.EventBattleDetailDefinitions)
        {
            ledger.Won(await player.WinAsync(Campaign, chapter.Chapter, battle.Id, wrestler));
            ledger.Paid(battle.CurrencyId!, battle.Cost);
        }
        var first = chapter.EventBattleDetailDefinitions[0];
        var repeated = await player.PlayAsync(
            "autoplay-campaign-battle",
            new { campaignId = Campaign, chapterId = chapter.Chapter, battleId = first.Id }
        );
        ledger.Won(repeated.Part("rewards"));
        ledger.Paid(first.ListCostProgression[0].CurrencyId, first.ListCostProgression[0].Amount);

        // Chests until there are shards and cloth enough for a rank and a piece of gear.
        var rank = game.Characters.GetCharacterRank(2)!;
        var gear = game.GearData.GetGearItem(game.Characters.GetCharacterGear(game.Characters.GetWrestler("rook_bastion")!.GearId, 1)!.Slots["slot1"])!;
        var suitcase = game.Stores.GetStoreByStoreId("lost_suitcase")!.StoreDetails[0];
        while (ledger["rook_bastion_Shard"] < rank.Shards || gear.Entries.Values.Any(part => ledger[part.Recipe] < part.Amount))
        {
            ledger.Won(await player.PlayAsync("custom-purchase", new { containerId = "lost_suitcase_0" }));
            ledger.Paid(suitcase.PrimaryCost.Id, suitcase.Cost);
        }
        await player.PlayAsync("character-rank-up", new { characterId = wrestler });
        ledger.Paid("rook_bastion_Shard", rank.Shards);
        ledger.Paid(rank.CurrencyId, rank.Cost);
        await player.PlayAsync("craft-gear", new { characterId = wrestler, gearSlot = "slot1" });
        ledger.Paid(gear.CraftCurrencyId, gear.CraftAmount);
        foreach (var part in gear.Entries.Values)
            ledger.Paid(part.Recipe, part.Amount);

        // Food for a level.
        var food = game.ItemXpGamedata.GetXpItemDefinitionById("brawn_xp_1")!;
        await player.PlayAsync("character-level-up", new { characterId = wrestler, xpItems = new { brawn_xp_1 = 2 } });
        ledger.Paid(food.ItemId, 2);
        ledger.Paid(food.Currency!.Id, food.Cost * 2);

        // Presents: a mission, the calendar, a letter, a step of the season.
        ledger.Won((await player.PlayAsync("claim-mission-rewards", new { type = "daily", missionId = "daily", missionItemId = "daily_win_three" })).Part("rewards"));
        ledger.Won((await player.PlayAsync("claim-daily-login-reward", new { dailyLoginId = "month", day = 1 })).Part("rewards"));
        string season = (string)(await player.SendAsync("GET", "/profiles/me")).At("server_data.battlePass.id")!;
        ledger.Won((await player.PlayAsync("claim-battle-pass-reward", new { battlePassId = season, order = 1 })).Part("rewards"));

        // A duel.
        var duel = game.PvpEventsGameData.GetEventsData["duel_velvet"];
        ledger.Won(await player.WinDuelAsync(duel.Id, wrestler));
        ledger.Paid(duel.CurrencyId, duel.CostProgressionDetails!.Amount);

        long level = (long)(await player.SendAsync("GET", "/profiles/me")).At("server_data.level")!;
        Assert.True(level > 1);
        for (long told = 1; told < level; )
        {
            var notification = await news.NotificationAsync();
            if (notification.At("payload.template") is not "profile_level_up")
                continue;
            told = (long)notification.At("data.newLevel")!;
            ledger.Won(notification.Part("data.rewards.0"));
        }
        await ledger.CheckAsync(player);
    }
}
