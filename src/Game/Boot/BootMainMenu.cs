using VexoGame.Rules;
using VexoGame.UI;
using VexoGame.UI.Scenes;

namespace VexoGame.Boot;

/// <summary>The scene of the menu: it opens the page that the player left, or the main one.</summary>
[Plays(ESceneName.MainMenu)]
sealed class BootMainMenu : Scene
{
    protected override void OnCreate() =>
        Add(GameCore.Instance.CreateStoreUpdater(), MenuFrame.Create(loadLastStack: true));

    protected override void OnStart() => Engine.Stage.Run(LoadMainMenu);

    static async Task LoadMainMenu()
    {
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        // A tutorial leads on from the main page, wherever the player was
        await (
            UIHost.Current.IsTutorialRunning
                ? navigator.ShowPage(EScreenNames.MainMenu)
                : navigator.RestorePastPage(EScreenNames.MainMenu)
        );
        SceneLoadManager.Instance.HideLoadingScreen();
        GameCore.Instance.OnMainMenuSceneInitialized();
    }
}
