using System.Diagnostics.CodeAnalysis;

namespace VexoGame.Rules.Sheets;

/// <summary>The game's currencies.</summary>
public sealed class CurrencyData(GameData game)
    : Table<Currency>(
        game,
        new("currency")
        {
            ById = true,
            Required = true,
            Quiet = true,
        },
        row => new(row)
    )
{
    public IReadOnlyDictionary<string, Currency> Currencies => Entries;

    public Currency? GetCurrencyById(string? currencyId) =>
        Find(currencyId, noRows: "[CurrencyData.GetCurrencyById] No defined currency entries found");

    public bool TryGetCurrencyById(string? currencyId, [NotNullWhen(true)] out Currency? currency) =>
        (currency = Find(currencyId)) != null;
}

/// <summary>Currencies by id, as other things need them.</summary>
public static class CurrencyUtils
{
    public static List<Currency> ConvertToList(IReadOnlyDictionary<string, Currency> currencies) =>
        [.. currencies.Values];
}

/// <summary>A currency as such; how much of it a player has is the player's.</summary>
public sealed class Currency(Row row)
{
    public string Id { get; } = row.Text("id");
    public string SmallAssetId { get; } = row.Text("smallAssetsId");
    public string BigAssetId { get; } = row.Text("bigAssetsId");
    public string NameSingularLocalizationId { get; } = row.Text("nameSingularLocalizationId");
    public string NamePluralLocalizationId { get; } = row.Text("namePluralLocalizationId");
    public string DescriptionLocalizationId { get; } = row.Text("descriptionLocalizationId");

    /// <summary>Above 0 for energy, which fills up by itself and shows its cap.</summary>
    public int RechargeRate { get; } = row.Int("rechargeRate", -1);
    public bool IsHidden { get; } = row.Idle.Bool("hidden");

    /// <summary>Turns the market's price of a wallet-held offer into this currency.</summary>
    public int NftConversion { get; } = row.Int("nftConversion", 1);
}
