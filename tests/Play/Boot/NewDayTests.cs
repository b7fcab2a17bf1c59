using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Tests.Play.Screens;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Boot;

public sealed class NewDayTests
{
    static readonly DateTime _tomorrow = TestGame.Today.Date.AddDays(1);

    [Fact]
    public void Over_midnight_on_Sunday_the_next_duel_opens_by_itself()
    {
        var monday = TestGame.Today.Next(DayOfWeek.Monday);
        using var game = TestGame.Start(now: monday.AddMinutes(-1));
        var duel = Running(game);
        game.Open(EScreenNames.SettingPopUp, EPageOpenType.Popup);

        game.WaitUntil(monday.AddMinutes(1));
        game.Run(1);
        Assert.False(game.Core.RestartedGame);
        game.Back();
        game.Until(() => game.Core.RestartedGame);
        game.UntilMainMenu();

        Assert.Equal("A new day at the dock", game.Text("NotificationBanner/Message"));
        Assert.NotEqual(duel.Id, Running(game).Id);
        Assert.Equal(monday, Running(game).StartTime);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_seen_yesterday_is_news_again(bool restarts)
    {
        using var game = TestGame.Start("Trainer_QA");
        CloseNotice();
        game.Open(EScreenNames.FarmingEventScreen);
        game.Open(EScreenNames.EventMenu);
        Assert.False(game.Shows("Events_FARMINGEVENT/Badge"));
        if (restarts)
        {
            game.StartAgain();
            game.UntilMainMenu();
            game.Open(EScreenNames.EventMenu);
            Assert.False(game.Shows("Events_FARMINGEVENT/Badge"));
        }

        game.WaitUntil(_tomorrow.AddMinutes(1));
        if (restarts)
        {
            game.Core.RestartGame();
            CloseNotice();
            game.Open(EScreenNames.EventMenu);
        }

        game.Until(() => game.Shows("Events_FARMINGEVENT/Badge"));

        void CloseNotice()
        {
            game.Until(() => game.Page == EScreenNames.PromotionalModalPopUp && !game.Pages.IsBusy, 120);
            game.Back();
            game.UntilMainMenu();
        }
    }

    [Fact]
    public void Presents_left_open_over_midnight_offer_the_next_one()
    {
        using var game = TestGame.Start();
        game.Open(EScreenNames.DailyLogin);
        game.Until(() => game.Shows("DailyLoginScreen/Collect"));
        game.Tap("DailyLoginScreen/Collect");
        game.Until(() => game.Text("DailyLoginScreen/Day") == "DAY 2" && !game.Shows("DailyLoginScreen/Collect"));

        game.WaitUntil(_tomorrow.AddMinutes(1));

        game.Until(() => game.Shows("DailyLoginScreen/Collect"));
    }

    [Fact]
    public void An_event_that_was_only_for_today_offers_no_fights_after_midnight()
    {
        using var game = Errands.StartUndisturbed();
        game.Open(EScreenNames.FarmingEventScreen);
        game.TapTo("buttonwardrobe", EScreenNames.EventBattleScreen);
        game.Until(() => CanFight());

        game.WaitUntil(_tomorrow.AddMinutes(1));

        game.Until(() => !CanFight());
        Assert.StartsWith("Starts in 23h", game.Text("EventBattleScreen/Ends/Timer"));

        bool CanFight() => game.Core.Stage!.Root.TryAt("buttonwardrobe_b1") is Button { Enabled: true };
    }

    [Fact]
    public void Missions_count_down_to_the_moment_that_forgets_them()
    {
        using var game = TestGame.Start();
        game.WinCampaignBattles(3);
        game.PassLevelUps();
        game.Open(EScreenNames.MissionScreen);
        game.Tap("Tab_weekly");
        game.Until(() => game.Shows("weekly_win"));
        Assert.Equal("Ends in 5d", game.Text("MissionScreen/Timer"));
        game.Tap("Tab_daily");
        game.Until(() => game.Shows("daily_win_three/Collect"));
        Assert.StartsWith("Ends in 11h", game.Text("MissionScreen/Timer"));

        game.WaitUntil(_tomorrow.AddMinutes(1));

        game.Until(() => game.Shows("daily_win_three") && !game.Shows("daily_win_three/Collect"));
        Assert.StartsWith("Ends in 23h", game.Text("MissionScreen/Timer"));
    }

    [Fact]
    public void The_new_day_waits_for_a_film_and_its_reward()
    {
        var monday = TestGame.Today.Next(DayOfWeek.Monday);
        using var game = TestGame.Start(now: monday.AddMinutes(-1));
        game.Open(EScreenNames.StoreScreen);
        game.Until(() => game.Shows("buttonshort_film"));
        game.Core.Stage!.Root.At("buttonshort_film")
            .Above<Scroll>()!
            .Reveal(game.Core.Stage.Root.At("buttonshort_film"));
        game.Run(1);
        int energy = game.Core.User.GetCurrencyBalance("CampaignEnergy");
        game.Tap("buttonshort_film");

        game.WaitUntil(monday.AddMinutes(1));
        game.Until(() => game.Core.RestartedGame);

        Assert.Equal(energy + 10, game.Core.User.GetCurrencyBalance("CampaignEnergy"));
    }

    static PvpEventData Running(TestGame game) =>
        game.Core.GameData.PvpEventsGameData.GetEventsData.Values.Single(duel => duel.IsActive);
}
