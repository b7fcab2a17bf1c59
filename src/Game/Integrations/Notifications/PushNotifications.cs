using VexoGame.Base;
using VexoGame.Core;
using VexoGame.Integrations.Consent;
using VexoGame.Integrations.Platform;
using VexoGame.Services;

namespace VexoGame.Integrations.Notifications;

/// <summary>Tells the backend where messages reach this player, as long as the player allows it.</summary>
public sealed class PushNotifications
{
    readonly OrvixSDK _orvix;
    readonly OneTrustManager _oneTrustManager;
    readonly IPushService? _service;
    bool _isAllowed;
    Task? _setup;
    bool _isSetUp;

    public PushNotifications(OrvixSDK orvix, OneTrustManager oneTrustManager, IPushService? service)
    {
        (_orvix, _oneTrustManager, _service) = (orvix, oneTrustManager, service);
        _oneTrustManager.OnConsentsUpdated += HandleOneTrustConsentsUpdated;
        HandleOneTrustConsentsUpdated();
    }

    void HandleOneTrustConsentsUpdated()
    {
        _isAllowed = _oneTrustManager is { IsOneTrustEnabled: false } or { Consents.PerformanceConsent: true };
        if (!_isAllowed)
            Stop();
        else if (!_isSetUp && _setup is not { IsCompleted: false })
            TaskTools.CheckAndCatchExceptions(_setup = Setup());
    }

    async Task Setup()
    {
        if (_service == null || !await _service.StartAsync())
        {
            Logger.Log("[PushNotifications] There is no instance of a push service");
            return;
        }
        if (!_isAllowed) // the player has changed their mind meanwhile, or left
        {
            _service.Stop();
            return;
        }
        _service.TokenReceived += OnTokenReceived;
        _service.MessageReceived += OnMessageReceived;
        _isSetUp = true;
    }

    void OnTokenReceived(string token)
    {
        Logger.Log("[PushNotifications] A new push token was received");
        TaskTools.CheckAndCatchExceptions(_orvix.NotificationServices.RegisterToken(token));
    }

    static void OnMessageReceived(PushMessage message) =>
        Logger.Log(
            "[PushNotifications] From orvix received a new message! "
                + $"Title: {message.Title} / Body: {message.Body} / {string.Join(", ", message.Data.Keys)}"
        );

    public void Clean()
    {
        _oneTrustManager.OnConsentsUpdated -= HandleOneTrustConsentsUpdated;
        _isAllowed = false;
        Stop();
    }

    void Stop()
    {
        if (!_isSetUp)
            return;
        _isSetUp = false;
        _service!.TokenReceived -= OnTokenReceived;
        _service.MessageReceived -= OnMessageReceived;
        _service.Stop();
    }
}
