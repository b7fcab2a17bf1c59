using VexoGame.Rules;
using VexoGame.Tutorial;

namespace VexoGame.Tests.Play.Tutorial;

public sealed class TutorialPurchaseTests
{
    /// <summary>The price waits for an answer, and the answer for its price: only then is something on its way.</summary>
    [Fact]
    public void Whoever_is_led_to_an_offer_can_be_led_through_its_question()
    {
        using var game = TestGame.Start("Trainer_QA");
        var ui = new TutorialUIManager();
        game.Core.Add(ui);
        game.Open(EScreenNames.StoreScreen);

        Follow("buttoncoin_bag");
        game.Until(() => game.Page == EScreenNames.ModalPurchase && !game.Pages.IsBusy);
        Assert.False(ui.IsAnswering);

        Follow("buttonConfirmcoin_bag");
        game.Until(() => game.Page == EScreenNames.StoreScreen && ui.IsAnswering);
        game.Until(() => game.Page == EScreenNames.ModalReward && !ui.IsAnswering);

        void Follow(string element)
        {
            ui.Highlight(element);
            ui.WaitButtonTap(element, ui.ResetValues);
            game.Until(() => game.Shows("Tutorial/Hand"));
            game.Run(0.3);
            game.Tap(element);
        }
    }
}
