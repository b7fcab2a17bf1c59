using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Screens;

/// <summary>The content could not be loaded. Its button goes on from there.</summary>
public sealed class AddressablesErrorScreen : IndependentScreenBase
{
    public void Setup(string version) =>
        Show(
            Loc("addressables/DefaultFailed_title"),
            Loc("addressables/DefaultFailed_msg").Replace("{0}", version),
            Loc("addressables/DefaultFailed_continueButton")
        );

    protected override void OnConfirm() => GameCore.Instance.RunBootSequence();
}
