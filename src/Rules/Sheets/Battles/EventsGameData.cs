using VexoGame.Base;

namespace VexoGame.Rules.Sheets;

/// <summary>The events against the game itself.</summary>
public sealed class EventsGameData(GameData game)
    : Table<EventData>(
        game,
        new("pveEvent", BadRow: BadRow.StaysPartly)
        {
            Required = true,
            Tag = "SheetBase",
            FailedLine = "[EventsGameData.LoadFromDeserializedObject] Error parsing event.",
            BadRowLine = "[EventData.LoadFromDeserializedObject] Error while constructing event '{0}'",
        },
        row => new(row)
    )
{
    public EventData? GetEvent(string? eventID) =>
        Find(eventID, noRows: "[EventsGameData.GetEvent] Doesn't contain any elements on the entries");

    public IReadOnlyDictionary<string, EventData> GetEventsData(EventType eventType) =>
        Entries.Where(entry => entry.Value.EventType == eventType).ToDictionary();

    public IReadOnlyList<EventBattleDetailDefinition>? GetBattleData(string? eventID)
    {
        var data = GetEvent(eventID);
        if (data == null)
            Game.LogError("[EventsGameData.GetBattleData] EventData is null...");
        return data?.EventBattles;
    }

    /// <summary>Whether some event of the type has begun a few minutes ago.</summary>
    public bool IsAnyEventStarted(EventType eventType) =>
        Entries.Values.Any(data => data.EventType == eventType && data.HasJustStarted);

    /// <summary>What there will be to fight for that there isn't today.</summary>
    public EventData? NewTomorrow =>
        GetEventsData(EventType.FARMINGEVENT)
            .Values.FirstOrDefault(data => !data.IsActive && data.NextDay == Game.Clock.UtcNow.NextDay());
}

/// <summary>One event: its battles, and the wrestlers it is about.</summary>
public sealed class EventData : BaseEventData
{
    const string UsualRequirement = "Level_UnlockReq";

    readonly GameData _game;

    public EventData(Row row)
        : base(row, null, UsualRequirement)
    {
        _game = row.Game;
        EventBattles = _game.EventBattleGameData.GetByIdListEventBattleDetailDefinition(
            row.Link("eventBattleId", "eventBattle")
        );
        OpenWindowTries = row.Int("openWindowTries");
        CharactersIDs = row.Links("characterIds", "character");
        if (UseSchedule)
            ScheduleDay = ReadSchedule(row);
    }

    public IReadOnlyList<EventBattleDetailDefinition> EventBattles { get; }
    public int OpenWindowTries { get; }
    public IReadOnlyList<string> CharactersIDs { get; }

    public EventBattleDetailDefinition? TryGetBattle(string battleId)
    {
        var battle = EventBattles.FirstOrDefault(battle => battle.Id == battleId);
        if (battle == null)
            _game.LogError($"[EventData] Battle with id '{battleId}' not found for event '{Id}'");
        return battle;
    }
}
