using System.Text.Json.Serialization;

namespace VexoGame.LocalBackend.Store;

/// <summary>All that the backend keeps of one player: one document, read and written whole.</summary>
public sealed class Player
{
    public required string Id { get; init; }

    public required string PublicId { get; init; }

    public required DateTime CreatedAt { get; init; }

    public DateTime UpdatedAt { get; set; }

    /// <summary>The name that the player chose; until then the account goes by its public id.</summary>
    public string? Username { get; set; }

    public int NameChanges { get; set; }

    /// <summary>The part that clients write, exactly as they wrote it.</summary>
    [JsonConverter(typeof(PackedConverter))]
    public Dictionary<object, object?> Data { get; set; } = [];

    /// <summary>Milliseconds by which this player's clock runs ahead, for testing dated content.</summary>
    public long TimeOffset { get; set; }

    public int Level { get; set; } = 1;

    public int LevelXp { get; set; }

    public List<string> Segments { get; set; } = [];

    /// <summary>Balances by currency.</summary>
    public Dictionary<string, Balance> Currencies { get; set; } = [];

    /// <summary>Everything countable that is no currency, by item id; a used-up stack stays, at 0.</summary>
    public Dictionary<string, Stack> Items { get; set; } = [];

    public List<Wrestler> Wrestlers { get; set; } = [];
}

/// <summary>What a player holds of a currency, and when it last recharged.</summary>
public sealed class Balance
{
    public int Count { get; set; }

    public DateTime? RechargedAt { get; set; }
}

/// <summary>How many of an item a player holds.</summary>
public sealed class Stack
{
    public required string Id { get; init; }

    public required ItemKind Kind { get; init; }

    public int Count { get; set; }

    public DateTime UpdatedAt { get; set; }
}

/// <summary>The kinds of countable items, named as clients know them.</summary>
public enum ItemKind
{
    itemXP,
    itemMove,
    itemGear,
    character_shard,
    battle_pass_ticket,
}

/// <summary>A wrestler on the player's roster.</summary>
public sealed class Wrestler
{
    public required string Id { get; init; }

    /// <summary>The definition's id.</summary>
    public required string Slug { get; init; }

    public int Level { get; set; }

    public int Rank { get; set; }

    public int Xp { get; set; }

    public int GearTier { get; set; } = 1;

    /// <summary>Levels by move.</summary>
    public Dictionary<string, int> Moves { get; set; } = [];

    /// <summary>The crafted item in each filled slot.</summary>
    public Dictionary<string, string> Gear { get; set; } = [];

    public DateTime UpdatedAt { get; set; }
}

[JsonSourceGenerationOptions(DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull, UseStringEnumConverter = true)]
[JsonSerializable(typeof(Player))]
sealed partial class PlayerJson : JsonSerializerContext;
