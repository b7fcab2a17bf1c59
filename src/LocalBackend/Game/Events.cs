using VexoGame.LocalBackend.Http;
using VexoGame.LocalBackend.Storage;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>Events against the game itself: a chain of battles that is open for some days.</summary>
static class Events
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("POST", "register-in-event", Register),
        Endpoint.Game("POST", "get-event-progress", Progress),
        Endpoint.Game("POST", "play-event-match", Play),
        Endpoint.Game("POST", "finish-event-match", Finish),
        Endpoint.Game("POST", "autoplay-event-match", AutoPlay),
    ];

    /// <summary>The events of which the player has joined the present run.</summary>
    public static IEnumerable<string> ActiveEvents(this Call call) =>
        call.Game.EventsGameData.Entries.Values.Where(data => call.State(data) != null).Select(data => data.Id);

    static object Register(Call call, string eventId)
    {
        var data = call.RunningEvent(eventId);
        // Clients know this name: the event opens all the same.
        Check.That(call.State(data) == null, "AlreadyRegisteredInEvent", "You take part in this event already.");
        call.Player.Events[eventId] = new EventRecord { Season = data.StartTime };
        return new { };
    }

    static object Progress(Call call, string eventId)
    {
        var data = call.Event(eventId);
        var state = call.State(data) ?? new EventRecord();
        string? next = data.EventBattles.FirstOrDefault(battle => !state.HasWon(battle))?.Id;
        return new
        {
            data = new
            {
                nextBattleId = next ?? "",
                completed = next == null,
                winCountToday = state.WinsOn(call.UtcNow),
                battles = data.EventBattles.ToDictionary(battle => battle.Id, battle => state.Describe(battle)),
            },
        };
    }

    static object Play(Call call, string eventId, string battleId, string characterId, string gamedataCharacterId)
    {
        var data = call.RunningEvent(eventId);
        var state = call.Registered(data);
        var battle = data.Battle(battleId);
        call.CheckUnlocked(battle.Requirements);
        Check.That(
            data.EventBattles.TakeWhile(earlier => earlier != battle).All(state.HasWon),
            "BattleLocked",
            "Win the battles before this one first."
        );
        Check.That(
            data.EventType != EventType.CHARACTEREVENT || !state.HasWon(battle),
            "BattleWon",
            "This battle can be won only once."
        );
        CheckTries(call, data, state);
        var wrestler = call.Fighter(characterId, gamedataCharacterId, data.CharacterList, battle.CharacterList);
        call.PayEntry(battle);
        call.Count(data, Result.EnterBattle);
        return call.OpenMatch(eventId, battleId, wrestler).Describe();
    }

    /// <summary>Reports a match, also one that began just before the event's end.</summary>
    static object? Finish(
        Call call,
        string eventId,
        string battleId,
        string matchId,
        bool win,
        BattleRating rating,
        string characterId
    )
    {
        return call.Report(matchId, eventId, battleId, characterId, Close);

        object Close()
        {
            var data = call.Event(eventId);
            var state = call.Registered(data);
            var rewards = call.Settle(data.Battle(battleId), state.Battles, matchId, rating.Stars(win));
            if (win)
                state.CountWin(call.UtcNow);
            call.Count(data, win ? Result.WinBattle : Result.LoseBattle);
            return new { results = new { matchId }, rewards = rewards.Describe() };
        }
    }

    static object AutoPlay(Call call, string eventId, string battleId)
    {
        var data = call.RunningEvent(eventId);
        var state = call.Registered(data);
        Check.That(data.EventType == EventType.FARMINGEVENT, "NoAutoPlay", "These battles have to be fought.");
        CheckTries(call, data, state);
        var record = state.Battles.GetValueOrDefault(battleId);
        var rewards = call.AutoWin(data.Battle(battleId), record, record?.Wins ?? 0);
        state.CountWin(call.UtcNow);
        call.Count(data, Result.WinBattle);
        return new { match = new { id = Ids.New() }, rewards = rewards.Describe() };
    }

    static void CheckTries(Call call, EventData data, EventRecord state) =>
        Check.That(
            state.WinsOn(call.UtcNow) < data.OpenWindowTries,
            "NoTriesLeft",
            "You have won as often as you can today."
        );

    /// <summary>Counts for missions that ask for any event, and for those that ask for a farming event.</summary>
    static void Count(this Call call, EventData data, Result result)
    {
        call.Achieve(MilestoneType.PVEBattle, data.Id, result: result);
        if (data.EventType == EventType.FARMINGEVENT)
            call.Achieve(MilestoneType.FarmingBattle, data.Id, result: result);
    }

    static EventData Event(this Call call, string eventId) =>
        Check.Found(call.Game.EventsGameData.GetEvent(eventId), "UnknownEvent", "There is no such event.");

    static EventData RunningEvent(this Call call, string eventId)
    {
        var data = call.Event(eventId);
        Check.That(data.IsActive, "EventClosed", "This event isn't running.");
        call.CheckUnlocked(data.Requirements);
        return data;
    }

    static EventBattleDetailDefinition Battle(this EventData data, string battleId) =>
        Check.Found(
            data.EventBattles.FirstOrDefault(battle => battle.Id == battleId),
            "UnknownBattle",
            "There is no such battle."
        );

    /// <summary>The player's state in this run of the event; an event that comes back begins anew.</summary>
    static EventRecord? State(this Call call, EventData data) =>
        call.Player.Events.GetValueOrDefault(data.Id) is { } state && state.Season.IsRun(data.StartTime, data.EndTime)
            ? state
            : null;

    static EventRecord Registered(this Call call, EventData data) =>
        Check.Found(call.State(data), "NotRegistered", "Join this event first.");

    static bool HasWon(this EventRecord state, EventBattleDetailDefinition battle) =>
        state.Battles.GetValueOrDefault(battle.Id) is { IsWon: true };

    static int WinsOn(this EventRecord state, DateTime now) => state.WinDay == now.Date ? state.WinsToday : 0;

    static void CountWin(this EventRecord state, DateTime now) =>
        (state.WinsToday, state.WinDay) = (state.WinsOn(now) + 1, now.Date);

    /// <summary>Nothing means locked, to clients.</summary>
    static object? Describe(this EventRecord state, EventBattleDetailDefinition battle) =>
        state.Battles.GetValueOrDefault(battle.Id) is { } record
            ? new
            {
                status = record.IsWon ? "WIN" : "LOSE",
                winCount = record.Wins,
                rating = new { value = record.Stars },
            }
            : null;
}
