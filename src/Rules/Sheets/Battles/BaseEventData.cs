using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The kinds of events.</summary>
public enum EventType
{
    FARMINGEVENT,
    CHARACTEREVENT,
    PVPEVENT,
}

/// <summary>Where an event stands for a player.</summary>
public enum EventState
{
    InProgress,
    Preview,
    Postview,
    BeforePreview,
    Ended,
    Locked,
}

/// <summary>What all events share: their texts, their dates and weekdays, and who may take part.</summary>
public abstract class BaseEventData
{
    static readonly string[] _weekdayCells = ["sun", "mon", "tue", "wed", "thu", "fri", "sat"];

    readonly GameData _game;

    /// <summary>Without a type the row must name one.</summary>
    protected BaseEventData(Row row, EventType? eventType, string usualRequirement)
    {
        _game = row.Game;
        Id = row.Text("id");
        Order = row.Int("order");
        EventType = eventType ?? row.RequiredEnum<EventType>("eventType");
        NameLocalizationId = row.Name();
        ShortDescriptionLocalizationId = row.Idle.Text("shortDescriptionLocalizationId");
        LongDescriptionLocalizationId = row.Text("longDescriptionLocalizationId");
        InactiveLocalizationId = row.Text("inactiveLocalizationId");
        BannerAssetsId = row.Text("bannerAssetsId");
        PreviewTime = row.Date("datePreview");
        StartTime = row.Date("dateStart");
        EndTime = row.Date("dateEnd");
        PostviewTime = row.Date("datePostview");
        ShowCharactersButton = row.Idle.Bool("showCharactersButton");
        ShowInfoButton = row.Idle.Bool("showInfoButton");
        SceneId = row.Link("sceneId", "scene");
        Requirements = _game.UnlockRequirementGameData.GetByIdListUnlockRequirementDefinition(
            row.Link("unlockRequirementId", "unlockRequirement", usualRequirement)
        );
        CharacterList = row.CharacterList();
        UseSchedule = row.Bool("useSchedule");
    }

    public string Id { get; }
    public int Order { get; }
    public EventType EventType { get; }
    public string NameLocalizationId { get; }
    public string ShortDescriptionLocalizationId { get; }
    public string LongDescriptionLocalizationId { get; }
    public string InactiveLocalizationId { get; }
    public string BannerAssetsId { get; }
    public DateTime PreviewTime { get; }
    public DateTime StartTime { get; }
    public DateTime EndTime { get; }
    public DateTime PostviewTime { get; }
    public bool HasEndTime => EndTime.IsSet();
    public bool ShowCharactersButton { get; }
    public bool ShowInfoButton { get; }
    public string SceneId { get; }
    public IReadOnlyList<UnlockRequirementDetailDefinition> Requirements { get; }

    /// <summary>Null when the row names a list that there is none of.</summary>
    public IReadOnlyList<CharacterListRuleDefinition>? CharacterList { get; }

    /// <summary>The event runs only on some weekdays.</summary>
    public bool UseSchedule { get; }

    /// <summary>The weekdays, Sunday first; no day is one of the event's unless it is here.</summary>
    public IReadOnlyDictionary<DayOfWeek, bool> ScheduleDay { get; private protected init; } =
        new Dictionary<DayOfWeek, bool>();

    public string GetLocalizedName => _game.LocalizationData.GetLocalization(NameLocalizationId);
    public bool ShowStars => EventType == EventType.FARMINGEVENT;

    public bool IsExpired => HasEndTime && Now > EndTime;

    /// <summary>An event without an end is active at any time, if today is one of its weekdays.</summary>
    public bool IsActive => (!HasEndTime || Now.IsInRange(StartTime, EndTime)) && IsOn(Now);

    /// <summary>When its next day begins, after today; not set if it ends before.</summary>
    public DateTime NextDay
    {
        get
        {
            var first = StartTime > Now.NextDay() ? StartTime : Now.NextDay();
            var next = Enumerable.Range(0, 7).Select(days => first.AddDays(days)).FirstOrDefault(IsOn);
            return HasEndTime && next >= EndTime ? default : next;
        }
    }

