using VexoGame.Core.Config;
using VexoGame.Core.PersistentData;
using VexoGame.Rules;

namespace VexoGame.Boot;

/// <summary>The language that this device is set to, and the region's own words.</summary>
sealed class PlayerLanguage(CoreConfig config) : ILanguage
{
    readonly LocalizationCountryDefinition _country = config.LocalizationCountryConfig.GetCurrentLocalizationCountry();

    public string Id { get; } = PlayerPrefsUtils.GetLanguage();

    public string Region => config.Region;

    public string? GetReplaceKey(string localizationId) =>
        _country.GetLocalizationCountryDataByLocalizationKey(localizationId)?.ReplaceKey;
}
