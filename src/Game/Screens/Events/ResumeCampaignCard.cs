using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>Back into the campaign that the player was in last: how far it has come, and who waits there.</summary>
sealed class ResumeCampaignCard : Node
{
    public ResumeCampaignCard()
    {
        Back = Theme.Stand(Theme.Gold);
        this.ShownIf(() => Campaign != null && !UIHost.Current.IsTutorialRunning);
        Add(About(() => Campaign, Show));
    }

    static User User => UIHost.Current.User;

    /// <summary>The one that was looked at last, or else the one that was begun last. Either may be gone by now.</summary>
    public static CampaignDefinition? Campaign =>
        User
            .ProfileServerData.CurrentlyActiveCampaigns.Append(User.LastViewedCampaign)
            .Select(UIHost.Current.GameData.CampaignGameData.Entries.GetValueOrDefault)
            .LastOrDefault(campaign => campaign != null);

    /// <summary>After the start of the game nobody knows yet how far the player is.</summary>
    public static async Task Load()
    {
        if (Campaign is not { } campaign || User.CampaignProgress.ContainsKey(campaign.Id))
            return;
        var outcome = await UIHost.Current.Orvix.CampaignServices.GetCampaignProgress(campaign.Id);
        if (outcome.Failed(out var error))
            Logger.LogError(
                $"[ResumeCampaignCard] Unable to get current campaign information. Message: {error.Message} . "
                    + $"Code: {error.StatusCode}"
            );
    }

    static Node Show(CampaignDefinition campaign)
    {
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        Task Resume() => navigator.Enter(campaign);
        var poster = ContentArt.Poster(campaign.BannerAssetsId, WrestlerParts.HalfLength, () => NextOpponent(campaign));
        return Column(
                Press(null, Resume, [poster])
                    .Named("Opponent")
                    .On(Theme.Card(Theme.Red))
                    .With(art => art.Clip = 14)
                    .High(330),
                Text(Loc(campaign.NameLocalizationId), Theme.Heading).Named("CampaignName"),
                Row(
                    Text(
                            () => $"{Loc("Campaign_Chapter")} {Reached(campaign)} / {campaign.Chapters.Count}",
                            Theme.Strong
                        )
                        .Named("CampaignLevel")
                        .ShownIf(() => User.CampaignProgress.ContainsKey(campaign.Id)),
                    Space(),
                    Icon("round-star", 30, Theme.Star),
                    Text(() => CampaignRoads.StarsOf(campaign), Theme.Strong).Named("StarCounter")
                ),
                Button(Loc("Resume_Campaign"), Resume, Theme.Primary).High(104),
                About(
                    () => CampaignRoads.Sequel(campaign),
                    next => CampaignRoads.Invitation(next, () => navigator.Enter(next))
                )
            )
            .Pad(20, 20);
    }

    static int Reached(CampaignDefinition campaign) =>
        User.CampaignProgress.GetValueOrDefault(campaign.Id)
            ?.ListCampaignChapterProgress.Count(chapter => chapter.IsActive)
        ?? 0;

    static WrestlerData? NextOpponent(CampaignDefinition campaign) =>
        UIHost.Current.GameData.Characters.GetWrestler(
            User.CampaignProgress.GetValueOrDefault(campaign.Id)?.EventBattleDetailDefinition?.Enemy?.CharacterId ?? ""
        );
}
