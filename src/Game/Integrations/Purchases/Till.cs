using System.Globalization;
using PellamGames.Orvix.Transports;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Integrations.Platform;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Integrations.Purchases;

/// <summary>
/// The shop of the embedded backend. It takes play money, so it knows no card, no name and no address.
/// </summary>
public sealed class Till(OrvixSDK orvix, GameData game) : IPurchasing
{
    const string Purchases = "/till/purchases";

    IPurchasingListener? _listener;

    IEnumerable<StoreDetailData> Offers => game.Stores.Stores.Values.SelectMany(store => store.ListStoreDetails);

    public void Initialize(IReadOnlyCollection<string> productIds, IPurchasingListener listener)
    {
        _listener = listener;
        listener.OnInitialized([.. productIds.Select(Describe)]);
        TaskTools.CheckAndCatchExceptions(DeliverPaid());
    }

    public void InitiatePurchase(Product product) => TaskTools.CheckAndCatchExceptions(Sell(product));

    /// <summary>The backend has crossed it off by handing it over.</summary>
    public void ConfirmPendingPurchase(Product product) { }

    /// <summary>What was paid for when the game ended. What content no longer knows keeps nothing else back.</summary>
    async Task DeliverPaid()
    {
        var paid = await orvix.DoRequest(Purchases, "PaidPurchases", RequestMethod.Get);
        if (paid.Failed(out _))
            return;
        foreach (var purchase in paid.Value.Data.Maps("purchases"))
            if (Offers.Any(offer => offer.IAP == purchase.Text("product")))
                Deliver(Describe(purchase.Text("product")), purchase.Text("purchaseToken"));
    }

    async Task Sell(Product product)
    {
        if (!await TillModal.Ask(product))
        {
            _listener!.OnPurchaseFailed(product, PurchaseFailureReason.UserCancelled, "");
            return;
        }
        var paid = await orvix.DoRequest(Purchases, "Pay", RequestMethod.Post, new { product = product.Id });
        if (paid.Failed(out var error))
            _listener!.OnPurchaseFailed(
                product,
                error.IsUnanswered ? PurchaseFailureReason.Unknown : PurchaseFailureReason.PaymentDeclined,
                error.ForBuyer().Message ?? ""
            );
        else
            Deliver(product, paid.Value.Data.Text("purchaseToken"));
    }

    void Deliver(Product product, string token) =>
        _listener!.ProcessPurchase(product with { Receipt = IAPReceipts.Write("Till", token) });

    Product Describe(string productId)
    {
        var offer = Offers.First(offer => offer.IAP == productId);
        decimal price = Math.Round((decimal)offer.IAPPrice, 2);
        string text = Kit.Loc("Till_Price").Replace("{0}", price.ToString("N2", CultureInfo.CurrentCulture));
        return new(productId, offer.GetName, text, price, "USD");
    }
}
