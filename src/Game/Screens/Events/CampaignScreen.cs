using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>All campaigns side by side, each with the boss who waits at its end.</summary>
[Page(EScreenNames.CampaignSelectionMenu)]
public sealed class CampaignScreen : AbstractPage
{
    protected override string Title => Loc("Title_Screen_Campaign");

    static IEnumerable<CampaignDefinition> Campaigns => UIHost.Current.GameData.CampaignGameData.Shown;

    protected override Node Layout() =>
        ScrollSideways(Row(Campaigns.Select(Card)).Gap(30).Align(Side.Start, Side.Middle));

    Node Card(CampaignDefinition campaign) =>
        new EventInfoCard(
            EventInfo.ForCampaign(
                campaign,
                () => UIHost.Current.User.ProfileServerData.IsRegisteredInCampaign(campaign.Id),
                () => CampaignRoads.StarsOf(campaign),
                () => UIManager.Enter(campaign)
            ) with
            {
                Hero = () => BossOf(campaign),
            }
        ).InRowOf(Campaigns.Count());

    static WrestlerData? BossOf(CampaignDefinition campaign) =>
        campaign.Chapters is [.., { EventBattleDetailDefinitions: [.., { Enemy: { } boss }] }]
            ? UIHost.Current.GameData.Characters.GetWrestler(boss.CharacterId)
            : null;
}
