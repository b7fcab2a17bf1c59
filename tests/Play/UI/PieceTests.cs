using System.Globalization;
using VexoGame.Base;
using VexoGame.Core.AssetManagement;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Screens.Bag;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Tests.Play.UI;

public sealed class PieceTests : IDisposable
{
    readonly Menu _menu = new();

    Stage Stage => _menu.Stage;

    public void Dispose() => _menu.Dispose();

    T Show<T>(T node)
        where T : Node
    {
        Stage.Root.Add(node);
        Stage.Run(0.1);
        return node;
    }

    [Theory]
    [InlineData(1000, 999, "LOCKED")]
    [InlineData(1000, 1000, "1K")]
    [InlineData(0, 0, "FREE")]
    public void A_price_button_is_locked_until_the_player_can_pay(int price, int balance, string expected)
    {
        int bought = 0;
        _menu.Host.Balances["Coins"] = 0;
        Show(PriceButton("", () => new("Coins", price), () => Do(() => bought++)).Named("Buy").Size(300, 90));
        _menu.Host.Balances["Coins"] = balance;
        Stage.Tap("Buy");
        Assert.Equal(expected == "LOCKED" ? 0 : 1, bought);
        if (bought > 0)
            Assert.Equal(expected, Stage.Text("Price"));
    }

    [Fact]
    public void Whoever_has_much_to_say_stays_within_the_balloon()
    {
        string speech = string.Concat(Enumerable.Repeat("Please don't lose any pallets. ", 12));
        Show(new SpeechBalloon(BalloonTail.Top, 0.5f, 0, () => "", () => speech, () => true).Size(1240, 326));
        Assert.InRange(Stage.Root.At("Words").Box.Height, 1, 326);
    }

    [Fact]
    public void Pictures_that_content_brings_take_the_place_of_the_game_s_own()
    {
        string folder = Directory.CreateTempSubdirectory("ruckus-").FullName;
        var game = _menu.Host.GameData;
        var rook = new WrestlerTemplate(game, game.Characters.GetWrestler("rook_bastion")!, 1, 1);
        var slam = rook.MovesController.SpecialMoves[0];
        var trunk = game.Stores.Stores["tour_trunk"].ListStoreDetails[0].GetContents().Single();
        Assert.True(RewardBaseUI.HoldsShapedChest(trunk));
        foreach (string id in (string[])[rook.Data.PortraitAssetId, slam.IconName, trunk.IconImageAddress])
            File.WriteAllBytes(Path.Combine(folder, $"{id}.png"), []);
        Stage.Root.Add(new AssetManager(new LocalBundles(folder)));
        Assert.False(RewardBaseUI.HoldsShapedChest(trunk));

        AssertShows(rook.Data.PortraitAssetId, Show(WrestlerParts.Face(() => rook.Data)));
        AssertShows(slam.IconName, Show(WrestlerParts.MovePicture(rook.ID, slam, 96)));
        Directory.Delete(folder, recursive: true);

        static void AssertShows(string id, Node place)
        {
            var drawn = AssetManager.Instance.Find<Texture>(id);
            Assert.NotNull(drawn);
            Assert.Same(drawn, place.Find<Picture>()?.Texture);
        }
    }

    [Fact]
    public void A_card_s_shortcut_follows_its_price()
    {
        int taken = 0;
        var price = Price.Free;
        _menu.Host.Balances["Coins"] = 5;
        var card = new EventInfo
        {
            Id = "card",
            Title = "",
            State = () => ECardState.CompletedRepeatable,
            Go = () => Task.CompletedTask,
            AutoPlay = new(() => true, () => price, () => Do(() => taken++)),
        };
        Show(new EventInfoCard(card));
        Stage.Tap("AutoPlay");
        Assert.Equal(1, taken);

        price = new("Coins", 10);
        Stage.Run(0.1);
        Stage.Tap("AutoPlay");
        Assert.Equal((1, "10"), (taken, Stage.Text("AutoPlay/Price")));

        _menu.Host.Balances["Coins"] = 10;
        Stage.Tap("AutoPlay");
        Assert.Equal(2, taken);
    }

