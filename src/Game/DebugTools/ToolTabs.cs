using System.Globalization;
using PellamGames.Orvix;
using PellamGames.Orvix.Models;
using VexoGame.Base;
using VexoGame.Boot;
using VexoGame.Core.Config;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Integrations.Platform;
using VexoGame.Rules.Sheets;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.DebugTools.DebugEntries;
using static VexoGame.UI.Kit;

namespace VexoGame.DebugTools;

/// <summary>The tabs that ask something of the backend, or of what the game is connected with.</summary>
static class ToolTabs
{
    const string GameLogin = "https://ruckus.example/game-login/vexo";
    const string NoKey = "Insert access key here";

    public static IEnumerable<DebugSection> DevTools()
    {
        string[] profiles = [.. ((JsonMap)UIHost.Current.GameData.AllData["newPlayer"]!).Keys];
        string profile = "Default_Profile_QA";
        int xp = 0;
        return
        [
            new(
                "",
                Choice("Select Profile type", profiles, profile, choice => profile = choice),
                Action("Reset player data", "Reset", () => Reset(profile)),
                Field("XP To Add", "0", typed => xp = Whole(typed) ?? xp, TextContent.WholeNumber),
                Ask("Increase profile xp", "Add XP", game => game.Orvix.DebugServices.AddXPToProfile(xp)),
                Ask("Get Mission Progress", "Get Progress", game =>
                    game.Orvix.MissionService.GetMissionProgress(DailyMissions(game))
                ),
                Action("Show notification banner", "Show", () =>
                    Game?.ShowNotificationBanner("Test notification message")
                )
            ),
        ];
    }

    static int? Whole(string typed) =>
        int.TryParse(typed, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;

    static DailyMissionDefinition DailyMissions(GameCore game) =>
        game.GameData.DailyMissionGameData.Entries.Values.First(missions =>
            missions.RefreshBehavior == ERefreshBehavior.Daily
        );

    static Node Ask<T>(string label, string caption, Func<GameCore, Task<Outcome<T>>> request) =>
        Action(label, caption, () => Game is { } game ? Tell(request(game), "Done") : Task.CompletedTask);

    /// <summary>What the device remembers belongs to the old player, who is still there if the backend refuses.</summary>
    static async Task Reset(string profile)
    {
        if (Game is not { } game)
            return;
        var reset = game.Orvix.DebugServices.ResetUserProfile(profile);
        await Tell(reset, "User profile has been reset");
        if (!(await reset).Succeeded)
            return;
        Logger.Log("User profile has been reset");
        Preferences.Current.Clear();
        game.RestartGame();
    }

    public static IEnumerable<DebugSection> Webview()
    {
        string address = Game?.Config.WebViewConfig.URL ?? GameLogin;
        var config = new WebViewConfig();
        Node Option(string label, string name) => Switch(label, name, config, Unused);
        return
        [
            new(
                "",
                Field("URL", address, typed => address = typed),
                Action("Open Webview", "Open", () => OpenPage(address)),
                Action("Clear Webview Cookies", "Clear", () =>
                    Toast.ShowAndroidToastMessage("Your browser keeps the cookies: clear them there")
                )
            ),
            new(
                "Setup",
                Text("Pages open in your own browser, which goes by its own settings, not by these.", Theme.Strong)
                    .Wrapped(),
                Choice(
                    "Logger Level",
                    Enum.GetNames<WebViewConfig.ELoggerLevel>(),
                    $"{config.LoggerLevel}",
                    level => config.LoggerLevel = Enum.Parse<WebViewConfig.ELoggerLevel>(level),
                    Unused
                ),
                Option("Enable Javascript", nameof(config.JavascriptEnabled)),
                Option("Allow universal access from file URLs", nameof(config.AllowUniversalAccessFromFileURLs)),
                Option("Support multiple windows", nameof(config.SupportMultipleWindows)),
                Option("Allow Javascript to open window", nameof(config.AllowJavascriptOpenWindow)),
                Option("Allow HTTP Auth PopUp", nameof(config.AllowHTTPAuthPopUp)),
                Option("Show Loading Spinner", nameof(config.ShowLoadingSpinner)),
                Option("Allow file access", nameof(config.AllowFileAccess)),
                Option("Show toolbar", nameof(config.ShowToolbar)),
                Option("Open Links In External Browser", nameof(config.OpenLinksInExternalBrowser)),
                Option("Accept third party cookies", nameof(config.AcceptThirdPartyCookies)),
                Option("Use safe browsing", nameof(config.UseSafeBrowsing)),
                Field(
                    "JS method to add",
                    config.JavascriptMethodToAdd,
                    typed => config.JavascriptMethodToAdd = typed,
                    look: Unused
                ),
                Field(
                    "JS method to evaluate",
                    config.JavascriptMethodToEvaluate,
                    typed => config.JavascriptMethodToEvaluate = typed,
                    look: Unused
                )
            ),
        ];
    }

    static void OpenPage(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https")
            WebView.Show(address);
        else
            Toast.ShowAndroidToastMessage("Only addresses of web pages open");
    }

    public static IEnumerable<DebugSection> AdsTest()
    {
        string placement = "";
        var type = EAdvertisementType.Rewarded;
        return
        [
            new(
                "Testing Ads",
                Field("Placement Id", "", typed => placement = typed),
                Choice("Advertisement Type", Enum.GetNames<EAdvertisementType>(), $"{type}", choice =>
                    type = Enum.Parse<EAdvertisementType>(choice)
                ),
                Action("Show an Ad of the selected Type", "Show Ad", () => ShowAd(type, placement)),
                Fact("SDK Status", () => Game?.AdsManager.GetManagerState())
            ),
        ];
    }

    static async Task ShowAd(EAdvertisementType type, string placement)
    {
        if (Game?.AdsManager is not { } ads)
            return;
        bool isWatched = await ads.TryShowAd(type, placement);
        Toast.ShowAndroidToastMessage(isWatched ? "Watched to its end" : ads.FailureText);
    }

    /// <summary>Both keys let anybody in, so they stay in this tab and end with it.</summary>
    public static IEnumerable<DebugSection> Login()
    {
        string key = "";
        string loginId = "";
        return
        [
            new("Custom Login", Secret("Access key", typed => key = typed), Action("", "Login", () => LogIn(key))),
            new(
                "Orvix Auth",
                Secret("New Auth Token", typed => loginId = typed),
                Action("Generate new auth token", "Send Request", () => LinkDevice(loginId))
            ),
        ];
    }

    static Node Secret(string label, Action<string> changed) =>
        Field(label, "", changed, isSecret: true, placeholder: NoKey);

    static async Task LogIn(string key)
    {
        if (Game is not { } game)
            return;
        if (key == "")
        {
            Toast.ShowAndroidToastMessage(NoKey);
            return;
        }
        var login = game.Orvix.LoginServices.DoCustomLogin(key, game.AccountManager);
        await Tell(login, "Logged in");
        if (await login is { Succeeded: true, Value: EResultType.ChangeAccount })
            await game.ChangeAccount();
    }

    /// <summary>From then on, a device with this id signs in as the same player.</summary>
    static async Task LinkDevice(string loginId)
    {
        if (Game is not { } game)
            return;
        string answer = NoKey;
        try
        {
            if (loginId != "")
            {
                var accounts = game.Orvix.GetClient().Accounts;
                await accounts.AuthLink(new OrvixUUIDAuth(loginId), new Options("AuthLinkTest"));
                answer = "That device may sign in now";
            }
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            answer = OrvixErrorInfo.From(fault).Message ?? "The backend refused";
        }
        Toast.ShowAndroidToastMessage(answer);
    }
}
