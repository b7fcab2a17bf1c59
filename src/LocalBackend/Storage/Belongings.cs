namespace VexoGame.LocalBackend.Storage;

/// <summary>What a player holds of a currency, and since when the missing part has been recharging.</summary>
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

    /// <summary>Held in the player's wallet from then on.</summary>
    public bool IsAscended { get; set; }

    public DateTime UpdatedAt { get; set; }
}
