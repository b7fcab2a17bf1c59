using System.Text.Json.Serialization;

namespace VexoGame.LocalBackend.Storage;

/// <summary>A match that has begun: in which campaign or event, against whom, and with which wrestler.</summary>
public sealed record OpenMatch(string Id, string Place, string BattleId, string WrestlerId);

/// <summary>How a battle has gone so far; stars are those of the best win.</summary>
public sealed class BattleRecord
{
    public int Tries { get; set; }

    public int Wins { get; set; }

    public int AutoWins { get; set; }

    public int Stars { get; set; }

    public string LastMatchId { get; set; } = "";

    [JsonIgnore]
    public bool IsWon => Wins > 0;
}

/// <summary>Where a player stands in a campaign; at first nowhere.</summary>
public sealed class CampaignRecord
{
    public string ChapterId { get; set; } = "";

    public string BattleId { get; set; } = "";

    public string? CharacterId { get; set; }

    public bool IsCompleted { get; set; }

    public Dictionary<string, BattleRecord> Battles { get; set; } = [];
}

/// <summary>A player's part in one run of an event, told apart by its start.</summary>
public sealed class EventRecord
{
    public DateTime Season { get; set; }

    public int WinsToday { get; set; }

    public DateTime WinDay { get; set; }

    public Dictionary<string, BattleRecord> Battles { get; set; } = [];
}

/// <summary>A player's part in one run of a duel.</summary>
public sealed class DuelRecord
{
    public DateTime Season { get; set; }

    public string? DefenderId { get; set; }

    public int Score { get; set; }

    /// <summary>How many steps of the reward track are reached.</summary>
    public int Step { get; set; }

    public List<long> ClaimedSteps { get; set; } = [];

    public bool HasClaimedLeague { get; set; }

    public DuelBoard? Board { get; set; }
}

/// <summary>The opponents on offer on a day.</summary>
public sealed record DuelBoard(string Token, DateTime Day, List<Opponent> Opponents);

/// <summary>One of them, with the wrestler who defends.</summary>
public sealed class Opponent
{
    public required string Id { get; init; }

    public required string Name { get; init; }

    public required int Score { get; init; }

    public required Wrestler Wrestler { get; init; }

    public required int Power { get; init; }

    public bool IsDefeated { get; set; }
}

/// <summary>A player's climb in one season's pass.</summary>
public sealed class PassRecord
{
    public required string Id { get; set; }

    public DateTime Season { get; init; }

    public DateTime? End { get; set; }

    public int Points { get; set; }

    public int BonusSteps { get; set; }

    /// <summary>When each claimed step was claimed, by its order.</summary>
    public Dictionary<int, DateTime> Claimed { get; set; } = [];

    /// <summary>The tickets that were taken back when it closed.</summary>
    public List<string> Tickets { get; set; } = [];
}

/// <summary>What was counted for a set of missions in one day, week or month.</summary>
public sealed class MissionRecord
{
    /// <summary>Empty while the missions have no end.</summary>
    public required string Period { get; set; }

    public Dictionary<string, int> Counts { get; set; } = [];

    public List<string> Claimed { get; set; } = [];
}

/// <summary>The days that a player has collected in one run of a login calendar.</summary>
public sealed class CalendarRecord
{
    public DateTime Season { get; init; }

    public DateTime FirstDay { get; set; }

    public List<int> Claimed { get; set; } = [];
}

/// <summary>What a player has bought of a store, and at which of its offers it stands.</summary>
public sealed class StoreRecord
{
    public int Step { get; set; }

    public int Purchases { get; set; }

    /// <summary>Purchases that count towards the present offer's limit.</summary>
    public int Pulls { get; set; }

    public DateTime LastPurchase { get; set; }

    public int Loops { get; set; }
}

/// <summary>A message in one of the player's inboxes.</summary>
public sealed class Message
{
    public required string Id { get; init; }

    public required string Inbox { get; init; }

    public required DateTime SentAt { get; init; }

    public DateTime? ExpiresAt { get; set; }

    /// <summary>What the client shows, and with it the gift that claiming the message hands over.</summary>
    [JsonConverter(typeof(PackedConverter))]
    public Dictionary<object, object?> Data { get; set; } = [];

    public string State { get; set; } = "unread";

    public bool IsConsumed { get; set; }
}
