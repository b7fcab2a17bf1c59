using VexoGame.BattleScene.Match;
using VexoGame.BattleScene.Result;
using VexoGame.Core;
using VexoGame.Integrations.Analytics;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Services;

namespace VexoGame.Boot;

/// <summary>The matches of the signed-in player; the backend keeps their results.</summary>
sealed class BackendOffice : IMatchOffice
{
    static User User => GameCore.Instance.User;
    static OrvixSDK Orvix => GameCore.Instance.Orvix;

    public WrestlerTemplate GetOwnedWrestler(WrestlerTemplate selected) => User.GetOwnedWrestler(selected) ?? selected;

    public PvpStanding? GetStanding() => new(User.PvpPoints, User.PvpProgress?.Score ?? 0);

    public bool IsFirstTry(string campaignId, string battleId, string chapterId) =>
        !User.CheckIfBattleIsAlreadyPlayed(campaignId, battleId, chapterId);

    public void MoveUsed(GameplayDataStore battle, int damage) =>
        AnalyticsManager.SendMovesUsedAnalytic(battle, damage);

    public Task<Outcome<IReadOnlyList<RewardDetails>>> Report(
        MatchController match,
        MatchReport report,
        GameplayDataStore battle
    ) =>
        match.SelectedGameMode switch
        {
            EGameMode.Campaign => UpdateCampaignResult(match, report, battle),
            EGameMode.Versus => UpdateVersusResult(match, report, battle),
            _ => UpdateEventResult(match, report, battle),
        };

    static async Task<Outcome<IReadOnlyList<RewardDetails>>> UpdateCampaignResult(
        MatchController match,
        MatchReport report,
        GameplayDataStore battle
    )
    {
        var (campaign, node, wrestler) = (match.SelectedCampaign!, match.SelectedBattle!, match.SelectedWrestler!);
        bool endsCampaign = report.Rating.Won && match.IsLastNodeOfCampaign(); // with the answer it is no longer new
        var outcome = await Orvix.CampaignServices.FinishCampaignBattle(
            campaign.Id,
            match.SelectedCampaignChapter!.Chapter,
            node.Id,
            Enter(wrestler),
            report
        );
        if (ComesAgain(outcome))
            return outcome;
        if (endsCampaign)
            AnalyticsManager.SendCampaignStartOrEndEvent(campaign, node, null, null, isStart: false);
        AnalyticsManager.SendPveEndEvent(node.Id, report.MatchId, battle, wrestler, match.EnemyWrestler);
        TellOfRewards(outcome, node.RewardPackId, "campaignBattleWon");
        return outcome;
    }

    static async Task<Outcome<IReadOnlyList<RewardDetails>>> UpdateVersusResult(
        MatchController match,
        MatchReport report,
        GameplayDataStore battle
    )
    {
        var (eventId, wrestler) = (match.SelectedEvent!.Id, match.SelectedWrestler!);
        match.PvpTrophies = User.PvpProgress?.Score ?? 0;
        var outcome = await Orvix.PvpEventServices.FinishPvpEvent(eventId, Enter(wrestler), report);
        if (ComesAgain(outcome))
            return outcome;
        AnalyticsManager.SendPvpEndEvent(eventId, report.MatchId, battle, wrestler);
        TellOfRewards(outcome, match.PvpEventData?.RewardPackId ?? "", "pvpBatlleWon");
        return outcome;
    }

    static async Task<Outcome<IReadOnlyList<RewardDetails>>> UpdateEventResult(
        MatchController match,
        MatchReport report,
        GameplayDataStore battle
    )
    {
        var (eventId, node, wrestler) = (match.SelectedEvent!.Id, match.SelectedBattle!, match.SelectedWrestler!);
        var outcome = await Orvix.EventServices.FinishEventMatch(eventId, node.Id, Enter(wrestler), report);
        if (ComesAgain(outcome))
            return outcome;
        AnalyticsManager.SendPveEndEvent(node.Id, report.MatchId, battle, wrestler, match.EnemyWrestler);
        TaskTools.CheckAndCatchExceptions(Orvix.EventServices.GetEventProgress(eventId));
        TellOfRewards(outcome, node.RewardPackId, "pveBatlleWon");
        return outcome;
    }

    /// <summary>The player can send this result again, and only the last time counts.</summary>
    static bool ComesAgain(Outcome<IReadOnlyList<RewardDetails>> outcome) =>
        outcome.Failed(out var error) && error.MayPass;

    static Contestant Enter(WrestlerTemplate wrestler) => new(wrestler.InventoryId, wrestler.ID);

    static void TellOfRewards(Outcome<IReadOnlyList<RewardDetails>> outcome, string bundleId, string source)
    {
        if (outcome is { Succeeded: true, Value.Count: > 0 })
            AnalyticsManager.SendGameRewardDetailsAnalytic(outcome.Value, bundleId, source);
    }
}
