using VexoGame.Integrations.Platform;
using VexoGame.LocalBackend.Storage;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.Screens;

/// <summary>The player's progress can't be read or written: it says where it lies and what can be done.</summary>
public sealed class SavedGameScreen : IndependentScreenBase
{
    SavedGame? _game;

    public void Setup(SaveTrouble trouble, SavedGame game)
    {
        _game = game;
        Show(
            Loc($"savedGame/{trouble}_title"),
            Loc($"savedGame/{trouble}_msg").Replace("{0}", game.Folder).Replace("{1}", game.KeptAs),
            Loc("remoteConfig/continueButton"),
            trouble == SaveTrouble.Damaged ? Loc("savedGame/startAnew") : null
        );
    }

    protected override void OnConfirm() => GameCore.Instance.RestartGame();

    protected override void OnCancel()
    {
        _game!.SetAside();
        GameCore.Instance.RestartGame();
    }
}
