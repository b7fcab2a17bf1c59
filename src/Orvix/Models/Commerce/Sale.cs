namespace PellamGames.Orvix.Models;

/// <summary>A time of lower prices.</summary>
public class Sale : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("discounts")]
    public List<Discount>? Discounts { get; set; }

    [Form("enabled", Rendered = true)]
    public bool Enabled { get; set; }

    [Form("enabled")]
    public CalendarControlled? EnabledCalendarControlled { get; set; }
}

/// <summary>What a sale takes off, and where.</summary>
public class Discount : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("products")]
    public List<DiscountProductPrice>? Products { get; set; }

    [Key("payment_backend")]
    public ProductPaymentBackend PaymentBackend { get; set; }

    [Key("type_class")]
    public string? TypeClass { get; set; }

    [Key("type_options")]
    public Dictionary<string, object?>? TypeOptions { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>The prices of a product that a discount lowers.</summary>
public class DiscountProductPrice : Model
{
    [Key("slug")]
    public string? ProductSlug { get; set; }

    [Key("prices")]
    public List<string>? PriceSlugs { get; set; }
}
