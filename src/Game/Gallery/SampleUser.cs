using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Player.Stores;
using VexoGame.Rules.Sheets;
using VexoGame.Services;

namespace VexoGame.Gallery;

/// <summary>A player who has come some way, without a backend behind.</summary>
static class SampleUser
{
    const long SeasonPoints = 335;

    public static User Create(GameData game)
    {
        var orvix = new OrvixSDK(new OrvixConfig(), new DeviceInfo("", "sample"));
        orvix.Initialize();
        var user = new User(orvix, game);
        user.UserSegments.UpdateSegments(["adult_user"]);
        var campaign = game.CampaignGameData.Entries.Values.First();
        var season = game.BattlePassContainerGameData.BattlePassGameData.Entries.Values.FirstOrDefault(season =>
            season.IsValid
        );
        user.ProfileServerData.LoadFromDeserializedObject(
            new()
            {
                ["level"] = 12L,
                ["levelXP"] = game.PlayerLevelXpGameData.GetPlayerLevelUpDefinitionById(12).Experience + 240L,
                ["username"] = "Turnbuckle_Tina",
                ["ageAndConsent"] = new JsonMap { ["isConfirmedAdult"] = true },
                ["events"] = new JsonMap
                {
                    ["activeEvents"] = new JsonList { "tip_jar", "duel_thunder", "duel_velvet" },
                },
                ["battlePass"] = new JsonMap { ["id"] = season?.Id, ["battlePassPoints"] = SeasonPoints },
                ["campaigns"] = new JsonMap
                {
                    ["activeCampaigns"] = new JsonList { campaign.Id },
                    ["stars"] = new JsonMap
                    {
                        [campaign.Id] = new JsonMap
                        {
                            ["campaignId"] = campaign.Id,
                            ["earnedStars"] = 21L,
                            ["totalStars"] = 60L,
                        },
                    },
                },
            }
        );
        user.SetCampaignProgress(new CampaignProgress(Halfway(campaign), game));
        SampleEvents.Add(user, game);
        if (season != null)
            user.SetBattlePassProgress(new BattlePassProgress(Climbed(season), game));
        user.UserStore = new UserStore(
            game.Stores.Stores.Values.Where(store => store.GachaType != EGachaType.NFT).Select(OnSale),
            game.Stores
        );
        return user;
    }

    /// <summary>Everything, but one offer is sold out.</summary>
    static JsonMap OnSale(StoreData store) =>
        new() { ["slug"] = store.Id + "_0", ["isAvailable"] = store.Id != "tapes" };

    /// <summary>The first steps are collected; of the others, those for everybody can be as far as they are reached.</summary>
    static JsonMap Climbed(BattlePassDefinition season)
    {
        var steps = new JsonList();
        foreach (var step in season.BattlePassRewardsDetailDefinitions)
            steps.Add(
                new JsonMap
                {
                    ["order"] = (long)step.Order,
                    ["stepPoints"] = (long)step.StepPoints,
                    ["battlePassTypeId"] = step.BattlePassTypeDefinition!.Id,
                    ["rewardPackId"] = step.RewardPackId,
                    ["claimed"] = step.Order == 1,
                    ["claimable"] =
                        step.HasEnoughPoints((int)SeasonPoints)
                        && step.BattlePassTypeDefinition.TypeId == BattlePassContainerGameData.EType.Free,
                }
            );
        return new()
        {
            ["id"] = season.Id,
            ["battlePassPoints"] = SeasonPoints,
            ["steps"] = steps,
        };
    }

    /// <summary>The second chapter is half done; or the last one, in a shorter campaign.</summary>
    static JsonMap Halfway(CampaignDefinition campaign)
    {
        var chapters = campaign.Chapters.Take(2).ToList();
        var battles = chapters[^1].EventBattleDetailDefinitions.Take(3).ToList();
        JsonList reached =
        [
            .. chapters.SkipLast(1).Select(chapter => Reached(chapter, chapter.EventBattleDetailDefinitions)),
            Reached(chapters[^1], battles.SkipLast(1)),
        ];
        return new()
        {
            ["campaignId"] = campaign.Id,
            ["currentChapterId"] = chapters[^1].Chapter,
            ["currentBattleId"] = battles[^1].Id,
            ["chapters"] = reached,
        };
    }

    static JsonMap Reached(CampaignChapterDetailDefinition chapter, IEnumerable<EventBattleDetailDefinition> won) =>
        new()
        {
            ["id"] = chapter.Chapter,
            ["isActive"] = true,
            ["battles"] = Won(won),
        };

    static JsonMap Won(IEnumerable<EventBattleDetailDefinition> battles)
    {
        var won = new JsonMap();
        foreach (var (place, battle) in battles.Index())
            won[battle.Id] = new JsonMap
            {
                ["battleId"] = battle.Id,
                ["status"] = "WIN",
                ["rating"] = new JsonMap { ["value"] = 3L - place % 3 },
            };
        return won;
    }
}
