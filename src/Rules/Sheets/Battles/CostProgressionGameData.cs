namespace VexoGame.Rules.Sheets;

/// <summary>Prices that rise with the number of times something was done.</summary>
public sealed class CostProgressionGameData(GameData game)
    : Table<IReadOnlyList<CostProgressionDetailDefinition>>(
        game,
        new("costProgression") { Quiet = true, Needs = ["Profile_UsernameChange"] },
        row =>
            row.Details(
                "costProgressionDetail",
                step => new CostProgressionDetailDefinition(step),
                badRowLine: "[CostProgressionDetailDefinition.LoadFromDeserializedObject] Error parsing Cost Progression Id:{0}"
            )
    )
{
    public IReadOnlyList<CostProgressionDetailDefinition> GetByIdListCostProgressionDetailDefinition(string? id) =>
        Find(id) ?? [];

    /// <summary>
    /// The step for any count: null when the progression has none, free when there is no such progression.
    /// </summary>
    public CostProgressionDetailDefinition? GetDefaultCostProgressionDetailDefinition(string? id) =>
        Find(id) is { } steps ? steps.FirstOrDefault(step => step.Times == -1) : new(Row.Blank(Game));

    public bool CostProgressionExist(string? id) => Find(id) != null;
}

/// <summary>One price, and up to which count it holds; -1 is any.</summary>
public sealed class CostProgressionDetailDefinition(Row row)
{
    public int Times { get; } = row.Int("times");
    public string CurrencyId { get; } = row.Link("currencyId", "currency", needed: row.Int("amount") > 0);
    public int Amount { get; } = row.Int("amount");
}
