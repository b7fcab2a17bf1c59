using VexoGame.Rules;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Screens;

/// <summary>Fights of which only the outcome is reported, for tests of what follows from it.</summary>
static class ReportedFights
{
    /// <summary>Wins the next battles of the first campaign with all stars.</summary>
    public static void WinCampaignBattles(this TestGame game, int count) =>
        game.Do(async () =>
        {
            var campaign = game.Core.GameData.CampaignGameData.Entries.Values.First();
            await game.Core.Orvix.CampaignServices.PlayCampaign(campaign.Id);
            for (int won = 0; won < count; won++)
            {
                var progress = game.Core.User.CampaignProgress[campaign.Id];
                await game.Win(campaign.Id, progress.CurrentChapterId, progress.CurrentBattleId);
            }
        });

    /// <summary>Wins the first battles of an event with all stars, each with somebody who may enter.</summary>
    public static void WinEventBattles(this TestGame game, string eventId, int count) =>
        game.Do(async () =>
        {
            var services = game.Core.Orvix.EventServices;
            foreach (var battle in game.Core.GameData.EventsGameData.GetEvent(eventId)!.EventBattles.Take(count))
            {
                var own = WrestlerHelpers.GetCandidates(battle.CharacterList).Own[0];
                var wrestler = new Contestant(own.InventoryId, own.ID);
                var start = await services.PlayEventMatch(eventId, battle.Id, wrestler);
                Assert.True(
                    (await services.FinishEventMatch(eventId, battle.Id, wrestler, AllStars(start.Value))).Succeeded
                );
            }
        });

    /// <summary>Beats whoever is left on the board of a duel.</summary>
    public static void ClearBoard(this TestGame game, string duel) =>
        game.Do(async () =>
        {
            var services = game.Core.Orvix.PvpEventServices;
            var board = (await services.GetPvpEventMatchmaking(duel, reroll: false)).Value;
            foreach (var opponent in board.Entries.Where(opponent => !opponent.Defeated))
            {
                var start = await services.PlayPvpEventMatch(duel, board, opponent, game.FirstWrestler());
                Assert.True(
                    (await services.FinishPvpEvent(duel, game.FirstWrestler(), AllStars(start.Value))).Succeeded
                );
            }
        });

    /// <summary>
    /// Each new level is celebrated after a quiet moment. The backend's word of it comes in its own time, but no later
    /// than the answers to a whole refresh.
    /// </summary>
    public static void PassLevelUps(this TestGame game)
    {
        for (Settle(); game.Page == EScreenNames.PlayerLevelUpPopUp; Settle())
            game.Tap("PlayerLevelUpPopUp/Continue");

        void Settle()
        {
            game.Do(game.Core.User.WaitForUpdate);
            game.Run(3);
        }
    }

    public static async Task Win(this TestGame game, string campaign, string chapter, string battle)
    {
        var services = game.Core.Orvix.CampaignServices;
        var wrestler = game.FirstWrestler();
        var start = await services.PlayCampaignBattle(campaign, chapter, battle, wrestler);
        var report = AllStars(start.Value);
        Assert.True((await services.FinishCampaignBattle(campaign, chapter, battle, wrestler, report)).Succeeded);
    }

    static Contestant FirstWrestler(this TestGame game)
    {
        var own = game.Core.User.OwnedWrestlersService.GetAllOwnedWrestlers[0];
        return new(own.InventoryId, own.ID);
    }

    static MatchReport AllStars(MatchStart match) => new(match.Id, new(Won: true, Health: true, Finisher: true));
}
