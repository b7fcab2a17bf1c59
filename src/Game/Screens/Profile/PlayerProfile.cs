using VexoGame.Boot;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Player.Progress;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Profile;

/// <summary>The manager's own page: name, picture, record and best wrestlers.</summary>
[Page(EScreenNames.PlayerProfile)]
public sealed class PlayerProfile : AbstractPage
{
    static IUIHost Host => UIHost.Current;

    static User User => Host.User;

    protected override string Title => Loc("Player_Profile");

    protected override Node Layout() =>
        Stack(
            Row(
                    Player().Wide(540),
                    Column(Career(), Text(Loc("Profile_Favourites"), Theme.Heading), Strongest().Grow())
                        .Gap(Theme.WideGap)
                        .Grow()
                )
                .Gap(Theme.WideGap)
                .Pad(0, 0, 0, Theme.WideGap)
        );

    Node Player() =>
        Column(
                Stack(ContentArt.Avatar(() => Avatars.Of(User)))
                    .On(Theme.Card(Theme.Violet))
                    .With(picture => picture.Clip = 16)
                    .Named("Avatar")
                    .Grow(),
                Text(() => User.Username, Theme.Name).Verbatim().Centred().Named("Username"),
                Text(() => $"{Loc("PlayerId")} {User.PublicId}", Theme.Small).Centred().Named("PlayerId"),
                PlayerInfoUI.LevelProgress(() => new(User.Username, User.Level, User.ProfileServerData.Experience)),
                Row(
                    Button(Loc("Profile_EditPicture"), () => UIManager.Open<ChangeIconModal>())
                        .Named("EditPicture")
                        .Grow()
                        .High(84),
                    Button(Loc("Profile_EditName"), () => UIManager.Open<ChangeNameModal>())
                        .Named("EditName")
                        .Grow()
                        .High(84)
                        .ShownIf(() => User.IsAdult)
                ),
                new WalletUIController(() => User.ProfileServerData.WalletInfo).ShownIf(() => MayHaveWallet)
            )
            .Gap(16)
            .On(Theme.Stand(Theme.Gold))
            .Pad(26, 26);

    static bool MayHaveWallet =>
        User.IsAdult
        && GameCore.Exists
        && GameCore.Instance is { Config.NftConfig.Enable: true, ImxManager.IsReady: true };

    static Node Career() =>
        Grid(
            3,
            Fact(
                "Profile_Campaign",
                "treasure-map",
                () => Chapter,
                () => Loc(Campaign?.CampaignDefinition.NameLocalizationId ?? "Profile_Campaign")
            ),
            Fact("Profile_Wrestlers", "luchador", () =>
                $"{Signed} / {Host.GameData.Characters.Characters.Values.Count(data => data.ShowInRoster)}"
            ),
            Fact("Profile_Challenges", "checklist", () => $"{User.ProfileServerData.ChallengesCompleted}"),
            Fact("Profile_DuelsFought", "crossed-swords", () => $"{User.PvpMatchStats.MatchesPlayed}"),
            Fact("Profile_DuelsWon", "trophy", () => $"{User.PvpMatchStats.MatchesWon}"),
            Fact("Profile_Licence", "rank-3", () => $"{Loc("Profile_Class")} {User.ProfileServerData.Rank}"),
            Fact("Ascended", "laurel-crown", () => $"{User.OwnedWrestlersService.GetTotalAmountOfAscendedWrestlers}")
                .ShownIf(() => MayHaveWallet)
        );

    static int Signed => Host.Wrestlers.Count(wrestler => wrestler.Data.ShowInRoster);

    /// <summary>The campaign played last.</summary>
    static CampaignProgress? Campaign => User.CampaignProgress.Values.LastOrDefault();

    /// <summary>The chapter that the player has reached in it.</summary>
    static string Chapter =>
        Campaign?.CurrentChapter is { } chapter ? $"{Loc("Profile_Chapter")} {chapter.ChapterNumber}" : "0";

    static Node Fact(string textLocId, string icon, Func<string> value, Func<string>? label = null) =>
        Row(
                Icon(icon, 64, Theme.Gold).Align(null, Side.Middle),
                Column(Text(value, Theme.Heading).Named("Value"), Text(label ?? (() => Loc(textLocId)), Theme.Small))
                    .Gap(0)
                    .Grow()
            )
            .Gap(20)
            .On(Theme.Panel)
            .Pad(24, 16)
            .Named(textLocId);

    /// <summary>Places that nobody has earned yet stay free.</summary>
    static Node Strongest()
    {
        var game = Host.GameData;
        int places = Math.Min(game.GameplayConstants.WRESTLERS_SHOWN_IN_PROFILE, game.Characters.Characters.Count);
        return Row(Enumerable.Range(0, places).Select(Favourite));
    }

    static Node Favourite(int place)
    {
        WrestlerTemplate? Who() =>
            Host.Wrestlers.OrderByDescending(wrestler => wrestler.Power).ElementAtOrDefault(place);
        return Stack(
                Stack(Icon("luchador", 110, Theme.Ghost).Middle()).On(Theme.Empty).ShownIf(() => Who() == null),
                About(Who, wrestler => new WrestlerSelectableCard(wrestler))
            )
            .Grow();
    }
}
