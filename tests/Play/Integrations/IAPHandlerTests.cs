using VexoGame.Integrations.Platform;
using VexoGame.Integrations.Purchases;
using VexoGame.Services;

namespace VexoGame.Tests.Play.Integrations;

/// <summary>The handler between a shop that does as it is told and the real backend.</summary>
public sealed class IAPHandlerTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();
    readonly Shop _shop = new();
    readonly IAPHandler _handler;
    readonly List<string> _late = [];

    public IAPHandlerTests()
    {
        _handler = new IAPHandler(_game.Core.Orvix, _shop);
        _handler.OnPurchaseSucceededEvent += (product, _) => _late.Add(product.Id);
    }

    public void Dispose() => _game.Dispose();

    sealed class Shop : IPurchasing
    {
        IPurchasingListener? _listener;

        public static readonly Product Pouch = new("gem_pouch", "Pouch", "2,99 €", 2.99m, "EUR");

        /// <summary>What the player does.</summary>
        public Action<IPurchasingListener> Answer { get; set; } = _ => { };
        public List<string> Confirmed { get; } = [];
        public bool IsOpen { get; set; } = true;

        public void Initialize(IReadOnlyCollection<string> productIds, IPurchasingListener listener)
        {
            _listener = listener;
            if (IsOpen)
                listener.OnInitialized([Pouch]);
            else
                listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable, "");
        }

        public void InitiatePurchase(Product product) => Answer(_listener!);

        public void ConfirmPendingPurchase(Product product) => Confirmed.Add(product.Id);

        public void Deliver(string token) =>
            _listener!.ProcessPurchase(Pouch with { Receipt = IAPReceipts.Write("Test", token) });
    }

    string PaidToken()
    {
        string token = "";
        _game.Do(async () =>
            token =
                (
                    await _game.Core.Orvix.DoRequest(
                        "/till/purchases",
                        "Pay",
                        PellamGames.Orvix.Transports.RequestMethod.Post,
                        new { product = "gem_pouch" }
                    )
                )
                    .Value
                    .Data["purchaseToken"] as string
                ?? ""
        );
        return token;
    }

    PurchaseFailureReason? Buy()
    {
        var store = _game.Core.GameData.Stores.Stores["gem_pouch"];
        var outcome = _handler.PurchaseByStoreDetailData("gem_pouch_0", store.ListStoreDetails[0], store);
        _game.Until(() => outcome.IsCompleted);
        return outcome.Result.Failed(out var error) ? error.PurchaseFailureReason : null;
    }

    void Open() => _handler.Initialize([_game.Core.GameData.Stores.Stores["gem_pouch"]]);

    [Fact]
    public void Each_end_of_a_purchase_has_its_reason_and_only_a_granted_one_is_confirmed()
    {
        _shop.IsOpen = false;
        Open();
        Assert.Equal(PurchaseFailureReason.PurchasingUnavailable, Buy());
        _shop.IsOpen = true;
        Open();
        Assert.Equal(
            "2,99 €",
            _handler.GetLocalizedPriceByStoreDetailData(
                _game.Core.GameData.Stores.Stores["gem_pouch"].ListStoreDetails[0]
            )
        );
        _shop.Answer = shop => shop.OnPurchaseFailed(Shop.Pouch, PurchaseFailureReason.UserCancelled, "");
        Assert.Equal(PurchaseFailureReason.UserCancelled, Buy());
        _shop.Answer = _ => _shop.Deliver("forged");
        Assert.Equal(PurchaseFailureReason.SignatureInvalid, Buy());
        Assert.Empty(_shop.Confirmed);

        string token = PaidToken();
        _shop.Answer = _ => _shop.Deliver(token);
        Assert.Null(Buy());
        Assert.Equal(["gem_pouch"], _shop.Confirmed);
        Assert.Empty(_late);
    }

    [Fact]
    public void What_is_delivered_twice_at_once_is_checked_once_and_told_of_once()
    {
        Open();
        string token = PaidToken();
        _shop.Deliver(token);
        _shop.Deliver(token);
        _game.Until(() => _shop.Confirmed.Count > 0);
        _game.Run(1);
        Assert.Equal((1, 1), (_shop.Confirmed.Count, _late.Count));
    }
}
