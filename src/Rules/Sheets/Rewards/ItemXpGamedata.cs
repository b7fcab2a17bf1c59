namespace VexoGame.Rules.Sheets;

/// <summary>The items that train wrestlers.</summary>
public sealed class ItemXpGamedata(GameData game)
    : Table<ItemXpDefinition>(game, new("itemXp") { Quiet = true }, row => new(row))
{
    ILookup<EAffinityType, ItemXpDefinition> ByAffinity =>
        field ??= Entries.Values.OrderBy(item => item.Experience).ToLookup(item => item.AffinityType);

    /// <summary>What trains wrestlers of an affinity, from the least to the most experience.</summary>
    public IEnumerable<ItemXpDefinition> For(EAffinityType affinity) => ByAffinity[affinity];

    public ItemXpDefinition? GetXpItemDefinitionById(string? itemXpId) =>
        Find(
            itemXpId,
            "[ItemXpGamedata.GetXpItemDefinitionById] Could not find xp item id: {0} in the xp items sheet definition",
            "[ItemXpGamedata.GetXpItemDefinitionById] No defined xp item entries found"
        );

    public bool XpItemExists(string? itemXpId) => Find(itemXpId) != null;
}

/// <summary>One training item: the experience it gives, and the price of using it.</summary>
public sealed class ItemXpDefinition(Row row)
    : ItemDataBase(row, ERewardType.XpItemReward, "defaultName", "defaultName", "default_description")
{
    public int Experience { get; } = row.Int("xp");
    public Currency? Currency { get; } = row.Link("currencyId", "currency", row.Game.Currencies.GetCurrencyById);
    public int Cost { get; } = row.Int("costToUse");
}
