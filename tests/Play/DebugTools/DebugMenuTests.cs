using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.Boot;
using VexoGame.Core;
using VexoGame.Core.PersistentData;
using VexoGame.DebugTools;
using VexoGame.DebugTools.Rehearsing;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.UI;

namespace VexoGame.Tests.Play.DebugTools;

public sealed class DebugMenuTests
{
    static TestGame StartForTesters() =>
        TestGame.Start(prepare: game => game.Backend.Settings["debugConfig"] = new JsonMap { ["debugEnabled"] = true });

    [Fact]
    public void Players_never_find_it()
    {
        using var game = TestGame.Start();

        Assert.False(game.Shows("MainMenu/OpenDebugScreenButton"));
        Assert.False(game.Shows("LogConsole"));
        game.Open(EScreenNames.DebugMenu);
        game.Until(() => game.Page == EScreenNames.MainMenu && !game.Pages.IsBusy);
        game.Do(async () => Assert.False((await game.Core.Orvix.DebugServices.AddXPToProfile(50)).Succeeded));
    }

    [Fact]
    public void A_tester_changes_the_rules_of_the_running_game()
    {
        using var game = StartForTesters();
        var settings = game.Core.DebugAttributes;
        int announced = 0;
        settings.OnSettingDebugAttributes += () => announced++;

        game.Tap("MainMenu/OpenDebugMenu");
        game.Until(() => game.Page == EScreenNames.DebugMenu && !game.Pages.IsBusy);
        game.Tap("DebugMenuScreen/Gameplay");
        game.Run(0.1);
        game.Tap("DisableCharacterGlowEffects");
        game.Type("MinimumDamageThreshold/Input", "12.5");
        Assert.Equal((true, 12.5f), (settings.DisableCharacterGlowEffects, settings.MinimumDamageThreshold));
        game.Type("MinimumDamageThreshold/Input", ".");
        Assert.Equal(12.5f, settings.MinimumDamageThreshold);

        _ = game.Pages.Tell("", "");
        game.Arrive(EScreenNames.ModalGeneralInfo);
        game.TapTo("GeneralInfoModal/Continue", EScreenNames.DebugMenu);
        game.Run(0.1);
        Assert.Equal("12.5.", ((TextField)game.Core.Stage!.Root.At("MinimumDamageThreshold/Input")).Text);

        game.Tap("GoBack");
        game.Until(() => game.Page == EScreenNames.MainMenu && !game.Pages.IsBusy);
        Assert.Equal(1, announced);
    }

    [Fact]
    public void The_balances_are_read_as_often_as_a_tester_wants_from_now_on()
    {
        using var game = StartForTesters();
        game.Open(EScreenNames.DebugMenu);
        game.Type("SyncCurrenciesInterval/Input", "5");
        game.TapTo("GoBack", EScreenNames.MainMenu);
        game.CatchUp();
        bool isRead = false;
        game.Core.User.UserInventory.OnCurrenciesUpdated += () => isRead = true;
        game.Until(() => isRead, 30);
    }

    [Fact]
    public void The_log_can_be_read_in_the_window()
    {
        using var game = TestGame.Begin(game =>
            game.Backend.Settings["debugConfig"] = new JsonMap { ["consoleEnabled"] = true }
        );
        game.Until(() => game.Shows("DatebirthModal"), 120);
        Logger.LogError("The bell is gone");
        Logger.LogError("The bell is gone");

        game.Tap("LogConsole/OpenLog");
        game.Until(() => Lines().Any(line => line.StartsWith("2 x") && line.EndsWith("The bell is gone")));
        Assert.Contains(Lines(), line => line.Contains("[GameCore] Initialized game version")); // from the first moment on
        game.Tap("LogConsole/OpenLog");
        game.Type("DatebirthModal/Day", "14");

        IEnumerable<string> Lines() =>
            game
                .Core.Find<LogConsole>()!
                .All()
                .OfType<Label>()
                .Where(label => label.IsActive)
                .Select(label => label.Text);
    }

    [Fact]
    public void Every_setting_has_one_place_but_those_without_use()
    {
        using var game = StartForTesters();
        var names = DebugTab
            .All.SelectMany(tab => tab.Build())
            .SelectMany(section => section.Entries)
            .Select(entry => entry.Name)
            .Where(name => typeof(DebugAttributes).GetProperty(name) != null)
            .ToArray();
        string[] unused = ["AiButtons", "FillHypeButton", "HealthMath", "HypeMath", "MoveStreak"];

        var all = names.Concat(unused.Select(name => "Show" + name)).Append("TestFinisherHealthLimit");
        Assert.Equal(typeof(DebugAttributes).GetProperties().Select(property => property.Name).Order(), all.Order());
    }

