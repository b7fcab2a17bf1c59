using System.Globalization;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Platform;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Services;

namespace VexoGame.Integrations.Purchases;

/// <summary>
/// Stands between the shop that takes money and the backend that grants what was paid for. A purchase is confirmed at
/// the shop only once the backend has granted it; until then the shop delivers it again at every start.
/// </summary>
public sealed class IAPHandler(OrvixSDK orvix, IPurchasing shop) : IPurchasingListener
{
    const string kAnalyticStart = "start";
    const string kAnalyticConfirmed = "confirmed";
    const string kAnalyticRejected = "rejected";

    /// <summary>What the backend calls the reasons why it grants nothing.</summary>
    enum ResponseCode
    {
        Undefined = 0,
        AccountNotFound = 10,
        ProductNotFound = 80,
        ProductNotAvailable = 81,
        StoreNotAvailable = 400,
    }

    /// <summary>What a product buys, and where the backend finds it.</summary>
    sealed record Container(string Slug, StoreDetailData Offer, StoreData Store);

    readonly Dictionary<string, Product> _products = [];
    readonly Dictionary<string, TaskCompletionSource<Outcome<IReadOnlyList<RewardDetails>>>> _buyers = [];
    readonly HashSet<string> _beingChecked = [];
    readonly SemaphoreSlim _turn = new(1, 1);
    Dictionary<string, Container> _containers = [];

    /// <summary>Something from an earlier time has been granted, for which nobody waits.</summary>
    public event Action<Product, IReadOnlyList<RewardDetails>>? OnPurchaseSucceededEvent;

    public bool IsInitialized { get; private set; }

    /// <summary>Registers what these stores sell for money. While that stays the same, the shop is not troubled again.</summary>
    public void Initialize(IEnumerable<StoreData> stores)
    {
        var containers = (
            from store in stores
            from offer in store.SlugsStoreDetails
            where offer.Value.IsRealItem
            select new Container(offer.Key, offer.Value, store)
        )
            .DistinctBy(container => container.Offer.IAP)
            .ToDictionary(container => container.Offer.IAP);
        bool isKnown = IsInitialized && containers.Keys.ToHashSet().SetEquals(_containers.Keys);
        _containers = containers;
        if (isKnown)
            return;
        IsInitialized = false;
        foreach (string product in containers.Keys)
            Logger.Log($"[IAPHandler.Initialize] Adding product to IAP catalog: {product}");
        shop.Initialize(containers.Keys, this);
    }

    /// <summary>
    /// Lets the player pay for an offer. Ends when the backend has granted it, or with the reason why nothing came of it.
    /// </summary>
    public Task<Outcome<IReadOnlyList<RewardDetails>>> PurchaseByStoreDetailData(
        string slug,
        StoreDetailData storeDetailData,
        StoreData storeData
    )
    {
        if (!IsValidProductIAP(storeDetailData.IAP, out var product))
            return Refuse(
                IsInitialized ? PurchaseFailureReason.ProductUnavailable : PurchaseFailureReason.PurchasingUnavailable
            );
        var buyer = new TaskCompletionSource<Outcome<IReadOnlyList<RewardDetails>>>();
        if (_beingChecked.Contains(product.Id) || !_buyers.TryAdd(product.Id, buyer))
            return Refuse(PurchaseFailureReason.ExistingPurchasePending);
        _containers[product.Id] = new(slug, storeDetailData, storeData);
        shop.InitiatePurchase(product);
        return buyer.Task;

        static Task<Outcome<IReadOnlyList<RewardDetails>>> Refuse(PurchaseFailureReason reason)
        {
            Logger.LogError(
                reason == PurchaseFailureReason.PurchasingUnavailable
                    ? "[IAPHandler.BuyProduct] Service is not initialized"
                    : $"[IAPHandler.BuyProduct] Refused: {reason}"
            );
            return Task.FromResult<Outcome<IReadOnlyList<RewardDetails>>>(
                new OrvixErrorInfo(reason.ToString(), "") { PurchaseFailureReason = reason }
            );
        }
    }

    /// <summary>The price as the shop writes it, or as the game's own table has it.</summary>
    public string GetLocalizedPriceByStoreDetailData(StoreDetailData storeDetailData) =>
        IsValidProductIAP(storeDetailData.IAP, out var product) && product.PriceText != ""
            ? product.PriceText
            : "$ " + storeDetailData.IAPPrice.ToString(CultureInfo.CurrentCulture);

    public bool IsValidProductIAP(
        string itemId,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Product? product
    ) => _products.TryGetValue(itemId, out product) && IsInitialized && product.AvailableToPurchase;

