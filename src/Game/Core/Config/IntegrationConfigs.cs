/*
 * Reads the settings for three outside services: the wallet log-in, the consent dialogs and the
 * rewarded advertisements. Each constructor names its block and passes a callback, marked as
 * required and with an error message, to the inherited LoadFromDeserializedObject. The callback
 * copies the block's values into properties with private setters. Until it has run, flags are
 * false and texts are null, so readers have to allow for null even where the callback gives an
 * empty text as fallback.
 */
namespace VexoGame.Core.Config;

/// <summary>The wallet log-in.</summary>
public sealed class ImxConfig : FeatureConfig
{
    public ImxConfig(ConfigBlock root) =>
        LoadFromDeserializedObject(
            root,
            "imxClientConfig",
            block =>
            {
                ClientId = block.Text("clientId");
                // Anything but the exact text "production" ends as "sandbox", be it "Production",
                // "prod" or a missing value. A misspelt setting therefore never selects
                // production.
                Environment = block.Text("environment") == "production" ? "production" : "sandbox";
            },
            required: true,
            "[{0}.LoadFromDeserializedObject] Error while deserializing data."
        );

    public string? ClientId { get; private set; }
    public string? Environment { get; private set; }
}

/// <summary>The consent dialogs.</summary>
public sealed class OneTrustConfig : FeatureConfig
{
    public OneTrustConfig(ConfigBlock root) =>
        LoadFromDeserializedObject(
            root,
            "oneTrustConfig",
            block =>
            {
                Enable = block.Flag("enable");
                DomainDataUrl = block.Text("domainDataUrl", "");
                DataSubjectId = block.Text("dataSubjectId", "");
                CdnLocation = block.Text("cdnLocation", "");
                AndroidAppId = block.Text("androidAppId", "");
                IosAppId = block.Text("iosAppId", "");
                PublishedApiVersion = block.Text("publishedApiVersion", "");
                LanguageCodeOverride = block.Text("languageCodeOverride", "");
                RegionCodeOverride = block.Text("regionCodeOverride", "");
                // The key has the same name as one in the debug block, but it is read from this
                // block. It sets just this property and has no effect on CoreConfig.Region.
                CountryCodeOverride = block.Text("overrideISOCountryZoneCode", "");
            },
            required: true,
            "[{0}.LoadFromDeserializedObject] Error while deserializing data."
        );

    public bool Enable { get; private set; }
    public string? DomainDataUrl { get; private set; }
    public string? DataSubjectId { get; private set; }
    public string? CdnLocation { get; private set; }
    public string? AndroidAppId { get; private set; }
    public string? IosAppId { get; private set; }
    public string? PublishedApiVersion { get; private set; }
    public string? LanguageCodeOverride { get; private set; }
    public string? RegionCodeOverride { get; private set; }
    public string? CountryCodeOverride { get; private set; }
}

/// <summary>Advertisements for which players get a reward.</summary>
public sealed class NuvraAdsConfig : FeatureConfig
{
    public NuvraAdsConfig(ConfigBlock dataDict) =>
        LoadFromDeserializedObject(
            dataDict,
            "adsConfig",
            block =>
            {
                Enabled = block.Flag("enabled");
                IsTestSuite = block.Flag("isTestSuite");
                // The keys for both platforms are read wherever the game runs; choosing between
                // them is left to whoever reads the properties.
                AndroidAppKey = block.Text("androidAppKey");
                IosAppKey = block.Text("iosAppKey");
                ManualLoadOfAds = block.Flag("manualLoadOfAds");
            },
            required: true,
            "Error while deserializing NuvraAdsConfig from RemoteConfig."
        );

    public bool Enabled { get; private set; }
    public bool IsTestSuite { get; private set; }
    public string? AndroidAppKey { get; private set; }
    public string? IosAppKey { get; private set; }
    public bool ManualLoadOfAds { get; private set; }
}
