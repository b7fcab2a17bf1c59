using VexoGame.Base;
using VexoGame.LocalBackend.Services;

namespace VexoGame.Tests.Play.Boot;

/// <summary>Whatever keeps the game from starting is told in a sentence, with a button that leads on.</summary>
public sealed class FailureTests
{
    /// <summary>What goes wrong, and how it is mended.</summary>
    static readonly Dictionary<string, (Action<TestGame> Break, Action<TestGame> Mend)> _troubles = new()
    {
        ["backend down"] = (game => game.IsOffline = true, game => game.IsOffline = false),
        ["backend gone after the settings"] = (
            game => game.Backend.Settings["orvix-url"] = "http://127.0.0.1:1",
            game => game.Backend.Settings.Remove("orvix-url")
        ),
        ["no configuration"] = (
            game => game.Backend.Settings["envName"] = "",
            game => game.Backend.Settings["envName"] = "local"
        ),
        ["maintenance"] = (
            game => game.Do(backend => backend.BeginMaintenanceAsync([])),
            game => game.Backend.EndMaintenance()
        ),
        ["broken game data"] = (Publish(new JsonMap()), game => Publish(game.Backend.Game.AllData)(game)),
        ["content missing"] = (game => game.Bundles.Failures = 3, _ => { }),
        ["large content"] = (game => game.Bundles.Size = 57 << 20, _ => { }),
        ["an upgrade is offered"] = (game => game.Backend.Settings["showUpgradePrompt"] = "soft", _ => { }),
    };

    static Action<TestGame> Publish(JsonMap document) =>
        game => game.Backend.Document = new PublishedDocument(document);

    [Theory]
    [InlineData("backend down", "RemoteConfigScreen", "NO CONNECTION", "Confirm")]
    [InlineData("backend gone after the settings", "RemoteConfigScreen", "NO CONNECTION", "Confirm")]
    [InlineData("no configuration", "RemoteConfigScreen", "SOMETHING IS MISSING", "Confirm")]
    [InlineData("maintenance", "MaintenanceModeScreen", "THE RING IS BEING REPAIRED", "Confirm")]
    [InlineData("broken game data", "RemoteConfigScreen", "THAT WAS UNEXPECTED", "Confirm")]
    [InlineData("content missing", "AddressablesErrorScreen", "THE COSTUMES DIDN'T ARRIVE", "Confirm")]
    [InlineData("large content", "AddressablesDownloadModal", "ONE MORE DELIVERY", "Confirm")]
    [InlineData("an upgrade is offered", "InvalidConfigScreen", "UPDATE AVAILABLE", "Cancel")]
    public void The_screen_of_a_trouble_leads_on(string trouble, string screen, string title, string button)
    {
        using var game = TestGame.Begin(_troubles[trouble].Break);
        game.Until(() => game.Shows(screen), 120);
        Assert.Equal(title, game.Text($"{screen}/Title"));

        _troubles[trouble].Mend(game);
        game.Run(0.5);
        game.Tap($"{screen}/{button}");

        game.Until(() => game.Shows("DatebirthModal") && !game.Shows(screen), 120);
    }

    [Fact]
    public void A_demanded_upgrade_stays()
    {
        using var game = TestGame.Begin(game => game.Backend.Settings["showUpgradePrompt"] = "Hard");
        game.Until(() => game.Shows("InvalidConfigScreen"), 120);
        game.Run(0.5);

        game.Tap("InvalidConfigScreen/Confirm");
        game.Run(5);

        Assert.True(game.Shows("InvalidConfigScreen"));
        Assert.False(game.Shows("DatebirthModal"));
    }
}
