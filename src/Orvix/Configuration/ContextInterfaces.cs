namespace PellamGames.Orvix;

/// <summary>What the client needs of its platform.</summary>
public sealed class ContextInterfaces(IClockManager clockManager, TimeProvider? time = null)
{
    public IClockManager ClockManager { get; } = clockManager;

    /// <summary>Measures every wait that ends by itself.</summary>
    public TimeProvider Time { get; } = time ?? TimeProvider.System;
}

/// <summary>The time in Unix seconds.</summary>
public abstract class IClockManager
{
    public abstract uint Now { get; }
}

/// <summary>The time of this machine.</summary>
public sealed class DotNetClockManager : IClockManager
{
    public override uint Now => (uint)DateTimeOffset.UtcNow.ToUnixTimeSeconds();
}
