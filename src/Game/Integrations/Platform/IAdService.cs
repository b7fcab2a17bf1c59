namespace VexoGame.Integrations.Platform;

public enum EAdvertisementType
{
    /// <summary>Watched for a reward.</summary>
    Rewarded,

    /// <summary>Fills a pause.</summary>
    Interstitial,

    /// <summary>A strip at the edge of a page.</summary>
    Banner,
}

/// <summary>By what ads may be chosen. None of it names the player.</summary>
public sealed record AdAudience(string DeviceId, int Level, int Age, bool IsPaying, DateTime Since, string Build);

/// <summary>How the game wants its ads.</summary>
public sealed record AdSettings(
    string AppKey,
    bool IsChildDirected,
    bool IsTestSuite,
    bool ManualLoad,
    AdAudience Audience
);

/// <summary>Has films to show.</summary>
public interface IAdService
{
    Task StartAsync(AdSettings settings);

    /// <summary>Whether there is something to show now.</summary>
    Task<bool> LoadAsync(EAdvertisementType type);

    /// <summary>Whether the player has seen it to its end; answered when the game's own pages are back.</summary>
    Task<bool> ShowAsync(EAdvertisementType type, string placementId);

    /// <summary>Nobody looks at the window, so nothing may go on in it.</summary>
    void SetPaused(bool isPaused);
}
