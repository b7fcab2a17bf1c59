namespace PellamGames.Orvix.Models;

/// <summary>A set of tables from which loot is drawn.</summary>
public class LootSystem : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }
}

/// <summary>One state of a loot system.</summary>
public class LootSystemBuild : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("loot_system_slug")]
    public string? LootSystemSlug { get; set; }

    [Key("description")]
    public string? Description { get; set; }
}

/// <summary>Something that was drawn.</summary>
public class LootResult : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("properties")]
    public Dictionary<string, object?>? Properties { get; set; }

    [Key("attributes")]
    public Dictionary<string, object?>? Attributes { get; set; }
}

/// <summary>Something that can be drawn.</summary>
public class LootItem : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("properties")]
    public Dictionary<string, object?>? Properties { get; set; }
}

/// <summary>How likely something is, against the others of its table.</summary>
public class LootOdds : Model
{
    [Key("item")]
    public LootItem? Item { get; set; }

    [Key("weight")]
    public double Weight { get; set; }
}

/// <summary>How likely a container draws from a table, and how often.</summary>
public class LootContainerTableOdds : Model
{
    [Key("odds")]
    public double Odds { get; set; }

    [Key("times")]
    public int Times { get; set; }

    [Key("slug")]
    public string? Slug { get; set; }

    [Key("entries")]
    public List<LootOdds>? Entries { get; set; }
}

/// <summary>What a draw depends on.</summary>
public class LootContext : Model
{
    [Key("arguments")]
    public Dictionary<string, object?>? Arguments { get; set; }
}

/// <summary>What was drawn, and what that has done to the inventory.</summary>
public class OpenMapContainerResponse
{
    [Key("rolled_items")]
    public List<LootResult> RolledItems { get; set; } = [];

    [Key("new_items")]
    public List<InventoryItem> NewItems { get; set; } = [];

    [Key("errors")]
    public List<string>? Errors { get; set; }

    [Key("action_results")]
    public Dictionary<string, ActionResultsResponseType>? ActionResults { get; set; }

    [Key("modifications")]
    public List<Dictionary<string, object?>>? Modifications { get; set; }
}

/// <summary>What came of one action.</summary>
public class ActionResultsResponseType
{
    [Key("action")]
    public object? Action { get; set; }

    [Key("errors")]
    public object? Errors { get; set; }

    [Key("responses")]
    public object? Responses { get; set; }
}
