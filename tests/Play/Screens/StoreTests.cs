using VexoGame.Rules;

namespace VexoGame.Tests.Play.Screens;

public sealed class StoreTests : IDisposable
{
    readonly TestGame _game = TestGame.Start("Default_Profile_QA");

    public void Dispose() => _game.Dispose();

    int Balance(string currency) => _game.Core.User.GetCurrencyBalance(currency);

    /// <summary>Taps, and waits until nothing moves any more.</summary>
    void Tap(string path)
    {
        _game.Until(() => _game.Shows(path) && !_game.Pages.IsBusy);
        _game.Tap(path);
        _game.Until(() => !_game.Pages.IsBusy);
    }

    [Fact]
    public void A_chest_is_bought_opened_and_emptied_into_the_bag()
    {
        int coins = Balance("Coins");
        Tap("TabStoreScreen");
        Tap("Tab_ChestsTab");
        _game.Run(2);
        Tap("buttonlost_suitcase");
        Tap("buttonConfirmlost_suitcase");
        Tap("ChestOpenScreen/Collect");

        Assert.Equal(EScreenNames.StoreScreen, _game.Page);
        Assert.True(Balance("Coins") < coins);
    }
}
