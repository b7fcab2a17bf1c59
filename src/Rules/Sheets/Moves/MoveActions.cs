using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>What moves do when they are played.</summary>
public sealed class MoveActionGameData : Table<MoveActionData>
{
    public MoveActionGameData(GameData game, MoveGameData moves)
        : base(
            game,
            MoveGameData.Sheet<MoveActionData>("moveAction", "Error processing move action data.", BadRow.StaysBlank),
            row => new(row, moves)
        )
    {
        var linked = new HashSet<string>();
        foreach (var (id, action) in Rows.ToArray())
            if (!linked.Contains(id))
            {
                var found = new HashSet<string>();
                var abilities = Gather(action, [id], found);
                action.Append(abilities);
                linked.UnionWith(found);
            }
    }

    public MoveActionData? GetMoveActionDataById(string? moveActionId) =>
        Find(
            moveActionId,
            "[MoveActionGameData.GetMoveActionDataById] Could not find move action id: {0} in the moveAction sheet "
                + "definition",
            "[MoveActionGameData.GetMoveActionDataById] No defined move action entries found",
            "[MoveActionGameData.GetMoveActionDataById] The moveActionId is null or empty"
        );

    /// <summary>
    /// The abilities of all actions that an action links to, depth first. They become part of it and are no actions
    /// of their own any more; a link back to an action on the way here is not followed.
    /// </summary>
    List<MoveActionDetailsData> Gather(MoveActionData action, HashSet<string> way, HashSet<string> linked)
    {
        var abilities = new List<MoveActionDetailsData>();
        var found = new HashSet<string>();
        foreach (string id in action.Entries.SelectMany(ability => ability.MoveActionIds))
        {
            if (!Rows.TryGetValue(id, out var other))
                continue;
            if (!way.Add(id))
            {
                Logger.LogError($"[MoveActionGameData] The move action '{id}' links back to itself.");
                continue;
            }
            found.Add(id);
            abilities.AddRange(other.Entries);
            abilities.AddRange(Gather(other, way, linked));
            way.Remove(id);
        }
        foreach (string id in found)
            Rows.Remove(id);
        linked.UnionWith(found);
        return abilities;
    }
}

/// <summary>The abilities of one action, in the order they are used.</summary>
public sealed class MoveActionData(Row row, MoveGameData moves)
{
    readonly List<MoveActionDetailsData> _entries =
    [
        .. row.Details(
            "moves",
            ability => new MoveActionDetailsData(ability, moves),
            required: false,
            badRowLine: MoveGameData.BadRowLine<MoveActionDetailsData>()
        ),
    ];

    public string MoveActionId { get; } = row.Key;
    public IReadOnlyList<MoveActionDetailsData> Entries => _entries;

    internal void Append(IEnumerable<MoveActionDetailsData> abilities) => _entries.AddRange(abilities);
}

/// <summary>One thing that a move does: damage, an effect, healing.</summary>
public sealed class MoveActionDetailsData(Row row, MoveGameData moves)
{
    public EMoveAction Action { get; } = row.Enum("action", EMoveAction.NULLABILITY);
    public ETargetType TargetType { get; } = row.Enum<ETargetType>("targetType");
    public EMoveStatModifier StatModifier { get; } = row.Enum<EMoveStatModifier>("statModifier");
    public int Value { get; } = row.Int("value");
    public EMoveScoringType ScoringType { get; } = row.Enum<EMoveScoringType>("scoringType");

    public StatusEffectDetailsData? StatusEffect { get; } =
        row.Link("statusEffectId", "statusEffect", row.Game.StatusEffectsData.GetStatusEffectsDataById);

    public int AmountMin { get; } = row.Idle.Int("amountMin");
    public int HitChance { get; } = row.Idle.Int("hitChance");
    public int ExecutionChance { get; } = row.Idle.Int("executionChance");

    public AnimationData? AnimationData { get; } =
        row.Link("animationDefinitionId", "animationDefinition", moves.AnimationGameData.GetAnimationDataById);

    public IReadOnlyList<MoveModifierData> ListMoveModifierData { get; } =
        row.Links("moveModifierIds", "moveModifier", moves.MoveModifierGameData.GetMoveModifierDataById);

    public IReadOnlyList<string> MoveActionIds { get; } = row.Links("moveActionIds", "moveAction");

    public IReadOnlyList<MoveRequirementData> MoveRequirements { get; } =
        row.Links("moveRequirementIds", "moveRequirement", moves.MoveRequirementGameData.GetMoveRequirementDataById);

    public string TargetTag { get; } = row.Idle.Text("targetTag");
    public bool ForceStaticCamera { get; } = row.Idle.Bool("forceStaticCamera");

    public bool HasRequirements => MoveRequirements.Count > 0;

    public bool MeetsAllRequirements(int moveLevel) =>
        MoveRequirements.All(group => group.MeetsAllRequirements(moveLevel));
}
