using VexoGame.Engine;
using VexoGame.Player.Inbox;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Notices;
using VexoGame.Screens.Season;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Gallery;

public static class NoticeSamples
{
    [Sample]
    public static Node RatingNotice() => Poster(new PromotionalModalPreRateApp(), PreviewNotices.Rating);

    [Sample]
    public static Node SeasonNotice() => Poster(new PromotionalModalBattlePass(), PreviewNotices.Season);

    /// <summary>The one that leads to the season, and the one that leads to its tickets.</summary>
    [Sample]
    public static Node SeasonCards() =>
        Row(new BattlePassCard().Wide(470), new BattlePassCard(EPageOpenType.Popup).Wide(470)).Gap(60);

    static Node Poster(PromotionalModalBase poster, Func<GameData, GlobalMessageContainer> notice)
    {
        poster.Setup(notice(UIHost.Current.GameData), new PromotionModalPopUp());
        return poster.Wide(1180);
    }
}
