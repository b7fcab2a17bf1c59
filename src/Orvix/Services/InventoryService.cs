/*
 * Reads item definitions from `/inventory/items`, and reads or changes a player's holdings below
 * that player's profile, through PathOf.
 */
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>The catalogue of items, and what each player owns of it.</summary>
public sealed class InventoryService(Context context) : Service(context)
{
    public Task<InventoryItemDefinition?> LoadItemDefinition(string itemSlug, Options? options = null) =>
        Get<InventoryItemDefinition>($"/inventory/items/{itemSlug}", options);

    public Task<List<InventoryItemDefinition>?> LoadItemDefinitions(Options? options = null) =>
        Get<List<InventoryItemDefinition>>($"/inventory/items", options);

    /// <summary>
    /// Uses the same path as the list overload, but expects a page. The declared type of the
    /// argument picks the overload and with it the shape the answer is read as, so don't pass these
    /// options as plain Options.
    /// </summary>
    public Task<PagedResults<InventoryItemDefinition>?> LoadItemDefinitions(
        InventoryItemDefinitionLoadOptions options
    ) => Get<PagedResults<InventoryItemDefinition>>($"/inventory/items", options);

    public Task<List<InventoryItem>?> LoadInventory(string accountId, InventoryLoadOptions? options = null) =>
        Get<List<InventoryItem>>(PathOf(accountId), options);

    /// <summary>
    /// Takes ids or slugs in one sequence, which becomes part of the path and not a body.
    /// </summary>
    public Task<List<InventoryItem>?> BulkLoadInventory(
        string accountId,
        IEnumerable<string> itemIdsOrSlug,
        InventoryBulkLoadOptions? options = null
    ) => Get<List<InventoryItem>>($"{PathOf(accountId)}/bulk/{itemIdsOrSlug}", options);

    public Task<InventoryLogsPagedResult?> LoadInventoryLogEntries(
        string accountId,
        PagedListOptions? options = null
    ) => Get<InventoryLogsPagedResult>($"{PathOf(accountId)}/logs", options);

    public Task<InventoryLogEntry?> LoadInventoryLogEntry(string accountId, string entryId, Options? options = null) =>
        Get<InventoryLogEntry>($"{PathOf(accountId)}/logs/{entryId}", options);

    /// <summary>
    /// Sends the whole list in one request. The body's key comes from the parameter's name, so
    /// renaming `modifications` changes what is sent.
    /// </summary>
    public Task<List<InventoryItem>?> ModifyInventory(
        string accountId,
        List<InventoryModification> modifications,
        Options? options = null
    ) => Put<List<InventoryItem>>(PathOf(accountId), new { modifications }, options);

    /// <summary>
    /// Holdings hang below the profile: account `42` gives `/profiles/42/inventory`, not a path
    /// under `/inventory`.
    /// </summary>
    static Route PathOf(string accountId) => $"/profiles/{accountId}/inventory";
}
