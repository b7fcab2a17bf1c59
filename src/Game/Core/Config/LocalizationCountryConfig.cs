using VexoGame.Base;

namespace VexoGame.Core.Config;

/// <summary>Texts that read differently in some countries.</summary>
public sealed class LocalizationCountryConfig : FeatureConfig
{
    readonly string _region;
    readonly List<LocalizationCountryDefinition> _entries = [];

    public LocalizationCountryConfig(ConfigBlock root, string region)
    {
        _region = region;
        LoadFromDeserializedObject(root, "localizationCountry", block =>
            _entries.AddRange(block.List("countries").Select(country => new LocalizationCountryDefinition(country)))
        );
    }

    /// <summary>The player's country, or one that replaces nothing.</summary>
    public LocalizationCountryDefinition GetCurrentLocalizationCountry()
    {
        if (_entries.Find(entry => entry.IsoCode == _region) is not { } country)
            return new();
        Logger.Log(
            $"[LocalizationCountryConfig.GetCurrentLocalizationCountry] "
                + $"Found the country: {country.CountryName} in the remote config settings"
        );
        return country;
    }
}

/// <summary>One country, and the texts that stand for others there.</summary>
public sealed class LocalizationCountryDefinition
{
    readonly Dictionary<string, LocalizationCountryData> _entries = [];

    public LocalizationCountryDefinition() { }

    internal LocalizationCountryDefinition(ConfigBlock country)
    {
        try
        {
            var entries = country
                .List("localizations")
                .Select(text => new LocalizationCountryData(text.Text("originalKey"), text.Text("replaceKey")))
                .ToDictionary(text => text.OriginalKey ?? "");
            // A country with a fault keeps no code, so it is never chosen
            (CountryName, IsoCode, _entries) = (country.Text("countryName"), country.Text("isoCode"), entries);
        }
        catch (Exception fault) when (fault is InvalidCastException or ArgumentException)
        {
            Logger.LogException(
                fault,
                "[LocalizationCountryDefinition.LoadFromDeserializedObject] A country was left out"
            );
        }
    }

    public string? CountryName { get; }
    public string? IsoCode { get; }
    public IReadOnlyDictionary<string, LocalizationCountryData> Entries => _entries;

    public LocalizationCountryData? GetLocalizationCountryDataByLocalizationKey(string? localizationKey) =>
        string.IsNullOrEmpty(localizationKey) ? null : _entries.GetValueOrDefault(localizationKey);
}

/// <summary>The id of a text, and of the one that takes its place.</summary>
public sealed record LocalizationCountryData(string? OriginalKey, string? ReplaceKey);
