using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Player.Pvp;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>Everybody in the duel by rank, league by league.</summary>
public sealed class PvpLeaderboardUI : PvpTabPage
{
    Scroll _list = null!;

    IReadOnlyList<PvpLeaderboardUser> Board =>
        UIHost.Current.User.PvpLeaderboards.GetValueOrDefault(Duel?.Id ?? "") ?? [];

    /// <summary>Two players may share a name, but not a rank.</summary>
    static bool IsOwn(PvpLeaderboardUser row) =>
        UIHost.Current.User.PvpProgress is { } own && row.Rank == own.Rank && row.UserName == own.UserName;

    protected override bool IsEmpty => Board.Count == 0;

    /// <summary>The own standing first: by it the own row is found.</summary>
    protected override async Task<bool> Fetch(PvpEventData duel)
    {
        var services = UIHost.Current.Orvix.PvpEventServices;
        await services.GetPvpEventLeaderboardInfo(duel.Id);
        return (await services.GetPvpEventLeaderboard(duel.Id)).Succeeded;
    }

    protected override Node Content()
    {
        _list = Scroll(Column(() => Leagues, League).Gap(Theme.WideGap).Pad(0, 0, 20, 0));
        return Stack(_list, new RankClimb(_list, Duel?.Id ?? ""));
    }

    /// <summary>In the order of the ranking. Those without power have nobody who could fight.</summary>
    IEnumerable<LeagueTable> Leagues =>
        from row in Board
        where row.Power > 0
        group row by row.LeagueRank into rows
        join league in UIHost.Current.GameData.PvpLeaguesGameData.GetByIdListPvpLeagueDetailData(Duel?.PvpLeagueId)
            on rows.Key equals league.Rank
        select new LeagueTable(league, Board);

    static Node League(LeagueTable table) =>
        Column(
            Text(Loc(table.League.NameLocalizationId), Theme.Heading).Named("League_" + table.League.Rank),
            Column(table.Rows.Select(Row)).Gap(6)
        );

    static Node Row(PvpLeaderboardUser row) =>
        IsOwn(row) ? new PopIn(0.3f, new LeaderboardBannerUI(row, true)) : new LeaderboardBannerUI(row, false);

    public override Node BottomButton() => Button(Loc("View"), View).Named("View").EnabledIf(() => Own != null);

    Node? Own => _list?.All().OfType<LeaderboardBannerUI>().FirstOrDefault(row => row.IsOwn);

    void View() => TaskTools.CheckAndCatchExceptions(_list.ScrollToChild(Own!));

    /// <summary>A league's part of one ranking.</summary>
    sealed record LeagueTable(PvpLeagueDetailData League, IReadOnlyList<PvpLeaderboardUser> Board)
    {
        public IEnumerable<PvpLeaderboardUser> Rows =>
            Board.Where(row => row.Power > 0 && row.LeagueRank == League.Rank);
    }
}
