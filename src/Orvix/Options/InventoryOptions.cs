namespace PellamGames.Orvix;

/// <summary>Which items of an inventory.</summary>
public class InventoryLoadOptions(string state = "") : FieldsOptions(state)
{
    [Option("item_slugs")]
    public List<string>? ItemTypeSlugs { get; set; }

    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; }

    [Option("item_definition_fields")]
    public List<string>? ItemDefinitionFields { get; set; }

    [Option("advanced_filter", OptionType.Body)]
    public InventoryTagFilterTree? AdvancedFilter { get; set; }
}

/// <summary>What to tell of the items that are asked for.</summary>
public class InventoryBulkLoadOptions(string state = "") : FieldsOptions(state)
{
    [Option("item_definition_fields")]
    public List<string>? ItemDefinitionFields { get; set; }
}

/// <summary>Which items of the catalogue.</summary>
public class InventoryItemDefinitionLoadOptions(string state = "") : PagedListOptions(state)
{
    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; }

    [Option("advanced_filter", OptionType.Body)]
    public InventoryTagFilterTree? AdvancedFilter { get; set; }
}

/// <summary>How many of the tags an item must have.</summary>
public enum InventoryTagFilterTreeBoolean
{
    [StrValue("any")]
    Any = 0,

    [StrValue("all")]
    All = 1,

    [StrValue("none")]
    None = 2,
}

/// <summary>Selects items by their tags; filters nest.</summary>
public class InventoryTagFilterTree(string state = "") : Options(state)
{
    [Option("boolean", OptionType.Body)]
    public InventoryTagFilterTreeBoolean Boolean { get; set; }

    [Option("tags", OptionType.Body)]
    public List<string>? Tags { get; set; }

    [Option("subfilters", OptionType.Body, SerializeNull = false)]
    public List<InventoryTagFilterTree>? Subfilters { get; set; }
}
