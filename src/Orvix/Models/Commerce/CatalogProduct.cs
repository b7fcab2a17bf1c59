/*
 * Holds a product as the player sees it, with the items it brings and the ways to pay for it.
 */
namespace PellamGames.Orvix.Models;

/// <summary>A product as it is offered to the player.</summary>
public class CatalogProduct : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("tags")]
    public List<string>? Tags { get; set; }

    [Key("items")]
    public List<CatalogProductItem>? Items { get; set; }

    /// <summary>
    /// The converter picks a class for each entry by its backend and has none for an unknown one,
    /// so check entries for null. Starts empty, while Tags and Items start as null.
    /// </summary>
    [Key("payment_options", Converter = typeof(PaymentOption.Converter))]
    public List<PaymentOption?> PaymentOptions { get; set; } = [];
}

/// <summary>An item that comes with a product.</summary>
public class CatalogProductItem : Model
{
    [Key("item")]
    public InventoryItemDefinition? ItemDefinition { get; set; }

    [Key("quantity")]
    public int Quantity { get; set; }

    [Key("currency_source_slug")]
    public string? CurrencySourceSlug { get; set; }
}
