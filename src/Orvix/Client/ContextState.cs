namespace PellamGames.Orvix;

/// <summary>
/// Where a context stands between its start and its end. Who is banned or shut out by a maintenance stays so until
/// <see cref="Client.UseDefaultAuthentication(Models.AuthType)"/> lets the client try again.
/// </summary>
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
