using System.Collections;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>An item that a player owns.</summary>
public class InventoryItem : EntityModel
{
    [Key("count")]
    public long Count { get; set; }

    [Key("item_slug")]
    public string? ItemSlug { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("item_definition")]
    public InventoryItemDefinition? InventoryItemDefinition { get; set; }

    [Key("currency_sources")]
    public List<CurrencySource>? CurrencySources { get; set; }

    [Key("advanced_consumable_sources")]
    public List<AdvancedConsumableSource>? AdvancedConsumableSources { get; set; }

    /// <summary>The result of consuming an item holds the item one level deeper.</summary>
    public override void Merge(IDictionary map) =>
        base.Merge(
            HelperUtil.GetEnum<ItemResultType>(map, "result_type") == ItemResultType.ConsumeResult
                ? HelperUtil.GetMap(map, "inventory_item") ?? map
                : map
        );
}

/// <summary>Whether an item comes by itself or as the result of consuming it.</summary>
public enum ItemResultType
{
    [StrValue("simple")]
    Simple = 0,

    [StrValue("consume_result")]
    ConsumeResult = 1,
}

/// <summary>How much of a currency came from one source.</summary>
public class CurrencySource : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("count")]
    public long Count { get; set; }

    [Key("total_spent")]
    public long TotalSpent { get; set; }

    [Key("total_earned")]
    public long TotalEarned { get; set; }
}

/// <summary>How many consumables came with the same data.</summary>
public class AdvancedConsumableSource : Model
{
    [Key("count")]
    public long Count { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>How items of a kind are counted.</summary>
public enum InventoryItemTypeClass
{
    [StrValue("")]
    Unknown = 0,

    [StrValue("instanced")]
    Instanced = 1,

    [StrValue("consumable")]
    Consumable = 2,

    [StrValue("unlockable")]
    Unlockable = 3,

    [StrValue("advanced_consumable")]
    AdvancedConsumable = 4,

    [StrValue("currency")]
    Currency = 5,
}

/// <summary>An item as the backend's catalogue describes it.</summary>
public class InventoryItemDefinition : EntityModel
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("tags")]
    public List<string>? Tags { get; set; }

    [Key("type_class")]
    public InventoryItemTypeClass TypeClass { get; set; }

    [Key("client_access")]
    public bool ClientAccess { get; set; }

    [Key("max_count")]
    public int MaxCount { get; set; }

    [Key("log_item_transactions")]
    public bool LogItemTransactions { get; set; }

    [Key("seed")]
    public SeedData? SeedData { get; set; }
}

/// <summary>One change to an inventory, as the backend has logged it.</summary>
public class InventoryLogEntry : EntityModel
{
    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("modifications", Converter = typeof(InventoryModificationConverter))]
    public List<InventoryModification?> Modifications { get; set; } = [];
}

public class InventoryLogsPagedResult() : PagedResults<InventoryLogEntry>("logs");
