/*
 * Builds the maps that ask for calendar events, either by the data they set or by the feature they
 * switch. ToMap pairs the kind of records with a settings map, and it gets that map from the
 * virtual GetFeatureSettings. Each deeper class copies its base's settings and adds one key, first
 * the slug and then the id. The classes at the end only fix the kind of records and pass their
 * arguments up.
 */
namespace PellamGames.Orvix.Models;

/// <summary>Asks for the events that set data in some records.</summary>
public class QueriedControlledData
{
    [Key("model_type")]
    public string? ModelType { get; set; }

    [Key("path")]
    public string? Path { get; set; }

    [Key("lookup_data")]
    public Dictionary<string, object?> LookupData { get; set; } = [];
}

/// <summary>Asks for the events that switch a feature of some records.</summary>
public abstract class QueriedControlledFeature
{
    public abstract Dictionary<object, object?> ToMap();
}

/// <summary>By the kind of records; the feature "-1" stands for any.</summary>
public class QueriedBaseControlledFeature(string feature, string featureType) : QueriedControlledFeature
{
    public override Dictionary<object, object?> ToMap() =>
        new() { ["feature_type"] = featureType, ["feature_settings"] = GetFeatureSettings() };

    /// <summary>
    /// For the feature "enabled" and the kind "sale" this gives one entry, "sale_feature_name" with
    /// "enabled". For "-1" the map is empty, so only keys added by deeper classes are sent.
    /// </summary>
    protected virtual Dictionary<object, object?> GetFeatureSettings() =>
        feature == "-1" ? [] : new() { [$"{featureType}_feature_name"] = feature };
}

/// <summary>By a slug, too.</summary>
public class QueriedSlugControlledFeature(string feature, string featureType, string slug)
    : QueriedBaseControlledFeature(feature, featureType)
{
    protected override Dictionary<object, object?> GetFeatureSettings() =>
        new(base.GetFeatureSettings()) { ["slug"] = slug };
}

/// <summary>By a slug and an id.</summary>
public class QueriedIdControlledFeature(string feature, string featureType, string slug, string id)
    : QueriedSlugControlledFeature(feature, featureType, slug)
{
    /// <summary>
    /// The base call already holds the slug, so a season instance gives
    /// "season_instance_feature_name", "slug" and "id".
    /// </summary>
    protected override Dictionary<object, object?> GetFeatureSettings() =>
        new(base.GetFeatureSettings()) { ["id"] = id };
}

/// <summary>
/// A feature without a string becomes "-1", which leaves the feature name out of the settings.
/// </summary>
public class QueriedProductControlledFeature(CalendarProductFeature feature, string slug)
    : QueriedSlugControlledFeature(TypeConverter.GetString(feature) ?? "-1", "product", slug);

public class QueriedSaleControlledFeature(string feature, string slug)
    : QueriedSlugControlledFeature(feature, "sale", slug);

public class QueriedGlobalMessageControlledFeature(string feature, string slug, string id)
    : QueriedIdControlledFeature(feature, "global_message", slug, id);

public class QueriedArenaInstanceControlledFeature(string feature, string slug, string id)
    : QueriedIdControlledFeature(feature, "arena_instance", slug, id);

public class QueriedSeasonInstanceControlledFeature(string feature, string slug, string id)
    : QueriedIdControlledFeature(feature, "season_instance", slug, id);
