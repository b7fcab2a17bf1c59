/*
 * Chooses the tax and agreement texts that apply in the player's region. The constructor turns the
 * "countries" list of the "storeConfig" block into definitions and keeps the region;
 * GetCurrentStoreConfigCountry later compares the two. A definition that fails on a value of the
 * wrong type stays in the list without an IsoCode, so the comparison passes it over and the other
 * countries remain usable. When nothing matches, callers get an empty definition and not null.
 */
using VexoGame.Base;

namespace VexoGame.Core.Config;

/// <summary>What the law of each country wants said where money is spent.</summary>
public sealed class StoreConfig : FeatureConfig
{
    readonly string _region;
    /// <summary>
    /// The initializer runs before any constructor body, the base class's included, so the list
    /// exists when the callback adds to it.
    /// </summary>
    readonly List<StoreConfigCountryDefinition> _entries = [];

    public StoreConfig(ConfigBlock root, string region)
    {
        _region = region;
        LoadFromDeserializedObject(root, "storeConfig", block =>
            _entries.AddRange(block.List("countries").Select(country => new StoreConfigCountryDefinition(country)))
        );
    }

    /// <summary>The player's country, or one without any duties.</summary>
    public StoreConfigCountryDefinition GetCurrentStoreConfigCountry()
    {
        var last = new StoreConfigCountryDefinition();
        // The comparison is exact, so "de" doesn't match "DE". With two entries for "DE" both are
        // logged and the later one is returned, whereas LocalizationCountryConfig takes the first.
        foreach (var country in _entries.Where(entry => entry.IsoCode == _region))
        {
            Logger.Log(
                $"[StoreConfig.GetCurrentStoreConfigCountry] Found the country: {country.CountryName} "
                    + "in the remote config settings"
            );
            last = country;
        }
        return last;
    }
}

/// <summary>One country's duties: a line about taxes, and an agreement to read or to tick.</summary>
public sealed class StoreConfigCountryDefinition
{
    public StoreConfigCountryDefinition() { }

    internal StoreConfigCountryDefinition(ConfigBlock country)
    {
        try
        {
            // A missing block leaves its properties at false and null, so no duty of that kind
            // applies.
            if (country.Inner("agreement") is { } agreement)
            {
                ShowToggleAgreement = agreement.Flag("showToggle");
                ShowTextAgreement = agreement.Flag("showText");
                AgreementTextMsg = agreement.Text("textMsg");
            }
            if (country.Inner("tax") is { } tax)
            {
                ShowTax = tax.Flag("showTax");
                TextButtonPrefix = tax.Text("textButtonPrefix");
                TaxTextMsg = tax.Text("textMsg");
            }
            // Last: a country with a fault keeps no code, so it is never chosen
            (CountryName, IsoCode) = (country.Text("countryName"), country.Text("isoCode"));
        }
        catch (InvalidCastException fault)
        {
            // Values read before the fault stay set, for example the agreement when the tax block
            // is at fault. IsoCode is still null, since the tuple reads both texts before it
            // assigns either.
            Logger.LogException(
                fault,
                $"[StoreConfigCountryDefinition.LoadFromDeserializedObject] "
                    + $"Failed to deserialize object '{CountryName}'"
            );
        }
    }

    public string? CountryName { get; }
    public string? IsoCode { get; }
    public bool ShowToggleAgreement { get; }
    public bool ShowTextAgreement { get; }
    public string? AgreementTextMsg { get; }
    public bool ShowTax { get; }
    public string? TextButtonPrefix { get; }
    public string? TaxTextMsg { get; }
}
