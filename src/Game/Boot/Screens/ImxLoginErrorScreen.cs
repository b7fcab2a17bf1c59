using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Screens;

/// <summary>The player's wallet could not be connected.</summary>
public sealed class ImxLoginErrorScreen : IndependentScreenBase
{
    public void Setup(string message) =>
        Show(
            Loc("imx/defaultErrorTitle"),
            $"{Loc("imx/defaultErrorMessage")}:\n{(message == "" ? Loc("imx/checkConnection") : message)}",
            Loc("imx/buttonClose")
        );

    protected override void OnConfirm() { }
}
