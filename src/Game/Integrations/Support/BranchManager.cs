using System.Globalization;
using VexoGame.Base;
using VexoGame.Integrations.Platform;
using VexoGame.UI;

namespace VexoGame.Integrations.Support;

/// <summary>
/// Tells whoever brought the player here what came of it; adults only. At home there is nobody to tell, and all that
/// happens is a line in the log.
/// </summary>
public static class BranchManager
{
    static IAttributionService? _service;
    static bool _isStarted;

    public static bool IsValid => _isStarted && UIHost.Current.User.IsAdult;

    public static void Init(string playerID, IAttributionService? service)
    {
        if (_isStarted || !UIHost.Current.User.IsAdult)
            return;
        (_service, _isStarted) = (service, true);
        _service?.Start();
        SetID(playerID);
    }

    public static void SetID(string id)
    {
        if (!IsValid)
            return;
        Logger.Log($"[Branch] Setting branch identity to {id}");
        _service?.SetIdentity(id);
    }

    public static void Logout()
    {
        if (IsValid)
        {
            Logger.Log("[Branch] Logging out of branch");
            _service?.Logout();
        }
        (_service, _isStarted) = (null, false);
    }

    public static void SendCompleteTutorialEvent() => Send("COMPLETE_TUTORIAL", "tutorial complete");

    public static void SendWalletConnectedBranchEvent() => Send("COMPLETE_REGISTRATION", "wallet connected");

    public static void SendViewAdBranchEvent() => Send("VIEW_AD", "view ad");

    public static void SendClickedAdBranchEvent() => Send("CLICK_AD", "click ad");

    public static void SendCampaignEndEvent() => Send("campaign_end", "campaign end");

    public static void SendPurchaseBranchEvent(string currencyType, float price, string description) =>
        Send(
            "PURCHASE",
            "purchase",
            ("currency", currencyType),
            ("revenue", price.ToString(CultureInfo.InvariantCulture)),
            ("description", description)
        );

    public static void SendCurrencySpentBranchEvent(string currencyName, int currencyAmount) =>
        Send(
            "currency_spent",
            "currency spent",
            ("currency_name", currencyName),
            ("currency_amt", currencyAmount.ToString(CultureInfo.InvariantCulture))
        );

    static void Send(string type, string words, params (string Key, string Value)[] facts)
    {
        if (!IsValid)
            return;
        Logger.Log($"[Branch] Sending {words} event");
        _service?.Send(type, facts.ToDictionary(fact => fact.Key, fact => fact.Value));
    }
}
