using SkiaSharp;
using VexoGame.Boot;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Season;

/// <summary>The season's way from its first reward to its star, who waits in the dark until the player is near.</summary>
[Page(EScreenNames.BattlePassScreen)]
public sealed class BattlePassScreen : CollectPage<BattlePassDefinition, BattlePassProgressRewardsDetail>
{
    const string RewardSource = "battlePassModalPopup";

    /// <summary>From this share of the steps on, one sees who it is.</summary>
    const float Near = 0.7f;

    Scroll _track = null!;

    static IUIHost Host => UIHost.Current;

    static User User => Host.User;

    protected override string Title => Loc("MainMenu_Pass");

    protected override string EmptyLocId => "No_BattlePass_Available";

    protected override bool HasCollectAll => Chosen is { IsPostView: false };

    protected override IEnumerable<BattlePassDefinition> LiveSets =>
        Host.GameData.BattlePassContainerGameData.BattlePassGameData.Entries.Values.Where(season => season.IsValid);

    protected override CollectTab Describe(BattlePassDefinition season) =>
        new(
            season.Id,
            season.HasTitleOverride ? season.TitleLocalizationId : MonthLocId,
            "ticket_Premium",
            season.CurrentEndTime,
            () => User.CanClaimBattlePass,
            $"BattlePass_Description_{season.Id}"
        );

    protected override async Task<Outcome<IReadOnlyList<BattlePassProgressRewardsDetail>>> Ask(
        BattlePassDefinition season
    )
    {
        var outcome = await UIHost.Current.Orvix.BattlePassServices.GetBattlePassProgress(season.Id);
        if (outcome.Failed(out var error))
            return error;
        GameCore.Instance.Session.Own<UnlockedSteps>().Tell(season, outcome.Value);
        Stage.Run(ShowFirstReward);
        return outcome.Value.Steps.ToArray();
    }

    protected internal override void Preview() => Show(LiveSets.First(), User.BattlePassProgress.Values.First().Steps);

    protected override bool CanClaim(BattlePassProgressRewardsDetail step) => StateOf(step).CanBeCollected;

    protected override Task<Outcome<IReadOnlyList<RewardDetails>>> Claim(
        BattlePassDefinition season,
        BattlePassProgressRewardsDetail step
    ) => UIHost.Current.Orvix.BattlePassServices.ClaimBattlePassReward(season.Id, step.Order);

    protected override Task OnClaimed(BattlePassProgressRewardsDetail step, IReadOnlyList<RewardDetails> won)
    {
        AnalyticsManager.SendGameRewardDetailsAnalytic(won, step.RewardPackId, RewardSource);
        AnalyticsManager.SendBattlePassAnalytic("claimed", (int)SeasonTrack.Reached(Items));
        return Task.CompletedTask;
    }

    protected override string NameOf(BattlePassProgressRewardsDetail step) => $"Step{step.Order}";

    StepState StateOf(BattlePassProgressRewardsDetail step) => BattlePassCardElement.StateOf(step, Chosen!);

    protected override Node List() =>
        ScrollSideways(Row(About(() => Items is [] ? null : Items, Track), Star()).Gap(30)).As(out _track);

    Node Track(IReadOnlyList<BattlePassProgressRewardsDetail> steps) =>
        new SeasonTrack(steps, step => new BattlePassCardElement(
            step,
            Chosen!,
            () => Collect(step),
            () => UIManager.OpenTickets(Chosen!)
        ));

    Node Star() =>
        Stack(
                WrestlerParts
                    .Body(() => Featured.Find(Chosen?.FeatureAssetsId ?? ""))
                    .With(body =>
                        body.Bind(() =>
                            body.Find<Picture>()!.Tint =
                                SeasonTrack.Reached(Items) > Items.Count * Near ? SKColors.White : Theme.Ghost
                        )
                    )
            )
            .Wide(500)
            .ShownIf(() => Items.Count > 0); // at the end of the way, so not before it

    async Task ShowFirstReward()
    {
        await NextFrame();
        await NextFrame();
        var first = Items.FirstOrDefault(CanClaim)
            ?? Items.LastOrDefault(step => step.StepPoints <= BattlePassCardElement.Points);
        if (first != null && TryAt(NameOf(first)) is { } card)
            await _track.ScrollToChild(card);
    }
}
