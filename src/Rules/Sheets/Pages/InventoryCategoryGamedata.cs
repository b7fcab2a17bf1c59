namespace VexoGame.Rules.Sheets;

/// <summary>The tabs of the inventory.</summary>
public sealed class InventoryCategoryGamedata(GameData game)
    : Table<InventoryCategoryDefinition>(game, new("inventoryTab") { Quiet = true }, row => new(row))
{
    public bool InventoryCategoryExists(string? inventoryTabId) => Find(inventoryTabId) != null;

    public InventoryCategoryDefinition? GetInventoryCategoryDefinitionById(string? inventoryDefinitionId) =>
        Find(
            inventoryDefinitionId,
            "[InventoryCategoryGamedata.GetInventoryCategoryDefinitionById] Could not find inventory definition id: "
                + "{0} in the sheet definition",
            "[InventoryCategoryGamedata.GetInventoryCategoryDefinitionById] No defined inventory definition "
                + "entries found"
        );
}

/// <summary>One tab: the kind of item it lists, and when it is there.</summary>
public sealed class InventoryCategoryDefinition(Row row)
{
    public string NameLocalization { get; } = row.Text("nameLocalizationId");

    /// <summary>No value means that the row has no such cell; an empty cell gives the minimum date.</summary>
    public DateTime? StartTime { get; } = row.Has("dateStart") ? row.Date("dateStart") : null;
    public DateTime? EndTime { get; } = row.Has("dateEnd") ? row.Date("dateEnd") : null;
    public DateTime? DatePostView { get; } = row.Has("datePostView") ? row.Idle.Date("datePostView") : null;
    public string OverrideBannerAssetId { get; } = row.Text("overrideBannerAssetsId");
    public ERewardType ItemCategoryId { get; } = row.StrictEnum<ERewardType>("itemCategory");
}
