using VexoGame.Base;
using VexoGame.Engine;
using VexoGame.Integrations.Consent;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Tests.Play.Integrations;

public sealed class ConsentTests
{
    [Fact]
    public void Nothing_is_counted_unless_the_player_allows_it_and_a_change_of_mind_counts_at_once()
    {
        using var game = TestGame.Begin(game =>
        {
            game.Backend.Settings["analyticsConfig"] = new JsonMap { ["enable"] = true };
            game.Backend.Settings["oneTrustConfig"] = new JsonMap { ["enable"] = true };
        });
        game.EnterBirthDate("14", "3", "1990");
        game.AcceptTerms();
        game.Until(() => game.Shows("ConsentModal/Refuse"));
        game.Tap("ConsentModal/Refuse");
        game.UntilMainMenu();
        game.Open(EScreenNames.RosterScreen);
        game.Run(1);
        Assert.Empty(game.Events());
        Assert.False(game.Core.AdsManager.IsInitialized);

        OpenChoices();
        game.Tap("ConsentModal/pc/Box");
        game.Tap("ConsentModal/Close");
        game.Until(() => game.Events().Count > 0);

        game.Core.OneTrustManager.ShowBanner();
        game.Until(() => game.Shows("ConsentModal/Accept") && !game.Pages.IsBusy);
        game.Tap("ConsentModal/Accept");
        game.Until(() => game.Page != EScreenNames.ModalConsent && !game.Pages.IsBusy);
        OpenChoices();
        Assert.All(game.Core.Stage!.Root.At("ConsentModal").All().OfType<Toggle>(), tick => Assert.True(tick.IsOn));

        void OpenChoices()
        {
            game.Open(EScreenNames.SettingPopUp, EPageOpenType.Popup);
            game.TapTo("SettingPopUp/MyChoices", EScreenNames.ModalConsent);
        }
    }

    [Fact]
    public void The_question_ends_with_a_start_that_is_broken_off()
    {
        using var game = TestGame.Begin(game =>
            game.Backend.Settings["oneTrustConfig"] = new JsonMap { ["enable"] = true }
        );
        game.EnterBirthDate("14", "3", "1990");
        game.AcceptTerms();
        game.Until(() => game.Shows("ConsentModal"));

        game.Core.RestartGame();

        game.Until(() => game.Shows("DatebirthModal"));
        Assert.False(game.Shows("ConsentModal"));
    }

    [Theory]
    [InlineData("pc", "inactive", false)]
    [InlineData("pc", "Inactive", true)]
    [InlineData("PC", "inactive", true)]
    [InlineData("tc", "inactive", true)]
    public void A_group_is_refused_only_by_its_own_name_and_word(string group, string status, bool isAllowed) =>
        Assert.Equal(isAllowed, new OneTrustSdkConsents([OneTrustSdkConsents.Group(group, status)]).PerformanceConsent);
}
