/*
 * Builds the tables about moves in the order of their dependencies, then joins each definition
 * with its action into a MoveData. The joined moves are kept by id in one dictionary that only the
 * constructor fills. Lookups by type read that dictionary directly, while lookups by synergy go
 * from the synergy's definitions to their ids and then to the same moves. MoveData copies little:
 * it mostly reads through to its definition and action.
 */
using System.Diagnostics.CodeAnalysis;

namespace VexoGame.Rules.Sheets;

/// <summary>Everything about moves: what they do, how they grow, who has them and how they look.</summary>
public sealed class MoveGameData
{
    /// <summary>
    /// Holds just the moves whose definition has an action; a definition without one is still in
    /// MoveDefinitionGameData but is missing here.
    /// </summary>
    readonly Dictionary<string, MoveData> _moves = [];

    /// <summary>
    /// The order matters, because later tables use earlier ones: modifiers need requirements,
    /// definitions need progressions and actions, and synergies need definitions. A table moved
    /// above one that it needs would be handed null.
    /// </summary>
    public MoveGameData(GameData game)
    {
        MoveProgressionGameData = new(game);
        MoveRequirementGameData = new(game);
        MoveModifierGameData = new(game, MoveRequirementGameData);
        AnimationGameData = new(game);
        // Receives this object half built: progressions, requirements, modifiers and animations
        // are set, while definitions, synergies and animation events are still null.
        MoveActionGameData = new(game, this);
        MoveDefinitionGameData = new(game, this);
        SynergyGameData = new(game, MoveDefinitionGameData);
        AnimationEventGameData = new(game);

        // Runs once the definitions can be read. The ids are dictionary keys and so cannot repeat,
        // which keeps Add from throwing.
        foreach (string id in MoveDefinitionGameData.MoveDefinitions.Keys)
            if (TryCreateMove(id, out var move))
                _moves.Add(id, move);
    }

    public MoveProgressionGameData MoveProgressionGameData { get; }
    public MoveRequirementGameData MoveRequirementGameData { get; }
    public MoveModifierGameData MoveModifierGameData { get; }
    public AnimationGameData AnimationGameData { get; }
    public MoveActionGameData MoveActionGameData { get; }
    public MoveDefinitionGameData MoveDefinitionGameData { get; }
    public SynergyGameData SynergyGameData { get; }
    public AnimationEventGameData AnimationEventGameData { get; }

    /// <summary>The manners of all move sheets: they must be there, and any error ends the build.</summary>
    internal static Sheet Sheet<T>(string name, string failed, BadRow badRow = BadRow.Spreads) =>
        new(name, BadSheet.StopsBuild, badRow)
        {
            Required = true,
            Quiet = true,
            FailedLine = $"[MoveGameData] {failed}",
            BadRowLine = BadRowLine<T>(),
        };

    /// <summary>
    /// The text takes the name of the row's class, so renaming a class changes the log:
    /// MoveProgressionItem gives "[MoveProgressionItem] Error while loading json data."
    /// </summary>
    internal static string BadRowLine<T>() => $"[{typeof(T).Name}] Error while loading json data.";

    /// <summary>
    /// An id that is not in the dictionary is tried once more through the definition table, and
    /// whatever that yields is not stored. The id must not be null, since the dictionary lookup
    /// throws on it.
    /// </summary>
    public bool TryGetMove(string moveId, [NotNullWhen(true)] out MoveData? move) =>
        _moves.TryGetValue(moveId, out move) || TryCreateMove(moveId, out move);

    /// <summary>
    /// Makes a new MoveData at each success and neither reads nor fills the dictionary. Use
    /// TryGetMove to get the shared object.
    /// </summary>
    public bool TryCreateMove(string moveId, [NotNullWhen(true)] out MoveData? move)
    {
        var definition = MoveDefinitionGameData.GetMoveDefinitionDataById(moveId);
        // Null comes out both for an unknown id and for a definition without an action.
        move = definition?.MoveAction is { } action ? new(moveId, definition, action) : null;
        return move != null;
    }

    /// <summary>Every move of a type.</summary>
    public bool TryGetMoves(EMoveType type, out List<MoveData> moves) =>
        (moves = [.. _moves.Values.Where(move => move.MoveType == type)]).Count > 0;

    /// <summary>The moves of a type that a wrestler with these synergies has, synergy by synergy.</summary>
    public bool TryGetMoves(IEnumerable<SynergyData> synergies, EMoveType type, out List<MoveData> moves)
    {
        // On failure this overload gives an empty list, where the overloads that take a synergy id
        // give null.
        moves = [];
        // Moves are added in the order of the synergies, and nothing removes repeats: a move that
        // belongs to two of them is listed twice.
        foreach (var synergy in synergies)
            if (TryGetMoves(synergy.Id, type, out var some))
                moves.AddRange(some);
        return moves.Count > 0;
    }

