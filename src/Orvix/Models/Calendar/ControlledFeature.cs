using System.Collections;

namespace PellamGames.Orvix.Models;

/// <summary>The kinds of records whose features the calendar switches.</summary>
public enum CalendarControlledFeatureName
{
    [StrValue("product")]
    Product = 0,

    [StrValue("arena_management")]
    ArenaManagement = 1,

    [StrValue("sale")]
    Sale = 2,

    [StrValue("global_message")]
    GlobalMessage = 3,

    [StrValue("arena_instance")]
    ArenaInstance = 4,

    [StrValue("season_instance")]
    SeasonInstance = 5,
}

/// <summary>What can be switched of a product.</summary>
public enum CalendarProductFeature
{
    [StrValue("visible")]
    Visible = 0,

    [StrValue("available_for_purchase")]
    AvailableForPurchase = 1,
}

/// <summary>What can be switched of any other record.</summary>
public enum CalendarBaseFeature
{
    [StrValue("enabled")]
    Enabled = 0,
}

/// <summary>Records, and what an event switches of them; each kind of records has its own class.</summary>
public abstract class ControlledFeature : Model
{
    [Key("feature_name")]
    public CalendarControlledFeatureName CalendarControlledFeatureName { get; set; }

    public static ControlledFeature FromValue(IDictionary map) =>
        TypeConverter.GetConverter<Converter>().Read(map, null)!;

    /// <summary>Reads each feature as its kind; an unknown one as that of products.</summary>
    public sealed class Converter() : KindConverter<CalendarControlledFeatureName, ControlledFeature>("feature_name")
    {
        protected override ControlledFeature Make(CalendarControlledFeatureName kind) =>
            kind switch
            {
                CalendarControlledFeatureName.ArenaManagement => new ControlledArenaManagementFeature(),
                CalendarControlledFeatureName.Sale => new ControlledSaleFeature(),
                CalendarControlledFeatureName.GlobalMessage => new ControlledGlobalMessageFeature(),
                CalendarControlledFeatureName.ArenaInstance => new ControlledArenaInstanceFeature(),
                CalendarControlledFeatureName.SeasonInstance => new ControlledSeasonInstanceFeature(),
                _ => new ControlledProductFeature(),
            };
    }
}

/// <summary>Switches products.</summary>
public class ControlledProductFeature : ControlledFeature
{
    [Key("feature_settings", "product_lookups")]
    public List<Product> Products { get; set; } = [];

    [Key("feature_settings", "features")]
    public List<ProductFeature> ProductFeatures { get; set; } = [];
}

/// <summary>What is switched of products, and how it then stands.</summary>
public class ProductFeature
{
    [Key("product_feature_value")]
    public bool ProductFeatureValue { get; set; }

    [Key("product_feature_name")]
    public CalendarProductFeature ProductFeatureName { get; set; }
}

/// <summary>Switches sales.</summary>
public class ControlledSaleFeature : ControlledFeature
{
    [Key("feature_settings", "sale_lookups")]
    public List<Sale> Sales { get; set; } = [];

    [Key("feature_settings", "features")]
    public List<SaleFeature> SaleFeatures { get; set; } = [];
}

/// <summary>What is switched of sales, and how it then stands.</summary>
public class SaleFeature
{
    [Key("sale_feature_value")]
    public bool SaleFeatureValue { get; set; }

    [Key("sale_feature_name")]
    public CalendarBaseFeature SaleFeatureName { get; set; }
}

/// <summary>Switches messages to all players.</summary>
public class ControlledGlobalMessageFeature : ControlledFeature
{
    [Key("feature_settings", "global_message_lookups")]
    public List<GlobalMessage> GlobalMessages { get; set; } = [];

    [Key("feature_settings", "features")]
    public List<GlobalMessageFeature> GlobalMessageFeatures { get; set; } = [];
}

/// <summary>What is switched of messages to all players, and how it then stands.</summary>
public class GlobalMessageFeature
{
    [Key("global_message_feature_value")]
    public bool GlobalMessageFeatureValue { get; set; }

    [Key("global_message_feature_name")]
    public CalendarBaseFeature GlobalMessageFeatureName { get; set; }
}

/// <summary>Switches runs of arenas.</summary>
public class ControlledArenaInstanceFeature : ControlledFeature
{
    [Key("feature_settings", "arena_instance_lookups")]
    public List<ArenaInstance> ArenaInstances { get; set; } = [];

    [Key("feature_settings", "features")]
    public List<ArenaInstanceFeature> ArenaInstanceFeatures { get; set; } = [];
}

/// <summary>What is switched of runs of arenas, and how it then stands.</summary>
public class ArenaInstanceFeature
{
    [Key("arena_instance_feature_value")]
    public bool ArenaInstanceFeatureValue { get; set; }

    [Key("arena_instance_feature_name")]
    public CalendarBaseFeature ArenaInstanceFeatureName { get; set; }
}

/// <summary>Switches runs of seasons.</summary>
public class ControlledSeasonInstanceFeature : ControlledFeature
{
    [Key("feature_settings", "season_instance_lookups")]
    public List<SeasonInstance> SeasonInstances { get; set; } = [];

    [Key("feature_settings", "features")]
    public List<SeasonInstanceFeature> SeasonInstanceFeatures { get; set; } = [];
}

/// <summary>What is switched of runs of seasons, and how it then stands.</summary>
public class SeasonInstanceFeature
{
    [Key("season_instance_feature_value")]
    public bool SeasonInstanceFeatureValue { get; set; }

    [Key("seasons_instance_feature_name")]
    public CalendarBaseFeature SeasonInstanceFeatureName { get; set; }
}

/// <summary>An arena that the calendar runs.</summary>
public class ControlledArenaManagementFeature : ControlledFeature
{
    [Key("feature_settings", "arena_type_slug")]
    public string? ArenaTypeSlug { get; set; }

    /// <summary>The arena with nothing but its slug.</summary>
    public ArenaType ArenaType => new() { Slug = ArenaTypeSlug };
}
