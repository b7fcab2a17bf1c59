/*
 * Holds what depends on a move's level: the price of each level, the thresholds that a level can
 * be measured against, and the bonuses that open up at those thresholds. Progressions stand alone,
 * while each bonus links to groups of thresholds in the requirement table, which must therefore be
 * built before the modifier table. To add up bonuses, MoveModifierData asks each bonus whether any
 * of its groups is met, and a group is met when all its thresholds are.
 */
namespace VexoGame.Rules.Sheets;

/// <summary>What each level of a move costs and asks for.</summary>
public sealed class MoveProgressionGameData(GameData game)
    : Table<MoveProgressionData>(
        game,
        MoveGameData.Sheet<MoveProgressionData>("moveProgression", "Error processing move progression data."),
        row => new(row)
    )
{
    /// <summary>
    /// Passes isWarning, unlike the other lookups here. Callers must allow for null, as the three
    /// methods below do.
    /// </summary>
    public MoveProgressionData? GetMoveProgressionById(string? moveProgressionId) =>
        Find(
            moveProgressionId,
            "[MoveProgressionGameData.GetMoveProgressionById] Could not find move progression id: {0}",
            "[MoveProgressionGameData.GetMoveProgressionById] No defined move progression entries found",
            "[MoveProgressionGameData.GetMoveProgressionById] The moveProgressionId is null or empty",
            isWarning: true
        );

    /// <summary>
    /// Gives 0 both for an unknown progression and for one that has no levels.
    /// </summary>
    public int GetMaxMoveLevel(string? progressionId) => GetMoveProgressionById(progressionId)?.MaxLevel ?? 0;

    /// <summary>
    /// Null means that the progression was not found; a known one without levels gives an empty
    /// list.
    /// </summary>
    public IReadOnlyList<MoveProgressionDetailsData>? GetMoveProgressionDetails(string? progressionId) =>
        GetMoveProgressionById(progressionId)?.MoveProgressionDetails;

    /// <summary>
    /// Matches the Level cell and not the place in the list, so gaps and order do not matter: with
    /// levels 1, 2 and 5, asking for 4 gives null. If a level is there twice, the first one counts.
    /// </summary>
    public MoveProgressionDetailsData? GetMoveProgressionDetails(string? progressionId, int level) =>
        GetMoveProgressionDetails(progressionId)?.FirstOrDefault(detail => detail.Level == level);
}

/// <summary>The levels of all moves that grow alike.</summary>
public sealed class MoveProgressionData(Row row)
{
    public string Id { get; } = row.Text("id");

    public IReadOnlyList<MoveProgressionDetailsData> MoveProgressionDetails { get; } =
        row.Details(
            "moveProgressionDetail",
            detail => new MoveProgressionDetailsData(detail),
            required: false,
            badRowLine: "[MoveProgressionDetailsData.LoadFromDeserializedObject] Error while loading json data."
        );

    /// <summary>
    /// The highest Level cell, not the number of rows: 1, 2 and 5 give 5. DefaultIfEmpty supplies a
    /// 0 when there are no levels, because Max throws on an empty sequence of numbers.
    /// </summary>
    public int MaxLevel => MoveProgressionDetails.Select(detail => detail.Level).DefaultIfEmpty().Max();
}

/// <summary>One level of a move: its price, and what the wrestler must have reached.</summary>
public sealed class MoveProgressionDetailsData(Row row)
{
    public int Level { get; } = row.Int("level");
    public string NameLocalizationId { get; } = row.Idle.Text("nameLocalizationId");
    public string DescriptionLocalizationId { get; } = row.Text("descriptionLocalizationId");
    public string DeltaLocalizationId { get; } = row.Idle.Text("deltaLocalizationId");
    public int LevelRequirement { get; } = row.Int("levelRequirement");
    public int RankRequirement { get; } = row.Int("rankRequirement");
    /// <summary>
    /// A currency is needed only when the level costs some: an amount of 500 calls for one, an
    /// amount of 0 does not. The amount is read from the row because an initializer cannot use the
    /// CurrencyAmount property.
    /// </summary>
    public string CurrencyId { get; } = row.Link("currencyId", "currency", needed: row.Int("currencyAmount") > 0);
    public int CurrencyAmount { get; } = row.Int("currencyAmount");

    public IReadOnlyList<MoveProgressionItem> MoveProgressionItems { get; } =
        row.Details(
            "moveProgressionItems",
            item => new MoveProgressionItem(item),
            badRowLine: MoveGameData.BadRowLine<MoveProgressionItem>()
        );

    /// <summary>
    /// Zero or less means that the level asks for nothing.
    /// </summary>
    public bool HasLevelRequirement => LevelRequirement > 0;
    public bool HasRankRequirement => RankRequirement > 0;
}

/// <summary>Move cards that a level costs.</summary>
public sealed class MoveProgressionItem(Row row)
{
    public string ItemMoveId { get; } = row.Link("itemMoveId", "itemMove");
    public int Amount { get; } = row.Int("amount", needed: true);
}

/// <summary>How far a move has to be trained for something, by the id of the requirement.</summary>
public sealed class MoveRequirementGameData(GameData game)
    : Table<MoveRequirementData>(
        game,
        MoveGameData.Sheet<MoveRequirementData>("moveRequirement", "Error processing move requirement data."),
        row => new(row)
    )
{
    public MoveRequirementData? GetMoveRequirementDataById(string? moveRequirementId) =>
        Find(
            moveRequirementId,
            "[MoveRequirementGameData.GetMoveRequirementDataById] Could not find move requirement id: {0}",
            "[MoveRequirementGameData.GetMoveRequirementDataById] No defined move requirements entries found",
            "[MoveRequirementGameData.GetMoveRequirementDataById] The moveRequirementId is empty or null"
        );
}

