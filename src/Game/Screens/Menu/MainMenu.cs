using SkiaSharp;
using VexoGame.Boot;
using VexoGame.DebugTools;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Screens.Events;
using VexoGame.Screens.Notices;
using VexoGame.Screens.Profile;
using VexoGame.Screens.Roster;
using VexoGame.Screens.Season;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Menu;

/// <summary>Where every visit begins: the player's strongest wrestlers in the ring, and what is next.</summary>
[Page(EScreenNames.MainMenu)]
public sealed class MainMenu : AbstractPage
{
    const float SideWidth = 470;
    const float Apart = 260;

    WrestlerTemplate[] _next = [];
    WrestlerTemplate[] _strongest = [];

    public MainMenu() =>
        Bind(() =>
            _strongest = [
                .. Host
                    .Wrestlers.OrderByDescending(wrestler => wrestler.Power)
                    .Concat(_next.Where(next => !next.IsOwned(Host.Player)))
                    .Take(3),
            ]
        );

    static IUIHost Host => UIHost.Current;

    /// <summary>As long as the player has few wrestlers, those who may sign next keep them company in the dark.</summary>
    public override void OnShow()
    {
        base.OnShow();
        var own = Host.Wrestlers.Select(wrestler => wrestler.ID).ToHashSet();
        _next =
        [
            .. Host
                .GameData.Characters.Characters.Values.Where(data => data.ShowInRoster && !own.Contains(data.ID))
                .OrderBy(data => data.UnlockShards - Host.Player.GetItemCount(data.ShardItem))
                .Take(2)
                .Select(data => new WrestlerTemplate(Host.GameData, data, data.UnlockLevel, data.UnlockRank)),
        ];
    }

    protected override Task Load()
    {
        if (GameCore.Current?.Session.Alive() is { } session)
            Stage.Run(session.Own<GlobalMessagesManager>().CheckAndTryShowGlobalMessagesAsync);
        return Task.WhenAll(ResumeCampaignCard.Load(), BattlePassCard.Load());
    }

    /// <summary>The ring reaches to the edges, behind the menu.</summary>
    protected override Node Frame(Node content) =>
        Stack(
            Art(() => Host.Portraits.Arena),
            base.Frame(content),
            Row(
                    new PlayerInfoUI(Player, () => UIManager.Open<PlayerProfile>()),
                    IconButton(
                            "hamburger-menu",
                            () => UIManager.ShowPage(EScreenNames.HamburgerMenu, EPageOpenType.Popup),
                            size: 46
                        )
                        .Named("OpenHamburgerMenu")
                        .Align(null, Side.Middle)
                )
                .Align(Side.Start, Side.Start)
                .Moved(Theme.Edge - 12, 8)
        );

    static PlayerCard Player() =>
        new(Host.User.Username, Host.User.Level, Host.User.ProfileServerData.Experience, Avatars.Of(Host.User));

    protected override Node Layout() =>
        Stack(
            Wrestler(1, -Apart, 840),
            Wrestler(2, Apart, 840),
            Wrestler(0, 0, 1080),
            Sign(1, -Apart),
            Sign(2, Apart),
            Column(new Logo(160), new MainMenuCardsController(), new BattlePassCard(), new OpenDebugScreenButton())
                .Gap(30)
                .Wide(SideWidth)
                .Align(Side.Start)
                .Pad(0, 20, 0, 0),
            Column(new CharacterEventsSlideshow().High(164), new ResumeCampaignCard(), FirstFight())
                .Gap(Theme.WideGap)
                .Wide(SideWidth)
                .Align(Side.End, Side.End)
                .Pad(0, 0, 0, Theme.WideGap)
        );

    /// <summary>Whoever comes to mind first when one hears the player's name, and two more.</summary>
    Node Wrestler(int place, float aside, float height)
    {
        WrestlerTemplate? Who() => _strongest.ElementAtOrDefault(place);
        return Press(
                null,
                () => UIManager.Open<CharacterInfoScreen>(page => page.Setup(Who()!)),
                [
                    (place == 0 ? WrestlerParts.LivingBody(Who) : WrestlerParts.Body(() => Who()?.Data))
                        .Size(height * 2 / 3, height)
                        .Align(Side.Middle, Side.End)
                        .With(body =>
                            body.Bind(() => body.Find<Picture>()!.Tint = IsLit(Who()) ? SKColors.White : Theme.Ghost)
                        ),
                    new Node().Named($"Face{place}").Size(260, 230).Align(Side.Middle, Side.Start).Moved(0, 30),
                ]
            )
            .Named($"Wrestler{place}")
            .Size(Apart, height * 0.85f) // of three wide pictures that overlap, each can be tapped where its wrestler is
            .Align(Side.Middle, Side.End)
            .Moved(aside, height * 0.12f) // the footer hides the feet
            .ShownIf(() => Who() is { } one && (place == 0 || HasPicture(one))); // no shadows here
    }

    static bool HasPicture(WrestlerTemplate wrestler) => Host.Portraits.Body(wrestler.ID) != null;

    /// <summary>Hangs before all three, or the arms of whoever stands in front would hide it.</summary>
    Node Sign(int place, float aside) =>
        About(
                () => _strongest.ElementAtOrDefault(place) is { } one && !IsSigned(one) && HasPicture(one) ? one : null,
                Shards
            )
            .Align(Side.Middle, Side.Start)
            .Moved(aside, 533);

    static bool IsSigned(WrestlerTemplate? wrestler) => wrestler?.InventoryId != "";

    static bool IsLit(WrestlerTemplate? wrestler) => IsSigned(wrestler) || wrestler!.IsReadyToUnlock(Host.Player);

    static Node Shards(WrestlerTemplate wrestler) =>
        Column(
                Text(wrestler.Data.Name, Theme.CardName).Centred(),
                Row(
                        Icon("card-pickup", 34, Theme.Gold).Align(null, Side.Middle),
                        FillBar(
                                () => Host.Player.GetItemCount(wrestler.Data.ShardItem),
                                () => wrestler.Data.UnlockShards,
                                Theme.Violet
                            )
                            .Grow()
                    )
                    .Gap(8)
                    .ShownIf(() => !wrestler.IsReadyToUnlock(Host.Player)),
                WrestlerParts
                    .SignButton(wrestler, () => Upgrades.Unlock(wrestler))
                    .Named("Sign")
                    .ShownIf(() => wrestler.IsReadyToUnlock(Host.Player))
            )
            .Gap(6)
            .Pad(14, 8)
            .Wide(240)
            .On(Theme.Badge);

    /// <summary>For those who have nowhere to go on yet. If no campaign is open to them, they are told so.</summary>
    Node FirstFight() =>
        Column(
                Text(Loc("MainMenu_FirstFight"), Theme.Body).Wrapped().Centred(),
                Button(
                        Loc("MainMenu_FirstFight_Go"),
                        () => UIManager.Enter(CampaignRoads.Open.Concat(Host.GameData.CampaignGameData.Shown).First()),
                        Theme.Primary
                    )
                    .Named("FirstFight")
                    .High(120)
            )
            .Gap(Theme.WideGap)
            .Pad(24, 24)
            .On(Theme.Stand(Theme.Gold))
            .ShownIf(() => ResumeCampaignCard.Campaign == null && !Host.IsTutorialRunning);
}