    [Fact]
    public void A_locked_card_has_room_for_all_its_conditions()
    {
        var card = new EventInfo
        {
            Id = "card",
            Title = "",
            State = () => ECardState.Locked,
            Go = () => Task.CompletedTask,
            Conditions =
            [
                .. Enumerable.Range(1, 4).Select(number => new Condition($"Condition {number}", () => false)),
            ],
        };
        Show(new EventInfoCard(card));
        var last = Stage.Root.All().OfType<Label>().Single(label => label.Text == "Condition 4");
        Assert.True(last.OnCanvas(y: 1).Y < Stage.Root.At("Locked").OnCanvas(y: 0).Y);
    }

    [Theory]
    [InlineData("-", "3")]
    [InlineData("++-", "2")]
    [InlineData("+++", "1")]
    public void An_amount_goes_round_at_either_end(string taps, string expected)
    {
        Show(new ItemAmountUsageController()).Setup(3);
        foreach (char tap in taps)
            Stage.Tap(tap == '+' ? "IncreaseAmount" : "SubstractAmount");
        Assert.Equal(expected, Stage.Text("Amount"));
    }

    [Fact]
    public void Where_the_balance_does_not_count_a_price_can_always_be_tapped()
    {
        int bought = 0;
        _menu.Host.Balances["Coins"] = 0;
        var button = PriceButton("", () => new("Coins", 500), () => Do(() => bought++)).Named("Buy").Size(300, 90);
        button.ChecksBalance = false;
        Show(button);
        Stage.Tap("Buy");
        Assert.Equal(1, bought);
    }

    [Theory]
    [InlineData(
        "see https://a.io/x now",
        "see <#7F7FE5><u><link=\"https://a.io/x\">https://a.io/x</link></u></color> now"
    )]
    [InlineData("[here](https://a.io \"T\")", "<#7F7FE5><u><link=\"https://a.io\">here</link></u></color>")]
    [InlineData(
        "[ ](https://example.org/a/very/long/path/12)",
        "<#7F7FE5><u><link=\"https://example.org/a/very/long/path/12\">https://e...ery/long/path/12</link></u></color>"
    )]
    [InlineData(
        "[a](http://a.io) or [b](http://b.io)",
        "<#7F7FE5><u><link=\"http://a.io\">a</link></u></color> or <#7F7FE5><u><link=\"http://b.io\">b</link></u></color>"
    )]
    [InlineData("At http://a.io.", "At <#7F7FE5><u><link=\"http://a.io\">http://a.io</link></u></color>.")]
    [InlineData(
        "(\"http://a.io/b_(c)\")",
        "(\"<#7F7FE5><u><link=\"http://a.io/b_(c)\">http://a.io/b_(c)</link></u></color>\")"
    )]
    [InlineData("ftp://a.io", "ftp://a.io")]
    public void Web_addresses_become_links(string text, string expected) =>
        Assert.Equal(expected, UrlClickableText.WithLinks(text));

    [Fact]
    public void A_tapped_link_opens_in_the_browser()
    {
        Show(new LinkText(UrlClickableText.WithLinks("https://a.io/rules"), Theme.Body) { Name = "Rules" }.Middle());
        Stage.Tap("Rules");
        Assert.Equal("https://a.io/rules", Stage.Desktop.Opened?.AbsoluteUri);
    }

    [Theory]
    [InlineData("de", "EINS, <link=i>SÜSS</link>")]
    [InlineData("tr", "EİNS, <link=i>SÜSS</link>")]
    public void A_headline_is_spelt_as_the_games_language_wants_it_on_every_system(string language, string expected)
    {
        var (usual, usualLanguage) = (CultureInfo.CurrentCulture, CultureInfo.DefaultThreadCurrentCulture);
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("tr-TR");
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo(language);
        string headline = Theme.Spell("Eins, <link=i>süß</link>", Theme.Heading);
        (CultureInfo.CurrentCulture, CultureInfo.DefaultThreadCurrentCulture) = (usual, usualLanguage);
        Assert.Equal(expected, headline);
    }

    sealed class WithoutBrowser : Desktop
    {
        protected override Task<bool> Launch(Uri uri) => Task.FromResult(false);
    }

