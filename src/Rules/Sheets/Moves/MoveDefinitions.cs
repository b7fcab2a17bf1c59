/*
 * Turns each row of the moveDefinition sheet into one move definition, kept by id. While a row is
 * read, its progression and action ids are swapped for the objects in the tables that MoveGameData
 * holds, so those tables must exist first. The kind of move is worked out from its descriptor, and
 * it also decides how the price cells are read.
 */
namespace VexoGame.Rules.Sheets;

/// <summary>What every move is.</summary>
public sealed class MoveDefinitionGameData(GameData game, MoveGameData moves)
    : Table<MoveDefinitionData>(
        game,
        MoveGameData.Sheet<MoveDefinitionData>("moveDefinition", "Error processing move definition data."),
        row => new(row, moves)
    )
{
    public IReadOnlyDictionary<string, MoveDefinitionData> MoveDefinitions => Entries;

    public MoveDefinitionData? GetMoveDefinitionDataById(string? moveDefinitionId) =>
        Find(
            moveDefinitionId,
            "[MoveDefinitionGameData.GetMoveDefinitionDataById] Could not find move definition id: {0} in the "
                + "moveDefinition sheet definition",
            "[MoveDefinitionGameData.GetMoveDefinitionDataById] No defined move definition entries found",
            "[MoveDefinitionGameData.GetMoveDefinitionDataById] The moveId is null or empty"
        );
}

/// <summary>One move: its kind, its price, its pauses, its texts, and where to find what it does.</summary>
public sealed class MoveDefinitionData(Row row, MoveGameData moves)
{
    public string Id { get; } = row.Text("id");
    public string Phase { get; } = row.Idle.Text("phase");
    /// <summary>
    /// Case is ignored: "finisher" gives Finisher, "SpecialThrow" is no member but contains
    /// "Special" and gives Special, and "Heavy" gives None. A number that no member has, such as
    /// "9", parses but fails IsDefined, so it gives None too.
    /// </summary>
    public EMoveType AbilityDescriptor { get; } = ReadMoveType(row.Text("abilityDescriptor"));
    public int Cooldown { get; } = Price(row).Int("Cooldown");
    public int InitialCooldown { get; } = Price(row).Int("initialCooldown");
    public int AIWeight { get; } = row.Idle.Int("aIWeight");
    public string NameLocalizationId { get; } = row.Name();
    public string DescriptionLocalizationId { get; } = row.Text("descriptionLocalizationId");

    /// <summary>
    /// Looked up while the row is read, so MoveGameData must have set its progression table by
    /// then.
    /// </summary>
    public MoveProgressionData? MoveProgression { get; } =
        row.Link("moveProgressionId", "moveProgression", moves.MoveProgressionGameData.GetMoveProgressionById);

    /// <summary>
    /// When this is null, MoveGameData.TryCreateMove makes no move from the definition.
    /// </summary>
    public MoveActionData? MoveAction { get; } =
        row.Link("moveActionId", "moveAction", moves.MoveActionGameData.GetMoveActionDataById);

    public string IconAssetId { get; } = row.Text("iconAssetsId");
    public int HypeCost { get; } = Price(row).Int("hypeCost");

    public bool HasMoveAction => MoveAction != null;

    /// <summary>A finisher costs nothing and comes once.</summary>
    static Row Price(Row row) => ReadMoveType(row.Text("abilityDescriptor")) == EMoveType.Finisher ? row.Idle : row;

    /// <summary>Any other name that speaks of a special move means one.</summary>
    static EMoveType ReadMoveType(string descriptor) =>
        Enum.TryParse(descriptor, true, out EMoveType type) && Enum.IsDefined(type) ? type
        : descriptor.Contains("Special", StringComparison.OrdinalIgnoreCase) ? EMoveType.Special
        : EMoveType.None;
}
