using VexoGame.Boot;
using VexoGame.Core;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Screens.Events;

/// <summary>The ways into a campaign, from wherever they begin.</summary>
static class CampaignRoads
{
    static User User => UIHost.Current.User;
    static CampaignServices Services => GameCore.Instance.Orvix.CampaignServices;

    /// <summary>Goes on with a campaign, or begins it. A refusal is explained to the player.</summary>
    public static async Task Enter(this UIManager navigator, CampaignDefinition campaign)
    {
        if (User.ProfileServerData.IsRegisteredInCampaign(campaign.Id))
            await Services.GetCampaignProgress(campaign.Id); // without an answer the map shows what is known
        else if ((await Services.PlayCampaign(campaign.Id)).Failed(out var error))
        {
            await navigator.Explain(error);
            return;
        }
        TaskTools.CheckAndCatchExceptions(User.UpdateLastViewedCampaign(campaign.Id));
        ReferenceHolder.Instance.UIContextHolderInstance.selectedCampaignDefinition = campaign;
        await navigator.ShowPage(EScreenNames.CampaignChapterScreen);
    }

    /// <summary>"21/60", once the campaign has begun.</summary>
    public static string StarsOf(CampaignDefinition campaign) =>
        User.ProfileServerData.CampaignTotalStars.GetBtIdCampaignTotalStarsDefinition(campaign.Id) is { } stars
            ? $"{stars.EarnedStars}/{stars.TotalCampaignStars}"
            : "";
}
