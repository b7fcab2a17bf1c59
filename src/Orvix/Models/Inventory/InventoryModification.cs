namespace PellamGames.Orvix.Models;

/// <summary>The commands by which changes travel.</summary>
public enum InventoryModificationCommand
{
    [StrValue("create")]
    Create = 1,

    [StrValue("delete")]
    Delete = 2,

    [StrValue("inc")]
    Inc = 3,

    [StrValue("inc_count")]
    IncCount = 4,

    [StrValue("set")]
    Set = 5,

    [StrValue("set_count")]
    SetCount = 6,

    [StrValue("upsert")]
    Upsert = 7,

    [StrValue("inc_currency")]
    IncCurrency = 8,

    [StrValue("grant_advanced_consumable")]
    GrantAdvancedConsumable = 9,

    [StrValue("consume")]
    Consume = 10,
}

/// <summary>What a change concerns; several types may share a command.</summary>
public enum InventoryModificationType
{
    ItemCount = 1,
    InstanceCount = 2,
    ItemData = 3,
    InstanceData = 4,
    CreateInstance = 5,
    DeleteItem = 6,
    DeleteInstance = 7,
    UpsertNonInstance = 8,
    IncCurrency = 9,
    GrantAdvancedConsumable = 10,
    Consume = 11,
}

/// <summary>One change to a player's inventory; each kind of change has its own class.</summary>
public abstract class InventoryModification(InventoryModificationCommand command, InventoryModificationType type)
    : Model
{
    [Key("command")]
    public InventoryModificationCommand Command { get; } = command;

    public InventoryModificationType Type { get; } = type;

    /// <summary>A change of a count.</summary>
    public abstract class CountInventory(InventoryModificationCommand command, InventoryModificationType type)
        : InventoryModification(command, type)
    {
        [Key("count")]
        public int Count { get; set; }
    }

    /// <summary>A change of one field of an item's data.</summary>
    public abstract class DataInventory(InventoryModificationCommand command, InventoryModificationType type)
        : InventoryModification(command, type)
    {
        [Key("field")]
        public string? Field { get; set; }

        [Key("value")]
        public object? Value { get; set; }
    }

    /// <summary>Sets or raises how many of an item a player owns.</summary>
    public class ItemCountInventory(InventoryModificationCommand command, InventoryModificationType type)
        : CountInventory(command, type)
    {
        public ItemCountInventory(bool increment = false)
            : this(
                increment ? InventoryModificationCommand.IncCount : InventoryModificationCommand.SetCount,
                InventoryModificationType.ItemCount
            ) { }

        [Key("id", SerializeNull = false)]
        public string? Id { get; set; }

        [Key("slug", SerializeNull = false)]
        public string? Slug { get; set; }
    }

    /// <summary>Adds to a currency, from a source if it names one.</summary>
    public class IncCurrencyItemInventory()
        : ItemCountInventory(InventoryModificationCommand.IncCurrency, InventoryModificationType.IncCurrency)
    {
        [Key("currency_source_slug", SerializeNull = false)]
        public string? CurrencySourceSlug { get; set; }
    }

    /// <summary>Sets a field of an item's data.</summary>
    public class ItemDataInventory()
        : DataInventory(InventoryModificationCommand.Set, InventoryModificationType.ItemData)
    {
        [Key("id", SerializeNull = false)]
        public string? Id { get; set; }

        [Key("slug")]
        public string? Slug { get; set; }
    }

    /// <summary>Adds an item that has data of its own.</summary>
    public class CreateInstanceInventory()
        : InventoryModification(InventoryModificationCommand.Create, InventoryModificationType.CreateInstance)
    {
        [Key("slug")]
        public string? Slug { get; set; }

        [Key("id", IsSerializable = false)]
        public string? Id { get; set; }

        [Key("count")]
        public int Count { get; set; }

        [Key("data")]
        public Dictionary<string, object?>? Data { get; set; }
    }

    /// <summary>Adds an item, or changes the one that is there.</summary>
    public class UpsertNonInstanceInventory()
        : InventoryModification(InventoryModificationCommand.Upsert, InventoryModificationType.UpsertNonInstance)
    {
        [Key("slug")]
        public string? Slug { get; set; }

        [Key("count")]
        public int Count { get; set; }

        [Key("data")]
        public Dictionary<string, object?>? Data { get; set; }
    }

    /// <summary>Takes an item away.</summary>
    public class DeleteItemInventory()
        : InventoryModification(InventoryModificationCommand.Delete, InventoryModificationType.DeleteItem)
    {
        [Key("id", SerializeNull = false)]
        public string? Id { get; set; }

        [Key("slug", SerializeNull = false)]
        public string? Slug { get; set; }

        [Key("fail_if_missing", SerializeNull = false)]
        public bool? FailIfMissing { get; set; }
    }

    /// <summary>Adds a consumable that remembers where it came from.</summary>
    public class GrantAdvancedConsumable()
        : InventoryModification(
            InventoryModificationCommand.GrantAdvancedConsumable,
            InventoryModificationType.GrantAdvancedConsumable
        )
    {
        [Key("slug")]
        public string? Slug { get; set; }

        [Key("data")]
        public Dictionary<string, object?>? Data { get; set; }
    }

    /// <summary>Uses such a consumable up.</summary>
    public class ConsumeAdvancedConsumable()
        : InventoryModification(InventoryModificationCommand.Consume, InventoryModificationType.Consume)
    {
        [Key("slug")]
        public string? Slug { get; set; }
    }
}

/// <summary>Reads each change as the class of its command.</summary>
public sealed class InventoryModificationConverter()
    : KindConverter<InventoryModificationCommand, InventoryModification>("command")
{
    protected override InventoryModification? Make(InventoryModificationCommand command) =>
        command switch
        {
            InventoryModificationCommand.Create => new InventoryModification.CreateInstanceInventory(),
            InventoryModificationCommand.Delete => new InventoryModification.DeleteItemInventory(),
            InventoryModificationCommand.Inc or InventoryModificationCommand.Set =>
                new InventoryModification.ItemDataInventory(),
            InventoryModificationCommand.IncCount => new InventoryModification.ItemCountInventory(increment: true),
            InventoryModificationCommand.SetCount => new InventoryModification.ItemCountInventory(),
            InventoryModificationCommand.Upsert => new InventoryModification.UpsertNonInstanceInventory(),
            InventoryModificationCommand.IncCurrency => new InventoryModification.IncCurrencyItemInventory(),
            InventoryModificationCommand.GrantAdvancedConsumable => new InventoryModification.GrantAdvancedConsumable(),
            InventoryModificationCommand.Consume => new InventoryModification.ConsumeAdvancedConsumable(),
            _ => null,
        };
}
