using VexoGame.Rules;

namespace VexoGame.Tests.Play.Screens;

/// <summary>What waits in the office: collected by taps.</summary>
public sealed class OfficeTests : IDisposable
{
    /// <summary>A Tuesday, far from the turn of anything.</summary>
    static readonly DateTime _start = new(2027, 3, 9, 12, 0, 0, DateTimeKind.Utc);

    readonly TestGame _game = TestGame.Start(now: _start);

    public void Dispose() => _game.Dispose();

    int Gems => _game.Core.User.GetCurrencyBalance("Gems");

    [Fact]
    public void First_letter_is_read_and_emptied()
    {
        Assert.Equal("1", _game.Text("Menu_InboxScreen/Badge"));
        int gems = Gems;

        _game.TapTo("OpenInboxScreen", EScreenNames.InboxScreen);
        _game.Tap("InboxScreen/CollectAll");
        _game.Until(() => _game.Shows("Toast"));
        _game.TapTo("InboxScreen/Letter_Welcometothedock", EScreenNames.InboxScreenDetail);
        _game.TapTo("InboxDetailsScreen/Collect", EScreenNames.ModalReward);
        Assert.True(_game.Shows("RewardsInfoModal/Reward_Gems"));
        _game.TapTo("RewardsInfoModal/Close", EScreenNames.InboxScreen);
        _game.Until(() => Gems >= gems + 20);
        _game.TapTo("GoHome", EScreenNames.MainMenu);

        _game.Until(() => !_game.Shows("Menu_InboxScreen/Badge"));
        _game.TapTo("OpenHamburgerMenu", EScreenNames.HamburgerMenu);
        _game.TapTo("OpenGuildScreen", EScreenNames.GuildScreen);
    }

    [Fact]
    public void Letter_emptied_without_an_answer_says_so_after_the_next_match()
    {
        int gems = Gems;
        _game.TapTo("OpenInboxScreen", EScreenNames.InboxScreen);
        _game.TapTo("InboxScreen/Letter_Welcometothedock", EScreenNames.InboxScreenDetail);
        _game.CatchUp(); // or the answer to its reading might tell that it is empty
        LostAnswer.Arrange(_game, "/ssc/invoke/claim-all-inbox", times: 2);
        _game.TapTo("InboxDetailsScreen/Collect", EScreenNames.ModalGeneralInfo);
        _game.Back();
        _game.Arrive(EScreenNames.InboxScreenDetail);
        _game.WinCampaignBattles(1); // until then its gifts would be shown

        _game.TapTo("InboxDetailsScreen/Collect", EScreenNames.ModalGeneralInfo);

        Assert.StartsWith("You've had this one.", _game.Text("GeneralInfoModal/Body"));
        Assert.False(_game.Shows("InboxDetailsScreen/Collect"));
        _game.Until(() => Gems >= gems + 20);
    }

    [Fact]
    public void Each_day_has_its_present_and_a_missed_one_can_be_bought()
    {
        _game.Open(EScreenNames.DailyLogin);
        int coins = _game.Core.User.GetCurrencyBalance("Coins");
        _game.Tap("DailyLoginScreen/Wrapped");
        _game.Until(() => _game.Core.User.GetCurrencyBalance("Coins") == coins + 300);
        _game.Until(() => _game.Text("DailyLoginScreen/Day") == "DAY 2" && !_game.Shows("DailyLoginScreen/Collect"));

        _game.Clock.UtcNow += TimeSpan.FromDays(2);
        _game.Do(_game.Core.Clock.SynchronizeClockAsync);
        for (int visit = 0; visit < 2; visit++) // the second begins with today, whatever the first has looked at
        {
            _game.Open(EScreenNames.MainMenu);
            _game.Open(EScreenNames.DailyLogin);
            _game.Until(() => _game.Text("DailyLoginScreen/Day") == "DAY 3");
            _game.Tap("DailyLoginScreen/Day2");
        }
        int gems = Gems;
        _game.Tap("DailyLoginScreen/Pay");

        _game.Until(() => Gems == gems - 10 && _game.Text("DailyLoginScreen/Day") == "DAY 3");
        Assert.True(_game.Shows("DailyLoginScreen/Collect"));
    }

    [Fact]
    public void Presents_stay_in_sight_until_those_behind_another_tab_are_there()
    {
        _game.Open(EScreenNames.DailyLogin);
        int coins = _game.Core.User.GetCurrencyBalance("Coins");
        _game.Until(() => _game.Shows("DailyLoginScreen/Collect"));
        lock (_game.Backend.Store.Gate) // so it can't answer
        {
            _game.Tap("DailyLoginScreen/Tab_week");
            _game.Run(1);
            Assert.True(_game.Shows("DailyLoginScreen/Day8"));
            _game.Tap("DailyLoginScreen/Collect");
        }
        _game.Until(() => !_game.Shows("DailyLoginScreen/Day8"));

        _game.Tap("DailyLoginScreen/Collect");

        _game.Until(() => !_game.Shows("DailyLoginScreen/Collect"));
        _game.CatchUp();
        Assert.Equal(coins + 200, _game.Core.User.GetCurrencyBalance("Coins"));
    }

