using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Integrations.Platform;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Integrations.Purchases;

/// <summary>Asks the player to pay, and says that it costs nothing.</summary>
[Page(EScreenNames.GenericPopup)]
public sealed class TillModal : ModalBase
{
    Product _product = new("", "", "", 0, "");
    TaskCompletionSource<bool> _answer = new();

    protected override string Title => Loc("Till_Title");

    protected override float PanelWidth => 760;

    protected override bool HasCloseButton => false;

    protected internal override void Preview() => _product = new("", "Pouch of Gems", "$2.99", 2.99m, "USD");

    /// <summary>Whether the player pays. The pop-up is gone by then.</summary>
    public static async Task<bool> Ask(Product product)
    {
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        var answer = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        await navigator.Open<TillModal>(till => (till._product, till._answer) = (product, answer));
        bool pays = await answer.Task;
        await CoroutineExecuter.Instance.Until(() => !navigator.IsBusy);
        return pays;
    }

    protected override Node Layout() =>
        Column(
                Row(Text(() => _product.Title, Theme.Strong).Grow(), Text(() => _product.PriceText, Theme.Strong))
                    .Pad(24, 20)
                    .On(Theme.Row),
                Text(Loc("Till_Note")).Centred().Wrapped().Named("Note"),
                Row(
                        Button(Loc("Cancel"), () => Answer(false)).Named("Cancel").Grow(),
                        Button(Loc("Till_Pay"), () => Answer(true), Theme.Confirm).Deliberate().Named("Pay").Grow()
                    )
                    .High(96)
            )
            .Gap(34);

    public override void OnBackButtonClicked() => Answer(false);

    void Answer(bool pays)
    {
        _answer.TrySetResult(pays); // closing answers too
        Close();
    }

    protected internal override bool StaysBehind(EPageOpenType next) => next == EPageOpenType.Popup;

    /// <summary>Whoever leaves it in another way hasn't paid.</summary>
    public override void ClosePage()
    {
        base.ClosePage();
        _answer.TrySetResult(false);
    }
}
