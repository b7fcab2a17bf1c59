namespace PellamGames.Orvix;

/// <summary>Where a context stands between its start and its end.</summary>
public enum ContextState
{
    Starting = 0,
    Started = 1,
    ShuttingDown = 2,
    Shutdown = 3,
    Failed = 4,
    Unauthorized = 5,
    Banned = 6,
    FailedForMaintenance = 7,
}
