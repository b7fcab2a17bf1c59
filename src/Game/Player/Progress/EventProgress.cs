using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Progress;

/// <summary>Where the player stands in one event against the game itself.</summary>
public sealed class EventProgress
{
    public EventProgress(JsonMap data, EventData definition)
    {
        Definition = definition;
        NextBattleId = data.Text("nextBattleId");
        Completed = data.Flag("completed");
        WinCountToday = data.Int("winCountToday");
        var battles = data.Records("battles", battle => new EventBattleProgress(battle));
        if (NextBattleId != "")
            battles[NextBattleId] = new EventBattleProgress(
                EventBattleStatus.IN_PROGRESS,
                battles.GetValueOrDefault(NextBattleId)
            );
        Battles = battles;
    }

    public EventData Definition { get; }
    public string NextBattleId { get; }
    public bool Completed { get; }
    public int WinCountToday { get; }

    /// <summary>The battles that have been reached; all others are locked.</summary>
    public IReadOnlyDictionary<string, EventBattleProgress> Battles { get; }
}

/// <summary>One battle of an event.</summary>
public sealed class EventBattleProgress
{
    internal EventBattleProgress(JsonMap data)
    {
        Status = data.Enum<EventBattleStatus>("status");
        WinCount = data.Int("winCount");
        Rating = data.Map("rating").Int("value");
    }

    internal EventBattleProgress(EventBattleStatus status, EventBattleProgress? soFar) =>
        (Status, WinCount, Rating) = (status, soFar?.WinCount ?? 0, soFar?.Rating ?? 0);

    public EventBattleStatus Status { get; }
    public int WinCount { get; }

    /// <summary>The stars.</summary>
    public int Rating { get; }
}
