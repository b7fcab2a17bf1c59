using VexoGame.Core.Config;

namespace VexoGame.Integrations.Ads;

/// <summary>Advertisements that players may watch for a reward.</summary>
public sealed class NuvraAdsManager(NuvraAdsConfig config)
{
    /// <summary>Children see only what is made for them.</summary>
    public bool IsChildDirected { get; private set; } = true;

    public bool IsInitialized { get; private set; }

    public bool IsPaused { get; private set; }

    public void SetIsAdult(bool isAdult) => IsChildDirected = !isAdult;

    public Task TryInit()
    {
        IsInitialized = config.Enabled && !string.IsNullOrEmpty(config.AndroidAppKey);
        return Task.CompletedTask;
    }

    public void SetApplicationState(bool paused) => IsPaused = paused;
}
