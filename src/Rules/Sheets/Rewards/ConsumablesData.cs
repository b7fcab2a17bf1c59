namespace VexoGame.Rules.Sheets;

/// <summary>How many of one consumable.</summary>
public sealed record ConsumablesData
{
    public string? ConsumableID { get; set; }
    public int Count { get; set; }
}
