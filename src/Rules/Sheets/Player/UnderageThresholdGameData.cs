namespace VexoGame.Rules.Sheets;

/// <summary>From which age players count as adults, by region.</summary>
public sealed class UnderageThresholdGameData(GameData game)
    : Table<UnderageThresholdDefinition>(
        game,
        Sheet.Generic("underageThreshold", BadSheet.KeepsRowsBefore) with
        {
            BadRowLine = "[UnderageThresholdDefinition.LoadFromDeserializedObject] Failed to deserialize object '{0}'",
        },
        row => new(row)
    )
{
    const string Unknown =
        "[UnderageThresholdGameData.GetByIdUnderageThresholdDefinition] Could not underage Threshold Id: {0} in the "
        + "underage Threshold sheet definition";

    public UnderageThresholdDefinition? GetByIdUnderageThresholdDefinition(string? underageThresholdId) =>
        Find(
            underageThresholdId,
            Unknown,
            "[UnderageThresholdGameData.GetByIdUnderageThresholdDefinition] No defined underage Threshold "
                + "entries found",
            Unknown
        );
}

/// <summary>One region's age of adulthood, in whole years.</summary>
public sealed class UnderageThresholdDefinition(Row row)
{
    public string Id { get; } = row.Text("id");
    public string Country { get; } = row.Text("country");
    public string IsoCode { get; } = row.Text("isoCode");
    public int Threshold { get; } = row.Int("threshold");
}
