using VexoGame.Core.Scenes;
using VexoGame.Rules;
using VexoGame.UI;

namespace VexoGame.Core.Boot;

/// <summary>The scene of the menu: it opens the page that the player left, or the main one.</summary>
[Plays(ESceneName.MainMenu)]
sealed class BootMainMenu : Scene
{
    /// <summary>A tab whose page does not exist is left out.</summary>
    static readonly MenuScreenFooterItem[] Tabs =
    [
        new(EScreenNames.MainMenu, "MainMenu_Home", "house"),
        new(EScreenNames.RosterScreen, "MainMenu_Roster", "luchador"),
        new(EScreenNames.EventMenu, "MainMenu_Events", "calendar"),
        new(EScreenNames.PvpEventsScreen, "MainMenu_Duels", "crossed-swords"),
        new(EScreenNames.StoreScreen, "MainMenu_Store", "shopping-bag"),
    ];

    protected override void OnCreate()
    {
        var counters = new CurrencyTopBar();
        ReferenceHolder.Instance.UIManagerInstance.SetTopCurrencyBar(counters);
        var footer = new MenuScreenFooter(Tabs);
        Add(new SceneFrame(nameof(ESceneName.MainMenu), new Backdrop(), counters, footer, loadLastStack: true));
    }

    protected override void OnStart() => Engine.Stage.Run(LoadMainMenu);

    static async Task LoadMainMenu()
    {
        await ReferenceHolder.Instance.UIManagerInstance.RestorePastPage(EScreenNames.MainMenu);
        SceneLoadManager.Instance.HideLoadingScreen();
        GameCore.Instance.OnMainMenuSceneInitialized();
    }
}
