using System.Globalization;
using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Player.Stores;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>A wrestler from the market, whom the player would hold in a wallet.</summary>
sealed class StoreNFTPack(StoreItem item, Func<StorePack, Task> purchaseRequest) : StorePack(item, purchaseRequest)
{
    protected override SkiaSharp.SKColor Colour => Theme.Rarity(WrestlerOf(Item)?.Data.Rarity ?? ERarity.UNKNOWN);

    protected override string Line =>
        WrestlerOf(Item) is { } wrestler ? $"{wrestler.Data.Name}. {BonusText}" : BonusText;

    /// <summary>Whoever is sold; none for a listing of something else.</summary>
    public static WrestlerTemplate? WrestlerOf(StoreItem item)
    {
        var game = UIHost.Current.GameData;
        return item
            .Offer.StoreDetailGuaranteedDefinitions.Select(sold =>
                game.Characters.GetWrestler(sold.ItemRewardDefinition.Id.Replace("_NFT", ""))
            )
            .Where(data => data != null)
            .Select(data => new WrestlerTemplate(game, data!, data!.UnlockLevel, data.UnlockRank, isNft: true))
            .LastOrDefault();
    }

    /// <summary>A listing such as the market has them, for those who want to look at one.</summary>
    public static StoreItem Sample()
    {
        var stores = UIHost.Current.GameData.Stores;
        var store = stores.Stores.Values.First(store => store.GachaType == EGachaType.NFT);
        var listing = new MarketPlaceDefinition(
            new()
            {
                ["totalCount"] = 10L,
                ["listedCount"] = 4L,
                ["listInfo"] = new JsonMap { ["listPrice"] = "3" },
                ["attributes"] = new JsonMap { ["saleId"] = store.Id },
            },
            stores
        );
        return new(store, store.ListStoreDetails[0], listing);
    }

    /// <summary>What being held in a wallet adds to a wrestler.</summary>
    public static string BonusText =>
        Loc("Store_WalletBonus")
            .Replace(
                "{Percent}",
                UIHost.Current.GameData.GameConstants.TOTAL_NFT_MULTIPLIERS_AVERAGE.ToString(
                    "P0",
                    CultureInfo.CurrentCulture
                )
            );

    protected override Node Art(float size) =>
        Stack(
            WrestlerParts.Bust(() => WrestlerOf(Item)?.Data).With(art => art.Clip = 14),
            WrestlerParts.RankStars(() => WrestlerOf(Item)?.Rank ?? 0, 30).Align(Side.Middle, Side.End),
            Icon("linked-rings", 40, Theme.Green)
                .Align(Side.End, Side.Start)
                .Named("Wallet")
                .ShownIf(() => UIHost.Current.User.ProfileServerData.WalletInfo != null)
        );

    protected override TapButton BuyButton() => base.BuyButton().With(button => button.Face = Theme.Second);
}
