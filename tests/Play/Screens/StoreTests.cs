using PellamGames.Orvix.Transports;
using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Integrations.Purchases;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Store;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Screens;

public sealed class StoreTests : IDisposable
{
    readonly TestGame _game = TestGame.Start("Trainer_QA", prepare: game =>
        game.ChangeContent(CountTicketsAtTheChests)
    );

    static void CountTicketsAtTheChests(JsonMap content) =>
        content.Map("storeTab").Map("ChestsTab")["overrideCurrencyScreenId"] = "duel_purse";

    public void Dispose() => _game.Dispose();

    int Balance(string currency) => _game.Core.User.GetCurrencyBalance(currency);

    /// <summary>Taps, and waits until nothing moves any more.</summary>
    void Tap(string path)
    {
        _game.Until(() => _game.Shows(path) && !_game.Pages.IsBusy);
        _game.Tap(path);
        _game.Until(() => !_game.Pages.IsBusy);
    }

    void OpenShelf(string tab)
    {
        if (_game.Page != EScreenNames.StoreScreen)
            Tap("TabStoreScreen");
        Tap("Tab_" + tab);
        _game.Run(1);
    }

    [Fact]
    public void A_chest_is_bought_opened_and_emptied_into_the_bag()
    {
        int coins = Balance("Coins");
        var before = Bag();
        OpenShelf("ChestsTab");
        Tap("buttonlost_suitcase");
        Tap("buttonConfirmlost_suitcase");
        Tap("ChestOpenScreen/Collect");

        Assert.Equal(EScreenNames.StoreScreen, _game.Page);
        var gained = Bag().Where(item => item.Value > before.GetValueOrDefault(item.Key)).ToArray();
        Assert.True(gained.Length > 0 || Balance("Coins") > coins - 1500);
        Tap("TabMainMenu");
        Tap("OpenHamburgerMenu");
        Tap("OpenInventory");
        Assert.All(gained, item => Assert.True(_game.Shows("Item_" + item.Key)));

        Dictionary<string, int> Bag() =>
            _game
                .Core.User.UserInventory.OwnedItems.Where(item => item.Category != ERewardType.CurrencyReward)
                .ToDictionary(item => item.ItemId, item => item.Amount);
    }

    [Fact]
    public void Odds_that_go_on_end_within_a_row()
    {
        var chests = _game
            .Core.GameData.Stores.Stores.Values.Select(store => store.ListStoreDetails[0])
            .Where(offer => offer.InfoModalGroupGameData != null)
            .ToArray();
        Assert.NotEmpty(chests);
        foreach (var chest in chests)
        {
            _game.Do(() => _game.Pages.Open<GachaInfoModal>(page => page.Setup(chest)));
            _game.Run(1);
            var list = (Scroll)_game.Core.Stage!.Root.TryAt("Odds")!;
            float end = list.OnCanvas(y: 1).Y;
            Assert.True(list.End > 0);
            Assert.Contains(list.All().OfType<RewardBaseUI>(), item =>
                item.OnCanvas(y: 0).Y < end - 20 && item.OnCanvas(y: 1).Y > end + 20
            );
        }
    }

    [Fact]
    public void The_daily_gift_is_free_once_a_day()
    {
        _game.Until(() => _game.Core.User.AlertBadgesContainerData?.StoreAlertBadge.AnyFreeStorePendingClaim == true);
        int tickets = Balance("DuelTickets");
        OpenShelf("SpecialsTab");
        Tap("buttondaily_gift");
        _game.Until(() => _game.Shows("Pack_daily_gift/Purchased"));
        Assert.Equal(tickets + 1, Balance("DuelTickets"));
        Assert.False(_game.Core.User.AlertBadgesContainerData!.StoreAlertBadge.AnyFreeStorePendingClaim);
        Assert.StartsWith("Back in 19h", _game.Text("Pack_daily_gift/Return"));

        _game.Clock.UtcNow += TimeSpan.FromDays(1);
        _game.Do(_game.Core.Clock.SynchronizeClockAsync);

        _game.Until(() => _game.Shows("buttondaily_gift"));
    }

