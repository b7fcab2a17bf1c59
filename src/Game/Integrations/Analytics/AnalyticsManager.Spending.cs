using VexoGame.Base;
using VexoGame.Integrations.Support;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Integrations.Analytics;

/// <summary>What made a wrestler better.</summary>
public enum EWrestlerUpgradeType
{
    RankUp,
    GearUpgrade,
    GearCraft,
    MoveLevelUp,
    WrestlerUnlock,
    LevelUp,
}

/// <summary>What a currency of the game was spent on.</summary>
public enum ECurrencySpentType
{
    NameChange,
    MoveUpgrade,
    RankUp,
    LevelUp,
    PvpBoardRefresh,
    GearCraft,
    Autoplay,
    Battle,
}

/// <summary>What the player pays, and what wrestlers become by it.</summary>
public static partial class AnalyticsManager
{
    public static void SendWrestlerUpgradeEvent(
        WrestlerTemplate wrestler,
        EWrestlerUpgradeType upgradeType,
        int newLevel,
        Price price,
        IReadOnlyDictionary<string, int>? itemsUsed = null
    ) => Send("wrestler_upgrade", () => new()
            {
                ["playerWalletJson"] = PlayerWallet,
                ["ltv"] = LifetimeValue,
                ["upgradeType"] = upgradeType.ToString(),
                ["wrestlerId"] = wrestler.ID,
                ["wrestlerLevel"] = (long)wrestler.Level,
                ["wrestlerRank"] = (long)wrestler.Rank,
                ["currencyName"] = price.CurrencyId,
                ["currencyAmt"] = (long)price.Amount,
                ["newUpgradeLevel"] = (long)newLevel,
                ["wrestlerGearJson"] = GetWrestlerGears(wrestler),
                ["wrestlerMovesJson"] = Json.Encode(wrestler.MovesController.Serialize()),
                ["wrestlerAscension"] = Ascension(wrestler),
                ["itemsUsed"] = itemsUsed == null ? "" : Amounts(itemsUsed.Select(used => (used.Key, used.Value))),
            });

    /// <summary>A wrestler has ascended, and is held in the player's wallet from now on.</summary>
    public static void SendMintedWrestlerEvent(WrestlerTemplate wrestler) => Send("minted_wrestler", () => new()
            {
                ["wrestlerId"] = wrestler.ID,
                ["nftId"] = UIHost.Current.User.ProfileServerData.WalletInfo?.WalletKey,
                ["wrestlerRank"] = (long)wrestler.Rank,
                ["wrestlerLevel"] = (long)wrestler.Level,
                ["wrestlerMovesJson"] = Json.Encode(wrestler.MovesController.Serialize()),
                ["wrestlerGearJson"] = GetWrestlerGears(wrestler),
                ["wrestlerAscension"] = Ascension(wrestler),
            });

    /// <param name="spendTarget">What exactly it bought, such as the new level.</param>
    public static void SendCurrencySpentEvent(Price price, ECurrencySpentType spendType, string spendTarget) =>
        SendCurrencySpentEvent(price, spendType.ToString(), spendTarget);

    /// <param name="spendType">What kind of thing it bought: for offers, the store's tab.</param>
    /// <param name="rewards">What the player got for it there and then.</param>
    public static void SendCurrencySpentEvent(
        Price price,
        string spendType,
        string spendTarget,
        IEnumerable<RewardDetails>? rewards = null
    )
    {
        Send("currency_spent", () => new()
            {
                ["playerWalletJson"] = PlayerWallet,
                ["ltv"] = LifetimeValue,
                ["currencyName"] = price.CurrencyId,
                ["currencyAmt"] = (long)price.Amount,
                [nameof(spendType)] = spendType,
                [nameof(spendTarget)] = spendTarget,
                ["rewardsJson"] = rewards == null ? "" : GetRewardsName(rewards),
            });
        BranchManager.SendCurrencySpentBranchEvent(price.CurrencyId, price.Amount);
    }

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
    )
    {
        Send("iap_purchase", () => new()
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
                ["rewardsJson"] = GetRewardsName(rewards ?? []),
            });
        if (iapStatus == "confirmed")
            BranchManager.SendPurchaseBranchEvent("USD", offer.IAPPrice, store.Id);
    }
}
