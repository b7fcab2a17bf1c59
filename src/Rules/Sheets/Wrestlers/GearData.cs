namespace VexoGame.Rules.Sheets;

/// <summary>The gear that wrestlers wear and that other gear is made of.</summary>
public sealed class GearData(GameData game)
    : Table<GearItem>(
        game,
        new("itemGear", BadSheet.StopsBuild)
        {
            Required = true,
            Quiet = true,
            FailedLine = "[GearData] Error processing gear item data.",
            BadRowLine = "[GearItem.LoadFromDeserializedObject] Error while loading json data.",
        },
        row => new(row)
    )
{
    public IReadOnlyDictionary<string, GearItem> GearsItems => Entries;

    public GearItem? GetGearItem(string? gearItemId) => Find(gearItemId);
}

/// <summary>A piece of gear, its price and its recipe.</summary>
public sealed class GearItem : ItemDataBase
{
    public GearItem(Row row)
        : base(row, ERewardType.GearItemReward, "defaultName", description: "default_description")
    {
        CraftCurrencyId = row.Link("craftCurrencyId", "currency");
        CraftAmount = Amount = row.Int("craftAmount");
        Entries = row.DetailsBy(
            "gearRecipe",
            line => new GearRecipe(line),
            line => line.Recipe,
            required: false,
            "[GearRecipe] Error processing gear recipe data."
        );
    }

    public string NameLocalizationId => SingularNameLocId;
    public string CraftCurrencyId { get; }
    public int CraftAmount { get; }

    /// <summary>What it is made of, by the ingredient's gear id.</summary>
    public IReadOnlyDictionary<string, GearRecipe> Entries { get; }
}

/// <summary>One ingredient.</summary>
public sealed class GearRecipe(Row row)
{
    public string Recipe { get; } = row.Link("recipe", "itemGear");
    public int Amount { get; } = row.Int("amount", needed: true);
}
