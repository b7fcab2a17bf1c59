using VexoGame.Base;
using VexoGame.Gallery;
using VexoGame.Player.Inbox;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Screens.Notices;

namespace VexoGame.Tests.Play.Screens;

public sealed class NoticeTests
{
    static readonly DateTime _now = new(2026, 3, 14, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>What is remembered of each is its shows left, and the hours that it still rests.</summary>
    [Theory]
    [InlineData("season", "sale:2 season:2 duel:2")]
    [InlineData("duel", "sale:2 season:0 duel:2")]
    [InlineData("sale", "sale:2 season:1:5 duel:1:1")]
    [InlineData("season", "sale:2 season:1:-1")]
    [InlineData("sale", "sale season:1:5")]
    [InlineData("", "sale:0 duel:1:30")]
    public void Each_notice_comes_in_its_turn(string next, string notices)
    {
        var game = new SampleHost().GameData;
        var memory = new JsonMap();
        var all = new List<GlobalMessageContainer>();
        foreach (string notice in notices.Split(' '))
        {
            string[] parts = notice.Split(':');
            all.Add(Notice(parts[0]));
            if (parts.Length > 1)
                memory[parts[0]] = new JsonMap
                {
                    ["currentShowTimeValue"] = long.Parse(parts[1]),
                    ["markedSeen"] = parts.Length > 2,
                    ["readDate"] = _now.AddHours(parts.Length > 2 ? int.Parse(parts[2]) : 0).ToUnixMilliseconds(),
                };
        }

        var chosen = NoticeChoice.Next(
            all,
            new(new() { [PromotionalModalProgress.kPromotionalModalKey] = memory }),
            _now
        );

        Assert.Equal(next, chosen?.GlobalMessagesDataContainer.Id ?? "");

        GlobalMessageContainer Notice(string id) =>
            new(
                new(
                    new()
                    {
                        ["data"] = new JsonMap
                        {
                            ["id"] = id,
                            ["promoType"] =
                                id == "season" ? "BattlePass"
                                : id == "duel" ? "PVPEvent"
                                : "NonIAPSale",
                        },
                    },
                    game
                ),
                game
            );
    }

    [Fact]
    public void New_levels_and_new_days_bring_notices_without_a_new_start_but_one_a_day()
    {
        using var game = TestGame.Start();
        game.Run(5);
        Assert.False(game.Shows("PromotionModalPopUp"));

        game.WinCampaignBattles(4);
        game.PassLevelUps();
        game.Until(() => game.Shows("PromotionModalPopUp") && !game.Pages.IsBusy);

        game.Back();
        game.WinCampaignBattles(4);
        game.PassLevelUps();
        Assert.False(game.Shows("PromotionModalPopUp"));

        for (int day = 1; day <= 2; day++)
        {
            game.WaitUntil(TestGame.Today.AddDays(day));
            game.Open(EScreenNames.RosterScreen);
            game.Open(EScreenNames.MainMenu);
            game.Until(() => game.Shows("PromotionModalPopUp") && !game.Pages.IsBusy);
            game.Back();
        }
    }

    /// <summary>Without a shop nobody is sent there, and without measuring nobody reads a comment.</summary>
    [Fact]
    public void Four_stars_bring_thirty_gems_and_are_never_asked_for_again()
    {
        using var game = TestGame.Begin(game =>
        {
            game.Clock.UtcNow += TimeSpan.FromDays(18); // the season has ended, and with it its own notice
            game.Backend.Settings["profile-type"] = "Trainer_QA";
            foreach (string config in (string[])["analyticsConfig", "oneTrustConfig"])
                game.Backend.Settings[config] = new JsonMap { ["enable"] = true };
            game.Backend.Settings["rateAppConfig"] = new JsonMap { ["enableRateAndroid"] = true };
        });
        game.EnterBirthDate("14", "3", "1990");
        game.AcceptTerms();
        game.Tap("ConsentModal/Refuse");
        game.UntilMainMenu();
        var user = game.Core.User;
        game.Until(() => game.Shows("PromotionModalPopUp/Star4") && !game.Pages.IsBusy);
        int gems = user.GetCurrencyBalance("Gems");

        game.Tap("PromotionModalPopUp/Star4");
        game.Tap("PromotionModalPopUp/Send");
        game.Until(() => game.Page == EScreenNames.ModalReward && !game.Pages.IsBusy);
        game.Tap("RewardsInfoModal/Close");
        game.Until(() => game.Page == EScreenNames.MainMenu && user.GetCurrencyBalance("Gems") == gems + 30);

        game.Clock.UtcNow += TimeSpan.FromDays(1);
        game.StartAgain();
        game.UntilMainMenu();
        game.Run(10);
        Assert.False(game.Shows("PromotionModalPopUp/Star4"));
    }
}
