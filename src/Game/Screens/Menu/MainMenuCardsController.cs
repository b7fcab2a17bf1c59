using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Menu;

/// <summary>A page that the menu leads to, and what its badge says; an empty text shows none.</summary>
sealed record MainMenuCard(
    EScreenNames Page,
    string TextLocId,
    string Icon,
    Func<AlertBadgesContainerData?, GameData, string> Badge
)
{
    /// <summary>There is nothing to do, only something to see: the badge goes out once the page was opened.</summary>
    public bool IsSeenOnce { get; init; }

    /// <summary>Newcomers meet one thing after the other.</summary>
    public Func<User, bool> IsOpen { get; init; } = _ => true;
}

/// <summary>The cards of the daily features.</summary>
sealed class MainMenuCardsController : Node
{
    const string New = "!";

    public static readonly MainMenuCard[] Cards =
    [
        new(EScreenNames.DailyLogin, "MainMenu_DailyLogin", "present", (news, _) =>
            If(news?.DailyLoginAlertBadge.CanClaim)
        )
        {
            IsOpen = HasFought,
        },
        new(EScreenNames.MissionScreen, "MainMenu_Missions", "checklist", (news, _) =>
            If(news?.MissionAlertBadge.UnclaimedCount > 0)
        )
        {
            IsOpen = HasFought,
        },
        new(EScreenNames.InboxScreen, "MainMenu_Inbox", "envelope", (news, _) =>
            news?.InboxAlertBadge is { } inbox && (inbox.HasRewards || inbox.UnreadCount > 0)
                ? $"{inbox.UnreadCount}"
                : ""
        ),
        new(EScreenNames.PvpEventsScreen, "MainMenu_Duels", "crossed-swords", (_, game) =>
            If(game.PvpEventsGameData.IsAnyEventStarted)
        )
        {
            IsSeenOnce = true,
            IsOpen = user =>
                user.GameData.PvpEventsGameData.GetEventsData.Values.Any(duel => duel.IsUnlockPerRequirementType(user)),
        },
    ];

    public MainMenuCardsController(IEnumerable<MainMenuCard> cards) => Add(Grid(2, cards.Select(Show)));

    static bool HasFought(User user) => user.Level > 1 || user.ProfileServerData.Experience > 0;

    static string If(bool? condition) => condition == true ? New : "";

    static Node Show(MainMenuCard card)
    {
        string alertId = card.Page.ToString();
        string Badge()
        {
            string badge = card.Badge(UIHost.Current.User.AlertBadgesContainerData, UIHost.Current.GameData);
            bool isLit =
                !card.IsSeenOnce || AlertBadgeManager.Instance.IsLit(AlertScreen.MainMenu, alertId, badge != "");
            return isLit ? badge : "";
        }
        async Task Open()
        {
            await ReferenceHolder.Instance.UIManagerInstance.ShowPage(card.Page);
            AlertBadgeManager.Instance.MarkAlertAsViewed(AlertScreen.MainMenu, alertId);
        }
        return Stack(
                Press(
                        Theme.Second,
                        Open,
                        [
                            Row(Icon(card.Icon, 40), Text(Loc(card.TextLocId), Theme.Tab).Align(null, Side.Middle))
                                .Middle(),
                        ]
                    )
                    .Pad(16, 0)
                    .Named($"Open{card.Page}"),
                Text(Badge, Theme.Strong)
                    .Centred()
                    .On(Theme.Alert)
                    .Size(44, 44)
                    .Align(Side.End, Side.Start)
                    .Moved(12, -12)
                    .Named("Badge")
                    .ShownIf(() => Badge() != "")
            )
            .Named($"Menu_{card.Page}")
            .ShownIf(() => card.IsOpen(UIHost.Current.User))
            .High(84);
    }
}
