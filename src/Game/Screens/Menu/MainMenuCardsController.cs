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
    Func<AlertBadgesContainerData?, string> Badge
)
{
    /// <summary>Newcomers meet one thing after the other.</summary>
    public Func<User, bool> IsOpen { get; init; } = _ => true;
}

/// <summary>The cards of the daily features.</summary>
sealed class MainMenuCardsController : Node
{
    const string New = "!";

    public static readonly MainMenuCard[] Cards =
    [
        new(EScreenNames.DailyLogin, "MainMenu_DailyLogin", "present", news => If(news?.DailyLoginAlertBadge.CanClaim))
        {
            IsOpen = user => HasFought(user) && UIHost.Current.GameData.DailyLoginGameData.DailyLogins.Count > 0,
        },
        new(EScreenNames.MissionScreen, "MainMenu_Missions", "checklist", news =>
            If(news?.MissionAlertBadge.UnclaimedCount > 0)
        )
        {
            IsOpen = user => HasFought(user) && UIHost.Current.GameData.DailyMissionGameData.Entries.Count > 0,
        },
        new(EScreenNames.InboxScreen, "MainMenu_Inbox", "envelope", news =>
            news?.InboxAlertBadge is { } inbox && (inbox.HasRewards || inbox.UnreadCount > 0)
                ? $"{inbox.UnreadCount}"
                : ""
        ),
        new(EScreenNames.PvpEventsScreen, "MainMenu_Duels", "crossed-swords", _ =>
            If(EventsUtils.HasNews(EventType.PVPEVENT))
        )
        {
            IsOpen = _ => EventsUtils.IsOpen(EventType.PVPEVENT),
        },
    ];

    public MainMenuCardsController() => Add(Grid(2, Cards.Select(Show)));

    static bool HasFought(User user) => user.Level > 1 || user.ProfileServerData.Experience > 0;

    static string If(bool? condition) => condition == true ? New : "";

    static Node Show(MainMenuCard card)
    {
        string Badge() => card.Badge(UIHost.Current.User.AlertBadgesContainerData);
        return Stack(
                Press(
                        Theme.Second,
                        () => ReferenceHolder.Instance.UIManagerInstance.ShowPage(card.Page),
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
