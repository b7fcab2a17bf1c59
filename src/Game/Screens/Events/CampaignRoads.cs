using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>The ways into a campaign, from wherever they begin.</summary>
static class CampaignRoads
{
    static User User => UIHost.Current.User;
    static CampaignServices Services => UIHost.Current.Orvix.CampaignServices;

    /// <summary>Goes on with a campaign, or begins it. A refusal is explained to the player.</summary>
    public static async Task Enter(this UIManager navigator, CampaignDefinition campaign)
    {
        var from = navigator.GetCurretScreen();
        if (User.ProfileServerData.IsRegisteredInCampaign(campaign.Id)) // without an answer the map shows what is known
            await navigator.WaitFor(Services.GetCampaignProgress(campaign.Id));
        else if ((await navigator.WaitFor(Services.PlayCampaign(campaign.Id))).Failed(out var error))
        {
            await navigator.Explain(error);
            return;
        }
        if (navigator.GetCurretScreen() != from)
            return; // the player has gone elsewhere meanwhile
        TaskTools.CheckAndCatchExceptions(User.UpdateLastViewedCampaign(campaign.Id));
        var context = ReferenceHolder.Instance.UIContextHolderInstance;
        (context.selectedCampaignDefinition, context.repeatedBattle) = (campaign, null);
        await navigator.Open<CampaignChapterScreen>(page => page.GoOn());
    }

    /// <summary>"21/60", once the campaign has begun.</summary>
    public static string StarsOf(CampaignDefinition campaign) =>
        User.ProfileServerData.CampaignTotalStars.GetBtIdCampaignTotalStarsDefinition(campaign.Id) is { } stars
            ? $"{stars.EarnedStars}/{stars.TotalCampaignStars}"
            : "";

    /// <summary>Those that the player could begin now, the first one first.</summary>
    public static IEnumerable<CampaignDefinition> Open =>
        UIHost.Current.GameData.CampaignGameData.Shown.Where(campaign =>
            campaign.Active && UIHost.Current.GameData.IsUnlocked(campaign.Requirements, UIHost.Current.Player)
        );

    /// <summary>Whoever has won a campaign to its end is asked into the next one.</summary>
    public static CampaignDefinition? Sequel(CampaignDefinition campaign) =>
        User.CampaignProgress.GetValueOrDefault(campaign.Id) is { IsCompleted: true }
            ? Open.FirstOrDefault(next => next.Order > campaign.Order)
            : null;

    public static Node Invitation(CampaignDefinition next, Func<Task> enter) =>
        Button(Loc("Next_Campaign").Replace("{0}", Loc(next.NameLocalizationId)), enter, Theme.Confirm)
            .Named("NextCampaign")
            .High(88);
}
