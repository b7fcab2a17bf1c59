using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.Rules.Battle.Moves;

/// <summary>A tapped special or finisher that waits for its turn.</summary>
public readonly record struct SignatureMove(PlayerData Player, MoveTemplate Move);

/// <summary>Takes the taps on specials and the finisher, and keeps those allowed for the next turn.</summary>
public sealed partial class MovesManager
{
    readonly BattleContext _context;
    readonly GameplayDataStore _data;
    readonly AnimationManager _animation;
    readonly List<SignatureMove> _moveQueue = [];

    public MovesManager(BattleContext context, GameplayDataStore data, AnimationManager animation)
    {
        _context = context;
        _data = data;
        _animation = animation;
        Interruption = new InterruptionHelpers(context.Tuning, data);
        data.OnSpecialCardClicked += OnSpecialClicked;
        data.OnFinisherCardClicked += OnFinisherButtonClicked;
    }

    public InterruptionHelpers Interruption { get; }

    /// <summary>A tap has taken the turn from a move that was chosen and hasn't begun.</summary>
    public bool IsTurnTaken { get; private set; }
    public bool IsAnyMoveInQueue => _moveQueue.Count > 0;
    public bool IsAnyFinisherMoveInTheQueue => _moveQueue.Exists(static entry => entry.Move.IsFinisherCard);

    public MoveTemplate? GetCurrentMove() => _data.CurrentAttacker?.CurrentMove;

    public SignatureMove? GetNextMove()
    {
        IsTurnTaken = false;
        if (!IsAnyMoveInQueue)
            return null;
        var next = _moveQueue[0];
        _moveQueue.RemoveAt(0);
        return next;
    }

    /// <summary>The first finisher in the queue; taking it empties the queue.</summary>
    public SignatureMove? GetNextFinisherMove()
    {
        if (!IsAnyFinisherMoveInTheQueue)
            return null;
        var finisher = _moveQueue.Find(static entry => entry.Move.IsFinisherCard);
        _moveQueue.Clear();
        return finisher;
    }

    public bool IsWrestlerHealthPositive(bool isAI) => _data.GetParticipant(isAI).WrestlerTemplate.Health > 0;

    /// <summary>Whether a side may use specials at all now.</summary>
    public bool CanUseSpecial(bool isAI) => GetRefusal(isAI) == null;

    public bool CanUseSpecialMove(bool isAI, int specialIndex) =>
        CanUseSpecial(isAI) && _data.GetParticipant(isAI).CanUseSpecialCard(specialIndex);

    /// <summary>Why a side can't use any special now; null when it can.</summary>
    string? GetRefusal(bool isAI) =>
        !_data.FightStarted ? "Special can't be used before the fight has started."
        : IsAnyMoveInQueue ? "Special can't be used as current move because there are moves inside the queue."
        : _data.IsGameOver ? "Special can't be used while a wrestler is pinned."
        : GetCurrentMove()?.IsFinisherCard == true ? "Special can't be used as current move is finisher move."
        : !IsWrestlerHealthPositive(isAI) ? "Special can't be used wrestler health is zero."
        : _data.GetParticipant(isAI).IsStunStatusEffectActive ? "Special can't be used wrestler is stunned!!."
        : GetCurrentMove()?.IsSpecialCard == true && !Interruption.CanSpecialInterrupt(isAI)
            ? "Special can't be used as current move is signature move."
        : null;

    void OnSpecialClicked(bool isAI, int specialIndex)
    {
        string caster = isAI ? "AI" : "Player";
        _context.Log?.Invoke($"Special {specialIndex + 1} is tried by {caster}");
        if (!CanUseSpecialMove(isAI, specialIndex))
        {
            if (GetRefusal(isAI) is { } reason)
                _context.Log?.Invoke(reason);
            _context.Log?.Invoke($"Special {specialIndex + 1} is discarded as can't be performed");
            return;
        }
        var participant = _data.GetParticipant(isAI);
        _moveQueue.Add(new(participant, participant.SpecialCards[specialIndex]));
        participant.ActivateSpecialMove(specialIndex);
        _data.OnSpecialMoveActivated?.Invoke(specialIndex);
        _data.OnSignatureMoveActivated?.Invoke(isAI);
        IsTurnTaken = GetCurrentMove()?.IsSpecialCard != true || Interruption.CanSpecialInterrupt(isAI);
        if (Interruption.CanSpecialInterrupt(isAI))
        {
            if (GetCurrentMove()?.IsSpecialCard == true)
            {
                Interruption.ToggleSpecialInterruptBool(true);
                _data.OnMoveStateChange?.Invoke("INTERRUPTED");
            }
            _animation.CancelActionAnimation();
        }
        _context.Log?.Invoke($"Special {specialIndex + 1} is added to the queue. Caster: {caster}");
    }
}
