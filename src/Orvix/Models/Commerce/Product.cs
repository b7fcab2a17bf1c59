namespace PellamGames.Orvix.Models;

/// <summary>Something that the backend's store sells.</summary>
public class Product : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    /// <summary>Null if the name is localized: then it is in <see cref="NameLocalization"/> only.</summary>
    [Form("name")]
    public string? Name { get; set; }

    [Form("name")]
    public Localize? NameLocalization { get; set; }

    [Form("description", Rendered = true)]
    public string? Description { get; set; }

    [Form("description")]
    public Localize? DescriptionLocalization { get; set; }

    [Form("visible", Rendered = true)]
    public bool Visible { get; set; }

    [Form("visible")]
    public CalendarControlled? VisibleCalendarControlled { get; set; }

    [Key("tags")]
    public List<string>? Tags { get; set; }

    [Form("available_for_purchase", Rendered = true)]
    public bool AvailableForPurchase { get; set; }

    [Form("available_for_purchase")]
    public CalendarControlled? AvailableForPurchaseCalendarControlled { get; set; }

    /// <summary>What the buyer gets.</summary>
    [Key("items")]
    public List<OrvixItem>? Items { get; set; }

    /// <summary>One price for each way to pay.</summary>
    [Key("prices", Converter = typeof(PriceConfigurationConverter))]
    public List<PriceConfiguration?> Prices { get; set; } = [];
}

/// <summary>An item of the inventory that is granted or charged.</summary>
public class OrvixItem : Model
{
    [Key("inventory_item_slug")]
    public string? InventoryItemSlug { get; set; }

    [Key("quantity")]
    public long Quantity { get; set; }

    [Key("currency_source_slug")]
    public string? CurrencySourceSlug { get; set; }
}
