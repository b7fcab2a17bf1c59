using VexoGame.Base;
using VexoGame.Integrations.Platform;

namespace VexoGame.Boot;

/// <summary>The facts that go with a crash report. No key of an account is among them.</summary>
static class CrashKeys
{
    public static void Set(GameCore game, ICrashReporter reporter)
    {
        foreach (var (key, value) in Of(game).Select(fact => ("vexo." + fact.Key, fact.Value)))
            if (string.IsNullOrEmpty(value))
                Logger.LogWarning(
                    $"[GameCore.SetCrashReportsCustomKey] Attempting to set custom key with null values {key} {value}"
                );
            else
                reporter.SetAttribute(key, value);
    }

    static IEnumerable<(string Key, string? Value)> Of(GameCore game)
    {
        var (device, user, orvix, version) = (game.DeviceInfo, game.User, game.Orvix, game.Version);
        return
        [
            .. device.HasOverride ? [] : new[] { ("device.id", (string?)device.OwnId) },
            ("device.signature", device.Signature),
            ("device.fingerprint", device.Fingerprint),
            ("user.id", user.PublicId),
            ("user.username", user.Username),
            ("user.profileType", user.CustomData.GetValueOrDefault("profileType") as string),
            ("orvix.environment", orvix.Environment),
            ("orvix.latestDeployedDataVersion", orvix.HealthService.GameDataVersion ?? "error"),
            ("orvix.currentDataVersion", orvix.GameDataVersion),
            ("orvix.sscVersion", orvix.HealthService.SSCVersion ?? "error"),
            ("orvix.session", orvix.Session?.Id ?? "null"),
            ("client.version", version.GetVersion()),
            ("client.buildNumber", $"{version.BuildNumber}"),
            ("client.configTag", version.ConfigTag),
            ("client.env", version.Env),
            ("client.orvixSdkVersion", orvix.Version),
            ("client.addressablesVersion", game.Config.BucketsConfig.Version),
            ("client.upgradeRequested", $"{game.Config.UpgradeConfig.ShowUpgradePrompt}"),
            ("client.upgradeType", $"{game.Config.UpgradeConfig.UpgradePrompt}"),
        ];
    }
}