    [Fact]
    public void A_present_is_unpacked_before_those_behind_another_tab_are_shown()
    {
        _game.Open(EScreenNames.DailyLogin);
        _game.Until(() => _game.Shows("DailyLoginScreen/Collect"));
        var answer = LateAnswer.Arrange(_game, "/ssc/invoke/claim-daily-login-reward");
        _game.Tap("DailyLoginScreen/Collect");
        _game.Tap("DailyLoginScreen/Tab_week");
        _game.Until(() => answer.IsHeld);
        _game.CatchUp(); // by then the other presents could be there

        Assert.True(_game.Shows("DailyLoginScreen/Day8"));
        answer.Release();
        _game.Until(() => !_game.Shows("DailyLoginScreen/Day8"));
        Assert.True(_game.Shows("DailyLoginScreen/Collect"));
    }

    [Fact]
    public void When_there_are_no_more_presents_the_last_one_stays_in_sight()
    {
        _game.Open(EScreenNames.DailyLogin);
        _game.CatchUp();
        _game.Change(player =>
        {
            var month = player.Calendars["month"];
            (month.FirstDay, month.Claimed) = (_start.Date.AddDays(-27), [.. Enumerable.Range(1, 27).Except([5])]);
        });
        _game.Open(EScreenNames.MainMenu);
        _game.Open(EScreenNames.DailyLogin);
        _game.Until(() => _game.Text("DailyLoginScreen/Day") == "DAY 28");

        _game.TapTo("DailyLoginScreen/Collect", EScreenNames.ModalReward);
        _game.TapTo("RewardsInfoModal/Close", EScreenNames.DailyLogin);
        Assert.Equal("DAY 5", _game.Text("DailyLoginScreen/Day"));
        _game.Tap("DailyLoginScreen/Pay");

        _game.Until(() => _game.Text("DailyLoginScreen/Day") == "DAY 28");
        Assert.StartsWith("That was all", _game.Text("DailyLoginScreen/Status"));
        Assert.False(_game.Shows("DailyLoginScreen/Parcel"));
    }

    [Fact]
    public void Three_wins_pay_twice()
    {
        _game.WinCampaignBattles(3);
        _game.Until(() => _game.Shows("NotificationBanner"));
        Assert.Contains("Hat-Trick", _game.Text("NotificationBanner/Message"));
        _game.PassLevelUps();
        _game.Until(() => _game.Shows("Menu_MissionScreen/Badge"));
        int gems = Gems;

        _game.TapTo("OpenMissionScreen", EScreenNames.MissionScreen);
        _game.Until(() => _game.Shows("daily_win_three/Collect"));
        _game.Tap("daily_win_three/Collect");
        _game.Until(() => Gems == gems + 5 && !_game.Shows("daily_win_three/Collect"));

        _game.TapTo("GoHome", EScreenNames.MainMenu);
        _game.Until(() => !_game.Shows("Menu_MissionScreen/Badge"));
        _game.Until(() => _game.Text("BattlePassCard/Points") == "50/200");
    }

    [Fact]
    public void What_is_on_its_way_isnt_collected_again()
    {
        _game.WinCampaignBattles(3);
        _game.PassLevelUps();
        _game.Open(EScreenNames.MissionScreen);
        _game.Until(() => _game.Shows("daily_win_three/Collect"));
        var answer = LateAnswer.Arrange(_game, "/ssc/invoke/claim-mission-rewards");
        _game.Tap("daily_win_three/Collect");
        _game.Tap("MissionScreen/CollectAll");
        _game.CatchUp();

        answer.Release();
        _game.Until(() => !_game.Shows("daily_win_three/Collect"));
        _game.Run(1);

        Assert.Equal(EScreenNames.MissionScreen, _game.Page); // and not a refusal over it
    }

    [Fact]
    public void Mission_behind_a_lock_says_what_opens_it()
    {
        _game.Open(EScreenNames.MissionScreen);
        _game.Until(() => _game.Shows("daily_duel"));
        Assert.Contains("manager level 4", _game.Text("daily_duel/Obstacle"));

        _game.WinCampaignBattles(4);
        _game.PassLevelUps();
        _game.Open(EScreenNames.MissionScreen);
        _game.Until(() => _game.Shows("daily_duel"));
        Assert.False(_game.Shows("daily_duel/Obstacle"));
    }

    [Fact]
    public void Page_without_an_answer_offers_to_ask_again()
    {
        _game.Do(backend => backend.DisposeAsync().AsTask());

        _game.Open(EScreenNames.MissionScreen);

        _game.Until(() => _game.Shows("MissionScreen/Retry"), 300);
        Assert.StartsWith("NOBODY ANSWERED", _game.Text("MissionScreen/Empty"));
    }
}
