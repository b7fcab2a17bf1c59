using VexoGame.Services;

namespace VexoGame.Integrations.Platform;

/// <summary>Something that is sold for money, as the shop that takes the money describes it.</summary>
/// <param name="PriceText">The price as players read it, in their own currency.</param>
public sealed record Product(string Id, string Title, string PriceText, decimal Price, string Currency)
{
    public bool AvailableToPurchase { get; init; } = true;

    /// <summary>What proves that it was paid; empty as long as it isn't. Never logged.</summary>
    public string Receipt { get; init; } = "";
}

/// <summary>Why a shop can't sell anything.</summary>
public enum InitializationFailureReason
{
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown,
}

/// <summary>A shop that takes money. What was paid stays open there until it is confirmed.</summary>
public interface IPurchasing
{
    /// <summary>
    /// Registers what will be sold. The answer comes to the listener, and after it whatever was paid and never confirmed.
    /// </summary>
    void Initialize(IReadOnlyCollection<string> productIds, IPurchasingListener listener);

    /// <summary>Asks the player to pay. The answer comes to the listener.</summary>
    void InitiatePurchase(Product product);

    /// <summary>The player has got what was paid for.</summary>
    void ConfirmPendingPurchase(Product product);
}

/// <summary>Hears what the shop has to say.</summary>
public interface IPurchasingListener
{
    void OnInitialized(IReadOnlyList<Product> products);

    void OnInitializeFailed(InitializationFailureReason reason, string message);

    /// <summary>Something was paid: its receipt is in the product.</summary>
    void ProcessPurchase(Product product);

    void OnPurchaseFailed(Product product, PurchaseFailureReason reason, string message);
}
