using VexoGame.Player.Inbox;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Notices;

/// <summary>What a notice is about: where its button leads, who stands on the poster, and what there is to win.</summary>
sealed record NoticeTarget(
    EScreenNames Page,
    string Ribbon,
    string FeatureAssetsId,
    IEnumerable<RewardDetails> Rewards,
    DateTime End
)
{
    static GameData Game => UIHost.Current.GameData;

    /// <summary>None if what it promises isn't there any more.</summary>
    public static NoticeTarget? Find(GlobalMessagesDataContainer notice) =>
        notice switch
        {
            { BattlePassDefinition: { Id: not "" } season } => new(
                EScreenNames.BattlePassScreen,
                "",
                season.FeatureAssetsId,
                [],
                season.EndTime
            ),
            { DailyMissionItemDetailDefinition: { IsValid: true } mission } => new(
                EScreenNames.MissionScreen,
                "",
                "",
                Details(mission.RewardPackDetails),
                default
            ),
            { CampaignDefinition: { } campaign } => new(
                EScreenNames.CampaignSelectionMenu,
                "",
                campaign.BannerAssetsId,
                Details(
                    campaign
                        .Chapters.SelectMany(chapter => chapter.EventBattleDetailDefinitions)
                        .SelectMany(battle => battle.FirstRewards)
                ),
                default
            ),
            { PvpEventData: { } duel } => new(
                EScreenNames.PvpEventsScreen,
                duel.NameLocalizationId,
                duel.BannerAssetsId,
                Details(Game.RewardPackGameData.GetRewardPackDetailsById(duel.RewardPackId)),
                default
            ),
            { EventData: { } data } => new(
                data.EventType == EventType.CHARACTEREVENT
                    ? EScreenNames.CharacterEventScreen
                    : EScreenNames.FarmingEventScreen,
                data.NameLocalizationId,
                data.BannerAssetsId.Length > 0 ? data.BannerAssetsId : data.GetHero()?.ID ?? "",
                Details(data.EventBattles.SelectMany(battle => battle.FirstRewards)),
                default
            ),
            { StoreData: { } store } => new(
                EScreenNames.StoreScreen,
                store.StoreDetails.Values.FirstOrDefault()?.ValueRibbonContent ?? "",
                store.StoreDetails.Values.FirstOrDefault()?.FeatureAssetsId ?? "",
                store.StoreDetails.Values.FirstOrDefault()?.GetContents() ?? [],
                store.EndDate
            ),
            _ => null,
        };

    static IEnumerable<RewardDetails> Details(IEnumerable<RewardPackDetails> lines) =>
        lines.DistinctBy(line => line.ItemRewardDefinition).Select(Game.CreateDetails);
}
