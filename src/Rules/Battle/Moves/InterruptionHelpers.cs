namespace VexoGame.Rules.Battle.Moves;

/// <summary>Whether a special or a finisher cuts the move that the other side is doing.</summary>
public sealed class InterruptionHelpers(DebugAttributes tuning, GameplayDataStore data)
{
    public bool IsSpecialInterruptionAllowed => tuning.CanSpecialsGetInterrupted;

    public bool CanSpecialInterrupt(bool isAI) =>
        IsSpecialInterruptionAllowed
        && !data.IsSpecialInterrupted
        && (!isAI || tuning.CanAiInterruptSpecials)
        && IsInterruptingOpponentMove(isAI);

    public bool CanFinisherInterrupt(bool isAI) =>
        tuning.CanFinisherInterruptSpecials && IsInterruptingOpponentMove(isAI);

    public bool IsInterruptingOpponentMove(bool isAI) => data.CurrentAttacker?.IsAI != isAI;

    /// <summary>While this is marked, no special cuts another; an ordinary turn clears it.</summary>
    public void ToggleSpecialInterruptBool(bool isInterrupted)
    {
        if (tuning.SpecialInterruptedOnce)
            data.IsSpecialInterrupted = isInterrupted;
    }
}
