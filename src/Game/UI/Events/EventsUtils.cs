using VexoGame.Rules.Sheets;

namespace VexoGame.UI;

/// <summary>How the card of an event or a campaign presents itself.</summary>
public enum ECardState
{
    Unlocked,
    Inactive,
    Locked,
    Completed,
    CompletedRepeatable,
    Unregistered,
    Hidden,
}

/// <summary>What state the card of an event is in for this player.</summary>
public static class EventsUtils
{
    public static ECardState GetCardState(BaseEventData data, bool registeredInEvent) =>
        data.GetEventState(UIHost.Current.Player) switch
        {
            EventState.InProgress when registeredInEvent => ECardState.Unlocked,
            EventState.InProgress when !data.UseSchedule || data.isOnDay => ECardState.Unregistered,
            EventState.InProgress or EventState.Locked => ECardState.Locked,
            EventState.Postview when registeredInEvent => ECardState.Unlocked,
            EventState.BeforePreview or EventState.Ended => ECardState.Hidden,
            _ => ECardState.Inactive,
        };

    /// <summary>For duels between players, whose league rewards wait after the end.</summary>
    public static ECardState GetCardState(PvpEventData data, bool claimedLeagueRewards, bool registeredInEvent) =>
        data.GetEventState(UIHost.Current.Player) switch
        {
            EventState.InProgress => registeredInEvent ? ECardState.Unlocked : ECardState.Unregistered,
            EventState.Postview when registeredInEvent => claimedLeagueRewards
                ? ECardState.Completed
                : ECardState.Unlocked,
            EventState.BeforePreview or EventState.Ended => ECardState.Hidden,
            EventState.Locked => ECardState.Locked,
            _ => ECardState.Inactive,
        };
}
