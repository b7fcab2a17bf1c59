/*
 * Turns the one settings block from the backend into typed objects while a CoreConfig is being
 * built. Its initializers hand the same root to the constructor of each section, which picks out
 * its own keys. RegionOf settles the region, preferring the tester's override in the debug section
 * to the system's region, and the store and localization sections receive the result to choose a
 * country by. The three classes below CoreConfig read their values straight from the root, without
 * the load helper that the feature sections share.
 */
namespace VexoGame.Core.Config;

/// <summary>All settings that the backend gives the game at its start. They hold until the next one.</summary>
public sealed class CoreConfig(ConfigBlock root, string systemRegion = "US")
{
    public AnalyticsConfig AnalyticsConfig { get; } = new(root);
    public OrvixConfig OrvixConfig { get; } = new(root);
    public BucketsConfig BucketsConfig { get; } = new(root);
    public UpgradeConfig UpgradeConfig { get; } = new(root);
    public WebViewConfig WebViewConfig { get; } = new(root);
    public ImxConfig ImxConfig { get; } = new(root);
    public OneTrustConfig OneTrustConfig { get; } = new(root);
    public DebugConfig DebugConfig { get; } = new(root);
    public NotificationsConfig NotificationsConfig { get; } = new(root);
    public NftConfig NftConfig { get; } = new(root);
    public HelpshiftConfig HelpshiftConfig { get; } = new(root);
    public IapConfig IapConfig { get; } = new(root);
    public AlertBadgeConfig AlertBadgeConfig { get; } = new(root);
    public RateAppConfig RateAppConfig { get; } = new(root);
    /// <summary>
    /// An initializer can't use another property of the same object, so RegionOf is static and
    /// builds its own DebugConfig from the root. With an override of "DE" and a system region of
    /// "US", this section, the next one and Region get "DE"; with an empty or missing override they
    /// get "US".
    /// </summary>
    public StoreConfig StoreConfig { get; } = new(root, RegionOf(root, systemRegion));
    public LocalizationCountryConfig LocalizationCountryConfig { get; } = new(root, RegionOf(root, systemRegion));
    public NuvraAdsConfig AdsConfig { get; } = new(root);

    /// <summary>The player's two-letter region.</summary>
    public string Region { get; } = RegionOf(root, systemRegion);

    /// <summary>Testers may name another one.</summary>
    static string RegionOf(ConfigBlock root, string systemRegion) =>
        new DebugConfig(root).OverrideISOCountryZoneCode is { Length: > 0 } other ? other : systemRegion;
}

/// <summary>Where the backend is, and as what the game introduces itself.</summary>
public sealed class OrvixConfig
{
    /// <summary>
    /// Leaves the values null unless an object initializer sets them, which the init accessors
    /// allow only while the object is being built.
    /// </summary>
    public OrvixConfig() { }

    public OrvixConfig(ConfigBlock root)
    {
        EnvName = root.Text("envName");
        GameDataSlug = root.Text("gamedata-slug");
        API = root.Text("orvix-api");
        URL = root.Text("orvix-url");
        ProfileType = root.Text("profile-type");
        ProfileHeader = root.Text("profile-type-header");
    }

    public string? EnvName { get; init; }
    public string? GameDataSlug { get; init; }
    public string? API { get; init; }
    public string? URL { get; init; }
    public string? ProfileType { get; init; }
    public string? ProfileHeader { get; init; }
}

/// <summary>Where content is downloaded from, and which version of it.</summary>
public sealed class BucketsConfig(ConfigBlock root)
{
    const string Platform = "android";

    public string? URL { get; } = root.Text("addressableBucketURL");
    /// <summary>
    /// Null when the root has no such block, because the lookup by platform is then skipped.
    /// </summary>
    public string? Version { get; } = root.Inner("addressablesVersion")?.Text(Platform);
}

/// <summary>The support desk.</summary>
public sealed class HelpshiftConfig(ConfigBlock root)
{
    public string? DomainName { get; } = Filled(root, "helpshift-domain-name");
    public string? AppID { get; } = Filled(root, "helpshift-app-id-android");

    /// <summary>
    /// Turns an empty text into null, so one null check tells a reader that the value isn't set.
    /// </summary>
    static string? Filled(ConfigBlock root, string key) => root.Text(key) is { Length: > 0 } text ? text : null;
}
