using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>Introduces a wrestler from the market: before the purchase with the price, and afterwards as one's own.</summary>
[Page(EScreenNames.ModalNFTPurchase)]
public sealed class NftConfirmPurchaseModal : ConfirmPurchaseModal
{
    bool _confirmedPurchase;

    protected override bool HasCloseButton => !_confirmedPurchase;

    protected internal override void Preview() => Setup(StoreNFTPack.Sample(), new());

    /// <summary>The wrestler is the player's. Ends when that has been seen.</summary>
    public static async Task Present(UIManager navigator, StoreItem item)
    {
        var seen = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        await navigator.Open<NftConfirmPurchaseModal>(page =>
        {
            page.Setup(item, seen);
            page._confirmedPurchase = true;
        });
        await seen.Task;
    }

    protected override void Setup(StoreItem item, TaskCompletionSource<bool> answer)
    {
        base.Setup(item, answer);
        _confirmedPurchase = false;
    }

    protected override Node Goods(StoreDetailData offer) =>
        Row(
                new WrestlerInfo(() => StoreNFTPack.WrestlerOf(Item!)).Size(440, 560),
                Column(
                        Text(Loc(offer.InfoDescriptionLocalizationId)).Wrapped(),
                        Text(StoreNFTPack.BonusText, Theme.Strong with { Colour = Theme.Gold }).Wrapped()
                    )
                    .Align(null, Side.Middle)
                    .Grow()
            )
            .Gap(Theme.WideGap);

    protected override Node ConfirmButton() =>
        Stack(
            base.ConfirmButton().ShownIf(() => !_confirmedPurchase),
            Button(Loc("Continue"), ConfirmPurchase, Theme.Primary).Named("Continue").ShownIf(() => _confirmedPurchase)
        );
}
