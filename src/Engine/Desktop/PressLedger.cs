namespace VexoGame.Engine;

/// <summary>Compares the presses that have happened with those that were told, and finds the lost ones.</summary>
public sealed class PressLedger
{
    int _open;

    /// <summary>Both may learn of a press one look apart, so it counts as lost only when the next look hasn't told it.</summary>
    public int Settle(int happened, int told)
    {
        int before = _open;
        _open += happened - told;
        int settled = before > 0 ? Math.Clamp(_open, 0, before) : Math.Clamp(_open, before, 0);
        _open -= settled;
        return Math.Max(0, settled);
    }
}
