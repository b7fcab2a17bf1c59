using System.Runtime.InteropServices;
using VexoGame.Base;
using VexoGame.Integrations.Support;
using VexoGame.UI;

namespace VexoGame.Integrations.Analytics;

/// <summary>The game as a program: starts, pages, settings, and what other services tell of the player.</summary>
public static partial class AnalyticsManager
{
    public static void SendAppLaunchEvent(long loadMs, long bundlesMs, long remoteConfigMs, bool useRemoteConfig) =>
        Send("app_launch", () => new()
            {
                ["osVersion"] = RuntimeInformation.OSDescription,
                ["playerWalletJson"] = PlayerWallet,
                ["ownedWrestlers"] = Json.Encode(UIHost.Current.User.OwnedWrestlersService.GetOwnedWrestlersNames),
                ["loadTime"] = loadMs,
                ["bundleDownloadTime"] = bundlesMs,
                ["remoteConfigResponseTime"] = remoteConfigMs,
                ["remoteConfigEndpointName"] = useRemoteConfig ? "nuvra" : "azure",
            });

    public static void SendSessionStatusEvent(bool starting) =>
        Send("session_status", () => new() { ["sessionTrigger"] = starting ? "session_start" : "session_end" });

    public static void SendHeartbeat(int ping) =>
        Send("heartbeat", () => new() { ["pingTime"] = (long)ping, ["errorStatesJson"] = "" });

    public static void SendAppFocusAnalytic(string focusDirection) =>
        Send("app_focus", () => new() { [nameof(focusDirection)] = focusDirection });

    /// <param name="sceneFrom">Empty when no page was open.</param>
    public static void SendMenuNavAnalytic(string accessType, string sceneFrom, string sceneTo, string menuType) =>
        Send("menu_nav", () => new()
            {
                [nameof(accessType)] = accessType,
                [nameof(sceneFrom)] = sceneFrom,
                [nameof(sceneTo)] = sceneTo,
                [nameof(menuType)] = menuType,
            });

    public static void SendSettingsSetAnalytic(
        string previousSettingType,
        string previousSettingParameter,
        string newSettingType,
        string newSettingParameter
    ) => Send("settings_set", () => new()
            {
                [nameof(previousSettingType)] = previousSettingType,
                [nameof(previousSettingParameter)] = previousSettingParameter,
                [nameof(newSettingType)] = newSettingType,
                [nameof(newSettingParameter)] = newSettingParameter,
            });

    /// <param name="segmentStatus">"active" for a group that the player came into, "Inactive" for one left.</param>
    public static void SendSegmentsAnalytic(string segmentStatus, string segmentId, IEnumerable<string> segments) =>
        Send("segments", () => new()
            {
                [nameof(segmentStatus)] = segmentStatus,
                [nameof(segmentId)] = segmentId,
                ["segmentsJson"] = Json.Encode(segments),
            });

    /// <param name="isConnected">Whether the player has a wallet by now that wasn't there before.</param>
    public static void SendWalletConnectionAnalytic(string connectionResult, string? walletId, bool isConnected)
    {
        Send("wallet_connection", () =>
            new() { [nameof(connectionResult)] = connectionResult, [nameof(walletId)] = walletId }
        );
        if (isConnected)
            BranchManager.SendWalletConnectedBranchEvent();
    }

    public static void SendViewAdAnalytic() => BranchManager.SendViewAdBranchEvent();

    public static void SendClickAdAnalytic() => BranchManager.SendClickedAdBranchEvent();

    public static void SendPlayerInstallAnalytic(string uaCampaignId) =>
        Send("player_install", () => new() { [nameof(uaCampaignId)] = uaCampaignId });

    public static void SendPushNotificationAnalytic(
        string pushNotificationId,
        string pushNotificationInteraction,
        DateTime openingDate,
        string analyticsJson
    ) => Send("push_notifications", () => new()
            {
                [nameof(pushNotificationId)] = pushNotificationId,
                [nameof(pushNotificationInteraction)] = pushNotificationInteraction,
                [nameof(openingDate)] = openingDate,
                [nameof(analyticsJson)] = analyticsJson,
            });

    public static void SendExperimentsAnalytic(string experimentStatus, string experimentId, string experimentsJson) =>
        Send("experiments", () => new()
            {
                [nameof(experimentStatus)] = experimentStatus,
                [nameof(experimentId)] = experimentId,
                [nameof(experimentsJson)] = experimentsJson,
            });
}
