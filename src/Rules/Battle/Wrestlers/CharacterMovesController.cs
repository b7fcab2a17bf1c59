using System.Diagnostics;
using VexoGame.Base;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Wrestlers;

/// <summary>One wrestler's cards: basic moves that come in turn, specials for hype, and a finisher.</summary>
public sealed class CharacterMovesController
{
    readonly GameData _game;
    readonly WrestlerData _wrestler;
    readonly Action _onUpdate;
    readonly List<MoveTemplate> _ownBasicMoves;
    readonly List<MoveTemplate> _specialMoves;
    List<MoveTemplate> _basicMoves = [];
    List<MovePoolId> _basicMoveSequence = [];
    int _currentMoveIndex;

    public CharacterMovesController(GameData game, WrestlerData wrestler, Action onUpdate)
    {
        _game = game;
        _wrestler = wrestler;
        _onUpdate = onUpdate;
        var synergies = wrestler.SynergyIds.Select(game.Moves.SynergyGameData.GetSynergyDataById).OfType<SynergyData>();
        _ownBasicMoves = GetCards(EMoveType.Basic);
        SetBasicMoves(_ownBasicMoves);
        _specialMoves = GetCards(EMoveType.Special);
        FinisherMove = GetCards(EMoveType.Finisher).FirstOrDefault();

        List<MoveTemplate> GetCards(EMoveType type) =>
            game.Moves.TryGetMoves(synergies, type, out var moves)
                ? moves.ConvertAll(static move => new MoveTemplate(move))
                : [];
    }

    public IReadOnlyList<MoveTemplate> BasicMoves => _basicMoves;
    public IReadOnlyList<MoveTemplate> SpecialMoves => _specialMoves;
    public MoveTemplate? FinisherMove { get; }

    /// <summary>How the wrestler stands over a beaten opponent, once a battle has loaded the clips.</summary>
    public BattleClip? FinisherAtkLoopAnimationClip => GetLoop(FinisherMove?.MoveClip.AttackClipData)?.Clip;

    /// <summary>How an opponent lies that the finisher has beaten.</summary>
    public BattleClip? FinisherDefLoopAnimationClip => GetLoop(FinisherMove?.MoveClip.ReceiveAttackClipData)?.Clip;

    /// <summary>What the camera does after a finisher that won.</summary>
    public BattleClip? FinisherCameraLoopAnimationClip =>
        GetLoop(FinisherMove?.MoveClip.AttackClipData)?.SpecialCameraClip;

    /// <summary>The levels as they were given, whatever a move's highest is.</summary>
    public IReadOnlyDictionary<string, int> MoveLevels { get; private set; } = new Dictionary<string, int>();

    /// <summary>The last basic move that was drawn to be remembered.</summary>
    public string? LastExecutedMove { get; private set; }

    /// <summary>The next basic move. They come in turn, also from one battle to the next.</summary>
    public MoveTemplate GetMove(bool isRemembered)
    {
        _currentMoveIndex %= _basicMoveSequence.Count;
        var next = _basicMoveSequence[_currentMoveIndex++];
        var move = _basicMoves.Find(move => move.Id == next.MoveId)!;
        move.SetLevel(next.Level);
        if (isRemembered)
            LastExecutedMove = move.Id;
        return move;
    }

    public int GetMoveLevel(string moveId) => MoveLevels.GetValueOrDefault(moveId, 1);

    public MoveTemplate? GetOwnedMove(string moveId) =>
        FinisherMove?.Id == moveId ? FinisherMove : _specialMoves.Find(move => move.Id == moveId);

    public void UpdateMovesLevels(IReadOnlyDictionary<string, int> levels)
    {
        MoveLevels = levels;
        foreach (var move in _specialMoves)
            move.SetLevel(GetMoveLevel(move.Id));
        FinisherMove?.SetLevel(GetMoveLevel(FinisherMove.Id));
        _onUpdate();
    }

    /// <summary>The levels of the specials, in their order; whatever is left out stays at 1.</summary>
    public void SetOrderedMoveLevels(IReadOnlyList<int> levels)
    {
        MoveLevels = _specialMoves.Zip(levels).ToDictionary(pair => pair.First.Id, pair => pair.Second);
        foreach (var move in _specialMoves)
            move.SetLevel(GetMoveLevel(move.Id));
        _onUpdate();
    }

    public void SetMoveLevel(string moveId, int level) =>
        UpdateMovesLevels(new Dictionary<string, int>(MoveLevels) { [moveId] = level });

    public Dictionary<string, int> GetSpecialMovesLevels() =>
        _specialMoves.ToDictionary(move => move.Id, move => move.Level);

    public bool CanLevelUpAnyMove(int wrestlerRank, IPlayerView player) =>
        _specialMoves.Exists(move => move.CanLevelUpMove(wrestlerRank, player));

