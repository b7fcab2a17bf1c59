using VexoGame.Integrations.Purchases;
using VexoGame.Player;
using VexoGame.Player.Stores;
using VexoGame.Rules.Sheets;
using VexoGame.UI;

namespace VexoGame.Screens.Store;

/// <summary>What one pack of the store sells. It stays the same as long as the pack does.</summary>
/// <param name="Listing">Set for what is sold on the market.</param>
public sealed record StoreItem(StoreData Store, StoreDetailData Offer, MarketPlaceDefinition? Listing = null)
{
    /// <summary>What the backend last said of it; nothing once it has left the store.</summary>
    public UserStoreDefinition? Entry => UIHost.Current.User.UserStore?.UserStoreDetails.GetValueOrDefault(Store.Id);

    /// <summary>By which the backend knows the offer.</summary>
    public string Slug => $"{Store.Id}_{Offer.Step}";

    /// <summary>Otherwise it is sold out.</summary>
    public bool IsAvailable => Listing != null || Entry?.IsAvailable == true;

    /// <summary>It says that it is new, and the player hasn't been at its shelf yet.</summary>
    public bool IsNew =>
        Offer.NewRibbonDisplayLocalizationId != ""
        && UIHost.Current.User.UserStoreCustomData.GetByIdUserStoreCustomDataDefinition(Store.Id)
            is not { MarkedAsViewed: true };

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
        Offer.IsRealItem ? new("", 0, Offer.GetDiscountOriginalPrice(iapPrice: true) ?? "") { Money = MoneyPrice }
        : Listing != null ? new(Offer.PrimaryCost.Id, Offer.FromMarket(Listing.ListPrice))
        : In(Offer.GetPrice(UIHost.Current.Player));

    /// <summary>What it cost before was in the offer's first currency.</summary>
    Price In(CurrencyDetails cost) =>
        new(
            cost.Id,
            cost.Value,
            cost == Offer.PrimaryCost ? Offer.GetDiscountOriginalPrice(iapPrice: false) ?? "" : ""
        );

    /// <summary>How many are left of how many; empty where there is no limit to tell.</summary>
    public string Counter
    {
        get
        {
            if (Listing != null)
                return Listing.TotalCount > 0 ? $"{Listing.TotalCount - Listing.ListedCount}/{Listing.TotalCount}" : "";
            if (!Store.ObtainIndicator || Offer.Pulls == 0 || Entry is not { } entry)
                return "";
            var bought = UIHost.Current.User.ProfileServerData.UserStoreInfo.GetUserStoreInfoDefinitionBySlugId(
                entry.Slug
            );
            return $"{Math.Max(0, Offer.Pulls - (bought?.Pulls ?? 0))}/{Offer.Pulls}";
        }
    }

    /// <summary>Until when it is there; empty for what stays.</summary>
    public string Timer =>
        Listing is { HasSaleEnd: true } ? TimerComponentUI.Countdown(Listing.SaleEnd)
        : IsAvailable ? TimerComponentUI.Countdown(End)
        : "";

    /// <summary>Tickets stay on the shelf for longer than they are of use.</summary>
    DateTime End =>
        HoldsTicket
        && UIHost.Current.User.ProfileServerData.BattlePassServerData is { BattlePassDefinition: var season }
            ? season.CurrentEndTime
            : Store.EndDate;

    /// <summary>When what is sold out is back; empty for what isn't, or never will be.</summary>
    public string Return =>
        Entry?.ReturnsAt(UIHost.Current.User) is { } back
            ? TimerComponentUI.TimeLeft(back, Kit.Loc("Store_BackIn"))
            : "";

    /// <summary>Bought, and never back.</summary>
    public bool IsGone => !IsAvailable && Return == "";

    static IAPHandler? Shop => StoreUpdater.Exists ? StoreUpdater.Instance.IAPHandler : null;

    string MoneyPrice => Shop?.GetLocalizedPriceByStoreDetailData(Offer) ?? $"$ {Offer.IAPPrice}";

    /// <summary>All that this player can see, in the order of the shelves.</summary>
    public static IEnumerable<StoreItem> OnSale(User user, bool sellsForMoney, bool hasFilms, bool hasMarket) =>
        (
            from entry in user.UserStore?.UserStoreDetails.Values ?? []
            where sellsForMoney || !entry.Offer.IsRealItem
            where hasFilms || !entry.StoreData.IsWatchToEarn
            select new StoreItem(entry.StoreData, entry.Offer)
        )
            .Concat(hasMarket ? Listed(user) : [])
            .OrderBy(item => item.Store.Order);

    /// <summary>One listing for each store, unless it has ended or is sold out.</summary>
    static IEnumerable<StoreItem> Listed(User user) =>
        from listing in user.MarketPlace?.GetMarketPlaceDefinitionsByGachaType(EGachaType.NFT) ?? []
        let store = listing.MarketPlaceAttributesDefinition!.StoreData!
        where !listing.HasSaleEnd || listing.SaleEnd > UIHost.Current.Clock.UtcNow
        where listing.IsUnlimited || listing.ListedCount > 0 || listing.TotalCount < 1
        group listing by store into same
        select new StoreItem(same.Key, same.Key.ListStoreDetails[0], same.Last());
}
