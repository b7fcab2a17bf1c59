using VexoGame.Base;

namespace VexoGame.Integrations.Analytics;

/// <summary>Tells how the game is played. As long as nobody collects it, it goes to the log and no further.</summary>
public static partial class AnalyticsManager
{
    public static void SendAppLaunchEvent(long loadMs, long bundlesMs, long remoteConfigMs, bool useRemoteConfig) =>
        Send(
            "app_launch",
            new()
            {
                ["loadTime"] = loadMs,
                ["bundlesTime"] = bundlesMs,
                ["remoteConfigTime"] = remoteConfigMs,
                ["useRemoteConfig"] = useRemoteConfig,
            }
        );

    public static void SendSessionStatusEvent(bool starting) =>
        Send("session_status", new() { ["status"] = starting ? "session_start" : "session_end" });

    public static void SendHeartbeat(int ping) => Send("heartbeat", new() { ["ping"] = (long)ping });

    public static void SendAppFocusAnalytic(string direction) => Send("app_focus", new() { ["direction"] = direction });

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

    static void Send(string type, JsonMap data) => Logger.Log($"[Analytics] {type} {data}");
}
