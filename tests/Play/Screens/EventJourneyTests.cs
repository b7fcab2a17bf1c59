using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;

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

        game.WinEventBattles("tip_jar", 1);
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

    [Fact]
    public void Whoever_has_read_a_message_finds_a_long_list_where_they_left_it()
    {
        using var game = TestGame.Start("Trainer_QA", prepare: game => game.ChangeContent(AddFourEvents));
        game.Open(EScreenNames.FarmingEventScreen);
        var list = game.Pages.GetPageBehavior(EScreenNames.FarmingEventScreen)!.Find<Scroll>()!;
        list.Offset = list.End;
        game.TapTo("buttontip_jar", EScreenNames.EventBattleScreen);
        game.Back();
        game.Arrive(EScreenNames.FarmingEventScreen);

        list.Offset = 0;
        _ = game.Pages.Tell("", "");
        game.Arrive(EScreenNames.ModalGeneralInfo);
        game.TapTo("GeneralInfoModal/Continue", EScreenNames.FarmingEventScreen);
        game.Run(0.1);

        Assert.Equal(0, list.Offset);

        static void AddFourEvents(JsonMap content)
        {
            var events = content.Map("pveEvent");
            foreach (string id in (string[])["one", "two", "three", "four"])
            {
                var other = Json.DecodeMap(Json.Encode(events.Map("tip_jar")));
                (other["id"], other["order"]) = (id, 0L);
                events[id] = other;
            }
        }
    }

    [Fact]
    public void The_list_says_when_a_guest_has_no_battle_left()
    {
        using var game = TestGame.Start("Test_User_QA");
        game.WinCampaignBattles(3);
        game.PassLevelUps();
        game.Open(EScreenNames.CharacterEventScreen);
        game.TapTo("buttonguest_atlas", EScreenNames.EventBattleScreen);
        game.WinEventBattles("guest_atlas", 5);

        game.Open(EScreenNames.CharacterEventScreen);

        game.Until(() => game.Text("EventCard_guest_atlas/buttonguest_atlas") == "COMPLETED");
        Assert.Equal("Every battle is won.", game.Text("EventCard_guest_atlas/Description"));
    }

    [Fact]
    public void A_guest_has_a_word_with_whoever_wins_the_last_battle()
    {
        using var game = TestGame.Start("Test_User_QA");
        game.Core.DebugAttributes.ShowForceWinButton = true;
        game.WinCampaignBattles(3);
        game.PassLevelUps();
        game.Open(EScreenNames.CharacterEventScreen);
        game.TapTo("buttonguest_atlas", EScreenNames.EventBattleScreen);
        game.WinEventBattles("guest_atlas", 4);
        game.Open(EScreenNames.MainMenu);
        game.PassLevelUps();
        game.Open(EScreenNames.EventBattleScreen);

        game.TapTo("buttonguest_atlas_b5", EScreenNames.PreBattleScreen);
        game.Tap("PreBattleUI/Fight");
        game.Until(() => game.Shows("PlayerDebug/Win"), 300);
        game.Tap("PlayerDebug/Win");
        game.Until(() => game.Page == EScreenNames.ResultScreen && game.Shows("ResultScreen/Continue"), 300);
        game.Run(2);
        game.Tap("ResultScreen/Continue");
        game.Until(() => game.Shows("Cutscene/Skip"), 300);
        game.Run(1);
        game.Tap("Cutscene/Skip");
        game.Until(() => game.Page == EScreenNames.EventBattleScreen, 300);
    }
}
