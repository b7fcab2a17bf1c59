using VexoGame.Core;
using VexoGame.Rules;

namespace VexoGame.UI;

/// <summary>The main menu's frame: its ground, the counters above and the tabs below the pages.</summary>
public static class MenuFrame
{
    public const string SceneName = "MainMenu";

    /// <param name="hasNews">Whether something waits behind a tab.</param>
    public static SceneFrame Create(bool loadLastStack, Func<EScreenNames, bool>? hasNews = null)
    {
        var topBar = new CurrencyTopBar("CampaignEnergy", "Coins", "Gems");
        ReferenceHolder.Instance.UIManagerInstance.SetTopCurrencyBar(topBar);
        MenuScreenFooterItem Tab(EScreenNames screen, string textLocId, string icon) =>
            new(screen, textLocId, icon) { HasNews = () => hasNews?.Invoke(screen) == true };
        var footer = new MenuScreenFooter(
            Tab(EScreenNames.StoreScreen, "MainMenu_Store", "shopping-bag"),
            Tab(EScreenNames.RosterScreen, "MainMenu_Roster", "luchador"),
            Tab(EScreenNames.MainMenu, "MainMenu_Home", "family-house"),
            Tab(EScreenNames.CampaignSelectionMenu, "MainMenu_Campaign", "fist"),
            Tab(EScreenNames.EventMenu, "MainMenu_Events", "calendar")
        );
        return new SceneFrame(SceneName, new Backdrop(), topBar, footer, loadLastStack);
    }
}
