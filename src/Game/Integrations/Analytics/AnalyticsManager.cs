using System.Runtime.InteropServices;
using VexoGame.Base;
using VexoGame.Core;
using VexoGame.UI;

namespace VexoGame.Integrations.Analytics;

/// <summary>Tells how the game is played. As long as nobody collects it, it goes to the log and no further.</summary>
public static partial class AnalyticsManager
{
    public static void SendAppLaunchEvent(long loadMs, long bundlesMs, long remoteConfigMs, bool useRemoteConfig) =>
        Send(
            "app_launch",
            new()
            {
                ["osVersion"] = RuntimeInformation.OSDescription,
                ["playerWalletJson"] = PlayerWallet,
                ["ownedWrestlers"] = Json.Encode(
                    UIHost.Current.User.OwnedWrestlersService.GetAllOwnedWrestlers.Select(wrestler => wrestler.Name)
                ),
                ["loadTime"] = loadMs,
                ["bundleDownloadTime"] = bundlesMs,
                ["remoteConfigResponseTime"] = remoteConfigMs,
                ["remoteConfigEndpointName"] = useRemoteConfig ? "nuvra" : "azure",
            }
        );

    public static void SendSessionStatusEvent(bool starting) =>
        Send("session_status", new() { ["sessionTrigger"] = starting ? "session_start" : "session_end" });

    public static void SendHeartbeat(int ping) =>
        Send("heartbeat", new() { ["pingTime"] = (long)ping, ["errorStatesJson"] = "" });

    public static void SendAppFocusAnalytic(string direction) =>
        Send("app_focus", new() { ["focusDirection"] = direction });

    /// <param name="sceneFrom">Empty when no page was open.</param>
    public static void SendMenuNavAnalytic(string accessType, string sceneFrom, string sceneTo, string menuType) =>
        Send(
            "menu_nav",
            new()
            {
                [nameof(accessType)] = accessType,
                [nameof(sceneFrom)] = sceneFrom,
                [nameof(sceneTo)] = sceneTo,
                [nameof(menuType)] = menuType,
            }
        );

    public static void SendSettingsSetAnalytic(
        string previousSettingType,
        string previousSettingParameter,
        string newSettingType,
        string newSettingParameter
    ) =>
        Send(
            "settings_set",
            new()
            {
                [nameof(previousSettingType)] = previousSettingType,
                [nameof(previousSettingParameter)] = previousSettingParameter,
                [nameof(newSettingType)] = newSettingType,
                [nameof(newSettingParameter)] = newSettingParameter,
            }
        );

    /// <param name="segmentStatus">"active" for a group that the player came into, "Inactive" for one left.</param>
    public static void SendSegmentsAnalytic(string segmentStatus, string segmentId, IEnumerable<string> segments) =>
        Send(
            "segments",
            new()
            {
                [nameof(segmentStatus)] = segmentStatus,
                [nameof(segmentId)] = segmentId,
                ["segmentsJson"] = Json.Encode(segments),
            }
        );

    static void Send(string type, JsonMap data) => Logger.Log($"[Analytics] {type} {data}");
}
