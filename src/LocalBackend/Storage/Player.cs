using System.Text.Json.Serialization;

namespace VexoGame.LocalBackend.Storage;

/// <summary>All that the backend keeps of one player: one document, read and written whole.</summary>
public sealed class Player
{
    public required string Id { get; init; }

    public required string PublicId { get; init; }

    public required DateTime CreatedAt { get; init; }

    public DateTime UpdatedAt { get; set; }

    /// <summary>The part that clients write, exactly as they wrote it.</summary>
    [JsonConverter(typeof(PackedConverter))]
    public Dictionary<object, object?> Data { get; set; } = [];

    /// <summary>The name that the player chose.</summary>
    public string? Username { get; set; }

    /// <summary>What others call the player, who may not have chosen a name yet.</summary>
    [JsonIgnore]
    public string ShownName => Username ?? PublicId.Replace("P-", "Rookie");

    public int NameChanges { get; set; }

    public DateTime? Birthdate { get; set; }

    public string? CountryZone { get; set; }

    public bool IsConfirmedAdult { get; set; }

    public HashSet<string> Segments { get; set; } = [];

    /// <summary>The accepted version of each document.</summary>
    public Dictionary<string, string> Terms { get; set; } = [];

    public int StarRating { get; set; }

    public DateTime? RatedAt { get; set; }

    /// <summary>When each bought portrait was bought.</summary>
    public Dictionary<string, DateTime> Avatars { get; set; } = [];

    public int Level { get; set; } = 1;

    public int LevelXp { get; set; }

    /// <summary>Balances by currency.</summary>
    public Dictionary<string, Balance> Currencies { get; set; } = [];

    /// <summary>Everything countable that is no currency, by item; a used-up stack stays, at 0.</summary>
    public Dictionary<string, Stack> Items { get; set; } = [];

    public List<Wrestler> Wrestlers { get; set; } = [];

    /// <summary>The letters for everybody that came here, and since when each was sent then.</summary>
    public Dictionary<string, DateTime> Letters { get; set; } = [];

    /// <summary>The match that has begun and not been reported.</summary>
    public OpenMatch? Match { get; set; }

    public Dictionary<string, CampaignRecord> Campaigns { get; set; } = [];

    public Dictionary<string, EventRecord> Events { get; set; } = [];

    public Dictionary<string, DuelRecord> Duels { get; set; } = [];

    /// <summary>Of all duels ever.</summary>
    public int DuelsWon { get; set; }

    public int DuelsLost { get; set; }

    public PassRecord? Pass { get; set; }

    /// <summary>The pass before it, for a clock that was ahead and is right again.</summary>
    public PassRecord? EarlierPass { get; set; }

    public Dictionary<string, MissionRecord> Missions { get; set; } = [];

    /// <summary>Missions whose reward was claimed, ever.</summary>
    public int ChallengesCompleted { get; set; }

    public Dictionary<string, CalendarRecord> Calendars { get; set; } = [];

    public List<Message> Messages { get; set; } = [];

    public Dictionary<string, StoreRecord> Stores { get; set; } = [];

    /// <summary>Products paid for and not yet handed over, by receipt.</summary>
    public Dictionary<string, string> Receipts { get; set; } = [];

    public double LifetimeValueUsd { get; set; }

    /// <summary>The wallet that the player has linked, if any.</summary>
    public WalletRecord? Wallet { get; set; }
}

/// <summary>A linked wallet.</summary>
/// <param name="Key">By which clients speak of it.</param>
public sealed record WalletRecord(string Key, string Address, DateTime LinkedAt);

[JsonSourceGenerationOptions(
    DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    UseStringEnumConverter = true
)]
[JsonSerializable(typeof(Player))]
sealed partial class PlayerJson : JsonSerializerContext;
