/*
 * Reads products, sales and the player's own catalogue and purchases, and carries a purchase
 * through its requests under `/commerce`. Paths with `me` take no account id. A purchase starts
 * with PurchaseProduct, and its id is what FinalizePurchase and LoadPurchase ask for.
 */
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Services;

/// <summary>What is for sale, by which way to pay, and what the player has bought.</summary>
public sealed class CommerceService(Context context) : Service(context)
{
    public Task<Product?> LoadProduct(string slug, ProductLoadOptions? options = null) =>
        Get<Product>($"/commerce/products/{slug}", options);

    public Task<List<Product>?> LoadProducts(ProductListOptions? options = null) =>
        Get<List<Product>>($"/commerce/products", options);

    public Task<Sale?> LoadSale(string slug, Options? options = null) => Get<Sale>($"/commerce/sales/{slug}", options);

    public Task<List<Sale>?> LoadSales(Options? options = null) => Get<List<Sale>>($"/commerce/sales", options);

    public Task<List<CatalogProduct>?> LoadCatalog(CatalogProductLoadOptions? options = null) =>
        Get<List<CatalogProduct>>($"/commerce/catalog/me/products", options);

    public Task<CatalogProduct?> LoadCatalogProduct(string slug, CatalogProductLoadOptions? options = null) =>
        Get<CatalogProduct>($"/commerce/catalog/me/products/{slug}", options);

    /// <summary>
    /// The body's `price_slug` is spelled as it is sent, so renaming it changes the request. Null
    /// options are replaced by a new PurchaseOptions, so any defaults that type sets still apply.
    /// </summary>
    public Task<Purchase?> PurchaseProduct(string slug, string priceSlug, PurchaseOptions? options = null) =>
        Post<Purchase>(
            $"/commerce/catalog/me/products/{slug}/purchase",
            new { price_slug = priceSlug },
            options ?? new()
        );

    /// <summary>
    /// The body takes its key from the parameter's name: renaming `authorized` would change what is
    /// sent. False is sent too, not left out.
    /// </summary>
    public Task<Purchase?> FinalizePurchase(string purchaseId, bool authorized, Options? options = null) =>
        Post<Purchase>($"/commerce/purchases/me/{purchaseId}/finalize", new { authorized }, options);

    public Task<Purchase?> LoadPurchase(string purchaseId, Options? options = null) =>
        Get<Purchase>($"/commerce/purchases/me/{purchaseId}", options);

    public Task<PurchasePageResult?> LoadPurchases(PurchaseListOptions? options = null) =>
        Get<PurchasePageResult>($"/commerce/purchases/me", options);

    /// <summary>
    /// Gives the bare OrvixResponse instead of a model, so the caller has to read the content.
    /// </summary>
    public Task<OrvixResponse> LoadNintendoFirstPartyRightsInfo(NintendoRightsListOptions? options = null) =>
        Get($"/commerce/nintendo/rights/me", options ?? new());

    /// <summary>
    /// Though a GET, it hands over `prices` as a third argument, apart from the options; the key
    /// again follows the parameter's name.
    /// </summary>
    public Task<List<Product>?> GetRedeemableProducts(
        ProductPaymentBackend platform,
        List<ProductPrice> prices,
        Options? options = null
    ) => Get<List<Product>>($"/commerce/catalog/{platform}/products/redeemable", options, new { prices });

    public Task<OrvixResponse> GetTwitchEntitlements(string accountId, Options? options = null) =>
        Get($"/commerce/twitch/entitlements/{accountId}", options);
}
