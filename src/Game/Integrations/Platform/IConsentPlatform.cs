using VexoGame.Base;

namespace VexoGame.Integrations.Platform;

/// <summary>What a consent platform can show.</summary>
public enum ConsentView
{
    /// <summary>The first question: all, nothing, or a choice.</summary>
    Banner,

    /// <summary>A switch for each group.</summary>
    Choices,

    /// <summary>Who gets what.</summary>
    Vendors,
}

/// <summary>Asks players what may be done with what the game knows of them, and remembers it.</summary>
public interface IConsentPlatform
{
    /// <summary>The player has decided, or changed their mind.</summary>
    event Action? Updated;

    /// <summary>Each group with its "CustomGroupId" and "consent_status"; nothing until the player has decided.</summary>
    IReadOnlyList<JsonMap>? Profile { get; }

    Task StartAsync(IReadOnlyDictionary<string, string> parameters);

    /// <summary>Ends when the player has answered or left.</summary>
    /// <param name="withdrawn">Nobody wants the answer any more, so the question goes.</param>
    Task ShowAsync(ConsentView view, CancellationToken withdrawn = default);
}
