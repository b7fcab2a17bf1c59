using VexoGame.Core;
using VexoGame.Integrations.Support;

namespace VexoGame.Boot;

/// <summary>What the support desk wants to know, as one text. Nothing in it lets anybody sign in.</summary>
public static class SupportReport
{
    public static string Write(GameCore game)
    {
        var (user, orvix, health) = (game.User, game.Orvix, game.Orvix.HealthService);
        return $"""
            User Info:
            Account ID: {user.PublicId}
            Username: {user.Username}
            Profile Type: {user.CustomData.GetValueOrDefault("profileType")}

            Orvix Info:
            Env: {orvix.Environment}
            Auth Type: {orvix.GetClient().Config.DefaultAuthType}
            SDK Version: {orvix.Version}
            Current Data Version: {orvix.GameDataVersion}
            Latest Deployed Data Version: {health.GameDataVersion}
            SSC Version: {health.SSCVersion}

            Client Info:
            Game Version: {game.Version.GetVersion()}
            Build Number: {game.Version.BuildNumber}
            SDK Version: {orvix.Version}
            Addressables Version: {game.Config.BucketsConfig.Version}

            SCM Info:
            Commit Id: {BuildInfo.ScmCommitId}
            Build Name: {BuildInfo.TargetName} #{BuildInfo.BuildNumber}

            {game.DeviceInfo}
            """;
    }
}
