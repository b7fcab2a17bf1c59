namespace VexoGame.Integrations.Platform;

/// <summary>Brings messages to a device while the game is closed.</summary>
public interface IPushService
{
    /// <summary>This device's address for messages. Whoever knows it can write to the player.</summary>
    event Action<string>? TokenReceived;

    event Action<PushMessage>? MessageReceived;

    /// <summary>False where it can't be had.</summary>
    Task<bool> StartAsync();

    void Stop();
}

/// <summary>A message that arrived while the game runs.</summary>
public sealed record PushMessage(string? Title, string? Body, IReadOnlyDictionary<string, string> Data);
