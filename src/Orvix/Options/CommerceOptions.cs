using PellamGames.Orvix.Models;

namespace PellamGames.Orvix;

/// <summary>For questions about one product.</summary>
public class ProductLoadOptions(string state = "") : Options(state);

/// <summary>For questions about all products.</summary>
public class ProductListOptions(string state = "") : Options(state);

/// <summary>The ways to pay that are of interest.</summary>
public class CatalogProductLoadOptions(string state = "") : Options(state)
{
    [Option("backends")]
    public List<ProductPaymentBackend>? Backends { get; set; }
}

/// <summary>What proves a purchase, and what belongs to it.</summary>
public class PurchaseOptions(string state = "") : Options(state)
{
    [Option("receipt", OptionType.Body)]
    public string? Reciept { get; set; }

    [Option("sales", OptionType.Body)]
    public List<string>? SaleSlugs { get; set; }

    [Option("items_metadata", OptionType.Body)]
    public List<ItemMetadata>? ItemMetadata { get; set; }

    [Option("bypass_backend", OptionType.Body)]
    public bool BypassBackend { get; set; }

    [Option("http-authorization", OptionType.Header)]
    public string? FirstPartyAuthToken { get; set; }
}

/// <summary>Which purchases.</summary>
public class PurchaseListOptions(string state = "") : PagedListOptions(state)
{
    [Option("start_at")]
    public DateTime? StartAt { get; set; }

    [Option("end_at")]
    public DateTime? EndAt { get; set; }

    [Option("state")]
    public PurchaseState? State { get; set; }

    [Option("tags")]
    public List<string>? Tags { get; set; }
}

/// <summary>Whether a right was used up.</summary>
public enum NintendoRightsStatus
{
    [StrValue("PURCHASED")]
    PURCHASED = 0,

    [StrValue("CONSUMED")]
    CONSUMED = 1,
}

/// <summary>Which of the rights.</summary>
public class NintendoRightsListOptions(string state = "") : PagedListOptions(state)
{
    [Option("status")]
    public NintendoRightsStatus Status { get; set; }
}
