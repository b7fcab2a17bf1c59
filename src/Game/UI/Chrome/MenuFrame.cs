using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>The main menu's frame: its ground, the counters above and the tabs below the pages.</summary>
public static class MenuFrame
{
    public const string SceneName = "MainMenu";

    public static SceneFrame Create(bool loadLastStack)
    {
        var topBar = new CurrencyTopBar("CampaignEnergy", "Coins", "Gems");
        MenuScreenFooterItem[] tabs =
        [
            Tab(EScreenNames.StoreScreen, "MainMenu_Store", "shopping-bag"),
            Tab(EScreenNames.RosterScreen, "MainMenu_Roster", "luchador"),
            Tab(EScreenNames.MainMenu, "MainMenu_Home", "family-house"),
            Tab(EScreenNames.CampaignSelectionMenu, "MainMenu_Campaign", "fist"),
            Tab(EScreenNames.EventMenu, "MainMenu_Events", "calendar") with
            {
                IsOpen = () => Enum.GetValues<EventType>().Any(EventsUtils.IsOpen),
            },
        ];
        var navigator = ReferenceHolder.Instance.UIManagerInstance;
        navigator.SetTopCurrencyBar(topBar);
        navigator.MainPages = () => tabs.Where(tab => tab.IsOpen()).Select(tab => tab.Screen).Where(navigator.Has);
        var footer = new MenuScreenFooter(tabs);
        return new SceneFrame(SceneName, new Backdrop(), topBar, footer, loadLastStack);
    }

    static MenuScreenFooterItem Tab(EScreenNames screen, string textLocId, string icon) =>
        new(screen, textLocId, icon) { HasNews = () => HasNews(screen, UIHost.Current.User) };

    /// <summary>Whether something waits behind a tab.</summary>
    static bool HasNews(EScreenNames screen, User user) =>
        screen switch
        {
            EScreenNames.StoreScreen => user.AlertBadgesContainerData?.StoreAlertBadge.AnyFreeStorePendingClaim == true,
            EScreenNames.CampaignSelectionMenu => user.CampaignProgress.Values.Any(campaign =>
                campaign.IsNextChapterUnlocked()
            ),
            EScreenNames.RosterScreen => user.IsAnyWrestlerReadyToUnlock,
            EScreenNames.EventMenu => Enum.GetValues<EventType>().Any(EventsUtils.HasNews),
            _ => false,
        };
}
