using VexoGame.Core;
using VexoGame.Engine;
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

    [Sample]
    public static Node DuelPrizes() => Open(new PvpRewardsUI());

    /// <summary>After the end, with a prize to collect.</summary>
    [Sample]
    public static Node DuelIsOver() => Open(new PvpRewardsUI(), isRunning: false);

    static AbstractPage Open(AbstractPage tab, bool isRunning = true)
    {
        var host = UIHost.Current;
        var duel = host.GameData.PvpEventsGameData.GetEventsData.Values.First(duel => duel.IsActive == isRunning);
        duel.Choose();
        SampleEvents.Stand(host.User, host.GameData, duel);
        TaskTools.CheckAndCatchExceptions(tab.InitializePage(ReferenceHolder.Instance.UIManagerInstance));
        tab.Open(onComingBack: false, setup: null);
        return tab.High(700);
    }
}
