using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Services;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>Why nothing came of a purchase.</summary>
[Page(EScreenNames.ModalStoreFailPurchase)]
public sealed class StoreFailPurchaseModal : ModalBase
{
    string _message = "";

    protected override string Title => Loc("Failed");

    protected override SkiaSharp.SKColor Colour => Theme.Red;

    protected internal override void Preview() => Setup(null);

    /// <param name="error">None when nobody knows.</param>
    public void Setup(OrvixErrorInfo? error) =>
        _message = Loc(
            error?.PurchaseFailureReason switch
            {
                PurchaseFailureReason.PurchasingUnavailable => "Purchase_Unavailable",
                PurchaseFailureReason.ExistingPurchasePending => "You have another purchase pending.",
                PurchaseFailureReason.ProductUnavailable => "Purchase_ProductUnavailable",
                PurchaseFailureReason.SignatureInvalid => "Purchase_SignatureInvalid",
                PurchaseFailureReason.PaymentDeclined => "Purchase_Declined",
                PurchaseFailureReason.DuplicateTransaction => "Purchase_Duplicate",
                _ => string.IsNullOrEmpty(error?.Message) ? "Loc_Fail_Iap_Message" : error.Message,
            }
        );

    /// <summary>For what has nothing to do with money.</summary>
    /// <param name="errorMessage">As the player shall read it.</param>
    public void SetupDirectInfo(string errorMessage) => _message = errorMessage;

    protected override Node Layout() =>
        Column(
                Text(() => _message).Centred().Wrapped().Named("Message"),
                Button(Loc("Continue"), OnCloseButtonClicked, Theme.Primary)
                    .Named("Continue")
                    .Size(360, 92)
                    .Align(Side.Middle)
            )
            .Gap(36)
            .Pad(10, 16);
}