/// <summary>Thresholds that a move's level must all reach.</summary>
public sealed class MoveRequirementData(Row row)
{
    /// <summary>
    /// May be empty, and a group without thresholds is met at every level.
    /// </summary>
    public IReadOnlyList<MoveRequirementDetailsData> Entries { get; } =
        row.Details(
            "requirements",
            detail => new MoveRequirementDetailsData(detail),
            required: false,
            badRowLine: MoveGameData.BadRowLine<MoveRequirementDetailsData>()
        );

    /// <summary>One threshold by its name.</summary>
    public MoveRequirementDetailsData? GetByIdMoveRequirementDetailsData(string? moveRequirementId)
    {
        // An empty name quietly gives null, while a name that is not in the group is logged as an
        // error before null is returned.
        if (string.IsNullOrEmpty(moveRequirementId))
            return null;
        // Compares names exactly, upper and lower case included, and takes the first match.
        var found = Entries.FirstOrDefault(entry => entry.Id == moveRequirementId);
        if (found == null)
            row.Game.LogError(
                "[MoveRequirementData.GetByIdMoveRequirementDetailsData] Could not find move requirement id: "
                    + $"{moveRequirementId} in the move requirement sheet definition"
            );
        return found;
    }

    /// <summary>
    /// The highest threshold decides: with 3 and 5, level 4 fails and level 5 passes. All is true
    /// for an empty list, so a group without thresholds passes.
    /// </summary>
    public bool MeetsAllRequirements(int moveLevel) => Entries.All(entry => entry.MeetsTheRequirement(moveLevel));
}

/// <summary>One threshold.</summary>
public sealed class MoveRequirementDetailsData(Row row)
{
    public string Id { get; } = row.Text("id");
    public EMoveRequirement Requirement { get; } = row.Idle.Enum<EMoveRequirement>("requirement");
    public int Value { get; } = row.Int("value");
    public string CharacterTagId { get; } = row.Idle.Link("characterTagId", "characterTag");

    /// <summary>
    /// The threshold itself counts as reached: 5 meets a Value of 5.
    /// </summary>
    public bool MeetsTheRequirement(int userValue) => userValue >= Value;
}

/// <summary>Bonuses that abilities gain as their move grows.</summary>
public sealed class MoveModifierGameData(GameData game, MoveRequirementGameData requirements)
    : Table<MoveModifierData>(
        game,
        MoveGameData.Sheet<MoveModifierData>("moveModifier", "Error processing move modifier data. "),
        row => new(row, requirements)
    )
{
    public MoveModifierData? GetMoveModifierDataById(string? moveModifierId) =>
        Find(
            moveModifierId,
            "[MoveGameData.GetAnimationDataById] Could not find move modifier id: {0} in the moveModifier "
                + "sheet definition",
            "[MoveModifierGameData.GetMoveModifierDataById] No defined move modifier entries found"
        );
}

/// <summary>Several bonuses under one name.</summary>
public sealed class MoveModifierData(Row row, MoveRequirementGameData requirements)
{
    /// <summary>
    /// The sum below counts each bonus by itself: with 5 from level 3 and 10 from level 6, level 4
    /// gives 5 and level 6 gives 15. With no bonus reached it is 0.
    /// </summary>
    public IReadOnlyList<MoveModifierDetailsData> MoveModifierDetails { get; } =
        row.Details(
            "modifiers",
            detail => new MoveModifierDetailsData(detail, requirements),
            required: false,
            badRowLine: MoveGameData.BadRowLine<MoveModifierDetailsData>()
        );

    /// <summary>What the bonuses reached at a level add up to.</summary>
    public float CalculateModifierSum(int moveLevel) =>
        MoveModifierDetails.Where(detail => MeetsAnyRequirement(detail, moveLevel)).Sum(detail => detail.Value);

    /// <summary>
    /// One met group is enough: if one group asks for 3 and 5 and another for 10, the bonus opens
    /// at level 5. A bonus with no groups is never met, because Any is false for an empty list,
    /// whereas a group with no thresholds always passes.
    /// </summary>
    public static bool MeetsAnyRequirement(MoveModifierDetailsData detail, int moveLevel) =>
        detail.MoveRequirements.Any(group => group.MeetsAllRequirements(moveLevel));
}

/// <summary>One bonus, and the groups of which one must be met.</summary>
public sealed class MoveModifierDetailsData(Row row, MoveRequirementGameData requirements)
{
    public string ModifierType { get; } = row.Idle.Text("modifierType");
    /// <summary>
    /// Added up as whole numbers, whatever the ScoringType, and only the total becomes a float; a
    /// total too big for an int throws.
    /// </summary>
    public int Value { get; } = row.Int("value");
    public string ScoringType { get; } = row.Idle.Text("scoringType");

    /// <summary>
    /// Each id is swapped for its group while the row is read, so the requirement table has to be
    /// ready by then.
    /// </summary>
    public IReadOnlyList<MoveRequirementData> MoveRequirements { get; } =
        row.Links("moveRequirementIds", "moveRequirement", requirements.GetMoveRequirementDataById, required: true);
}
