using VexoGame.Rules;

namespace VexoGame.Tests.Play.Boot;

public sealed class StartTests
{
    [Fact]
    public void A_new_player_arrives_in_the_main_menu()
    {
        using var game = TestGame.Start();

        Assert.Equal(EScreenNames.MainMenu, game.Page);
        Assert.NotEmpty(game.Core.User.OwnedWrestlers);
    }
}
