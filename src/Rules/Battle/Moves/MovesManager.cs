using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Battle.Wrestlers;

namespace VexoGame.Rules.Battle.Moves;

/// <summary>A tapped special or finisher that waits for its turn.</summary>
public readonly record struct SignatureMove(PlayerData Player, MoveTemplate Move);

/// <summary>Takes the taps on specials and the finisher, and keeps those allowed for the next turn.</summary>
public sealed class MovesManager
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
        data.OnSpecialCardClicked += OnSpecialClicked;
        data.OnFinisherCardClicked += OnFinisherButtonClicked;
    }

    public bool IsAnyMoveInQueue => _moveQueue.Count > 0;

    public SignatureMove? GetNextMove()
    {
        if (_moveQueue.Count == 0)
            return null;
        var next = _moveQueue[0];
        _moveQueue.RemoveAt(0);
        return next;
    }

    /// <summary>The first finisher in the queue; taking it empties the queue.</summary>
    public SignatureMove? GetNextFinisherMove()
    {
        int index = _moveQueue.FindIndex(static entry => entry.Move.IsFinisherCard);
        if (index < 0)
            return null;
        var finisher = _moveQueue[index];
        _moveQueue.Clear();
        return finisher;
    }

    /// <summary>Whether a side may use specials at all now.</summary>
    public bool CanUseSpecial(bool isAI) => GetRefusal(isAI) == null;

    public bool CanUseSpecialMove(bool isAI, int specialIndex) =>
        CanUseSpecial(isAI) && _data.GetParticipant(isAI).CanUseSpecialCard(specialIndex);

    string? GetRefusal(bool isAI)
    {
        var participant = _data.GetParticipant(isAI);
        var current = _data.CurrentAttacker?.CurrentMove;
        return !_data.FightStarted ? "the fight hasn't started"
            : _data.IsGameOver ? "a wrestler is down"
            : IsAnyMoveInQueue ? "there are moves inside the queue"
            : participant.WrestlerTemplate.IsDead ? "wrestler health is zero"
            : participant.IsStunStatusEffectActive ? "wrestler is stunned"
            : current?.IsSpecialCard == true && !CanSpecialInterrupt(isAI) ? "current move is signature move"
            : null;
    }

    void OnSpecialClicked(bool isAI, int specialIndex)
    {
        string caster = isAI ? "AI" : "Player";
        _context.Log?.Invoke($"Special {specialIndex + 1} is tried by {caster}");
        if (!CanUseSpecialMove(isAI, specialIndex))
        {
            _context.Log?.Invoke(
                $"Special {specialIndex + 1} is discarded as {GetRefusal(isAI) ?? "the card isn't ready"}."
            );
            return;
        }
        var participant = _data.GetParticipant(isAI);
        _moveQueue.Add(new(participant, participant.SpecialCards[specialIndex]));
        participant.ActivateSpecialMove(specialIndex);
        _data.OnSpecialMoveActivated?.Invoke(specialIndex);
        _data.OnSignatureMoveActivated?.Invoke(isAI);
        if (CanSpecialInterrupt(isAI))
        {
            if (_data.CurrentAttacker?.CurrentMove?.IsSpecialCard == true)
            {
                _data.IsSpecialInterrupted = _context.Tuning.SpecialInterruptedOnce;
                _data.OnMoveStateChange?.Invoke("INTERRUPTED");
            }
            _animation.CancelActionAnimation();
        }
        _context.Log?.Invoke($"Special {specialIndex + 1} is added to the queue. Caster: {caster}");
    }

    void OnFinisherButtonClicked(bool isAI)
    {
        var participant = _data.GetParticipant(isAI);
        if (!participant.IsFinisherEnabled || participant.FinisherCard is not { } finisher)
        {
            _context.Log?.Invoke($"Finisher is discarded as it isn't offered to {(isAI ? "AI" : "Player")}");
            return;
        }
        _moveQueue.Add(new(participant, finisher));
        participant.ActivateFinisherMove();
        _data.OnFinisherMoveActivated?.Invoke();
        _data.OnSignatureMoveActivated?.Invoke(isAI);
        _context.Log?.Invoke($"Finisher activated by {(isAI ? "AI" : "Player")}");
    }

    /// <summary>Whether a side's special cuts the move that the other side is doing.</summary>
    bool CanSpecialInterrupt(bool isAI) =>
        _context.Tuning.CanSpecialsGetInterrupted
        && !_data.IsSpecialInterrupted
        && (!isAI || _context.Tuning.CanAiInterruptSpecials)
        && _data.CurrentAttacker?.IsAI != isAI;
}