    [Fact]
    public void The_plus_beside_a_counter_leads_to_the_shelf_with_money_on_every_visit()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            Tap("Currency_Coins/Plus");
            _game.Until(() => _game.Core.Stage!.Root.TryAt("Shelf_CurrencyTab")?.OnCanvas(0, 0).Y is > 0 and < 300, 10);
            Tap("Tab_SpecialsTab");
            _game.Run(1);
            Tap("TabMainMenu");
        }
    }

    [Fact]
    public void A_shelf_has_its_own_counters_on_every_visit()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            OpenShelf("ChestsTab");
            Assert.True(_game.Shows("Currency_DuelTickets"));
            Tap("TabMainMenu");
        }
    }

    [Fact]
    public void A_new_offer_says_so_until_the_player_has_looked_at_it()
    {
        OpenShelf("ChestsTab");
        Assert.True(_game.Shows("Pack_ladder_match/New"));
        _game.Do(StoreUpdater.Instance.RefreshAsync);
        _game.CatchUp();
        Tap("TabMainMenu");
        _game.CatchUp();

        _game.StartAgain();

        _game.UntilMainMenu();
        OpenShelf("ChestsTab");
        Assert.False(_game.Shows("Pack_ladder_match/New"));
    }

    [Fact]
    public void A_film_is_watched_three_times_and_then_says_when_it_is_back()
    {
        OpenShelf("SpecialsTab");
        for (int left = 2; left >= 0; left--)
        {
            _game.Until(() => _game.Core.Stage!.Root.TryAt("buttonshort_film") is Button { IsBusy: false });
            int energy = Balance("CampaignEnergy");
            Tap("buttonshort_film");
            _game.Until(() => _game.Text("Pack_short_film/Counter") == $"{left}/3");
            _game.Until(() => Balance("CampaignEnergy") == energy + 10);
        }
        _game.Until(() => _game.Shows("Pack_short_film/Purchased"));
        Assert.StartsWith("Back in 3h", _game.Text("Pack_short_film/Return"));
    }

    [Fact]
    public void Play_money_buys_gems_and_a_cancel_buys_nothing()
    {
        int gems = Balance("Gems");
        OpenShelf("CurrencyTab");
        foreach (string answer in (string[])["Cancel", "Pay"])
        {
            Assert.Equal(gems, Balance("Gems"));
            Tap("buttongem_pouch");
            Tap("buttonConfirmgem_pouch");
            Assert.Equal("Play money. Nothing is charged.", _game.Text("TillModal/Note"));
            Tap("TillModal/" + answer);
        }
        _game.Until(() => _game.Page == EScreenNames.ModalReward);
        Assert.Equal(gems + 300, Balance("Gems"));
    }

    [Fact]
    public void What_was_paid_for_arrives_with_the_next_start()
    {
        int gems = Balance("Gems");
        _game.Do(() =>
            _game.Core.Orvix.DoRequest("/till/purchases", "Pay", RequestMethod.Post, new { product = "gem_pouch" })
        );

        _game.StartAgain();

        _game.UntilMainMenu();
        _game.Until(() => _game.Page == EScreenNames.PurchaseStatusScreen);
        Tap("PurchaseStatusScreen/Continue");
        _game.Until(() => Balance("Gems") == gems + 300);
    }

    [Fact]
    public void A_refused_purchase_says_why_and_takes_nothing()
    {
        int gems = Balance("Gems");
        OpenShelf("CurrencyTab");
        Tap("buttoncoin_cart");
        Tap("buttonConfirmcoin_cart");
        _game.Until(() => _game.Page == EScreenNames.ModalStoreFailPurchase);
        Assert.StartsWith("You're a little short.", _game.Text("StoreFailPurchaseModal/Message"));
        Tap("StoreFailPurchaseModal/Continue");
        Assert.Equal((EScreenNames.StoreScreen, gems), (_game.Page, Balance("Gems")));
    }

    [Theory]
    [InlineData("/ssc/invoke/custom-purchase", "coin_bag", "Coins", true)]
    [InlineData("/ssc/invoke/custom-iap-purchase", "gem_pouch", "Gems", true)]
    [InlineData("/till/purchases", "gem_pouch", "Gems", false)]
    public void A_purchase_without_an_answer_may_have_been_made(string path, string pack, string goods, bool arrives)
    {
        int before = Balance(goods);
        OpenShelf("CurrencyTab");
        LostAnswer.Arrange(_game, path, times: 2);

        Buy();

        _game.Until(() => _game.Page == EScreenNames.ModalStoreFailPurchase);
        Assert.EndsWith("Look in your bag before you pay again.", _game.Text("StoreFailPurchaseModal/Message"));
        Tap("StoreFailPurchaseModal/Continue");
        if (!arrives)
            Buy();
        _game.Until(() => Balance(goods) > before);
        // Whoever found nothing and went to the till again has not paid twice.
        _game.Do(async () =>
            Assert.Empty(
                (await _game.Core.Orvix.DoRequest("/till/purchases", "", RequestMethod.Get)).Value.Data.Maps(
                    "purchases"
                )
            )
        );

        void Buy()
        {
            Tap("button" + pack);
            Tap("buttonConfirm" + pack);
            if (goods == "Gems")
                Tap("TillModal/Pay");
        }
    }

    [Fact]
    public void A_store_that_nobody_answers_for_is_closed_for_a_moment()
    {
        _game.Until(() => _game.Core.User.UserStore != null);
        _game.Core.User.UserStore = null;
        _game.Do(backend => backend.DisposeAsync().AsTask());
        Tap("TabStoreScreen");
        _game.Until(() => _game.Shows("StoreScreen/TryAgain"), 200);
    }
}

