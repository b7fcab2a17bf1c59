using VexoGame.Rules;
using VexoGame.Services;

namespace VexoGame.Tests.Play.Screens;

public sealed class EventJourneyTests
{
    const string First = "buttontip_jar_b1";

    [Fact]
    public void Daily_bread_is_won_three_times_a_day()
    {
        using var game = TestGame.Start("Trainer_QA");
        game.Core.DebugAttributes.ReducePlayerHealth = false;

        game.TapTo("TabEventMenu", EScreenNames.EventMenu);
        game.TapTo("Events_FARMINGEVENT/Go", EScreenNames.FarmingEventScreen);
        game.TapTo("buttontip_jar", EScreenNames.EventBattleScreen);
        Assert.Equal("Wins today 0/3", game.Text("EventBattleScreen/Wins"));
        game.Tap("EventCard_tip_jar_b1/Info");
        game.Until(() => game.Text("EventCard_tip_jar_b1/About").StartsWith("Bjorn"));
        game.TapTo(First, EScreenNames.PreBattleScreen);
        game.Fight();
        game.ContinueTo(EScreenNames.EventBattleScreen);
        game.Until(() => game.Text("EventBattleScreen/Wins") == "Wins today 1/3");

        game.Do(() => WinWithAllStars(game));
        game.Open(EScreenNames.MainMenu);
        game.Open(EScreenNames.EventBattleScreen);
        game.Until(() => game.Shows("EventCard_tip_jar_b1/AutoPlay"));
        game.TapTo("EventCard_tip_jar_b1/AutoPlay", EScreenNames.ModalReward);
        game.TapTo("RewardsInfoModal/Close", EScreenNames.EventBattleScreen);

        Assert.Equal("Wins today 3/3", game.Text("EventBattleScreen/Wins"));
        Assert.StartsWith("More tries in", game.Text("EventBattleScreen/NextTries/Timer"));
        game.Tap(First);
        game.Run(1);
        Assert.Equal(EScreenNames.EventBattleScreen, game.Page);
    }

    static async Task WinWithAllStars(TestGame game)
    {
        var own = game.Core.User.OwnedWrestlersService.GetAllOwnedWrestlers[0];
        var wrestler = new Contestant(own.InventoryId, own.ID);
        var services = game.Core.Orvix.EventServices;
        var match = await services.PlayEventMatch("tip_jar", "tip_jar_b1", wrestler);
        var report = new MatchReport(match.Value.Id, new(Won: true, Health: true, Finisher: true));
        Assert.True((await services.FinishEventMatch("tip_jar", "tip_jar_b1", wrestler, report)).Succeeded);
    }
}
