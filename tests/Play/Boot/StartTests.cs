using System.Globalization;
using VexoGame.Boot;

namespace VexoGame.Tests.Play.Boot;

public sealed class StartTests
{
    [Fact]
    public void New_players_are_asked_once_and_every_state_is_passed_in_order()
    {
        var passed = new List<EInitializationState>();
        using var game = TestGame.Begin();
        game.Core.InitializationState.InitializeLoadingStatusEvent += (_, _) =>
            passed.Add(game.Core.InitializationState.CurrentState);
        game.EnterBirthDate("7", "3", "1990");
        game.AcceptTerms();
        game.UntilMainMenu();

        Assert.Equal(passed.Order().Distinct(), passed);
        Assert.Equal(EInitializationState.LoadMainMenu, passed[^1]);
        Assert.True(game.Core.User.IsAdult);
        Assert.NotEmpty(game.Core.User.OwnedWrestlers);

        game.StartAgain();
        game.UntilMainMenu();
        Assert.True(game.Core.User.IsAdult);
    }

    [Theory]
    [InlineData("de-CH", "de")]
    [InlineData("en-GB", "en")]
    [InlineData("ja-JP", null)]
    [InlineData("", null)]
    public void A_game_begins_in_the_nearest_language_that_has_texts(string system, string? language) =>
        Assert.Equal(language, BootTexts.FindFor(CultureInfo.GetCultureInfo(system)));
}
