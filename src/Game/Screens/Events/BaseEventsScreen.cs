using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Events;

/// <summary>All events of a kind side by side, those that run at the moment first.</summary>
public abstract class BaseEventsScreen(EventType type, string titleLocId) : FetchedPage
{
    IReadOnlyList<BaseEventData> _events = [];
    Scroll _list = null!;

    protected override string Title => Loc(titleLocId);

    public override void OnShow()
    {
        base.OnShow();
        EventsUtils.MarkAsSeen(type);
        _events =
        [
            .. EventsUtils
                .Of(type)
                .OrderByDescending(data => data.IsActive)
                .ThenBy(data => data.StartTime)
                .ThenBy(data => data.Order),
        ];
    }

    protected override string EmptyLocId => "Events_Empty";

    int CardsInSight => _events.Count(data => data.GetCardState() != ECardState.Hidden);

    protected override bool IsEmpty => CardsInSight == 0;

    /// <summary>The game data knows them; the profile, who takes part.</summary>
    protected override Task<bool> Fetch() => Task.FromResult(true);

    /// <summary>To the one that the player was in, or else the last one joined, which may lie beyond the edge.</summary>
    async Task ScrollToOwn()
    {
        await NextFrame();
        await NextFrame();
        var latest = ReferenceHolder.Instance.UIContextHolderInstance.selectedEventData;
        var own = _events
            .Where(data => data.IsActive && data.GetCardState() == ECardState.Unlocked)
            .OrderBy(data => data == latest)
            .LastOrDefault();
        if (own != null && _list.TryAt("EventCard_" + own.Id) is { } card)
            _list.Reveal(card);
    }

    /// <summary>Whoever comes back to the list finds it where they left it.</summary>
    protected override Node Content()
    {
        Stage.Run(ScrollToOwn);
        return _list = ScrollSideways(Row(() => _events, Card).Gap(30).Align(Side.Start, Side.Middle));
    }

    Node Card(BaseEventData data)
    {
        if (data is PvpEventData duel)
            UIHost.Current.User.PvpEventState.UpdateState(duel.Id, duel);
        return new EventInfoCard(EventInfo.ForEvent(data, () => UIManager.Enter(data))).InRowOf(CardsInSight);
    }
}

/// <summary>What can be won every day.</summary>
[Page(EScreenNames.FarmingEventScreen)]
public sealed class FarmingEventsScreen() : BaseEventsScreen(EventType.FARMINGEVENT, "Events_Farming");

/// <summary>Those who can be signed for a while.</summary>
[Page(EScreenNames.CharacterEventScreen)]
public sealed class CharacterEventsScreen() : BaseEventsScreen(EventType.CHARACTEREVENT, "Events_Character")
{
    /// <summary>Whether any battle is left.</summary>
    protected override async Task<bool> Fetch()
    {
        foreach (var data in EventsUtils.Of(EventType.CHARACTEREVENT).Where(data => data.IsActive))
            if (UIHost.Current.User.ProfileServerData.IsRegisteredInEvent(data.Id))
                await UIHost.Current.Orvix.EventServices.GetEventProgress(data.Id);
        return true;
    }
}

/// <summary>The duel of the week, and the one whose prizes wait.</summary>
[Page(EScreenNames.PvpEventsScreen)]
public sealed class PvpEventsScreen() : BaseEventsScreen(EventType.PVPEVENT, "Events_Duels")
{
    /// <summary>Who leads, and which prizes have been collected already.</summary>
    protected override async Task<bool> Fetch()
    {
        await UIHost.Current.Orvix.PvpEventServices.UpdateDuels();
        return true;
    }
}
