using PellamGames.Orvix.Models;

namespace PellamGames.Orvix
{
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

    public class InventoryBulkLoadOptions(string state = "") : FieldsOptions(state)
    {
        [Option("item_definition_fields")]
        public List<string>? ItemDefinitionFields { get; set; }
    }

    public class InventoryItemDefinitionLoadOptions(string state = "") : PagedListOptions(state)
    {
        [Option("tags", OptionType.Body)]
        public List<string>? Tags { get; set; }

        [Option("advanced_filter", OptionType.Body)]
        public InventoryTagFilterTree? AdvancedFilter { get; set; }
    }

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
}

namespace PellamGames.Orvix.Services
{
    /// <summary>The catalogue of items, and what each player owns of it.</summary>
    public sealed class InventoryService(Context context) : Service(context)
    {
        public Task<InventoryItemDefinition?> LoadItemDefinition(string itemSlug, Options? options = null) =>
            Get<InventoryItemDefinition>($"/inventory/items/{itemSlug}", options);

        public Task<List<InventoryItemDefinition>?> LoadItemDefinitions(Options? options = null) =>
            Get<List<InventoryItemDefinition>>("/inventory/items", options);

        public Task<PagedResults<InventoryItemDefinition>?> LoadItemDefinitions(
            InventoryItemDefinitionLoadOptions options
        ) => Get<PagedResults<InventoryItemDefinition>>("/inventory/items", options);

        public Task<List<InventoryItem>?> LoadInventory(string accountId, InventoryLoadOptions? options = null) =>
            Get<List<InventoryItem>>(PathOf(accountId), options);

        public Task<List<InventoryItem>?> BulkLoadInventory(
            string accountId,
            IEnumerable<string> itemIdsOrSlug,
            InventoryBulkLoadOptions? options = null
        ) => Get<List<InventoryItem>>($"{PathOf(accountId)}/bulk/{string.Join(',', itemIdsOrSlug)}", options);

        public Task<InventoryLogsPagedResult?> LoadInventoryLogEntries(
            string accountId,
            PagedListOptions? options = null
        ) => Get<InventoryLogsPagedResult>($"{PathOf(accountId)}/logs", options);

        public Task<InventoryLogEntry?> LoadInventoryLogEntry(
            string accountId,
            string entryId,
            Options? options = null
        ) => Get<InventoryLogEntry>($"{PathOf(accountId)}/logs/{entryId}", options);

        public Task<List<InventoryItem>?> ModifyInventory(
            string accountId,
            List<InventoryModification> modifications,
            Options? options = null
        ) => Put<List<InventoryItem>>(PathOf(accountId), new { modifications }, options);

        static string PathOf(string accountId) => $"/profiles/{accountId}/inventory";
    }
}
