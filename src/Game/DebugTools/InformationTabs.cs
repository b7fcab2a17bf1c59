using VexoGame.Base;
using VexoGame.Boot;
using VexoGame.Core;
using VexoGame.UI;
using static VexoGame.DebugTools.DebugEntries;

namespace VexoGame.DebugTools;

/// <summary>The tabs that say who plays, on what, and against what.</summary>
static class InformationTabs
{
    public static IEnumerable<DebugSection> Info() =>
        [
            new("", Action("Copy Info", "Copy", CopyInfo)),
            new(
                "Player Info",
                Fact("Account Id:", () => Game?.User.PublicId),
                Fact("Profile Type:", () => Game?.User.CustomData.GetValueOrDefault("profileType")?.ToString()),
                Fact("Connected Wallet:", () => $"{Game?.User.ProfileServerData.WalletInfo != null}"),
                Fact("Device Info:", () => Game?.DeviceInfo.ToString().Trim())
            ),
            new(
                "Orvix Info",
                Fact("Environment:", () => Game?.Orvix.Environment),
                Fact("Session:", () => Game?.Orvix.Session?.Id),
                Fact("Auth Type:", () => Game?.Orvix.GetClient().Config.DefaultAuthType.ToString()),
                Fact("SDK Version:", () => Game?.Orvix.Version)
            ),
            new(
                "Backend Info",
                Fact("SSC Version:", () => Game?.Orvix.HealthService.SSCVersion),
                Fact("Current Data Version:", () => Game?.Orvix.GameDataVersion),
                Fact("Latest Deployed Data Version:", () => Game?.Orvix.HealthService.GameDataVersion)
            ),
            new(
                "Client Info",
                Fact("Game Version:", () => Game?.Version.GetVersion()),
                Fact("Build Number:", () => Game?.Version.BuildNumber.ToString()),
                Fact("Data Version:", () => Game?.Orvix.HealthService.GameDataVersion),
                Fact("SSC Version:", () => Game?.Orvix.HealthService.SSCVersion),
                Fact("SDK Version:", () => Game?.Orvix.Version),
                Fact("Content Version:", () => Game?.Config.BucketsConfig.Version)
            ),
            new(
                "SCM Info",
                Fact("Commit Id:", () => BuildInfo.ScmCommitId),
                Fact("Branch:", () => BuildInfo.ScmBranch)
            ),
            new(
                "Build Info",
                Fact("Build Name:", () =>
                    string.IsNullOrEmpty(BuildInfo.TargetName) ? "" : $"{BuildInfo.TargetName} #{BuildInfo.BuildNumber}"
                ),
                Fact("Bundle Id:", () => BuildInfo.BundleId),
                Fact("Build Start Time:", () => BuildInfo.BuildStartTime),
                Fact("Engine Version:", () => BuildInfo.EngineVersion)
            ),
        ];

    /// <summary>The session stays out of the log, which others may read.</summary>
    static void CopyInfo()
    {
        if (Game is not { } game)
            return;
        game.Stage!.Desktop.Clipboard = SupportReport.WriteForTesters(game);
        Logger.Log($"[DebugMenu] Copied the info of {game.User.PublicId}");
        Toast.ShowAndroidToastMessage("Copied");
    }

    public static IEnumerable<DebugSection> User() =>
        [
            new(
                "Info",
                Fact("Account Id:", () => Game?.User.PublicId),
                Fact("Username:", () => Game?.User.Username),
                Fact("Level:", () => Game?.User.Level.ToString()),
                Fact("Total Owned Wrestlers:", () =>
                    Game?.User.OwnedWrestlersService.GetTotalAmountOfOwnedWrestlers.ToString()
                ),
                Action("Change Username", "Change", ChangeUsername)
            ),
            new(
                "",
                Action("Show OneTrust banner", "Show", () => AskConsent(game => game.OneTrustManager.ShowBanner())),
                Action("Show OneTrust pref center", "Show", () =>
                    AskConsent(game => game.OneTrustManager.ShowPrefCenter())
                ),
                Action("Show OneTrust vendor list", "Show", () =>
                    AskConsent(game => game.OneTrustManager.ShowVendorList())
                )
            ),
        ];

    static async Task ChangeUsername(string name)
    {
        if (name == "" || Game is not { } game)
            return;
        bool isAccepted = await game.User.UpdateUsername(name);
        Toast.ShowAndroidToastMessage(
            isAccepted ? $"The account is called {name} now" : "The backend refused the name"
        );
    }

    static void AskConsent(Action<GameCore> show)
    {
        if (Game is not { OneTrustManager.IsOneTrustEnabled: true } game)
            Toast.ShowAndroidToastMessage("The settings have no consent platform");
        else
            show(game);
    }
}
