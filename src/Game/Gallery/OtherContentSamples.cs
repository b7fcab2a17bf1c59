using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Gallery;

/// <summary>What content may ask for, though ours doesn't: each of these changes a few cells first.</summary>
public static class OtherContentSamples
{
    [Sample(FillsWindow = true)]
    public static Node OwnBanners() => PageWith(EScreenNames.CampaignSelectionMenu, document =>
        {
            document.Map("campaign").Map("c1_loading_dock")["bannerAssetsId"] = "missions_career";
            document.Map("campaign").Map("c2_studio_nine")["bannerAssetsId"] = "vera_verdict_FullBody";
        });

    [Sample(FillsWindow = true)]
    public static Node OwnBannerInTheMenu() =>
        PageWith(EScreenNames.MainMenu, document =>
            document.Map("campaign").Map("c1_loading_dock")["bannerAssetsId"] = "missions_career"
        );

    /// <summary>The next battle pays as the second campaign's do when they are won again.</summary>
    [Sample(FillsWindow = true)]
    public static Node ChancesOnTheMap() =>
        PageWith(EScreenNames.CampaignChapterScreen, document =>
            Battles(document, "c1_loading_dock_ch2")[2]["firstRewardPackId"] = Battles(document, "c2_studio_nine_ch1")[
                0
            ]["rewardPackId"]
        );

    [Sample(FillsWindow = true)]
    public static Node OwnMapNodes() => PageWith(EScreenNames.CampaignChapterScreen, document =>
        {
            var battles = Battles(document, "c1_loading_dock_ch2");
            battles[1]["nodeAssetsId"] = "node";
            battles[4]["nodeAssetsId"] = "node_boss";
        });

    /// <summary>Players can show themselves as any picture.</summary>
    [Sample(FillsWindow = true)]
    public static Node OwnAvatars() => PageWith(EScreenNames.ModalChangeIcon, document =>
        {
            document.Map("itemAvatar").Map("rook_bastion")["assetsId"] = "currency_coins";
            document.Map("itemAvatar").Map("kid_mercury")["assetsId"] = "disco_dynamo_Portrait";
        });

    [Sample]
    public static Node OwnPackPictures()
    {
        Edit(document =>
        {
            JsonMap Offer(string id) => document.Map("store").Map(id).Maps("storeDetail").First();
            Offer("welcome_bundle")["bannerAssetsId"] = "shelf_specials";
            Offer("sewing_kit")["bannerAssetsId"] = "bag_gear";
            Offer("gem_chest")["displayItemsAssetId"] = "shelf_bank";
        });
        return StoreSamples.StorePacks();
    }

    /// <summary>The event lets in only some, and its later battles only some of those.</summary>
    [Sample(FillsWindow = true)]
    public static Node EventForSome() => PageWith(EScreenNames.EventBattleScreen, document =>
        {
            foreach (var data in document.Map("pveEvent").Values.OfType<JsonMap>())
                data["characterListId"] = "masks_only";
        });

    /// <summary>One battle in each chapter and event, and a lowest league that has to be earned.</summary>
    [Sample(FillsWindow = true)]
    public static Node SmallWorld() => PageWith(EScreenNames.PvpEventScreen, document =>
        {
            foreach (var list in document.Map("eventBattle").Values.OfType<JsonMap>())
                KeepFirst(list, "eventBattleDetail");
            foreach (var campaign in document.Map("campaignChapter").Values.OfType<JsonMap>())
                KeepFirst(campaign, "campaignChapterDetail");
            document.Map("pvpLeague").Map("ladder").Maps("pvpLeagueDetail")[^1]["pointsRequirement"] = 10L;
        });

    static void KeepFirst(JsonMap row, string cell) => row[cell] = new JsonList { row.Maps(cell)[0] };

    static JsonMap[] Battles(JsonMap document, string chapter) =>
        [.. document.Map("eventBattle").Map(chapter).Maps("eventBattleDetail")];

    static Node PageWith(EScreenNames page, Action<JsonMap> edit)
    {
        Edit(edit);
        return Samples.Page(page);
    }

    static void Edit(Action<JsonMap> edit) =>
        UIHost.Current = new SampleHost(edit) { Portraits = UIHost.Current.Portraits };
}
