namespace VexoGame.Base;

/// <summary>The time that date rules go by: the backend's clock as this player sees it.</summary>
public interface IServerClock
{
    DateTime UtcNow { get; }
}

/// <summary>This machine's clock.</summary>
public sealed class SystemClock : IServerClock
{
    public DateTime UtcNow => DateTime.UtcNow;
}

/// <summary>A clock that stands where it is put, for tests and simulations.</summary>
public sealed class FixedClock(DateTime now) : IServerClock
{
    public DateTime UtcNow { get; set; } = now;
}
