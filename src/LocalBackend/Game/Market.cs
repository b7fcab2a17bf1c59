using VexoGame.LocalBackend.Http;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>
/// The market for wrestlers who live in a wallet. Nobody else trades there: it has what the store's sheet says, and not
/// for those who have that wrestler already.
/// </summary>
static class Market
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("GET", "nft-marketplace-items", List),
        Endpoint.Game("POST", "custom-nft-purchase", Buy),
    ];

    sealed record Listing(StoreData Store, StoreDetailData Offer, WrestlerData Wrestler);

    /// <summary>One wrestler each: clients show the last whom an offer holds.</summary>
    static IEnumerable<Listing> Listings(this Call call) =>
        from store in call.Backend.HasWallets ? call.LiveStores(onMarket: true) : []
        let offer = store.ListStoreDetails[0]
        let wrestler = offer
            .StoreDetailGuaranteedDefinitions.Select(sold =>
                call.Game.Characters.GetWrestler(sold.ItemRewardDefinition.Id)
            )
            .LastOrDefault(wrestler => wrestler != null)
        where wrestler != null && !call.Player.Wrestlers.Exists(owned => owned.Slug == wrestler.ID)
        select new Listing(store, offer, wrestler);

    static object List(Call call) =>
        new
        {
            results = call.Listings()
                .Select(listing => new
                {
                    name = listing.Wrestler.Name,
                    stackId = listing.Store.Id,
                    listInfo = new { listPrice = $"{listing.Offer.Cost}" },
                    attributes = new { id = listing.Wrestler.ID, saleId = listing.Store.Id },
                }),
        };

    static object Buy(Call call, string saleId, string walletKey)
    {
        call.Own(walletKey);
        var (_, offer, wrestler) = Check.Found(
            call.Listings().FirstOrDefault(listing => listing.Store.Id == saleId),
            "NotAvailable",
            "This offer isn't available any more."
        );
        call.Pay(offer.PrimaryCost.Id, offer.FromMarket(offer.Cost));
        call.Sign(wrestler).IsAscended = true;
        return new { };
    }
}
