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

        // The first chapter, and its first battle again without fighting, up to the season's first step.
        await player.PlayAsync("play-campaign", new { campaignId = Campaign });
        var chapter = game.CampaignGameData.Entries[Campaign].Chapters[0];
        foreach (var battle in chapter.EventBattleDetailDefinitions)
        {
            ledger.Won(await player.WinAsync(Campaign, chapter.Chapter, battle.Id, wrestler));
            ledger.Paid(battle.CurrencyId!, battle.Cost);
        }
        var first = chapter.EventBattleDetailDefinitions[0];
        for (int wins = chapter.TotalBattles; wins < 20; wins++)
        {
            var repeated = await player.PlayAsync(
                "autoplay-campaign-battle",
                new
                {
                    campaignId = Campaign,
                    chapterId = chapter.Chapter,
                    battleId = first.Id,
                }
            );
            ledger.Won(repeated.Part("rewards"));
            ledger.Paid(first.ListCostProgression[0].CurrencyId, first.ListCostProgression[0].Amount);
        }

        // Enough experience for anything that follows.
        await player.PlayAsync("add-xp", new { model = "profile", xp = 20_000 });
        ledger.Paid("PlayerXp", -20_000);

        // Chests until there are shards for a rank, and cloth for a whole set of gear.
        var rank = game.Characters.GetCharacterRank(2)!;
        var gear = game
            .Characters.GetCharacterGear(game.Characters.GetWrestler("rook_bastion")!.GearId, 1)!
            .Slots.ToDictionary(slot => slot.Key, slot => game.GearData.GetGearItem(slot.Value)!);
        var suitcase = game.Stores.GetStoreByStoreId("lost_suitcase")!.StoreDetails[0];
        while (
            ledger["rook_bastion_Shard"] < rank.Shards
            || ledger["spandex"] < gear.Values.Sum(item => item.Entries["spandex"].Amount)
        )
        {
            ledger.Won(await player.PlayAsync("custom-purchase", new { containerId = "lost_suitcase_0" }));
            ledger.Paid(suitcase.PrimaryCost.Id, suitcase.Cost);
        }
        await player.PlayAsync("character-rank-up", new { characterId = wrestler });
        ledger.Paid("rook_bastion_Shard", rank.Shards);
        ledger.Paid(rank.CurrencyId, rank.Cost);

        // Food for levels, then gear for every slot, which opens the next set.
        var food = game.ItemXpGamedata.GetXpItemDefinitionById("brawn_xp_3")!;
        await player.PlayAsync("character-level-up", new { characterId = wrestler, xpItems = new { brawn_xp_3 = 2 } });
        ledger.Paid(food.ItemId, 2);
        ledger.Paid(food.Currency!.Id, food.Cost * 2);
        foreach (var (gearSlot, item) in gear)
        {
            await player.PlayAsync("craft-gear", new { characterId = wrestler, gearSlot });
            ledger.Paid(item.CraftCurrencyId, item.CraftAmount);
            ledger.Paid("spandex", item.Entries["spandex"].Amount);
        }
        await player.PlayAsync("increase-geartier", new { characterId = wrestler });

        // A better special, taught from tapes.
        var special = game.Moves.MoveProgressionGameData.GetMoveProgressionDetails("Special", 2)!;
        var tapes = game.Stores.GetStoreByStoreId("tapes")!.StoreDetails[0];
        ledger.Won(await player.PlayAsync("custom-purchase", new { containerId = "tapes_0" }));
        ledger.Paid(tapes.PrimaryCost.Id, tapes.Cost);
        await player.PlayAsync("move-level-up", new { characterId = wrestler, moveId = "rook_bastion_special_1" });
        ledger.Paid(special.CurrencyId, special.CurrencyAmount);
        ledger.Paid(special.MoveProgressionItems[0].ItemMoveId, special.MoveProgressionItems[0].Amount);

        // Presents: a mission, the calendar, a letter, a step of the season.
        ledger.Won(
            (
                await player.PlayAsync(
                    "claim-mission-rewards",
                    new
                    {
                        type = "daily",
                        missionId = "daily",
                        missionItemId = "daily_win_three",
                    }
                )
            ).Part("rewards")
        );
        ledger.Won(
            (await player.PlayAsync("claim-daily-login-reward", new { dailyLoginId = "month", day = 1 })).Part(
                "rewards"
            )
        );
        string season = (string)(await player.SendAsync("GET", "/profiles/me")).At("server_data.battlePass.id")!;
        ledger.Won(
            (await player.PlayAsync("claim-battle-pass-reward", new { battlePassId = season, order = 1 })).Part(
                "rewards"
            )
        );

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
