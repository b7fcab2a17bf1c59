using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Screens;

/// <summary>Somebody has signed in to this account elsewhere, so this game ends.</summary>
public sealed class KickedScreen : IndependentScreenBase
{
    protected override bool HideOnContinue => false;

    public void Setup() => Show(Loc("kicked/defaultTitle"), Loc("kicked/defaultMessage"), Loc("kicked/buttonClose"));

    protected override void OnConfirm() => Stage!.Quit();
}
