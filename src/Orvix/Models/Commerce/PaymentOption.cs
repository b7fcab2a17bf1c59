/*
 * Models the ways to pay for a product and what each of them costs. Two families of classes run
 * side by side: a ProductPrice for each backend, and a PaymentOption that binds this price type
 * through GenericPaymentOption for both the base and the final price. The converter chooses the
 * option's class by "backend_name", and the static Create methods go through that same converter.
 * A new backend needs an enum value, a price class, an option class and a case in Make.
 */
using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>What a product costs; each way to pay has its own class.</summary>
public abstract class ProductPrice : Model
{
    /// <summary>The price in a store that knows the product by an id of its own.</summary>
    public abstract class Item : ProductPrice
    {
        [Key("item_id")]
        public string? ItemId { get; set; }
    }

    /// <summary>
    /// Adds no keys to Item, but as a type of its own it keeps the price of one store from being
    /// assigned to the option of another.
    /// </summary>
    public class Apple : Item;

    public class Google : Item;

    public class Nintendo : Item;

    public class Discord : Item;

    public class PS4 : Item
    {
        [Key("quantity")]
        public long Quantity { get; set; }

        [Key("service_label")]
        public long ServiceLabel { get; set; }
    }

    public class XB1 : Item
    {
        [Key("quantity")]
        public long Quantity { get; set; }

        [Key("xbox_service")]
        public string? XboxService { get; set; }
    }

    /// <summary>
    /// Derives from ProductPrice directly and so has no item id; the price is a map of currencies.
    /// </summary>
    public class SteamMTX : ProductPrice
    {
        [Key("currencies")]
        public Dictionary<string, object?>? Currencies { get; set; }
    }

    public class Orvix : ProductPrice
    {
        [Key("items")]
        public List<OrvixItem>? Items { get; set; }
    }
}

/// <summary>A way in which the player can pay for a product, with the sales that lower its price.</summary>
public abstract class PaymentOption : Model
{
    /// <summary>
    /// The subclasses don't set this. An option made with new stays at Unknown until the value is
    /// read or assigned.
    /// </summary>
    [Key("backend_name")]
    public ProductPaymentBackend Backed { get; set; }

    [Key("price_slug")]
    public string? PriceSlug { get; set; }

    [Key("sales")]
    public List<string> Sales { get; set; } = [];

    [Key("sales_info")]
    public List<Sale> SalesInfo { get; set; } = [];

    /// <summary>
    /// Make has no class for some backends, so callers must be ready for null.
    /// </summary>
    public static PaymentOption? CreatePaymentOption(IDictionary? map) =>
        TypeConverter.GetConverter<Converter>().Read(map, null);

    /// <summary>
    /// Keeps order and length: an element that isn't a map is passed on as null, not dropped, so
    /// three elements give three entries. A null list gives an empty one.
    /// </summary>
    public static List<PaymentOption?> CreatePaymentOptions(IList? list) =>
        [.. (list ?? Array.Empty<object>()).Cast<object?>().Select(item => CreatePaymentOption(item as IDictionary))];

    /// <summary>The price before and after the sales.</summary>
    public abstract class GenericPaymentOption<T> : PaymentOption
        where T : ProductPrice
    {
        [Key("base_price")]
        public T? BasePrice { get; set; }

        [Key("final_price")]
        public T? FinalPrice { get; set; }
    }

    /// <summary>
    /// The price needs its full name, since a bare Orvix in here means this option class.
    /// </summary>
    public class Orvix : GenericPaymentOption<ProductPrice.Orvix>;

    public class PS4 : GenericPaymentOption<ProductPrice.PS4>;

    public class XB1 : GenericPaymentOption<ProductPrice.XB1>;

    public class SteamMTX : GenericPaymentOption<ProductPrice.SteamMTX>;

    public class Apple : GenericPaymentOption<ProductPrice.Apple>;

    public class Google : GenericPaymentOption<ProductPrice.Google>;

    public class Nintendo : GenericPaymentOption<ProductPrice.Nintendo>;

    public class Discord : GenericPaymentOption<ProductPrice.Discord>;

    /// <summary>Reads each option as its way to pay.</summary>
    public sealed class Converter() : KindConverter<ProductPaymentBackend, PaymentOption>("backend_name")
    {
        /// <summary>
        /// Unknown, and a number outside the enum, reach the last case and give null.
        /// PriceConfigurationConverter has a switch over the same enum that must be extended along
        /// with this one.
        /// </summary>
        protected override PaymentOption? Make(ProductPaymentBackend kind) =>
            kind switch
            {
                ProductPaymentBackend.OrvixInventory => new Orvix(),
                ProductPaymentBackend.PS4Inventory => new PS4(),
                ProductPaymentBackend.XB1Inventory => new XB1(),
                ProductPaymentBackend.SteamMTX => new SteamMTX(),
                ProductPaymentBackend.AppleService => new Apple(),
                ProductPaymentBackend.GoogleService => new Google(),
                ProductPaymentBackend.NintendoService => new Nintendo(),
                ProductPaymentBackend.DiscordService => new Discord(),
                _ => null,
            };
    }
}
