using VexoGame.Base;
using VexoGame.Boot;
using VexoGame.Core;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Platform;
using VexoGame.Integrations.Purchases;
using VexoGame.Player.Stores;
using VexoGame.Rules;
using VexoGame.Screens.Store.Chest;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Screens.Store;

/// <summary>
/// Leads a purchase from the tap on a pack to what the player has got: it asks, pays, and shows. One at a time.
/// </summary>
/// <param name="returnTo">The page that sells.</param>
/// <param name="waitFor">Shows there that the backend is at work.</param>
public sealed class Checkout(
    UIManager navigator,
    EScreenNames returnTo,
    Func<Task<Outcome<IReadOnlyList<RewardDetails>>>, Task<Outcome<IReadOnlyList<RewardDetails>>>> waitFor
)
{
    public bool IsBusy { get; private set; }

    /// <summary>Ends when the player can see how it went; answers whether it was bought.</summary>
    public async Task<bool> Buy(StorePack pack)
    {
        if (IsBusy)
            return false;
        IsBusy = true;
        try
        {
            if (pack.Item.Store.Confirmation && !await ConfirmPurchaseModal.Ask(navigator, pack.Item))
                return false;
            if (pack.Item.Store.IsWatchToEarn && !await Watch(pack.Item))
                return false;
            var price = pack.Item.Price;
            var outcome = await waitFor(Pay(pack.Item));
            if (outcome.Failed(out var error))
                await Explain(error);
            else
                await HandOver(pack, outcome.Value, price);
            return outcome.Succeeded;
        }
        finally
        {
            IsBusy = false;
        }
    }

    /// <summary>Whether the player has seen the film; otherwise the player hears why nothing comes of it.</summary>
    async Task<bool> Watch(StoreItem item)
    {
        var films = GameCore.Instance.AdsManager;
        bool isWatched = await films.TryShowAd(EAdvertisementType.Rewarded, item.Store.Id);
        if (isWatched)
            return true;
        Logger.LogError("[StoreRewardedAdPack.NotifyErrorWithModal] Fail to show ad from store Pack!");
        await navigator.Open<StoreFailPurchaseModal>(page => page.SetupDirectInfo(films.FailureText));
        return false;
    }

    static Task<Outcome<IReadOnlyList<RewardDetails>>> Pay(StoreItem item) =>
        item.Listing != null ? PayOnMarket(item.Listing)
        : item.Offer.IsRealItem
            ? StoreUpdater.Instance.IAPHandler!.PurchaseByStoreDetailData(item.Slug, item.Offer, item.Store)
        : UIHost.Current.Orvix.StoreServices.Purchase(item.Slug);

    /// <summary>The wrestler comes through the wallet, so there are no rewards to tell of.</summary>
    static async Task<Outcome<IReadOnlyList<RewardDetails>>> PayOnMarket(MarketPlaceDefinition listing)
    {
        if (UIHost.Current.User.ProfileServerData.WalletInfo is not { } wallet)
            return new OrvixErrorInfo("NoWallet", "Store_NoWallet");
        var outcome = await UIHost.Current.Orvix.WalletServices.CustomNftPurchase(listing, wallet);
        return outcome.Failed(out var error) ? error.ForBuyer() : Array.Empty<RewardDetails>();
    }

    /// <summary>Whatever was wrong, the shelves show how it really is.</summary>
    async Task Explain(OrvixErrorInfo error)
    {
        TaskTools.CheckAndCatchExceptions(StoreUpdater.Instance.RefreshAsync());
        if (error.PurchaseFailureReason != PurchaseFailureReason.UserCancelled)
            await navigator.Open<StoreFailPurchaseModal>(page => page.Setup(error));
    }

    async Task HandOver(StorePack pack, IReadOnlyList<RewardDetails> rewards, Price price)
    {
        var store = pack.Item.Store;
        var refresh = StoreUpdater.Instance.RefreshAsync();
        if (!store.Confirmation)
            await Task.WhenAll(refresh, RewardEffectsHandler.Trigger(pack.All().OfType<RewardBaseUI>()));
        else if (pack.Item.Listing != null)
            await NftConfirmPurchaseModal.Present(navigator, pack.Item);
        else if (store.CanShowChestPopup)
            await navigator.Open<ChestOpenScreen>(page =>
                page.TriggerChestAnimationAndShowReward(rewards, pack.Item.Offer, refresh, returnTo)
            );
        else
        {
            await refresh;
            await navigator.Open<RewardsInfoModal>(page => page.Setup(rewards));
        }
        AnalyticsManager.SendGameRewardDetailsAnalytic(rewards, store.Id, returnTo.ToString());
        if (!pack.Item.Offer.IsRealItem)
            AnalyticsManager.SendCurrencySpentEvent(price, store.StoreTabId, store.Id, rewards);
    }
}
