/*
 * Names the payment backends and gives each a class for its configured price. The converter is set
 * up with the key "backend_name", and its Make turns the kind into a new object of the matching
 * class. PaymentOption uses the same enum for the prices offered to players but has its own
 * classes and its own switch, so a new backend has to be added in both places.
 */
namespace PellamGames.Orvix.Models;

/// <summary>The ways to pay.</summary>
public enum ProductPaymentBackend
{
    /// <summary>
    /// Is the default value of the enum, yet has a string of its own, "none". Neither converter has
    /// a class for it.
    /// </summary>
    [StrValue("none")]
    Unknown = 0,

    [StrValue("orvix-inventory")]
    OrvixInventory = 1,

    [StrValue("ps4-inventory")]
    PS4Inventory = 2,

    [StrValue("xb1-inventory")]
    XB1Inventory = 3,

    [StrValue("steam-mtx")]
    SteamMTX = 4,

    [StrValue("apple-service")]
    AppleService = 5,

    [StrValue("google-service")]
    GoogleService = 6,

    [StrValue("nintendo-service")]
    NintendoService = 7,

    [StrValue("discord-service")]
    DiscordService = 8,
}

/// <summary>A product's price for one way to pay; each way has its own class.</summary>
public abstract class PriceConfiguration : Model
{
    /// <summary>
    /// Isn't derived from the class: a PS4PriceConfiguration made by hand still says Unknown here
    /// until PS4Inventory is assigned.
    /// </summary>
    [Key("backend_name")]
    public ProductPaymentBackend Backed { get; set; }

    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }
}

/// <summary>Paid with items of the inventory.</summary>
public class OrvixInventoryPriceConfiguration : PriceConfiguration
{
    [Key("items")]
    public List<OrvixItem>? Items { get; set; }
}

/// <summary>Paid in a store that knows the product by an id of its own.</summary>
public abstract class ItemPriceConfiguration : PriceConfiguration
{
    [Key("item_id")]
    public string? ItemId { get; set; }
}

/// <summary>
/// Has the same keys as the other plain stores, so only the type and Backed tell them apart.
/// </summary>
public class ApplePriceConfiguration : ItemPriceConfiguration;

public class GooglePriceConfiguration : ItemPriceConfiguration;

public class NintendoPriceConfiguration : ItemPriceConfiguration;

public class DiscordPriceConfiguration : ItemPriceConfiguration;

public class PS4PriceConfiguration : ItemPriceConfiguration
{
    [Key("quantity")]
    public long Quantity { get; set; }

    [Key("service_label")]
    public long ServiceLabel { get; set; }
}

/// <summary>
/// Holds an item id and a quantity, but no "xbox_service" as ProductPrice.XB1 does.
/// </summary>
public class XB1PriceConfiguration : ItemPriceConfiguration
{
    [Key("quantity")]
    public long Quantity { get; set; }
}

/// <summary>Paid in any of several currencies.</summary>
public class SteamMTXPriceConfiguration : PriceConfiguration
{
    /// <summary>
    /// The values are untyped and can be null, so check an amount before casting it.
    /// </summary>
    [Key("currencies")]
    public Dictionary<string, object?>? Currencies { get; set; }
}

/// <summary>Reads each price as the class of its way to pay.</summary>
public sealed class PriceConfigurationConverter()
    : KindConverter<ProductPaymentBackend, PriceConfiguration>("backend_name")
{
    /// <summary>
    /// For "steam-mtx" the kind is SteamMTX, and the result is a new SteamMTXPriceConfiguration
    /// with its keys still unfilled. A kind without a case gives null, so users of the converter
    /// must expect prices that are missing.
    /// </summary>
    protected override PriceConfiguration? Make(ProductPaymentBackend backend) =>
        backend switch
        {
            ProductPaymentBackend.OrvixInventory => new OrvixInventoryPriceConfiguration(),
            ProductPaymentBackend.PS4Inventory => new PS4PriceConfiguration(),
            ProductPaymentBackend.XB1Inventory => new XB1PriceConfiguration(),
            ProductPaymentBackend.SteamMTX => new SteamMTXPriceConfiguration(),
            ProductPaymentBackend.AppleService => new ApplePriceConfiguration(),
            ProductPaymentBackend.GoogleService => new GooglePriceConfiguration(),
            ProductPaymentBackend.NintendoService => new NintendoPriceConfiguration(),
            ProductPaymentBackend.DiscordService => new DiscordPriceConfiguration(),
            _ => null,
        };
}
