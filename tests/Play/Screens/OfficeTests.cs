using VexoGame.Rules;

namespace VexoGame.Tests.Play.Screens;

/// <summary>What waits in the office: collected by taps.</summary>
public sealed class OfficeTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    void TapTo(string path, EScreenNames page)
    {
        _game.Until(() => _game.Shows(path));
        _game.Tap(path);
        Arrive(page);
    }

    void Arrive(EScreenNames page) => _game.Until(() => _game.Page == page && !_game.Pages.IsBusy);

    int Gems => _game.Core.User.GetCurrencyBalance("Gems");

    [Fact]
    public void First_letter_is_read_and_emptied()
    {
        Assert.Equal("1", _game.Text("Menu_InboxScreen/Badge"));
        int gems = Gems;

        TapTo("OpenInboxScreen", EScreenNames.InboxScreen);
        _game.Tap("InboxScreen/CollectAll");
        _game.Until(() => _game.Shows("Toast"));
        TapTo("InboxScreen/Letter_Welcometothedock", EScreenNames.InboxScreenDetail);
        TapTo("InboxDetailsScreen/Collect", EScreenNames.ModalReward);
        Assert.True(_game.Shows("RewardsInfoModal/Reward_Gems"));
        TapTo("RewardsInfoModal/Close", EScreenNames.InboxScreen);
        _game.Until(() => Gems >= gems + 20);
        TapTo("GoHome", EScreenNames.MainMenu);

        _game.Until(() => !_game.Shows("Menu_InboxScreen/Badge"));
    }
}
