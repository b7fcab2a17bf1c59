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
        if (navigator.GetPageBehavior(navigator.CurrentPage) is { } page)
            await Rehearse(page);
        SceneLoadManager.Instance.HideLoadingScreen();
        GameCore.Instance.OnMainMenuSceneInitialized();
    }

    /// <summary>It will leave as a picture, and the first one takes long: so let it be behind the loading screen.</summary>
    static async Task Rehearse(AbstractPage page)
    {
        (page.Cached, page.Frozen) = (true, true);
        page.Repaint();
        await page.EndOfFrame();
        (page.Cached, page.Frozen) = (false, false);
    }
}
