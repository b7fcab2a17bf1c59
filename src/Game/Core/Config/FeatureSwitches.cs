/*
 * Reads on/off settings, each class from its own named block under the root. Five of the classes
 * pass a callback to the LoadFromDeserializedObject that they inherit from FeatureConfig, and the
 * callback copies the flags into properties. DebugConfig does without that base: it looks up its
 * block itself and stops early if there is none.
 */
namespace VexoGame.Core.Config;

/// <summary>Whether children may get notifications.</summary>
public sealed class NotificationsConfig : FeatureConfig
{
    /// <summary>
    /// The assignment sits in a lambda, where C# refuses get-only properties, hence the private
    /// setter. The true is the fallback for a flag missing from the block; until the callback runs,
    /// the property is false.
    /// </summary>
    public NotificationsConfig(ConfigBlock root) =>
        LoadFromDeserializedObject(root, "notificationsConfig", block =>
            EnableForChild = block.Flag("enableForChild", true)
        );

    public bool EnableForChild { get; private set; }
}

/// <summary>Whether wrestlers may also be held in a wallet.</summary>
public sealed class NftConfig : FeatureConfig
{
    public NftConfig(ConfigBlock root) =>
        LoadFromDeserializedObject(root, "nftConfig", block => Enable = block.Flag("enable", true));

    public bool Enable { get; private set; }
}

/// <summary>Whether anything can be bought with real money.</summary>
public sealed class IapConfig : FeatureConfig
{
    public IapConfig(ConfigBlock root) =>
        LoadFromDeserializedObject(root, "iapConfig", block => Enable = block.Flag("enable", true));

    public bool Enable { get; private set; }
}

/// <summary>Whether new things are marked.</summary>
public sealed class AlertBadgeConfig : FeatureConfig
{
    public AlertBadgeConfig(ConfigBlock root) =>
        LoadFromDeserializedObject(root, "alertBadgeConfig", block => Enable = block.Flag("enable", true));

    public bool Enable { get; private set; }
}

/// <summary>Whether players are asked for a review.</summary>
public sealed class RateAppConfig : FeatureConfig
{
    /// <summary>
    /// The two flags are read separately, so one platform can be switched off alone: a block with
    /// just enableRateiOS set to false leaves EnableRateAndroid true.
    /// </summary>
    public RateAppConfig(ConfigBlock root) => LoadFromDeserializedObject(root, "rateAppConfig", block =>
        {
            EnableRateiOS = block.Flag("enableRateiOS", true);
            EnableRateAndroid = block.Flag("enableRateAndroid", true);
        });

    public bool EnableRateiOS { get; private set; }
    public bool EnableRateAndroid { get; private set; }
}

/// <summary>Help for developers and testers.</summary>
public sealed class DebugConfig
{
    public DebugConfig(ConfigBlock root)
    {
        // Without the block the flags stay false and both texts null. The fallback "Closed Beta
        // Test" counts only inside an existing block.
        if (root.Inner("debugConfig") is not { } block)
            return;
        DebugEnabled = block.Flag("debugEnabled");
        ConsoleEnabled = block.Flag("consoleEnabled");
        ShowWatermark = block.Flag("showWatermark");
        ShowProfileIdWatermark = block.Flag("showProfileIdWatermark");
        ProfileIdWatermarkText = block.Text("profileIdWatermarkText", "Closed Beta Test");
        OverrideISOCountryZoneCode = block.Text("overrideISOCountryZoneCode");
    }

    public bool DebugEnabled { get; }
    public bool ConsoleEnabled { get; }
    public bool ShowWatermark { get; }
    public bool ShowProfileIdWatermark { get; }
    public string? ProfileIdWatermarkText { get; }
    /// <summary>
    /// CoreConfig.RegionOf uses this whatever DebugEnabled says. To select a store or localization
    /// country it must equal that country's isoCode exactly, capitals included.
    /// </summary>
    public string? OverrideISOCountryZoneCode { get; }
}
