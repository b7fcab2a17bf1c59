using System.Globalization;
using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Stores;

/// <summary>One page of the listings on the market for wallet-held wrestlers.</summary>
public sealed class MarketPlace(JsonMap data, StoreGameData stores)
{
    public IReadOnlyList<MarketPlaceDefinition> MarketPlaceDefinitions { get; } =
    [.. data.Maps("results").Select(listing => new MarketPlaceDefinition(listing, stores))];

    public IEnumerable<MarketPlaceDefinition> GetMarketPlaceDefinitionsByGachaType(EGachaType type) =>
        MarketPlaceDefinitions.Where(listing => listing.MarketPlaceAttributesDefinition?.StoreData?.GachaType == type);

    public IEnumerable<StoreData> GetAllStoreDataByGachaType(EGachaType type) =>
        GetMarketPlaceDefinitionsByGachaType(type)
            .Select(listing => listing.MarketPlaceAttributesDefinition!.StoreData!);
}

/// <summary>One listing.</summary>
public sealed class MarketPlaceDefinition(JsonMap data, StoreGameData stores)
{
    readonly JsonMap _price = data.Map("listInfo");

    public string TokenId { get; } = data.Text("tokenId");
    public string Name { get; } = data.Text("name");
    public string Description { get; } = data.Text("description");
    public string CollectionName { get; } = data.Text("collectionName");
    public string Chain { get; } = data.Text("chain");
    public string Owner { get; } = data.Text("owner");
    public string TokenStandard { get; } = data.Text("tokenStandard");
    public string ContractAddress { get; } = data.Text("contractAddress");
    public DateTime SaleStart { get; } = data.Moment("saleStart");
    public DateTime SaleEnd { get; } = data.Moment("saleEnd");
    public bool HasSaleEnd => SaleEnd != default;
    public string StackId { get; } = data.Text("stackId");
    public int TotalCount { get; } = data.Int("totalCount");
    public int ListedCount { get; } = data.Int("listedCount");
    public bool IsUnlimited { get; } = data.Flag("isUnlimited");

    /// <summary>What the listing means in the game, if anything.</summary>
    public MarketPlaceAttributesDefinition? MarketPlaceAttributesDefinition { get; } =
        data.ContainsKey("attributes") ? new(data.Map("attributes"), stores) : null;

    /// <summary>-1 when no whole price is given.</summary>
    public int ListPrice => Price("listPrice");
    public int ListPriceWithoutFees => Price("listPriceWithoutFees");
    public string ListTokenAddress => _price.Text("listTokenAddress");
    public int ListTokenDecimals => _price.Int("listTokenDecimals");
    public string ListTokenSymbol => _price.Text("listTokenSymbol");

    int Price(string key) =>
        int.TryParse(_price.Text(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int price) ? price : -1;
}

/// <summary>The wrestler or item behind a listing, and the store that sells it.</summary>
public sealed class MarketPlaceAttributesDefinition(JsonMap data, StoreGameData stores)
{
    public string Id { get; } = data.Text("id");
    public string Xp { get; } = data.Text("xp");
    public string Gear { get; } = data.Text("gear");
    public string Rank { get; } = data.Text("rank");
    public string Level { get; } = data.Text("level");
    public string Moves { get; } = data.Text("moves");
    public EGender Gender { get; } = data.Enum<EGender>("gender");
    public ERarity Rarity { get; } = data.Enum<ERarity>("rarity");
    public int GearTier { get; } = data.Int("gearTier");
    public string ItemType { get; } = data.Text("itemType");
    public string UniqueId { get; } = data.Text("uniqueId");
    public StoreData? StoreData { get; } = stores.GetStoreByStoreId(data.Text("saleId"));
}
