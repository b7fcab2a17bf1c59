using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Screens;

public sealed class ProfileTests
{
    [Theory]
    [InlineData("", EScreenNames.PlayerProfile)]
    [InlineData("Ring", EScreenNames.ModalChangeName)]
    public void Back_leaves_a_name_that_was_not_begun(string typed, EScreenNames page)
    {
        using var game = TestGame.Start();
        game.Open(EScreenNames.PlayerProfile);
        game.TapTo("PlayerProfile/EditName", EScreenNames.ModalChangeName);
        game.Type("ChangeNameModal/Name", typed);

        game.Back();
        game.Run(1);

        Assert.Equal(page, game.Page);
    }

    [Fact]
    public void Whoever_asks_for_the_pictures_again_sees_that_it_takes_time()
    {
        using var game = TestGame.Start();
        var line = LostAnswer.Arrange(game);
        line.Break("/ssc/invoke/daily-reset");
        game.Do(() => game.Core.Orvix.ProfileServices.SetDailyReset(false));
        game.Open(EScreenNames.ModalChangeIcon, EPageOpenType.Popup);
        game.Until(() => game.Shows("ChangeIconModal/Retry"), 300);
        line.Mend();
        var answer = LateAnswer.Arrange(game, "/ssc/invoke/get-profile-icons");

        game.Tap("ChangeIconModal/Retry");
        game.Until(() => answer.IsHeld);
        game.Run(0.5);
        Assert.Contains(game.Pages.GetPageBehavior(game.Page)!.All(), node =>
            node is LoadingSpriteUI { IsActive: true }
        );
        answer.Release();
        game.Until(() => !game.Shows("ChangeIconModal/Retry"));
    }

    [Fact]
    public void Players_choose_a_picture_and_a_name()
    {
        using var game = TestGame.Start("Test_User_QA");
        game.Tap("MainMenu/PlayerInfo");
        game.Until(() => game.Page == EScreenNames.PlayerProfile && !game.Pages.IsBusy);
        int gems = game.Core.User.GetCurrencyBalance("Gems");

        game.Tap("PlayerProfile/EditPicture");
        game.Until(() => game.Shows("ChangeIconModal/Avatar_vera_verdict") && !game.Pages.IsBusy);
        game.Run(1);
        game.Tap("ChangeIconModal/Avatar_vera_verdict");
        game.Tap("ChangeIconModal/Buy");
        game.Until(() => game.Page == EScreenNames.PlayerProfile && !game.Pages.IsBusy);
        Assert.Equal("vera_verdict_Portrait", game.Core.User.GetAvatar);
        game.Until(() => game.Core.User.GetCurrencyBalance("Gems") == gems - 50);

        game.Tap("PlayerProfile/EditName");
        game.Until(() => game.Shows("ChangeNameModal/Name") && !game.Pages.IsBusy);
        game.Type("ChangeNameModal/Name", "Ring Lord");
        game.Run(0.1);
        game.Core.Stage!.Press(Key.Enter);
        game.Core.Stage.Press(Key.Enter); // the second change would cost gems
        game.Until(() => game.Text("PlayerProfile/Username") == "RINGLORD");

        game.CatchUp();
        game.TapTo("PlayerProfile/EditName", EScreenNames.ModalChangeName);
        game.Tap("ChangeNameModal/Buy");
        game.Run(1);
        Assert.Equal(EScreenNames.ModalChangeName, game.Page);
        game.CatchUp();
        Assert.Equal(gems - 50, game.Core.User.GetCurrencyBalance("Gems"));
    }
}
