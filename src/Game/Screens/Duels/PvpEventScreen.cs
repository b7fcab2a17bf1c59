using VexoGame.BattleScene.Match;
using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Player.Pvp;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Events;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>The pages inside a duel.</summary>
public enum EPvpTab
{
    None,
    Defender,
    Challenge,
    Rewards,
    Leaderboard,
}

/// <summary>One duel: who defends, whom to challenge, the prizes and the ranking, above the player's own standing.</summary>
[Page(EScreenNames.PvpEventScreen)]
public sealed class PvpEventScreen : FetchedPage
{
    const EPvpTab _defaultPvpTab = EPvpTab.Challenge;

    static readonly EPvpTab[] _tabs = [EPvpTab.Challenge, EPvpTab.Defender, EPvpTab.Leaderboard, EPvpTab.Rewards];

    Dictionary<EPvpTab, AbstractPage> _pages = [];
    PvpEventData? _eventData;
    EPvpTab _currentPvpTab;
    bool _isClosed;

    static MatchController Match => ReferenceHolder.Instance.MatchControllerInstance;

    protected override string Title => _eventData?.GetLocalizedName ?? "";

    /// <summary>The player's standing in this duel, once it is known.</summary>
    PvpProgress? Standing =>
        UIHost.Current.User.PvpProgress is { } known && known.EventId == _eventData?.Id ? known : null;

    bool HasDefender => Standing?.DefenderId is { Length: > 0 };

    EventState State => UIHost.Current.User.PvpEventState.GetEventState(_eventData?.Id ?? "");

    IReadOnlyList<EPvpTab> Enabled => EnabledTabs(State, HasDefender);

    /// <summary>Nobody is challenged before somebody defends, nor after the end.</summary>
    public static IReadOnlyList<EPvpTab> EnabledTabs(EventState state, bool hasDefender) =>
        state == EventState.Postview ? [EPvpTab.Rewards, EPvpTab.Leaderboard]
        : hasDefender ? _tabs
        : [EPvpTab.Defender];

    public override void OnShow()
    {
        base.OnShow();
        if (_isClosed)
            HideTab();
        _isClosed = false;
        _eventData = ReferenceHolder.Instance.UIContextHolderInstance.selectedEventData as PvpEventData;
        _eventData?.Choose();
        // The last opponent has nothing to do with whoever is chosen here
        Match.SetPvpEventOpponent(null);
    }

    protected internal override void Preview()
    {
        EventsUtils.Of(EventType.PVPEVENT).First(duel => duel.IsActive).Choose();
        OnShow();
        _currentPvpTab = _defaultPvpTab;
    }

    protected override string EmptyLocId => "Events_Empty";

    protected override bool IsEmpty => _currentPvpTab == EPvpTab.None;

    /// <summary>Where the player stands decides what is open.</summary>
    protected override async Task<bool> Fetch()
    {
        if (_eventData is not { } duel)
            return true;
        var standing = await UIHost.Current.Orvix.PvpEventServices.GetPvpEventLeaderboardInfo(duel.Id);
        if (standing.Succeeded)
            ShowTab(
                Enabled.Contains(_currentPvpTab) ? _currentPvpTab
                : Enabled.Contains(_defaultPvpTab) ? _defaultPvpTab
                : Enabled[0]
            );
        return standing.Succeeded;
    }

    public void ShowTab(EPvpTab tab)
    {
        HideTab();
        _currentPvpTab = tab;
        _pages[tab].Open(onComingBack: false, setup: null);
    }

    /// <summary>The tab stays open: the page leaves as the player knows it.</summary>
    public override void ClosePage() => _isClosed = true;

    void HideTab()
    {
        if (_pages.TryGetValue(_currentPvpTab, out var page))
        {
            page.ClosePage();
            page.Shown = false;
        }
        _currentPvpTab = EPvpTab.None;
    }

    protected override Node Content()
    {
        _pages = new()
        {
            [EPvpTab.Defender] = new DefenderSelectionScreen(this),
            [EPvpTab.Challenge] = new PvpChallengeUI(),
            [EPvpTab.Rewards] = new PvpRewardsUI(),
            [EPvpTab.Leaderboard] = new PvpLeaderboardUI(),
        };
        foreach (var page in _pages.Values)
        {
            page.Shown = false;
            TaskTools.CheckAndCatchExceptions(page.InitializePage(UIManager));
        }
        if (_currentPvpTab != EPvpTab.None)
            ShowTab(_currentPvpTab);
        return Column(
                Row(_tabs.Select(TabButton)).High(60),
                Stack(_pages.Values).Grow(),
                new PvpBottomBannerUI(() => Standing, Actions()).High(100)
            )
            .Pad(0, 0, 0, Theme.Gap);
    }

    Node TabButton(EPvpTab tab) =>
        Tab(Loc($"Duel_{tab}"), () => tab == _currentPvpTab, () => Choose(tab))
            .Named($"Tab{tab}")
            .With(button => button.Bind(() => button.Opacity = Enabled.Contains(tab) ? 1 : 0.4f))
            .Grow();

    void Choose(EPvpTab tab)
    {
        if (!Enabled.Contains(tab))
            Toast.ShowAndroidToastMessage(Loc(State == EventState.Postview ? "Duel_IsOver" : "Duel_NoDefender"));
        else if (tab != _currentPvpTab)
            ShowTab(tab);
    }

    /// <summary>What the open tab adds to the standing.</summary>
    Node Actions() =>
        Row(
            IconButton("info", () => UIManager.Open<PvpInfoModal>()).Named("Info").High(76),
            Stack(_pages.Values.OfType<PvpTabPage>().Select(page => page.BottomButton().ShownIf(() => page.Shown)))
                .Size(300, 76)
                .ShownIf(() => _currentPvpTab != EPvpTab.Defender)
        );
}
