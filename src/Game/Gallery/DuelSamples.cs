using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Duels;
using VexoGame.Screens.Events;
using VexoGame.UI;

namespace VexoGame.Gallery;

/// <summary>The tabs of a duel's page, of which the page itself shows only the first.</summary>
public static class DuelSamples
{
    [Sample]
    public static Node DuelDefender() => Open(new DefenderSelectionScreen(new()));

    [Sample]
    public static Node DuelLeaderboard() => Open(new PvpLeaderboardUI());

    /// <summary>On the way past those who have been overtaken since the last look.</summary>
    [Sample]
    public static Node DuelClimb()
    {
        var ranking = Open(new PvpLeaderboardUI());
        ReferenceHolder.Instance.UIContextHolderInstance.seenRanks[Duel(isRunning: true).Id] = 8;
        return ranking;
    }

    [Sample]
    public static Node DuelPrizes() => Open(new PvpRewardsUI());

    /// <summary>After the end, with a prize to collect.</summary>
    [Sample]
    public static Node DuelIsOver() => Open(new PvpRewardsUI(), isRunning: false);

    static AbstractPage Open(AbstractPage tab, bool isRunning = true)
    {
        var host = UIHost.Current;
        var duel = Duel(isRunning);
        duel.Choose();
        SampleEvents.Stand(host.User, host.GameData, duel);
        TaskTools.CheckAndCatchExceptions(tab.InitializePage(ReferenceHolder.Instance.UIManagerInstance));
        tab.Open(onComingBack: false, setup: null);
        return tab.High(700);
    }

    static PvpEventData Duel(bool isRunning) =>
        UIHost.Current.GameData.PvpEventsGameData.GetEventsData.Values.First(duel => duel.IsActive == isRunning);
}