    [Fact]
    public void Whoever_has_no_browser_is_told_so_and_waited_for_no_longer()
    {
        int returns = 0;
        Stage.Desktop = new WithoutBrowser();
        WebView.Show("https://a.io/rules", () => returns++);
        Stage.Run(0.5);
        Assert.NotNull(Stage.Root.TryAt("Toast"));
        Stage.TellFocus(false);
        Stage.TellFocus(true);
        Assert.Equal(1, returns);
    }

    [Fact]
    public void A_snapping_scroll_rests_at_the_nearest_page()
    {
        var pages = Row(Enumerable.Range(0, 5).Select(_ => new Node { Width = 1000, Solid = true })).Gap(0);
        var snap = Show(new ScrollSnap(pages) { Name = "Events" }.Size(1000, 500));
        var heard = new List<int>();
        snap.OnPageChanged += heard.Add;

        Stage.Drag("Events", dx: -600);
        Stage.Run(1);
        Stage.Drag("Events", dx: -300);
        Stage.Run(1);

        Assert.Equal(1000, snap.Offset);
        Assert.Equal([1], heard);
        pages.Children[4].Shown = pages.Children[3].Shown = pages.Children[2].Shown = pages.Children[1].Shown = false;
        Stage.Run(0.1);
        Assert.Equal((0, 0), (snap.Offset, heard[^1]));
    }

    [Fact]
    public void Sprites_follow_each_other_and_begin_again()
    {
        Texture[] sprites = [new(() => null), new(() => null), new(() => null)];
        var loop = Show(new LoopSpriteAnimation(sprites, 0.5f));
        var seen = new List<int>();
        for (int i = 0; i < 4; i++)
        {
            seen.Add(Array.IndexOf(sprites, loop.Texture));
            Stage.Run(0.5);
        }
        Assert.Equal([0, 1, 2, 0], seen);
    }

    [Fact]
    public void Two_choices_stay_for_three_seconds()
    {
        int chosen = 0;
        var choices = Show(new TwoChoices(("Keep", () => chosen = 1), ("Sell", () => chosen = 2)));
        Stage.Run(() => choices.ShowDropdown());
        Stage.Run(0.1);
        Stage.Tap("Bottom");
        Assert.Equal((2, true), (chosen, choices.Shown));
        Stage.Run(3);
        Assert.False(choices.Shown);
    }

    [Fact]
    public void Six_counters_leave_the_menu_button_free()
    {
        var bar = Show(new CurrencyTopBar([.. Enumerable.Repeat("Coins", CurrencyTopBar.MaxAmountOfCurrencies)]));
        Assert.InRange(bar.Reach, 1, Stage.Canvas.Width - 560);
    }

    [Fact]
    public void A_ticker_never_leaves_a_hole()
    {
        var ticker = Show(
            new UIAutoScrollingComponent(
                [() => Text("ROOK RETIRES"), () => Text("HE DOES NOT")],
                new SeededRandom(1)
            ).Size(800, 50)
        );
        for (int i = 0; i < 50; i++)
        {
            Stage.Run(0.5);
            var shown = ticker.Children.Where(item => item.Shown).OrderBy(item => item.Shift.X).ToArray();
            Assert.InRange(shown[0].Shift.X, -1000, 20);
            Assert.True(shown[^1].Shift.X + shown[^1].Box.Width >= 780);
            Assert.All(shown.Zip(shown.Skip(1)), pair =>
                Assert.InRange(pair.Second.Shift.X - pair.First.Shift.X - pair.First.Box.Width, 19, 21)
            );
        }
        Assert.InRange(ticker.Children.Count, 2, 12);
    }

    [Fact]
    public void A_new_timeline_takes_the_place_of_the_running_one()
    {
        float at = 0;
        var player = Show(new SimplePlayableAnimController(new(2, t => at = t), new(1, t => at = -t)));
        var showing = player.Show();
        Stage.Run(1);
        var hiding = player.Hide();
        Assert.True(showing.IsCanceled);
        Stage.Run(1.1);
        Assert.True(hiding.IsCompletedSuccessfully);
        Assert.False(player.IsPlaying);
        Assert.Equal(-1, at);
    }
}
