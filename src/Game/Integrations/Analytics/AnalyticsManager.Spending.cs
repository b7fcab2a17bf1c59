using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;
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

public static partial class AnalyticsManager
{
    public static void SendWrestlerUpgradeEvent(
        WrestlerTemplate wrestler,
        EWrestlerUpgradeType upgradeType,
        int newLevel,
        Price price,
        IReadOnlyDictionary<string, int>? itemsUsed = null
    ) =>
        Send(
            "wrestler_upgrade",
            new()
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
            }
        );

    /// <param name="spendTarget">What exactly it bought, such as the new level.</param>
    public static void SendCurrencySpentEvent(Price price, ECurrencySpentType spendType, string spendTarget) =>
        Send(
            "currency_spent",
            new()
            {
                ["playerWalletJson"] = PlayerWallet,
                ["ltv"] = LifetimeValue,
                ["currencyName"] = price.CurrencyId,
                ["currencyAmt"] = (long)price.Amount,
                ["spendType"] = spendType.ToString(),
                ["spendTarget"] = spendTarget,
                ["rewardsJson"] = "",
            }
        );

    static double LifetimeValue => UIHost.Current.User.ProfileServerData.LTV;

    static string PlayerWallet =>
        Amounts(UIHost.Current.User.UserInventory.Currencies.Select(owned => (owned.Key, owned.Value.Balance)));

    static string Amounts(IEnumerable<(string Id, int Amount)> amounts) =>
        ToJson(amounts.Select(entry => (entry.Id, (object?)(long)entry.Amount)));

    static string ToJson(IEnumerable<(string Key, object? Value)> entries)
    {
        var map = new JsonMap();
        foreach (var (key, value) in entries)
            map[key] = value;
        return Json.Encode(map);
    }
}
