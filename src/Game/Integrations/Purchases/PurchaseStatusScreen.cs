using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Integrations.Purchases;

/// <summary>What has become of a purchase, in one sentence.</summary>
[Page(EScreenNames.PurchaseStatusScreen)]
public sealed class PurchaseStatusScreen : ModalBase
{
    string _status = "";

    protected override string Title => Loc("Purchase_Status");

    protected internal override void Preview() => Setup(Loc("Purchase_Late").Replace("{0}", "Pouch of Gems"));

    /// <param name="message">As the player shall read it.</param>
    public void Setup(string message) => _status = message;

    protected override Node Layout() =>
        Column(
                Text(() => _status).Centred().Wrapped().Named("Status"),
                Button(Loc("Continue"), OnCloseButtonClicked, Theme.Primary)
                    .Named("Continue")
                    .Size(360, 92)
                    .Align(Side.Middle)
            )
            .Gap(36)
            .Pad(10, 16);
}