/// <summary>Some countries want more said where money is spent.</summary>
public sealed class CountryTests
{
    [Theory]
    [InlineData("gem_pouch", true, true)]
    [InlineData("coin_bag", true, false)]
    [InlineData("daily_gift", false, false)]
    public void What_is_paid_for_must_be_agreed_to_and_money_is_taxed(string store, bool asks, bool isTaxed)
    {
        using var game = TestGame.Start("Trainer_QA", prepare: game =>
        {
            game.Backend.Settings["debugConfig"] = new JsonMap { ["overrideISOCountryZoneCode"] = "XX" };
            game.Backend.Settings["storeConfig"] = Json.DecodeMap(
                """
                {"countries": [{ "countryName": "X", "isoCode": "XX",
                  "agreement": { "showToggle": true, "showText": true, "textMsg": "<link=HouseRules>Confirm</link>" },
                  "tax": { "showTax": true, "textButtonPrefix": "from ", "textMsg": "<link=Privacy>Price</link>" } }]}
                """
            );
        });
        game.Until(() => game.Core.User.UserStore != null);
        string confirm = "buttonConfirm" + store;
        Ask();

        Assert.Equal((asks, isTaxed), (game.Shows("Agreement"), game.Shows("Tax")));
        game.Tap(confirm);
        game.Run(1);
        Assert.Equal(asks, game.Shows(confirm));
        if (!asks)
            return;
        if (isTaxed)
            Assert.NotEqual(OpenedBy("Tax"), OpenedBy("Agreement"));
        game.Tap("Agreement/Box");
        game.Back();
        game.Run(1);
        Ask(); // once more, with nothing agreed to
        game.Tap("Agreement/Box");
        game.Tap(confirm);
        game.Run(1);
        Assert.False(game.Shows(confirm));

        void Ask()
        {
            var entry = game.Core.User.UserStore!.UserStoreDetails[store];
            _ = ConfirmPurchaseModal.Ask(game.Pages, new StoreItem(entry.StoreData, entry.Offer));
            game.Until(() => game.Shows(confirm) && !game.Pages.IsBusy);
        }

        string OpenedBy(string text)
        {
            var stage = game.Core.Stage!;
            stage.Tap(stage.Root.At(text).Find<LinkText>()!.OnCanvas(0.01f));
            game.UntilBrowserOpens();
            return game.OpenedPage();
        }
    }
}
