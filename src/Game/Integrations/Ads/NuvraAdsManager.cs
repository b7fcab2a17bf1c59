using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.Integrations.Analytics;
using VexoGame.Integrations.Consent;
using VexoGame.Integrations.Platform;
using VexoGame.UI;

namespace VexoGame.Integrations.Ads;

/// <summary>Films that players may watch for a reward: whether there are any, and whether one was seen to its end.</summary>
/// <param name="service">None where nobody shows any.</param>
/// <param name="describe">Who watches; asked when the service starts.</param>
public sealed class NuvraAdsManager(
    NuvraAdsConfig config,
    OneTrustManager oneTrustManager,
    IAdService? service,
    Func<AdAudience> describe
)
{
    readonly HashSet<EAdvertisementType> _loaded = [];
    Task? _starting;
    string _errorStateInfo = "";
    bool _isChild = true;
    bool _isShowing;

    /// <summary>Films can be shown from now on, or no longer.</summary>
    public event Action<bool>? OnInitializationStatusChanged;

    public bool IsInitialized
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            OnInitializationStatusChanged?.Invoke(value);
        }
    }

    public bool RewardedAdsAvailable => IsInitialized && _loaded.Contains(EAdvertisementType.Rewarded);

    /// <summary>Children see only what is made for them.</summary>
    public void SetIsAdult(bool isAdult) => _isChild = !isAdult;

    /// <summary>Starts the service if it may; from then on the player's consent decides.</summary>
    public void TryInit()
    {
        oneTrustManager.OnConsentsUpdated -= RevalidateConsent;
        oneTrustManager.OnConsentsUpdated += RevalidateConsent;
        RevalidateConsent();
    }

    public void Clean()
    {
        oneTrustManager.OnConsentsUpdated -= RevalidateConsent;
        IsInitialized = false;
    }

    void RevalidateConsent()
    {
        _errorStateInfo = FindObstacle();
        if (_errorStateInfo != "")
        {
            Logger.Log($"[NuvraAdsManager.TryInit] {_errorStateInfo}");
            IsInitialized = false;
        }
        else if (_starting == null)
            TaskTools.CheckAndCatchExceptions(_starting = InitAdServiceSdk());
        else if (_starting.IsCompletedSuccessfully)
            IsInitialized = true;
    }

    string FindObstacle() =>
        service == null || string.IsNullOrEmpty(config.AndroidAppKey) ? "This platform isn't supported."
        : !config.Enabled ? "The feature is disabled on Remote Config."
        : oneTrustManager is { IsOneTrustEnabled: true, Consents: not { TargetingAdvertisingConsent: true } }
            ? "The feature is disabled due to OneTrust."
        : "";

    async Task InitAdServiceSdk()
    {
        await service!.StartAsync(
            new(config.AndroidAppKey!, _isChild, config.IsTestSuite, config.ManualLoadOfAds, describe())
        );
        if (!config.ManualLoadOfAds)
            await Load(EAdvertisementType.Rewarded);
        IsInitialized = FindObstacle() == "";
    }

    public Task<bool> TryLoadAd(EAdvertisementType type) => IsInitialized ? Load(type) : Task.FromResult(false);

    async Task<bool> Load(EAdvertisementType type)
    {
        bool loaded = await service!.LoadAsync(type);
        if (loaded)
            _loaded.Add(type);
        Logger.Log($"[NuvraAdsManager.TryLoadAd] {type}: {(loaded ? "ready" : "there is none")}");
        return loaded;
    }

    /// <summary>Why the last film earned nothing, in words for the player.</summary>
    public string FailureText { get; private set; } = "";

    /// <summary>Whether the player has seen one to its end. If not, nothing was earned.</summary>
    public async Task<bool> TryShowAd(EAdvertisementType type, string placementId)
    {
        FailureText = Kit.Loc("Film_Missing");
        if (!IsInitialized || _isShowing)
            return false;
        _isShowing = true;
        try
        {
            if (!_loaded.Contains(type) && !await Load(type))
                return false;
            AnalyticsManager.SendViewAdAnalytic();
            bool watched = await service!.ShowAsync(type, placementId);
            FailureText = Kit.Loc("Film_Closed");
            Logger.Log(
                $"[NuvraAdsManager.TryShowAd] {type} at '{placementId}' {(watched ? "watched" : "closed early")}"
            );
            return watched;
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            Logger.LogException(fault, $"[NuvraAdsManager.TryShowAd] {type} at '{placementId}' failed");
            return false;
        }
        finally
        {
            _isShowing = false;
        }
    }

    public string GetManagerState() =>
        IsInitialized ? "Sdk Initialized and working." : $"Sdk isn't Initialized. Reason: {_errorStateInfo}";

    public void SetApplicationState(bool isApplicationPaused) => service?.SetPaused(isApplicationPaused);
}
