using VexoGame.Integrations.Purchases;
using VexoGame.Player;
using VexoGame.Player.Stores;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Store;

/// <summary>What one pack of the store sells. It stays the same as long as the pack does.</summary>
public sealed record StoreItem(StoreData Store, StoreDetailData Offer)
{
    /// <summary>What the backend last said of it; nothing once it has left the store.</summary>
    public UserStoreDefinition? Entry => UIHost.Current.User.UserStore?.UserStoreDetails.GetValueOrDefault(Store.Id);

    /// <summary>Otherwise it is sold out.</summary>
    public bool IsAvailable => Entry?.IsAvailable == true;

    public StorePack.EBannerType BannerType =>
        Offer.FrameAssetId.EndsWith("Big", StringComparison.Ordinal) ? StorePack.EBannerType.Big
        : Offer.FrameAssetId.EndsWith("Medium", StringComparison.Ordinal) ? StorePack.EBannerType.Medium
        : StorePack.EBannerType.Small;

    public bool HoldsTicket =>
        Offer.StoreDetailGuaranteedDefinitions.Any(item =>
            item.ItemRewardDefinition.RewardType == ERewardType.BattlePassTicket
        );

    /// <summary>In the currency that the player would pay with now.</summary>
    public Price Price =>
        Offer.IsRealItem
            ? new("", 0, Offer.GetDiscountOriginalPrice(iapPrice: true) ?? "") { Money = MoneyPrice }
            : new(
                Offer.GetPrice(UIHost.Current.Player).Id,
                Offer.GetPrice(UIHost.Current.Player).Value,
                Offer.GetDiscountOriginalPrice(iapPrice: false) ?? ""
            );

    /// <summary>How many are left of those that the player may have; none where there is no limit to tell.</summary>
    public string Counter
    {
        get
        {
            if (!Store.ObtainIndicator || Offer.Pulls == 0 || Entry is not { } entry)
                return "";
            var bought = UIHost.Current.User.ProfileServerData.UserStoreInfo.GetUserStoreInfoDefinitionBySlugId(
                entry.Slug
            );
            return $"{Math.Max(0, Offer.Pulls - (bought?.Pulls ?? 0))}/{Offer.Pulls}";
        }
    }

    /// <summary>When it ends, or when it is back; empty for what is always there.</summary>
    public string Timer =>
        Entry?.ReturnsAt(UIHost.Current.User) is { } back ? TimerComponentUI.TimeLeft(back, Kit.Loc("Store_BackIn"))
        : Store.HasEndTime ? TimerComponentUI.Countdown(Store.EndDate)
        : "";

    static IAPHandler? Shop => StoreUpdater.Exists ? StoreUpdater.Instance.IAPHandler : null;

    string MoneyPrice => Shop?.GetLocalizedPriceByStoreDetailData(Offer) ?? $"$ {Offer.IAPPrice}";

    /// <summary>All that this player can see, in the order of the shelves.</summary>
    public static IEnumerable<StoreItem> OnSale(User user, bool sellsForMoney) =>
        from entry in user.UserStore?.UserStoreDetails.Values ?? []
        where sellsForMoney || !entry.Offer.IsRealItem
        orderby entry.StoreData.Order
        select new StoreItem(entry.StoreData, entry.Offer);
}
