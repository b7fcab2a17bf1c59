namespace VexoGame.Rules.Sheets;

/// <summary>What chests draw from.</summary>
public sealed class GachaPoolData(GameData game)
    : Table<GachaPoolDefinition>(
        game,
        new("gachaPool", BadSheet.StopsBuild)
        {
            Quiet = true,
            FailedLine = "[GachaPoolData] Error while loading json data for gacha pool.",
            BadRowLine = "[GachaPoolDetails] Error while loading json data for gacha pool. ",
        },
        row => new(row)
    )
{
    public GachaPoolDefinition? GetGachaPoolDefinitionByPoolId(string? gachaId) =>
        Find(
            gachaId,
            "[GachaPoolData.GetGachaPoolDefinitionByPoolId] Could not find gacha pool id: {0}",
            noId: Entries.Count == 0 ? null : "[GachaPoolData.GetGachaPoolDefinitionByPoolId] The gachaId is empty"
        );

    public bool GachaPoolIdExists(string? gachaPoolId) => GetGachaPoolDefinitionByPoolId(gachaPoolId) != null;
}

/// <summary>One thing that can be drawn, with its weight and how many there are of it.</summary>
public sealed class GachaPoolDefinition(Row row)
{
    public string GachaItemType { get; } = row.Text("gachaItemType");
    public string GachaItemId { get; } = row.Link("gachaItemId", "itemReward");
    public int Weight { get; } = row.Int("weight");
    public int Min { get; } = row.Int("min");
    public int Max { get; } = row.Int("max");
    public bool TakeOut { get; } = row.Idle.Bool("takeOut");
}

/// <summary>The chests.</summary>
public sealed class ChestsGameData(GameData game)
    : Table<ChestDefinition>(
        game,
        new("itemChest", BadSheet.StopsBuild)
        {
            Quiet = true,
            FailedLine = "[ChestGameData.LoadFromDeserializedObject] Error parsing ChestItem.",
            BadRowLine = "[ChestDefinition.LoadFromDeserializedObject] Error parsing ChestDefinition.",
        },
        row => new(row)
    )
{
    const string Unknown =
        "[ChestsGameData.GetChestDefinitionById] Could not find chest id: {0} in the chest sheet definition";

    public bool ChestExists(string? chestId) => Find(chestId) != null;

    public ChestDefinition? GetChestDefinitionById(string? chestId) =>
        Find(chestId, Unknown, "[ChestsGameData.GetChestDefinitionById] No defined chest entries found", Unknown);
}

/// <summary>One chest and the pool that it opens.</summary>
public sealed class ChestDefinition
{
    public ChestDefinition(Row row)
    {
        Id = row.Text("id");
        NameSingularLocalizationId = row.Text("nameSingular_localization_id");
        NamePluralLocalizationId = row.Text("namePlural_localization_id");
        DescriptionLocalizationId = row.Text("description_localization_id");
        BigAssetId = row.Text("big_assets_id");
        GachaPoolId = row.Link("gachaPool_id", "gachaPool");
        GachaRarity = row.Text("gachaRarity");
        if (row.Has("gachaPool_id") && !row.Game.GachaPoolGameData.GachaPoolIdExists(GachaPoolId))
            row.Fail(
                "gachaPool_id",
                $"[CgestDefinition.LoadFromDeserializedObject] invalid Gacha Pool ID: {GachaPoolId}"
            );
    }

    public string Id { get; }
    public string Slug => Id + "_Chest";
    public string NameSingularLocalizationId { get; }
    public string NamePluralLocalizationId { get; }
    public string DescriptionLocalizationId { get; }
    public string BigAssetId { get; }
    public string GachaPoolId { get; }
    public string GachaRarity { get; }
}
