using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Pvp;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Events;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>What each league pays when the duel is over, and the player's own prize.</summary>
public sealed class PvpRewardsUI : PvpTabPage
{
    const string kPvpEventEndRewards = "pvpEventEndRewards";

    Scroll _list = null!;

    static IUIHost Host => UIHost.Current;

    static IReadOnlyList<PvpLeagueDetailData> Leagues =>
        Host.GameData.PvpLeaguesGameData.GetByIdListPvpLeagueDetailData(Duel?.PvpLeagueId);

    static PvpRewardsProgressData? Progress => Host.User.PvpRewardsProgress.GetValueOrDefault(Duel?.Id ?? "");

    static bool IsOwn(PvpLeagueDetailData league) =>
        Host.User.PvpProgress is { } own && own.EventId == Duel?.Id && own.LeagueRank == league.Rank;

    protected override bool IsEmpty => Leagues.Count == 0 || Progress == null;

    protected override async Task<bool> Fetch(PvpEventData duel)
    {
        var services = UIHost.Current.Orvix.PvpEventServices;
        var standing = services.GetPvpEventLeaderboardInfo(duel.Id);
        var outcome = await services.GetPvpUserRewardsProgress(duel.Id);
        await standing;
        if (duel.IsExpired)
            Stage.Run(ShowOwn);
        return outcome.Succeeded;
    }

    /// <summary>After the end the player comes for the prize, which may stand far down.</summary>
    async Task ShowOwn()
    {
        await Until(() => Own(Leagues) is { Box.Height: > 0 });
        View();
    }

    protected override Node Content() => _list = Scroll(Column(() => Leagues, League).Pad(0, 0, 20, 0));

    Node League(PvpLeagueDetailData league) =>
        Row(
                Text(league.Order, Theme.Name)
                    .Centred()
                    .On(Theme.Plain(Ranks.ColourOf(long.TryParse(league.Order, out long order) ? order : 0), 12))
                    .Size(90, 110)
                    .Align(null, Side.Middle),
                Column(
                        Text(Loc(league.NameLocalizationId), Theme.Heading),
                        Text($"{PointsOf(league)} {Loc("Duel_Points")}", Theme.Strong).Named("Points"),
                        Text($"{Loc("Duel_Places")}: {PlacesOf(league)}", Theme.Small).Named("Places")
                    )
                    .Gap(4)
                    .Align(null, Side.Middle)
                    .Grow(),
                Row(
                        Host.GameData.RewardPackGameData.GetRewardPackDetailsById(league.RewardPackId)
                            .Select(reward => new RewardBaseUI(Host.GameData.CreateDetails(reward)).Size(118, 132))
                    )
                    .Align(null, Side.Middle),
                Stack(Own()).ShownIf(() => IsOwn(league)).Wide(320).Align(null, Side.Middle)
            )
            .Gap(Theme.WideGap)
            .Pad(20, 12)
            .High(158)
            .Named("League_" + league.Rank)
            .On(() => IsOwn(league) ? Theme.Stand(Theme.Gold, 4) : Theme.Row);

    /// <summary>Until the duel is over the prize only belongs to the league, not to the player.</summary>
    Node Own() =>
        Stack(
                Text(Loc("Duel_YourLeague"), Theme.Heading)
                    .Centred()
                    .Named("YourLeague")
                    .ShownIf(() => Duel?.IsExpired == false),
                Button(Loc("Collect Rewards"), ClaimRewards, Theme.Primary)
                    .Named("Collect")
                    .ShownIf(() => Duel?.IsExpired == true && Progress?.ClaimedLeagueRewards == false),
                Text(Loc("Claimed"), Theme.Heading)
                    .Centred()
                    .Named("Collected")
                    .ShownIf(() => Progress?.ClaimedLeagueRewards == true)
            )
            .High(96);

    /// <summary>From its points up to where the next league begins.</summary>
    static string PointsOf(PvpLeagueDetailData league)
    {
        int above = Leagues.ToList().IndexOf(league) - 1;
        return above < 0
            ? league.IntervalPointsRequirement
            : $"{league.PointsRequirement} - {Leagues[above].PointsRequirement - 1}";
    }

    static string PlacesOf(PvpLeagueDetailData league) =>
        league == Leagues[^1] ? Loc("Loc_PVPTournament_LastRankLimit")
        : league.PlayerLimit != 0 ? $"{league.PlayerLimit}"
        : Loc("Loc_PVPTournament01_NoPlayerLimit");

    /// <summary>
    /// The track is closed by now, so what was left on it comes along. It comes first, since the league's prize is
    /// what closes the duel.
    /// </summary>
    async Task ClaimRewards()
    {
        var (duel, services) = (Duel!, UIHost.Current.Orvix.PvpEventServices);
        var won = new List<RewardDetails>();
        OrvixErrorInfo? refusal = null;
        if (Progress!.AvailableRewards.Count > 0)
            await Take(services.ClaimAllStepRewards(duel.Id), duel.StepRewardId, PvpStepRewardUI.kPvpStepRewards);
        if (refusal == null)
            await Take(services.ClaimPvpEventReward(duel.Id), duel.RewardPackId, kPvpEventEndRewards);
        await services.GetPvpUserRewardsProgress(duel.Id); // what has failed may have arrived all the same
        if (refusal == null)
            await UIManager.ShowPage(EScreenNames.PvpEventsScreen);
        if (won.Count > 0)
            await UIManager.Open<RewardsInfoModal>(rewards => rewards.Setup(Host.GameData.Sum(won)));
        if (refusal != null)
            await UIManager.Explain(refusal);

        async Task Take(Task<Outcome<IReadOnlyList<RewardDetails>>> claim, string packId, string source)
        {
            var outcome = await WaitFor(claim);
            if (outcome.Failed(out refusal))
                return;
            AnalyticsManager.SendGameRewardDetailsAnalytic(outcome.Value, packId, source);
            won.AddRange(outcome.Value);
        }
    }

    public override Node BottomButton() =>
        Button(Loc("View"), View).Named("View").EnabledIf(() => Own(Leagues) != null);

    Node? Own(IEnumerable<PvpLeagueDetailData> leagues) =>
        leagues.FirstOrDefault(IsOwn) is { } own ? _list?.TryAt("League_" + own.Rank) : null;

    void View() => TaskTools.CheckAndCatchExceptions(_list.ScrollToChild(Own(Leagues)!));
}