    [Fact]
    public void A_tester_wins_a_fight_by_a_tap()
    {
        using var game = StartForTesters();
        var settings = game.Core.DebugAttributes;
        (settings.DisableCutScene, settings.ShowForceWinButton, settings.ShowReduceHealthBtn) = (true, true, true);
        game.Tap("MainMenu/FirstFight");
        game.Until(() => game.Page == EScreenNames.CampaignChapterScreen && !game.Pages.IsBusy);
        game.Tap("BattleInfo/Fight");
        game.Until(() => game.Page == EScreenNames.PreBattleScreen && !game.Pages.IsBusy);
        game.Tap("PreBattleUI/Fight");
        game.Until(() => game.Shows("PlayerDebug/Win"), 300);
        var data = NuvraGameManager.Instance.Battle.Data;

        game.Tap("OpponentDebug/50health");
        Assert.Equal(50, data.OpponentData.WrestlerTemplate.Health);
        settings.DisableUIVisibility = true; // for clean pictures; taps still work
        game.Run(0.1);
        game.Tap("PlayerDebug/Win");

        game.Until(() => game.Page == EScreenNames.ResultScreen, 300);
        Assert.Same(data.PlayerData, data.Winner);
        game.Until(() => game.Core.User.CampaignProgress.Count > 0);
    }

    [Fact]
    public void Only_a_reset_that_succeeds_forgets_what_the_device_knows()
    {
        using var game = StartForTesters();
        PlayerPrefsUtils.SetWalletAddress("here");
        game.Open(EScreenNames.DebugMenu);
        game.Tap("DebugMenuScreen/DevTools");
        game.Run(0.1);

        game.Backend.Settings["debugConfig"] = new JsonMap();
        game.Tap("Reset");
        game.Until(() => game.Shows("Toast"));
        Assert.Equal("here", PlayerPrefsUtils.GetWalletAddress());

        game.Backend.Settings["debugConfig"] = new JsonMap { ["debugEnabled"] = true };
        game.Run(3);
        game.Tap("Reset");
        game.Until(() => PlayerPrefsUtils.GetWalletAddress() == "");
        game.EnterBirthDate("14", "3", "1990");
        game.AcceptTerms();
        game.UntilMainMenu();
        Assert.True(game.Core.User.GetCurrencyBalance("Coins") >= 1_000_000);
    }

    [Fact]
    public void Whoever_lets_a_device_in_can_sign_in_as_it()
    {
        using var game = StartForTesters();
        string player = game.Core.User.PublicId;
        game.Open(EScreenNames.DebugMenu);
        game.Tap("DebugMenuScreen/Login");
        game.Run(0.1);
        game.Type("NewAuthToken/Input", "spare key");
        game.Tap("SendRequest");
        game.Until(() => game.Shows("Toast"));

        game.Type("Accesskey/Input", "spare key");
        var login = game.Pages.GetPageBehavior(EScreenNames.DebugMenu)!.All().Last(node => node.Name == "Login");
        game.Core.Stage!.Tap(login.OnCanvas(0.5f));

        game.Until(() => game.Core.DeviceInfo.Id == "spare key");
        game.UntilMainMenu();
        Assert.Equal(player, game.Core.User.PublicId);
    }

    [Theory]
    [InlineData("jab", "Normal", "start hit")]
    [InlineData("jab", "Counter", "start counter")]
    [InlineData("boot", "Normal", "start hit recover")]
    [InlineData("jab", "Combo", "start hit followup followup")]
    [InlineData("boot", "Combo", "start hit")]
    [InlineData("clothesline", "Counter", "start")]
    [InlineData("ddt", "Evasion", "move")]
    public void A_rehearsal_plays_the_parts_that_a_move_has(string clip, string command, string parts) =>
        Assert.Equal(
            parts.Split(' '),
            TestAnimationSceneManager.StagesOf(Troupe.Instance.Repertoire.Book.Texts[clip], command)
        );

    [Fact]
    public void A_build_without_a_branch_still_tells_the_rest()
    {
        BuildInfo.LoadInfo(new() { ["scmCommitId"] = "c0ffee", ["buildNumber"] = 12L });

        Assert.Equal(("c0ffee", null, "12"), (BuildInfo.ScmCommitId, BuildInfo.ScmBranch, BuildInfo.BuildNumber));
        BuildInfo.LoadInfo([]);
    }
}
