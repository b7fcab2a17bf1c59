using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Screens.Profile;
using VexoGame.Screens.Roster;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Menu;

/// <summary>Where every visit begins: the player's strongest wrestlers in the ring, and what is next.</summary>
[Page(EScreenNames.MainMenu)]
public sealed class MainMenu : AbstractPage
{
    const float SideWidth = 470;

    WrestlerTemplate[] _strongest = [];

    public MainMenu() =>
        Bind(() => _strongest = [.. Host.Wrestlers.OrderByDescending(wrestler => wrestler.Power).Take(3)]);

    static IUIHost Host => UIHost.Current;

    protected override Task Load() => ResumeCampaignCard.Load();

    /// <summary>The ring reaches to the edges, behind the menu.</summary>
    protected override Node Frame(Node content) =>
        Stack(
            Art(() => Host.Portraits.Arena),
            base.Frame(content),
            Row(
                    new PlayerInfoUI(Player, () => UIManager.Open<PlayerProfile>()),
                    OpenButton("", EScreenNames.HamburgerMenu, "hamburger-menu", EPageOpenType.Popup)
                        .Size(76, 70)
                        .Align(null, Side.Middle)
                        .ShownIf(() => !HamburgerMenu.IsEmpty(UIManager))
                )
                .Align(Side.Start, Side.Start)
                .Moved(Theme.Edge - 12, 8)
        );

    static PlayerCard Player() =>
        new(Host.User.Username, Host.User.Level, Host.User.ProfileServerData.Experience, Avatars.Of(Host.User));

    protected override Node Layout() =>
        Stack(
            Wrestler(1, -290, 770),
            Wrestler(2, 245, 770),
            Wrestler(0, -25, 860),
            Column(
                    new Logo(160),
                    new MainMenuCardsController(MainMenuCardsController.Cards.Where(card => UIManager.Has(card.Page)))
                )
                .Gap(30)
                .Wide(SideWidth)
                .Align(Side.Start)
                .Pad(0, 20, 0, 0),
            Column(Guests(), new ResumeCampaignCard(), FirstFight())
                .Gap(Theme.WideGap)
                .Wide(SideWidth)
                .Align(Side.End, Side.End)
                .Pad(0, 0, 0, Theme.WideGap)
        );

    /// <summary>Whoever comes to mind first when one hears the player's name, and two more.</summary>
    Node Wrestler(int place, float aside, float height) =>
        Press(
                null,
                () => UIManager.Open<CharacterInfoScreen>(page => page.Setup(_strongest[place])),
                [WrestlerParts.Body(() => _strongest.ElementAtOrDefault(place)?.Data)]
            )
            .Named($"Wrestler{place}")
            .Size(height * 2 / 3, height)
            .Align(Side.Middle, Side.End)
            .Moved(aside, 0)
            .ShownIf(() => place < _strongest.Length);

    Node Guests() =>
        UIManager.Has(EScreenNames.CharacterEventScreen) ? new CharacterEventsSlideshow().High(164) : Stack().High(0);

    /// <summary>For those who have never been in the ring.</summary>
    Node FirstFight() =>
        Column(
                Text(Loc("MainMenu_FirstFight"), Theme.Body).Wrapped().Centred(),
                Button(
                        Loc("MainMenu_FirstFight_Go"),
                        () => UIManager.ShowPage(EScreenNames.CampaignSelectionMenu),
                        Theme.Primary
                    )
                    .Named("FirstFight")
                    .High(120)
            )
            .Gap(Theme.WideGap)
            .Pad(24, 24)
            .On(Theme.Stand(Theme.Gold))
            .ShownIf(() => Host.User.ProfileServerData.CurrentlyActiveCampaigns.Count == 0 && !Host.IsTutorialRunning);
}
