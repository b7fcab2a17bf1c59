using VexoGame.Base;
using VexoGame.DebugTools;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle;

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

        game.Tap("GoBack");
        game.Until(() => game.Page == EScreenNames.MainMenu && !game.Pages.IsBusy);
        Assert.Equal(1, announced);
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
}
