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

    protected override Node Layout() =>
        ScrollSideways(
            Row(UIHost.Current.GameData.CampaignGameData.Shown.Select(Card)).Gap(30).Align(Side.Start, Side.Middle)
        );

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
        ).Size(588, 780);

    static WrestlerData? BossOf(CampaignDefinition campaign) =>
        campaign.Chapters is [.., { EventBattleDetailDefinitions: [.., { Enemy: { } boss }] }]
            ? UIHost.Current.GameData.Characters.GetWrestler(boss.CharacterId)
            : null;
}
