using VexoGame.BattleScene;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Store;
using VexoGame.Screens.Store.Chest;
using VexoGame.UI;

namespace VexoGame.Gallery;

public static class StoreSamples
{
    [Sample(FillsWindow = true)]
    public static Node ChestOnOffer() => Samples.Page(EScreenNames.Gacha, page =>
        {
            var entry = UIHost.Current.User.UserStore!.UserStoreDetails["tour_trunk"];
            var chest = (ChestOpenScreen)page;
            chest.SetUp((_, _) => { }, entry.Offer, entry, entry.StoreData);
            chest.ShowPossibleRewards();
        });

    [Sample]
    public static Node ChestArrives() => Opening("lost_suitcase", ERarity.COMMON, ChestReward.Lands * 0.85f);

    [Sample]
    public static Node ChestRattles() => Opening("tour_trunk", ERarity.RARE, ChestReward.Strains - 0.2f);

    [Sample]
    public static Node ChestStrains() => Opening("headliner_case", ERarity.EPIC, ChestReward.Bursts - 0.1f);

    [Sample]
    public static Node ChestBursts() => Opening("vault_of_legends", ERarity.LEGENDARY, ChestReward.Bursts + 0.16f);

    [Sample]
    public static Node ChestIsOpen() => Opening("vault_of_legends", ERarity.LEGENDARY, ChestReward.Bursts + 1.2f);

    /// <summary>One pack of each size and kind.</summary>
    [Sample]
    public static Node StorePacks()
    {
        var stores = UIHost.Current.GameData.Stores.Stores;
        StorePack Pack(StoreItem item) => StorePack.Create(item, _ => Task.CompletedTask);
        StorePack Of(string id) => Pack(new StoreItem(stores[id], stores[id].ListStoreDetails[0]));
        return Kit.Column(
                Of("welcome_bundle"),
                Kit.Grid(2, Of("season_backstage"), Pack(StoreNFTPack.Sample())),
                Kit.Grid(5, Of("ladder_match"), Of("tapes"), Of("sewing_kit"), Of("gem_chest"), Of("energy_refill"))
            )
            .Gap(Theme.WideGap);
    }

    /// <summary>One moment of it.</summary>
    static Node Opening(string chestId, ERarity best, float moment)
    {
        var scene = new ChestScene(Troupe.Instance, chestId, (uint)Theme.Rarity(best) & 0xFFFFFF, "rook_bastion");
        const float frame = 1 / 60f;
        while (scene.Chest.Time < moment)
            scene.Step(frame);
        return new SceneView(scene);
    }
}
