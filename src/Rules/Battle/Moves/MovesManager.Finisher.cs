namespace VexoGame.Rules.Battle.Moves;

/// <summary>The finisher's taps, and when one would be allowed outside of a pin.</summary>
public sealed partial class MovesManager
{
    public bool AnyWrestlerPressedFinisherMove =>
        _data.PlayerData.IsFinisherMoveActivated || _data.OpponentData.IsFinisherMoveActivated;

    /// <summary>Whether a side may end the match: its opponent has little health left.</summary>
    public bool CanUseFinisherMove(bool isAI)
    {
        var opponent = _data.GetParticipant(!isAI).WrestlerTemplate;
        return !_data.GetParticipant(isAI).IsFinisherMissed
            && CanUseFinisher(isAI)
            && opponent.Health < _context.Constants.FINISHER_HEALTH_LIMIT * 0.01f * opponent.MaxHealth;
    }

    public bool CanUseFinisher(bool isAI)
    {
        if (GetCurrentMove()?.IsSpecialCard == true)
            return Interruption.CanFinisherInterrupt(isAI);
        string? refusal =
            GetCurrentMove()?.IsFinisherCard == true ? "Finisher can't be used as current move is Finisher move."
            : !IsWrestlerHealthPositive(isAI) ? "Finisher can't be used as Wrestler health is zero."
            : null;
        if (refusal != null)
            _context.Log?.Invoke(refusal);
        return refusal == null;
    }

    /// <summary>Only a pin offers the finisher; a tap at any other time is dropped.</summary>
    void OnFinisherButtonClicked(bool isAI)
    {
        string side = isAI ? "AI" : "Player";
        _context.Log?.Invoke($"Finisher button clicked by {side}");
        var participant = _data.GetParticipant(isAI);
        if (!participant.IsFinisherEnabled || participant.FinisherCard is not { } finisher)
            return;
        _moveQueue.Add(new(participant, finisher));
        participant.ActivateFinisherMove();
        _data.OnFinisherMoveActivated?.Invoke();
        _data.OnSignatureMoveActivated?.Invoke(isAI);
        _context.Log?.Invoke($"Finisher activated by {side}");
    }
}
