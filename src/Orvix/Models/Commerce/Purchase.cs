namespace PellamGames.Orvix.Models;

/// <summary>Whether a purchase has succeeded.</summary>
public enum PurchaseState
{
    [StrValue("open")]
    Open = 0,

    [StrValue("finalized")]
    Finalized = 1,

    [StrValue("transient_failure")]
    TransientFailure = 2,

    [StrValue("permanent_failure")]
    PermanentFailure = 3,
}

/// <summary>How far a purchase has come.</summary>
public enum PurchaseStage
{
    [StrValue("open")]
    Open = 0,

    [StrValue("pending")]
    Pending = 1,

    [StrValue("verified")]
    Verified = 2,

    [StrValue("completed")]
    Completed = 3,

    [StrValue("cancelled")]
    Cancelled = 4,
}

/// <summary>Why a purchase has failed.</summary>
public enum FailureReason
{
    [StrValue("unknown_error")]
    UnknownError = 0,

    [StrValue("general_error")]
    GeneralError = 1,

    [StrValue("response_error")]
    ResponseError = 2,

    [StrValue("network_error")]
    NetworkError = 3,

    [StrValue("service_unavailable")]
    ServiceUnavailable = 4,

    [StrValue("insufficient_funds")]
    InsufficientFunds = 5,

    [StrValue("orvix_inventory_failure")]
    OrvixInventoryFailure = 6,

    [StrValue("invalid_authorization")]
    InvalidAuthorization = 7,

    [StrValue("invalid_purchase_receipt")]
    InvalidPurchaseReceipt = 8,
}

/// <summary>Something that the player has bought, or tried to.</summary>
public class Purchase : EntityModel
{
    [Key("product_slug")]
    public string? ProductSlug { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("product_name")]
    public string? ProductName { get; set; }

    [Key("order_id")]
    public long OrderId { get; set; }

    [Key("state")]
    public PurchaseState State { get; set; }

    [Key("stage")]
    public PurchaseStage Stage { get; set; }

    /// <summary>Says something only if the purchase has failed.</summary>
    [Key("reason")]
    public FailureReason FailReason { get; set; }

    /// <summary>What the purchase has changed in the inventory.</summary>
    [Key("inventory_modifications", Converter = typeof(InventoryModificationConverter))]
    public List<InventoryModification?> InventoryModifications { get; set; } = [];

    [Key("payment_option", Converter = typeof(PaymentOption.Converter))]
    public PaymentOption? PaymentOption { get; set; }
}

/// <summary>What the game adds to one of the items that are bought.</summary>
public class ItemMetadata : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("data")]
    public Dictionary<object, object?>? Data { get; set; }
}

public sealed class PurchasePageResult() : PagedResults<Purchase>("purchases");
