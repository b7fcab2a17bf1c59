using System.Globalization;
using VexoGame.Base;
using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>The store: what is on offer to this player, and buying it for coins or for real money.</summary>
static class Stores
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("GET", "get-stores", List),
        Endpoint.Game("POST", "custom-purchase", Buy),
        Endpoint.Game("POST", "custom-iap-purchase", BuyForMoney),
        Endpoint.Post("/till/purchases", PayAtTill),
        Endpoint.Get("/till/purchases", ListPaid),
        Endpoint.Game("POST", "open-chest", OpenChest),
    ];

    /// <summary>Chests open as they are won, so nobody keeps one.</summary>
    static object OpenChest() => throw new Refusal("ChestNotOwned", "You have no such chest.");

    static object List(Call call) =>
        call.LiveStores()
            .Select(store => (Store: store, Offer: call.CurrentOffer(store)))
            .Select(row => new
            {
                slug = call.SlugOf(row.Store),
                name = row.Store.Id,
                available_for_purchase = row.Offer != null,
                allow_free_purchase = row.Offer is { IsFree: true, IsRealItem: false },
                isAvailable = row.Offer != null,
            });

    static object Buy(Call call, string containerId)
    {
        var (store, offer) = call.Offer(containerId);
        Check.That(!offer.IsRealItem, "NotForCoins", "This is sold for money only.");
        var price = offer.GetPrice(new PlayerView(call));
        call.Pay(price.Id, price.Value);
        return new { rolled_items = call.Deliver(store).RolledItems };
    }

    /// <summary>
    /// Takes the money, which on this backend is only a game: a token that proves one purchase of a product.
    /// </summary>
    static object PayAtTill(Call call, string product)
    {
        Check.That(
            call.LiveStores().Any(store => call.CurrentOffer(store)?.IAP == product),
            "NotAvailable",
            "This isn't sold any more."
        );
        // Who never got the answer comes again, and has paid already.
        string token = call.Player.Receipts.FirstOrDefault(paid => paid.Value == product).Key ?? Ids.New();
        call.Player.Receipts[token] = product;
        return new { purchaseToken = token };
    }

    /// <summary>What was paid for and not handed over, because the client ended in between.</summary>
    static object ListPaid(Call call) =>
        new { purchases = call.Player.Receipts.Select(paid => new { product = paid.Value, purchaseToken = paid.Key }) };

    /// <summary>
    /// Hands over what was paid at the till. Clients report a purchase until they know that it arrived, so the same
    /// receipt gives the same reply again and nothing more.
    /// </summary>
    static object? BuyForMoney(Call call, string containerId, string receiptId) =>
        call.Once($"receipt:{receiptId}:{containerId}", () =>
        {
            var (store, offer) = call.Offer(containerId);
            if (!offer.IsRealItem)
                throw new Refusal("UnknownProduct", "This isn't sold for money.", 80);
            if (call.Player.Receipts.GetValueOrDefault(receiptId) != offer.IAP)
                throw new Refusal("BadReceipt", "The receipt isn't valid for this purchase.", 10);
            call.Player.Receipts.Remove(receiptId);
            call.Player.LifetimeValueUsd += Math.Round(offer.IAPPrice, 2);
            return new { rolled_items = call.Deliver(store).RolledItems };
        });

    public static IEnumerable<StoreData> LiveStores(this Call call, bool onMarket = false) =>
        call.Game.Stores.Stores.Values.Where(store =>
            store.GachaType == EGachaType.NFT == onMarket
            && store.StoreDetails.Count > 0
            && store.StartDate <= call.UtcNow
            && !(store.HasEndTime && store.EndDate < call.UtcNow)
            && call.IsMeantFor(store)
            && !call.IsBelatedTicket(store)
        );

    static bool IsMeantFor(this Call call, StoreData store) =>
        !call.Game.Stores.Conditions.TryGetValue(store.ConditionId, out var condition)
        || condition.FilterType switch
        {
            "BattlePassTicket" => call.BestTicket().ToString() == condition.ConditionType,
            _ => throw new InvalidOperationException($"Nobody knows how to check '{condition.FilterType}'."),
        };

    /// <summary>What the store sells now, or nothing while it is sold out.</summary>
    public static StoreDetailData? CurrentOffer(this Call call, StoreData store)
    {
        var state = call.State(store);
        if (state.LastPurchase > call.UtcNow) // the clock was ahead then
            state.LastPurchase = call.UtcNow;
        return
            !store.StoreDetails.TryGetValue(state.Step, out var offer)
            || offer.Pulls > 0 && call.CountingPulls(store, state) >= offer.Pulls
            ? null
            : offer;
    }

    /// <summary>What counts towards the limit; once a sold-out offer has recovered, nothing does.</summary>
    static int CountingPulls(this Call call, StoreData store, StoreRecord state) =>
        store.RecoveryTime > 0
        && store.StoreDetails.TryGetValue(state.Step, out var offer)
        && state.Pulls >= offer.Pulls
        && call.UtcNow >= state.LastPurchase.AddSeconds(store.RecoveryTime)
            ? 0
            : state.Pulls;

    public static string SlugOf(this Call call, StoreData store) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{store.Id}_{Math.Min(call.State(store).Step, store.StoreDetails.Count - 1)}"
        );

    /// <summary>What the profile tells of past purchases, by offer.</summary>
    public static object DescribePurchases(this Call call) =>
        (
            from record in call.Player.Stores
            let store = call.Game.Stores.GetStoreByStoreId(record.Key)
            where store != null
            select (Store: store, State: call.State(store))
        ).ToDictionary(
            bought => $"{bought.Store.Id}_{bought.State.Step}",
            bought => new
            {
                totalPurchases = bought.State.Purchases,
                pulls = call.CountingPulls(bought.Store, bought.State),
                lastPurchase = bought.State.LastPurchase.ToUnixSeconds(),
                completedLoops = bought.State.Loops,
            }
        );

    static (StoreData Store, StoreDetailData Offer) Offer(this Call call, string slug)
    {
        var store = call.LiveStores().FirstOrDefault(store => call.SlugOf(store) == slug);
        if (store == null || call.CurrentOffer(store) is not { } offer)
            throw new Refusal("NotAvailable", "This offer isn't available any more.", 81);
        return (store, offer);
    }

    static Winnings Deliver(this Call call, StoreData store)
    {
        string? content = call.Sheets.Offers.Entries.GetValueOrDefault(call.SlugOf(store))?.RewardPackId;
        var state = call.Player.Stores[store.Id] = call.State(store);
        state.Purchases++;
        state.Pulls = call.CountingPulls(store, state) + 1;
        state.LastPurchase = call.UtcNow;
        if (store.GachaType is EGachaType.StepUpGacha or EGachaType.LoopGacha)
        {
            state.Step++;
            state.Pulls = 0;
        }
        if (store.GachaType == EGachaType.LoopGacha && state.Step == store.StoreDetails.Count)
        {
            state.Step = 0;
            state.Loops++;
        }
        call.Achieve(MilestoneType.BuyPack, store.Id);
        return call.Grant(content);
    }

    static StoreRecord State(this Call call, StoreData store)
    {
        var state = call.Player.Stores.GetValueOrDefault(store.Id) ?? new StoreRecord();
        if (state.LastPurchase < store.StartDate)
            (state.Step, state.Pulls) = (0, 0); // it is on sale anew
        if (state.Step >= store.StoreDetails.Count && store.GachaType != EGachaType.StepUpGacha)
            state.Step = 0; // an older edition had more offers
        return state;
    }
}
