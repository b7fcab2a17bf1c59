using VexoGame.BattleScene.Match;
using VexoGame.Core;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Pvp;
using VexoGame.Services;
using VexoGame.UI;
using VexoGame.UI.Audio;

namespace VexoGame.Screens.Events;

/// <summary>From the tap on the button into the arena, once the backend has opened the match.</summary>
public partial class PreBattleUI
{
    static Price EntryPrice =>
        Match.SelectedGameMode != EGameMode.Versus
            ? new(Match.SelectedBattle?.CurrencyId ?? "", Match.SelectedBattle?.Cost ?? 0)
        : Duel?.CostProgressionDetails is { } step ? new(step.CurrencyId, step.Amount)
        : new("", 0);

    /// <summary>What the main button is for a duel.</summary>
    protected virtual TapButton SetFightPvpButton() => FightButton(EntryPrice, OnBattleButtonClicked);

    protected virtual async Task OnBattleButtonClicked()
    {
        var chosen = Chosen!;
        _isDecided = true;
        Match.SetWrestler(chosen);
        Match.PreMatchLoadingScreen();
        if (Match.SelectedGameMode == EGameMode.Campaign && Match.IsFirstNodeOfCampaign())
            AnalyticsManager.SendCampaignStartOrEndEvent(
                Match.SelectedCampaign!,
                Match.SelectedBattle!,
                chosen,
                Opponent,
                isStart: true
            );
        var start = await OpenMatch(new(chosen.InventoryId, chosen.ID));
        if (start.Failed(out var error))
        {
            _isDecided = false;
            Match.CancelPreMatchLoadingScreen();
            await UIManager.Explain(error, Match.SelectedEvent);
            return;
        }
        AudioManager.Instance.StopMusic();
        Match.SetMatchID(start.Value.Id);
        TaskTools.CheckAndCatchExceptions(Host.User.UserInventory.UpdateCurrencies());
        UIManager.CloseAllPopups();
        if (Match.SelectedGameMode == EGameMode.Versus)
        {
            Match.PreMatchSetup("", "");
            TaskTools.CheckAndCatchExceptions(AnnounceDuel());
        }
        else
        {
            AnalyticsManager.SendPveStartEvent(Match);
            ReportPrice();
            Match.PreMatchSetup(Match.SelectedBattle!.OpeningCutsceneId, Match.SelectedBattle.ClosingCutsceneId);
        }
    }

    static Task<Outcome<MatchStart>> OpenMatch(Contestant wrestler) =>
        Match.SelectedGameMode switch
        {
            EGameMode.Campaign => Orvix.CampaignServices.PlayCampaignBattle(
                Match.SelectedCampaign!.Id,
                Match.SelectedCampaignChapter!.Chapter,
                Match.SelectedBattle!.Id,
                wrestler
            ),
            EGameMode.Event => Orvix.EventServices.PlayEventMatch(
                Match.SelectedEvent!.Id,
                Match.SelectedBattle!.Id,
                wrestler
            ),
            _ => Orvix.PvpEventServices.PlayPvpEventMatch(
                Match.SelectedEvent!.Id,
                Match.PvpMatchMakingData!,
                Match.PvpOpponentData!,
                wrestler
            ),
        };

    static string SpendTarget =>
        Match.SelectedGameMode switch
        {
            EGameMode.Campaign => Match.SelectedBattle!.Id,
            EGameMode.Event => Match.SelectedEvent!.Id,
            _ => Match.MatchID,
        };

    static async Task AnnounceDuel()
    {
        await FindStandings();
        AnalyticsManager.SendPvpStartEvent(Match.SelectedWrestler!, Match, Host.GameData);
        ReportPrice();
    }

    /// <summary>Campaigns report a free entry, too.</summary>
    static void ReportPrice()
    {
        if (EntryPrice.CurrencyId != "" || Match.SelectedGameMode == EGameMode.Campaign)
            AnalyticsManager.SendCurrencySpentEvent(EntryPrice, ECurrencySpentType.Battle, SpendTarget);
    }

    /// <summary>Where both stand in the ranking, for the result.</summary>
    static async Task FindStandings()
    {
        var ranking = await Orvix.PvpEventServices.GetPvpEventLeaderboard(Match.SelectedEvent!.Id);
        if (ranking.Failed(out _))
            return;
        if (Find(Host.User.Username) is { } player)
            Match.SetPlayerLeaderBoardPosition(player.Rank);
        if (Find(Match.PvpOpponentData!.AccountName) is { } opponent)
            Match.SetOpponentLeaderBoardPosition(opponent.Rank);

        PvpLeaderboardUser? Find(string name) => ranking.Value.FirstOrDefault(row => row.UserName == name);
    }
}