    /// <summary>
    /// Within the minutes in which the menu marks it as new. An event with weekdays starts on each of them.
    /// </summary>
    public bool HasJustStarted
    {
        get
        {
            var start = UseSchedule && IsActive ? Now.Date : StartTime;
            return start.IsSet()
                && Now >= start
                && Now < start.AddMinutes(_game.GameConstants.NOTIFICATION_BADGE_TIMER);
        }
    }

    public DayOfWeek? GetCurrentDayOfWeek => UseSchedule ? Now.DayOfWeek : null;

    /// <summary>The date that an event's timer counts to.</summary>
    public DateTime? GetDateTime =>
        EventType switch
        {
            EventType.CHARACTEREVENT => HasEndTime && IsActive ? EndTime : StartTime,
            EventType.FARMINGEVENT => UseSchedule ? Now : null,
            _ => StartTime,
        };

    public bool isOnDay =>
        GetDateTime is { } date
        && date.IsSet()
        && CalculateNextScheduleAvailable(date.DayOfWeek) is { } next
        && next == GetCurrentDayOfWeek;

    DateTime Now => _game.Clock.UtcNow;

    bool IsOn(DateTime day) => !UseSchedule || ScheduleDay.GetValueOrDefault(day.DayOfWeek);

    /// <summary>
    /// The day itself while the event is active, else the next of its weekdays; null without a schedule.
    /// </summary>
    public DayOfWeek? CalculateNextScheduleAvailable(DayOfWeek dayOfWeek)
    {
        if (IsActive)
            return dayOfWeek;
        if (!UseSchedule)
            return null;
        var days = ScheduleDay.Where(day => day.Value).Select(day => day.Key).ToList();
        return days.Exists(day => day > dayOfWeek) ? days.Find(day => day > dayOfWeek) : days.FirstOrDefault();
    }

    public bool IsUnlockPerRequirementType(IPlayerView player) => _game.IsUnlocked(Requirements, player);

    public EventState GetEventState(IPlayerView player) => GetEventState(IsUnlockPerRequirementType(player));

    public EventState GetEventStateWithoutUnlockRequirement() => GetEventState(true);

    EventState GetEventState(bool unlocked)
    {
        bool isRunning = !HasEnded && (Now.IsInRange(StartTime, EndTime) || UseSchedule && !HasEndTime);
        if (isRunning && !unlocked)
            return EventState.Locked;
        if (unlocked && Now.IsInRange(default, PreviewTime))
            return EventState.BeforePreview;
        if (unlocked && Now.IsInRange(PreviewTime, StartTime))
            return EventState.Preview;
        if (isRunning)
            return EventState.InProgress;
        if (Now.IsInRange(EndTime, PostviewTime))
            return EventType == EventType.FARMINGEVENT ? EventState.Locked : EventState.Postview;
        return EventState.Ended;
    }

    /// <summary>Farming events end every day that isn't theirs.</summary>
    public bool HasEnded =>
        IsExpired
        || EventType switch
        {
            EventType.CHARACTEREVENT => !IsActive,
            EventType.FARMINGEVENT => !(isOnDay && IsActive),
            _ => false,
        };

    private protected static Dictionary<DayOfWeek, bool> ReadSchedule(Row row)
    {
        var schedule = row.Other("eventSchedule", row.Text("eventScheduleId"));
        if (schedule.IsBlank)
            return [];
        var days = _weekdayCells.Index().ToDictionary(day => (DayOfWeek)day.Index, day => schedule.Bool(day.Item));
        schedule.CheckUnread();
        return days;
    }
}

static class CharacterListCell
{
    /// <summary>The rules of the character list that a row names, none when it names no list.</summary>
    public static IReadOnlyList<CharacterListRuleDefinition>? CharacterList(this Row row) =>
        row.Game.CharacterListGameData.GetByIdCharacterListRuleDefinition(row.Link("characterListId", "characterList"));
}
