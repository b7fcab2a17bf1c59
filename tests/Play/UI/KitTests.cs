using System.Globalization;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Tests.Play.UI;

public sealed class KitTests : IDisposable
{
    sealed class Home : AbstractPage
    {
        protected override Node Layout() =>
            Kit.Row(Coins(5_000), new RewardBaseUI(Reward("lost_suitcase", 1))).Align(Side.Middle, Side.Middle);
    }

    readonly Menu _menu = new(
        (EScreenNames.MainMenu, typeof(Home)),
        (EScreenNames.ItemTooltipModalPopup, typeof(ItemTooltipModal)),
        (EScreenNames.ModalReward, typeof(RewardsInfoModal))
    );

    public void Dispose() => _menu.Dispose();

    static GameData Game => UIHost.Current.GameData;

    static RewardDetails Reward(string id, int amount) =>
        Game.CreateDetails(Game.ItemRewardGameData.GetByIdItemRewardDefinition(id), $"{amount}");

    static RewardBaseUI Coins(int amount) => new(Reward("Coins", amount));

    [Theory]
    [InlineData("Coins", "COIN")]
    [InlineData("lost_suitcase", "LOST SUITCASE")]
    public void A_tapped_reward_is_explained_beside_it(string id, string name)
    {
        _menu.Open(EScreenNames.MainMenu);
        _menu.Stage.Tap("Reward_" + id);
        _menu.Settle();
        Assert.Equal(name, _menu.Stage.Text("ItemTooltipModal/Title"));

        _menu.Stage.Tap("ItemTooltipModal");
        _menu.Settle();
        Assert.Equal(EScreenNames.MainMenu, _menu.Pages.CurrentPage);
    }

    [Fact]
    public void Won_coins_fly_to_their_counter_which_counts_up()
    {
        var bar = new CurrencyTopBar("Coins");
        _menu.Stage.Root.Add(bar);
        _menu.Pages.SetTopCurrencyBar(bar);
        _menu.Host.Balances["Coins"] = 100;
        _menu.Open(EScreenNames.MainMenu);
        _menu.Stage.Run(2);
        Assert.Equal("100", _menu.Stage.Text("Currency_Coins/Amount"));

        _menu.Host.Balances["Coins"] = 600;
        _ = _menu.Pages.Open<RewardsInfoModal>(rewards => rewards.Setup([Reward("Coins", 500)]));
        _menu.Settle();
        _menu.Stage.Run(0.4);
        Assert.Contains(_menu.Stage.Root.Children, node => node is Icon);
        Assert.InRange(int.Parse(_menu.Stage.Text("Currency_Coins/Amount")), 101, 600);
        _menu.Stage.Run(2);
        Assert.DoesNotContain(_menu.Stage.Root.Children, node => node is Icon);
        Assert.Equal("600", _menu.Stage.Text("Currency_Coins/Amount"));
    }

    [Theory]
    [InlineData(1250, 4800, "1.2K/4.8K")]
    [InlineData(1810, 1850, "1,810/1,850")]
    public void Bars_count_shortly_unless_that_would_hide_what_is_missing(int current, int most, string shown)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture; // or that of the system, or of an earlier test's game
        Assert.Equal(shown, Kit.Counter(current, most));
    }

    [Fact]
    public void However_much_was_won_its_list_can_be_closed()
    {
        _menu.Open(EScreenNames.MainMenu);
        _ = _menu.Pages.Open<RewardsInfoModal>(rewards =>
            rewards.Setup([.. Enumerable.Repeat(Reward("Coins", 5), 50)])
        );
        _menu.Settle();
        Assert.True(_menu.Stage.Root.At("RewardsInfoModal/Close").OnCanvas().Y > 0);
    }

    [Fact]
    public void Messages_come_one_after_the_other()
    {
        var banner = new NotificationBanner();
        _menu.Stage.Root.Add(banner);
        banner.EnqueueNotification("one");
        banner.EnqueueNotification("two");
        _menu.Stage.Run(2);
        Assert.Equal("one", _menu.Stage.Text("Message"));
        _menu.Stage.Tap("NotificationBanner");
        _menu.Stage.Run(2);
        Assert.Equal("two", _menu.Stage.Text("Message"));
        _menu.Stage.Run(6);
        Assert.False(_menu.Stage.Root.At("NotificationBanner").IsActive);
    }

    [Fact]
    public void An_alert_is_lit_until_the_player_has_looked()
    {
        var alerts = new AlertBadgeManager();
        bool IsLit(bool isNew) => alerts.IsLit(AlertScreen.MainMenu, "duels", isNew);

        Assert.False(IsLit(false));
        Assert.True(IsLit(true));
        Assert.True(IsLit(true));
        alerts.MarkAlertAsViewed(AlertScreen.MainMenu, "duels");
        Assert.False(IsLit(true));
    }

    [Fact]
    public void Dialogs_wait_for_the_tutorial_and_for_each_other()
    {
        var dialogs = new GameNotificationDialogsHandler();
        var told = new List<string>();
        var closed = new TaskCompletionSource();
        _menu.Stage.Root.Add(dialogs);
        dialogs.Enqueue(() =>
        {
            told.Add("level 2");
            return closed.Task;
        });
        dialogs.Enqueue(() => Kit.Do(() => told.Add("level 3")));
        _menu.Stage.Run(1); // no page is open yet
        _menu.Host.IsTutorialRunning = true;
        _menu.Open(EScreenNames.MainMenu);
        _menu.Stage.Run(1);
        Assert.Empty(told);
        _menu.Host.IsTutorialRunning = false;
        _menu.Stage.Run(1.1);
        Assert.Equal(["level 2"], told);
        closed.SetResult();
        _menu.Stage.Run(1.1);
        Assert.Equal(["level 2", "level 3"], told);
    }

    [Theory]
    [InlineData("3.04:00:00", "ends in 3d left")]
    [InlineData("1.00:30:00", "ends in 1d 30m left")]
    [InlineData("0.02:00:05", "ends in 2h 5s left")]
    [InlineData("0.00:00:00", "")]
    public void Countdowns_say_what_matters(string left, string expected) =>
        Assert.Equal(
            expected,
            TimerComponentUI.TimeLeft(_menu.Host.Clock.UtcNow + TimeSpan.Parse(left), "ends in", "left")
        );

    [Fact]
    public void Sorting_keeps_the_order_of_equal_wrestlers()
    {
        var data = Game.Characters.Characters.Values.Take(3).ToArray();
        WrestlerTemplate[] all =
        [
            .. new[] { 5, 9, 5 }.Select((level, i) => new WrestlerTemplate(Game, data[i], level, 1)),
        ];
        Assert.Equal([all[1], all[0], all[2]], all.SortedBy(ESortingOptions.Level_Desc));
        Assert.Same(all, WrestlerHelpers.GetFilteredWrestlers(all, []));
    }
}