    /// <summary>Readies the cards for a new battle.</summary>
    /// <exception cref="InvalidOperationException">The wrestler has no basic move to fight with.</exception>
    public void PrepareForBattle(ClipLibrary clips, bool hasEveryBasicMove)
    {
        SetBasicMoves(
            hasEveryBasicMove && _game.Moves.TryGetMoves(EMoveType.Basic, out var all)
                ? all.ConvertAll(static move => new MoveTemplate(move))
                : _ownBasicMoves
        );
        if (_basicMoves.Count == 0)
            throw new InvalidOperationException($"{_wrestler.ID} has no basic move. Give one of its synergies some.");
        foreach (var move in _basicMoves.Concat(_specialMoves).Append(FinisherMove))
            move?.PrepareForBattle(clips);
    }

    /// <summary>The moves' part of a wrestler's power: how hard the specials hit, and what else they do.</summary>
    public float GetMoveScore(int strength)
    {
        long start = Stopwatch.GetTimestamp();
        var constants = _game.GameConstants;
        float effects =
            GetStatusEffectsWeight() / constants.GLOBAL_MAX_STATUS_EFFECT_SUM * constants.STATUS_EFFECT_WEIGHT_MOD;
        float hits =
            GetAverageMovesStrength()
            * strength
            / constants.STRONGEST_CHARACTER_STRENGHT
            * (1 - constants.STATUS_EFFECT_WEIGHT_MOD);
        Logger.Log($"Move Score duration: {Stopwatch.GetElapsedTime(start).TotalMilliseconds}");
        return (effects + hits) * constants.MOVES_CHARACTER_WEIGHT_MOD;
    }

    /// <summary>The cards as analytics take them.</summary>
    public JsonMap Serialize() =>
        new()
        {
            ["BasicMoves"] = Cards(_basicMoves),
            ["SpecialMoves"] = Cards(_specialMoves),
            ["FinishedMove"] = Cards(FinisherMove == null ? [] : [FinisherMove]),
        };

    public string SerializeObject() => Json.Encode(Serialize());

    void SetBasicMoves(List<MoveTemplate> moves)
    {
        _basicMoves = moves;
        _basicMoveSequence = moves.ConvertAll(static move => new MovePoolId(move.Id));
    }

    static AnimationClipAssets? GetLoop(AnimationClipData? clips) =>
        clips?.Get(AnimationType.ActionLoop, ActionClipType.Default);

    static JsonList Cards(IEnumerable<MoveTemplate> moves) => [.. moves.Select(static move => move.Serialize())];

    /// <summary>An effect counts once for each of its bonuses that the move's level has reached.</summary>
    float GetStatusEffectsWeight()
    {
        if (_specialMoves.Count == 0)
        {
            Logger.Log("[CharacterMovesController:GetStatusEffectSum] No special moves found!");
            return 1;
        }
        long start = Stopwatch.GetTimestamp();
        int sum = 0;
        foreach (var move in _specialMoves)
        {
            int level = GetMoveLevel(move.Id);
            foreach (var ability in move.MoveData.GetAbilities(EMoveAction.APPLYSTATUSEFFECTABILITY))
                sum +=
                    (ability.StatusEffect?.PowerScoreWeight ?? 0)
                    * (
                        ability.HasRequirements
                            ? ability
                                .ListMoveModifierData.SelectMany(modifier => modifier.MoveModifierDetails)
                                .Count(bonus => MoveModifierData.MeetsAnyRequirement(bonus, level))
                            : 1
                    );
        }
        Logger.Log($"Status effect weight duration: {Stopwatch.GetElapsedTime(start).TotalMilliseconds}");
        return sum;
    }

    /// <summary>Each of the first three specials against the hardest of its place.</summary>
    float GetAverageMovesStrength()
    {
        if (_specialMoves.Count == 0)
        {
            Logger.Log("[CharacterMovesController:GetMovesStrengthAverage] No special moves found!");
            return 1;
        }
        var constants = _game.GameConstants;
        float[] hardest =
        [
            constants.MOVE_1_MAX_DAMAGE_MULTIPLIER,
            constants.MOVE_2_MAX_DAMAGE_MULTIPLIER,
            constants.MOVE_3_MAX_DAMAGE_MULTIPLIER,
        ];
        return _specialMoves
                .Select(move =>
                    (
                        Level: GetMoveLevel(move.Id),
                        Hit: move.MoveData.GetAbilities(EMoveAction.ATTACKABILITY, EMoveStatModifier.STRENGTH)
                            .FirstOrDefault()
                    )
                )
                .Where(static move => move.Hit != null)
                .Zip(hardest, static (move, most) =>
                    (
                        move.Hit!.Value
                        + move.Hit.ListMoveModifierData.Sum(bonus => bonus.CalculateModifierSum(move.Level))
                    ) / most
                )
                .Sum() / hardest.Length;
    }
}
