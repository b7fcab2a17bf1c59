using VexoGame.Base;
using VexoGame.BattleScene.Result;
using VexoGame.Core.Boot;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Services;

namespace VexoGame.BattleScene.Match;

/// <summary>The matches of the signed-in player; the backend keeps their results.</summary>
sealed class BackendOffice : IMatchOffice
{
    static User User => GameCore.Instance.User;
    static OrvixSDK Orvix => GameCore.Instance.Orvix;

    public WrestlerTemplate GetOwnedWrestler(WrestlerTemplate selected) => User.GetOwnedWrestler(selected) ?? selected;

    public PvpStanding GetStanding() => new(User.PvpPoints, User.PvpProgress?.Score ?? 0);

    public bool IsFirstTry(string campaignId, string battleId, string chapterId) =>
        !User.CheckIfBattleIsAlreadyPlayed(campaignId, battleId, chapterId);

    public async Task<IReadOnlyList<RewardDetails>> Report(MatchController match, MatchReport report)
    {
        var wrestler = new Contestant(match.SelectedWrestler!.InventoryId, match.SelectedWrestler.ID);
        switch (match.SelectedGameMode)
        {
            case EGameMode.Campaign:
                return Granted(
                    await Orvix.CampaignServices.FinishCampaignBattle(
                        match.SelectedCampaign!.Id,
                        match.SelectedCampaignChapter!.Chapter,
                        match.SelectedBattle!.Id,
                        wrestler,
                        report
                    )
                );
            case EGameMode.Versus:
                match.PvpTrophies = User.PvpProgress?.Score ?? 0;
                return Granted(await Orvix.PvpEventServices.FinishPvpEvent(match.SelectedEvent!.Id, wrestler, report));
            default:
                string eventId = match.SelectedEvent!.Id;
                var rewards = Granted(
                    await Orvix.EventServices.FinishEventMatch(eventId, match.SelectedBattle!.Id, wrestler, report)
                );
                await Orvix.EventServices.GetEventProgress(eventId);
                return rewards;
        }
    }

    static IReadOnlyList<RewardDetails> Granted(Outcome<IReadOnlyList<RewardDetails>> outcome)
    {
        if (!outcome.Failed(out var error))
            return outcome.Value;
        Logger.LogError($"[BackendOffice] The result of the match was not taken: {error}");
        return [];
    }
}
