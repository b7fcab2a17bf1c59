using VexoGame.Base;
using VexoGame.Core.Config;
using VexoGame.Rules.Content;

namespace VexoGame.Tests.Play.Boot;

public sealed class ConfigTests
{
    static CoreConfig Read(string json) => new(Json.DecodeMap(json));

    [Fact]
    public void A_feature_without_its_block_is_off_and_an_empty_block_means_the_defaults()
    {
        var none = Read("""{ "eventStage": "test" }""");
        var empty = Read("""{ "eventStage": "test", "analyticsConfig": {}, "iapConfig": {} }""");

        Assert.Equal(
            (false, 0, null),
            (none.AnalyticsConfig.Enable, none.AnalyticsConfig.HeartbeatDelayInSeconds, none.AnalyticsConfig.EventStage)
        );
        Assert.Equal(
            (true, 60, "test"),
            (
                empty.AnalyticsConfig.Enable,
                empty.AnalyticsConfig.HeartbeatDelayInSeconds,
                empty.AnalyticsConfig.EventStage
            )
        );
        Assert.Equal((false, true), (none.IapConfig.Enable, empty.IapConfig.Enable));
    }

    [Fact]
    public void A_fault_in_one_feature_leaves_the_others_alone()
    {
        var config = Read("""{ "iapConfig": { "enable": "yes" }, "nftConfig": { "enable": true } }""");

        Assert.Equal((false, true), (config.IapConfig.Enable, config.NftConfig.Enable));
    }

    [Theory]
    [InlineData("HARD", UpgradeConfig.EUpgradePrompt.Hard)]
    [InlineData("later", UpgradeConfig.EUpgradePrompt.None)]
    [InlineData("7", UpgradeConfig.EUpgradePrompt.None)]
    public void Upgrade_prompts_are_read_by_name(string written, UpgradeConfig.EUpgradePrompt prompt) =>
        Assert.Equal(prompt, Read($$"""{ "showUpgradePrompt": "{{written}}" }""").UpgradeConfig.UpgradePrompt);

    [Fact]
    public void Countries_are_found_by_the_players_region_unless_they_are_faulty()
    {
        var config = Read(
            """
            {
              "debugConfig": { "overrideISOCountryZoneCode": "AT" },
              "storeConfig": { "countries": [
                { "isoCode": "AT", "tax": { "showTax": false } },
                { "isoCode": "AT", "tax": { "showTax": true } },
                { "isoCode": "AT", "tax": { "showTax": 1 } }
              ] },
              "localizationCountry": { "countries": [
                { "isoCode": "AT", "localizations": [{ "originalKey": "Store", "replaceKey": "Store_AT" }] },
                { "isoCode": "AT", "localizations": [] }
              ] }
            }
            """
        );

        Assert.True(config.StoreConfig.GetCurrentStoreConfigCountry().ShowTax);
        var texts = config.LocalizationCountryConfig.GetCurrentLocalizationCountry();
        Assert.Equal("Store_AT", texts.GetLocalizationCountryDataByLocalizationKey("Store")?.ReplaceKey);
    }

    /// <summary>Whoever tries something with them may forget to put them back.</summary>
    [Fact]
    public void Shipped_settings_are_those_for_players()
    {
        var root = Json.DecodeMap(File.ReadAllBytes(Path.Combine(ContentFolder.Path, "settings.json")));
        var config = new CoreConfig(root);
        Assert.Equal("Default_Profile", config.OrvixConfig.ProfileType);
        Assert.False(config.DebugConfig.DebugEnabled);
        Assert.False(config.AnalyticsConfig.Enable);
        Assert.False(config.NftConfig.Enable);
    }
}
