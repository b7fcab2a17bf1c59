using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Integrations.Analytics;

/// <summary>What the player buys in the store.</summary>
public static partial class AnalyticsManager
{
    /// <param name="spendType">What kind of thing it bought: for offers, the store's tab.</param>
    /// <param name="rewards">What the player got for it there and then.</param>
    public static void SendCurrencySpentEvent(
        Price price,
        string spendType,
        string spendTarget,
        IEnumerable<RewardDetails>? rewards = null
    ) =>
        Send(
            "currency_spent",
            new()
            {
                ["playerWalletJson"] = PlayerWallet,
                ["ltv"] = LifetimeValue,
                ["currencyName"] = price.CurrencyId,
                ["currencyAmt"] = (long)price.Amount,
                [nameof(spendType)] = spendType,
                [nameof(spendTarget)] = spendTarget,
                ["rewardsJson"] = AmountsOf(rewards ?? []),
            }
        );

    /// <param name="iapStatus">"start", "confirmed" or "rejected".</param>
    /// <param name="rewards">What was granted, once it is.</param>
    /// <param name="localCurrency">In which the player pays, such as "EUR".</param>
    /// <param name="localValue">The price as the player reads it.</param>
    public static void SendIapPurchaseAnalytic(
        StoreData store,
        StoreDetailData offer,
        string iapStatus,
        IEnumerable<RewardDetails>? rewards = null,
        string localCurrency = "",
        string localValue = ""
    ) =>
        Send(
            "iap_purchase",
            new()
            {
                ["playerWalletJson"] = PlayerWallet,
                ["ltv"] = LifetimeValue,
                ["iapType"] = store.StoreTabId,
                ["iapTarget"] = store.Id,
                ["iapStoreId"] = offer.IAP,
                [nameof(localCurrency)] = localCurrency,
                [nameof(localValue)] = localValue,
                ["iapValue"] = offer.IAPPrice,
                ["iapCurrency"] = "USD",
                [nameof(iapStatus)] = iapStatus,
                ["rewardsJson"] = AmountsOf(rewards ?? []),
            }
        );
}