    void IPurchasingListener.OnInitialized(IReadOnlyList<Product> products)
    {
        Logger.Log($"[IAPHandler.OnInitialized] Quantity of products from the Native store: {products.Count}");
        _products.Clear();
        foreach (var product in products)
        {
            _products[product.Id] = product;
            Logger.Log(
                $"[IAPHandler.OnInitialized] ItemId: {product.Id} Title: {product.Title} Price: {product.PriceText} "
                    + $"CanPurchase: {product.AvailableToPurchase}"
            );
            if (!product.AvailableToPurchase)
                Logger.LogError($"[IAPHandler.OnInitialized] Queried but not available to purchase: {product.Id}");
        }
        IsInitialized = true;
    }

    void IPurchasingListener.OnInitializeFailed(InitializationFailureReason reason, string message)
    {
        if (reason != InitializationFailureReason.NoProductsAvailable)
            Logger.LogError(
                $"[IAPHandler.OnInitializeFailed] InitializationFailureReason: {reason}. Message: {message}"
            );
    }

    void IPurchasingListener.ProcessPurchase(Product product)
    {
        if (product.Receipt == "")
            Logger.LogWarning(
                "[IAPHandler.ProcessPurchase] Attempted to process purchase with no receipt. Ignoring..."
            );
        else if (_beingChecked.Add(product.Id)) // the shop may deliver again what is being checked
            TaskTools.CheckAndCatchExceptions(Check(product));
    }

    void IPurchasingListener.OnPurchaseFailed(Product product, PurchaseFailureReason reason, string message)
    {
        Logger.LogError($"[IAPHandler.OnPurchaseFailed] {product.Id}: {reason}");
        Answer(product, new OrvixErrorInfo(reason.ToString(), message) { PurchaseFailureReason = reason });
    }

    /// <summary>The backend checks one after the other.</summary>
    async Task Check(Product product)
    {
        Logger.Log($"[IAPHandler.ProcessPurchase] Processing transaction: {product.Id}");
        Outcome<IReadOnlyList<RewardDetails>> outcome = OrvixErrorInfo.From(new InvalidOperationException());
        await _turn.WaitAsync();
        try
        {
            outcome = await SendRequestToOrvix(product);
        }
        catch (Exception fault)
        {
            Logger.LogException(
                fault,
                $"[IAPHandler.ProcessPurchase] Error when is trying to validate product {product.Id}"
            );
        }
        finally
        {
            _turn.Release();
            _beingChecked.Remove(product.Id);
            Answer(product, outcome);
        }
    }

    async Task<Outcome<IReadOnlyList<RewardDetails>>> SendRequestToOrvix(Product product)
    {
        string token = IAPReceipts.ReadPurchaseToken(product.Receipt);
        if (!_containers.TryGetValue(product.Id, out var container))
            return new OrvixErrorInfo("ProductNotAvailable", "")
            {
                PurchaseFailureReason = PurchaseFailureReason.ProductUnavailable,
            };
        Tell(kAnalyticStart, product, container);
        var outcome = await orvix.StoreServices.ConfirmPurchase(container.Slug, EPlatform.Google, token);
        if (outcome.Failed(out var error))
        {
            Logger.LogError(
                $"[IAPHandler.RequestFailed] Error when trying to make a purchase from the productId: '{product.Id}'. "
                    + $"Orvix Error info: {(ResponseCode)error.StatusCode}"
            );
            Tell(kAnalyticRejected, product, container);
            return error with { PurchaseFailureReason = ReasonOf((ResponseCode)error.StatusCode) };
        }
        Tell(kAnalyticConfirmed, product, container, outcome.Value);
        shop.ConfirmPendingPurchase(product);
        return outcome;
    }

    static PurchaseFailureReason ReasonOf(ResponseCode status) =>
        status switch
        {
            ResponseCode.AccountNotFound => PurchaseFailureReason.SignatureInvalid,
            ResponseCode.ProductNotFound or ResponseCode.ProductNotAvailable or ResponseCode.StoreNotAvailable =>
                PurchaseFailureReason.ProductUnavailable,
            _ => PurchaseFailureReason.Unknown,
        };

    /// <summary>Whoever waits hears how it ended. Failures of earlier purchases stay between us and the shop.</summary>
    void Answer(Product product, Outcome<IReadOnlyList<RewardDetails>> outcome)
    {
        if (_buyers.Remove(product.Id, out var buyer))
            buyer.SetResult(outcome);
        else if (outcome.Succeeded)
            OnPurchaseSucceededEvent?.Invoke(product, outcome.Value);
    }

    static void Tell(
        string status,
        Product product,
        Container container,
        IReadOnlyList<RewardDetails>? rewards = null
    ) =>
        AnalyticsManager.SendIapPurchaseAnalytic(
            container.Store,
            container.Offer,
            status,
            rewards,
            product.Currency,
            product.PriceText
        );
}
