using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Core.Config;
using VexoGame.Integrations.Platform;

namespace VexoGame.Integrations.Consent;

/// <summary>What the player lets the game do. Where nobody is asked, everything counts as allowed.</summary>
public sealed class OneTrustManager
{
    readonly IConsentPlatform? _platform;
    bool _isReady;

    /// <param name="platform">Without one, nothing optional is ever allowed.</param>
    public OneTrustManager(IConsentPlatform? platform)
    {
        _platform = platform;
        _platform?.Updated += UpdateSdkConsents;
    }

    /// <summary>The player has decided, or changed their mind.</summary>
    public event Action? OnConsentsUpdated;

    public bool IsOneTrustEnabled { get; private set; }

    /// <summary>Nothing until the player has decided.</summary>
    public OneTrustSdkConsents? Consents { get; private set; }

    /// <summary>Starts anew: the switch may have changed.</summary>
    public async Task Setup(OneTrustConfig config, string language, string region)
    {
        (IsOneTrustEnabled, _isReady, Consents) = (config.Enable, false, null);
        if (!IsOneTrustEnabled)
        {
            Logger.Log("[OneTrust] OneTrust is disabled. Skipping setup.");
            return;
        }
        try
        {
            await TaskTools.RetryTaskAsync(
                this,
                () => _platform?.StartAsync(Parameters(config, language, region)) ?? throw new NotSupportedException(),
                "[OneTrust] Starting SDK",
                "The consent platform doesn't start.",
                useTimeLimit: false
            );
            _isReady = true;
            UpdateSdkConsents();
        }
        catch (InvalidOperationException)
        {
            Decide(OneTrustSdkConsents.NothingOptional);
        }
    }

    static Dictionary<string, string> Parameters(OneTrustConfig config, string language, string region) =>
        new()
        {
            ["domaindata_url"] = config.DomainDataUrl ?? "",
            ["storageLocation"] = Lower(config.CdnLocation),
            ["domainIdentifier"] = Lower(config.AndroidAppId),
            ["languageCode"] = Lower(config.LanguageCodeOverride is { Length: > 0 } other ? other : language),
            ["apiVersion"] = Lower(config.PublishedApiVersion),
            ["countryCodeOverride"] = config.CountryCodeOverride is { Length: > 0 } country ? country : region,
            ["regionCodeOverride"] = config.RegionCodeOverride ?? "",
            ["identifier"] = config.DataSubjectId ?? "",
        };

    static string Lower(string? text) => (text ?? "").ToLowerInvariant();

    void UpdateSdkConsents()
    {
        if (_isReady && _platform!.Profile is { } profile)
            Decide(new(profile));
    }

    void Decide(OneTrustSdkConsents consents)
    {
        Consents = consents;
        Logger.Log("[OneTrust] Updated SDK consents cache");
        OnConsentsUpdated?.Invoke();
    }

    /// <summary>Asks whoever hasn't decided yet, and waits for the answer.</summary>
    public Task AskOnce(CancellationToken withdrawn) =>
        _isReady && Consents == null ? _platform!.ShowAsync(ConsentView.Banner, withdrawn) : Task.CompletedTask;

    public void ShowBanner() => Show(ConsentView.Banner);

    public void ShowPrefCenter() => Show(ConsentView.Choices);

    public void ShowVendorList() => Show(ConsentView.Vendors);

    void Show(ConsentView view)
    {
        if (!IsOneTrustEnabled)
            Logger.Log("[OneTrust] OneTrust is disabled.");
        else if (_isReady)
            TaskTools.CheckAndCatchExceptions(_platform!.ShowAsync(view));
    }
}
