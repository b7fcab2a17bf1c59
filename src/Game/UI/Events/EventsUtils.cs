using VexoGame.Core;
using VexoGame.Core.PersistentData;
using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules;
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

/// <summary>Where the events stand for this player.</summary>
public static class EventsUtils
{
    static IUIHost Host => UIHost.Current;
    static User User => Host.User;

    public static ECardState GetCardState(BaseEventData data, bool registeredInEvent) =>
        data.GetEventState(Host.Player) switch
        {
            EventState.InProgress when registeredInEvent => ECardState.Unlocked,
            EventState.InProgress when !data.UseSchedule || data.IsActive => ECardState.Unregistered,
            EventState.InProgress or EventState.Locked => ECardState.Locked,
            EventState.Postview when registeredInEvent => ECardState.Unlocked,
            EventState.BeforePreview or EventState.Ended => ECardState.Hidden,
            _ => ECardState.Inactive,
        };

    /// <summary>For duels between players, whose league rewards wait after the end.</summary>
    public static ECardState GetCardState(PvpEventData data, bool claimedLeagueRewards, bool registeredInEvent) =>
        data.GetEventState(Host.Player) switch
        {
            EventState.InProgress => registeredInEvent ? ECardState.Unlocked : ECardState.Unregistered,
            EventState.Postview when registeredInEvent => claimedLeagueRewards
                ? ECardState.Completed
                : ECardState.Unlocked,
            EventState.BeforePreview or EventState.Ended => ECardState.Hidden,
            EventState.Locked => ECardState.Locked,
            _ => ECardState.Inactive,
        };

    /// <summary>By what is known of the player at the moment.</summary>
    public static ECardState GetCardState(this BaseEventData data)
    {
        if (data is PvpEventData duel)
            return GetCardState(duel, HasClaimedLeague(duel), IsRegistered(data));
        var state = GetCardState(data, IsRegistered(data));
        return state == ECardState.Unlocked && data.IsWhollyWon() ? ECardState.Completed : state;
    }

    /// <summary>Every battle of a guest, and they don't come back.</summary>
    public static bool IsWhollyWon(this BaseEventData data) =>
        data.EventType == EventType.CHARACTEREVENT
        && User.EventProgress.GetValueOrDefault(data.Id) is { Completed: true };

    /// <summary>All events of a kind.</summary>
    public static IEnumerable<BaseEventData> Of(EventType type) =>
        type == EventType.PVPEVENT
            ? Host.GameData.PvpEventsGameData.GetEventsData.Values
            : Host.GameData.EventsGameData.Entries.Values.Where(data => data.EventType == type);

    /// <summary>The page that lists the events of a kind.</summary>
    public static EScreenNames ListOf(EventType type) =>
        type switch
        {
            EventType.CHARACTEREVENT => EScreenNames.CharacterEventScreen,
            EventType.FARMINGEVENT => EScreenNames.FarmingEventScreen,
            _ => EScreenNames.PvpEventsScreen,
        };

    /// <summary>
    /// Whether menus lead there: once the player has come far enough for one event of the kind, and no tutorial leads.
    /// </summary>
    public static bool IsOpen(EventType type) =>
        !Host.IsTutorialRunning && Of(type).Any(data => data.IsUnlockPerRequirementType(Host.Player));

    /// <summary>What keeps the player out of all events of a kind; none once one is open.</summary>
    public static Condition? FindObstacle(EventType type) =>
        Of(type).Any(data => data.IsUnlockPerRequirementType(Host.Player))
            ? null
            : Of(type).SelectMany(data => Condition.Of(data.Requirements)).FirstOrDefault(one => !one.IsMet());

    /// <summary>Something can be collected, or there is something new that the player hasn't looked at.</summary>
    public static bool HasNews(EventType type) =>
        IsOpen(type) && (IsUnseen(type, Of(type).Any(IsNew)) || Of(type).OfType<PvpEventData>().Any(CanCollect));

    /// <summary>The player has looked at the list. For today that also holds after another start.</summary>
    public static void MarkAsSeen(EventType type)
    {
        AlertBadgeManager.Current?.MarkAlertAsViewed(AlertScreen.MainMenu, $"{ListOf(type)}");
        PlayerPrefsUtils.SetDaySeen($"{ListOf(type)}", Host.Clock.UtcNow);
    }

    /// <summary>The list has changed since the player looked at it.</summary>
    public static void MarkAsUnseen(EventType type) =>
        AlertBadgeManager.Current?.RemoveAlert(AlertScreen.MainMenu, $"{ListOf(type)}");

    /// <summary>Who is on a poster without a banner: the guest or the last opponent. A duel has neither.</summary>
    public static WrestlerData? GetHero(this BaseEventData data) =>
        data switch
        {
            EventData { CharactersIDs: [var guest, ..] } => Find(guest),
            EventData { EventBattles: [.., { Enemy: { } boss }] } => Find(boss.CharacterId),
            _ => null,
        };

    /// <summary>Where nobody is signed in, nothing has been looked at.</summary>
    static bool IsUnseen(EventType type, bool isNew) =>
        (AlertBadgeManager.Current?.IsLit(AlertScreen.MainMenu, $"{ListOf(type)}", isNew) ?? isNew)
        && PlayerPrefsUtils.GetDaySeen($"{ListOf(type)}") != Host.Clock.UtcNow.Date;

    /// <summary>The event's banner, or else its hero.</summary>
    public static Node Poster(Func<BaseEventData?> data) =>
        Kit.About(
            () => data()?.BannerAssetsId ?? "",
            banner => ContentArt.Poster(banner, WrestlerParts.HalfLength, () => data()?.GetHero())
        );

    static bool IsNew(BaseEventData data) =>
        data.IsActive && data.IsUnlockPerRequirementType(Host.Player) && (data.HasJustStarted || !IsRegistered(data));

    static bool CanCollect(PvpEventData duel) =>
        IsRegistered(duel)
        && User.PvpRewardsProgress.GetValueOrDefault(duel.Id) is { } progress
        && (progress.AvailableRewards.Count > 0 || duel.IsExpired && !progress.ClaimedLeagueRewards);

    static bool HasClaimedLeague(PvpEventData duel) =>
        User.PvpRewardsProgress.GetValueOrDefault(duel.Id)?.ClaimedLeagueRewards == true;

    static bool IsRegistered(BaseEventData data) => User.ProfileServerData.IsRegisteredInEvent(data.Id);

    static WrestlerData? Find(string id) => id == "" ? null : Host.GameData.Characters.GetWrestler(id);
}