    public bool TryGetMoves(string synergyId, EMoveType type, [NotNullWhen(true)] out List<MoveData>? moves)
    {
        // FindAll returns a new list and keeps the order of the synergy's definitions.
        if (TryGetMoves(synergyId, out moves))
            moves = moves.FindAll(move => move.MoveType == type);
        // An empty result becomes null, so a synergy with three Basic moves that is asked for a
        // Finisher answers false, just as an unknown synergy does.
        if (moves is { Count: 0 })
            moves = null;
        return moves != null;
    }

    /// <summary>
    /// True means that the synergy exists, not that it has moves: the list is empty when none of
    /// its definitions yields one.
    /// </summary>
    public bool TryGetMoves(string synergyId, [NotNullWhen(true)] out List<MoveData>? moves)
    {
        moves = null;
        if (SynergyGameData.GetSynergyDataById(synergyId) is not { } synergy)
            return false;
        moves = [];
        // Just the id of each definition is used, so that the caller gets the shared MoveData and
        // definitions without an action drop out.
        foreach (var definition in synergy.MoveDefinitionIds)
            if (TryGetMove(definition.Id, out var move))
                moves.Add(move);
        return true;
    }
}

/// <summary>A move as everybody sees it who plays it: what it does and how it looks.</summary>
public sealed class MoveData(string id, MoveDefinitionData definition, MoveActionData action)
{
    public string Id => id;
    public MoveDefinitionData MoveDefinitionData => definition;
    public IReadOnlyList<MoveActionDetailsData> Abilities => action.Entries;

    /// <summary>
    /// Picked once, when the move is made: the first ability in the action's order that has an
    /// animation speaks for the whole move. If none has one this is null, and the methods below
    /// answer NoEffect and None.
    /// </summary>
    public AnimationData? AnimationData { get; } =
        action.Entries.Select(ability => ability.AnimationData).FirstOrDefault(animation => animation != null);

    /// <summary>
    /// Empty, not null, for a move without a progression; MoveProgressionGameData.GetMaxMoveLevel
    /// then gives 0 for it.
    /// </summary>
    public string ProgressionId => definition.MoveProgression?.Id ?? "";
    public string Name => definition.NameLocalizationId;
    public string Description => definition.DescriptionLocalizationId;
    public EMoveType MoveType => definition.AbilityDescriptor;
    public string IconId => definition.IconAssetId;
    public int CostInHype => definition.HypeCost;

    /// <summary>
    /// The parameter hides the constructor's action of the same name, so the search goes through
    /// Abilities. The filter runs anew each time the result is walked.
    /// </summary>
    public IEnumerable<MoveActionDetailsData> GetAbilities(EMoveAction action) =>
        Abilities.Where(ability => ability.Action == action);

    public IEnumerable<MoveActionDetailsData> GetAbilities(EMoveAction action, EMoveStatModifier stat) =>
        GetAbilities(action).Where(ability => ability.StatModifier == stat);

    /// <summary>How a part of the move shifts the pair.</summary>
    public EMoveEffect GetMoveEffect(ActionClipType position, AnimationType part) =>
        GetAnimationDetail(position) is not { } detail
            ? EMoveEffect.NoEffect
            : part switch
            {
                AnimationType.Hit => detail.EffectPositionHit,
                AnimationType.Counter => detail.EffectPositionCounter,
                AnimationType.Combo => detail.EffectPositionCombo,
                AnimationType.Evasion => detail.EffectPositionEvasion,
                _ => detail.EffectPosition,
            };

    /// <summary>Where the move takes the pair before it begins.</summary>
    public EMovePositionType GetPositionOnExecute(ActionClipType position) =>
        GetAnimationDetail(position)?.ForcePosition ?? EMovePositionType.None;

    AnimationDetailData? GetAnimationDetail(ActionClipType position)
    {
        // Set beforehand because the call is skipped when the move has no animation. The call's
        // own answer is not used; a null detail is what tells callers that nothing was found.
        AnimationDetailData? detail = null;
        AnimationData?.TryGetAnimationData(position, out detail);
        return detail;
    }
}

/// <summary>The moves that belong together; wrestlers have moves by their synergies.</summary>
public sealed class SynergyGameData(GameData game, MoveDefinitionGameData definitions)
    : Table<SynergyData>(game, MoveGameData.Sheet<SynergyData>("synergy", "Error processing synergy data. "), row =>
        new(row, definitions)
    )
{
    /// <summary>
    /// Can return null, which MoveGameData.TryGetMoves turns into false.
    /// </summary>
    public SynergyData? GetSynergyDataById(string? synergyId) =>
        Find(
            synergyId,
            "[SynergyGameData.GetSynergyDataById] Could not find synergy id: {0} in the synergy sheet definition",
            "[SynergyGameData.GetSynergyDataById] No defined synergy entries found",
            "[SynergyGameData.GetSynergyDataById] The synergyId is empty or null"
        );
}

/// <summary>One set of moves.</summary>
public sealed class SynergyData(Row row, MoveDefinitionGameData definitions)
{
    public string Id { get; } = row.Text("id");

    /// <summary>The definitions themselves, whatever the name says.</summary>
    public IReadOnlyList<MoveDefinitionData> MoveDefinitionIds { get; } =
        row.Links("moveDefinitionIds", "moveDefinition", definitions.GetMoveDefinitionDataById, required: true);
}
