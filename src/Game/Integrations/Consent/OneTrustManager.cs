using VexoGame.Base;
using VexoGame.Core.Config;

namespace VexoGame.Integrations.Consent;

/// <summary>The player's consent to being measured. Where no consent service is set, nothing is asked.</summary>
public sealed class OneTrustManager
{
    public bool IsOneTrustEnabled { get; private set; }

    /// <summary>Nothing until the player has decided.</summary>
    public OneTrustSdkConsents? Consents { get; private set; }

    public void Setup(OneTrustConfig config) => IsOneTrustEnabled = config.Enable;

    public void ShowBanner() => Show();

    public void ShowPrefCenter() => Show();

    public void ShowVendorList() => Show();

    void Show() => Logger.Log("[OneTrust] OneTrust is disabled.");
}
