using VexoGame.Rules;

namespace VexoGame.Screens.Mail;

/// <summary>Where letters may lead: to a page of the game by its name, or into the web.</summary>
static class LetterLinks
{
    /// <summary>All others show something that has to be chosen before.</summary>
    static readonly EScreenNames[] _pages =
    [
        EScreenNames.MainMenu,
        EScreenNames.StoreScreen,
        EScreenNames.RosterScreen,
        EScreenNames.WrestlerInfoScreen, // of the strongest, or whoever was shown last
        EScreenNames.Inventory,
        EScreenNames.CampaignSelectionMenu,
        EScreenNames.EventMenu,
        EScreenNames.CharacterEventScreen,
        EScreenNames.FarmingEventScreen,
        EScreenNames.PvpEventsScreen,
        EScreenNames.DailyLogin,
        EScreenNames.MissionScreen,
        EScreenNames.BattlePassScreen,
        EScreenNames.ModalBattlePassPurchaseTicket,
        EScreenNames.ModalBattlePassViewRewards,
        EScreenNames.GuildScreen,
        EScreenNames.PlayerProfile,
        EScreenNames.ModalChangeName,
        EScreenNames.ModalChangeIcon,
        EScreenNames.SettingPopUp,
    ];

    public static bool LeadsSomewhere(string url) => PageOf(url) != null || IsWeb(url);

    /// <summary>None if letters can't lead there.</summary>
    public static EScreenNames? PageOf(string url) =>
        Enum.TryParse(url, out EScreenNames page) && _pages.Contains(page) ? page : null;

    static bool IsWeb(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp);
}
