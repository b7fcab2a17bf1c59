using VexoGame.Core;

namespace VexoGame.Boot;

/// <summary>
/// What the support desk and testers want to know, as one text for each. Nothing in the player's lets anybody sign in.
/// </summary>
public static class SupportReport
{
    public static string Write(GameCore game) =>
        $"""
            {Backend(game)}

            {Client(game)}
            Addressables Version: {game.Config.BucketsConfig.Version}

            SCM Info:
            Commit Id: {BuildInfo.ScmCommitId}
            Build Name: {BuildInfo.TargetName} #{BuildInfo.BuildNumber}

            {game.DeviceInfo}
            """;

    /// <summary>Also where the build comes from, and the session, by which the backend's own log can be searched.</summary>
    public static string WriteForTesters(GameCore game) =>
        $"""
            {Backend(game)}
            Session: {game.Orvix.Session?.Id}

            {Client(game)}

            SCM Info:
            Commit Id: {BuildInfo.ScmCommitId}
            Branch: {BuildInfo.ScmBranch}

            Build Info:
            Job Name: {BuildInfo.TargetName} #{BuildInfo.BuildNumber}
            Bundle Id: {BuildInfo.BundleId}
            Launched at: {BuildInfo.BuildStartTime}
            Nuvra Version: {BuildInfo.EngineVersion}

            {game.DeviceInfo}
            """;

    static string Backend(GameCore game)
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
            """;
    }

    static string Client(GameCore game) =>
        $"""
            Client Info:
            Game Version: {game.Version.GetVersion()}
            Build Number: {game.Version.BuildNumber}
            SDK Version: {game.Orvix.Version}
            """;
}
