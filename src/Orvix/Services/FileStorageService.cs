/*
 * Reads the records of stored files under one endpoint, as a plain list, a page or a single item
 * by slug.
 */
using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>The records of the files that the backend stores.</summary>
public sealed class FileStorageService(Context context) : Service(context)
{
    const string endpoint = "/file_storage";

    public Task<List<FileStorageItem>?> LoadItems(FileStorageItemListOptions? options = null) =>
        Get<List<FileStorageItem>>(endpoint, options);

    /// <summary>
    /// Options are required here, so a call without arguments gets the plain list from the other
    /// overload.
    /// </summary>
    public Task<FileStorageItemPagedResult?> LoadItems(FileStorageItemPagedListOptions options) =>
        Get<FileStorageItemPagedResult>($"{endpoint}/list", options);

    public Task<FileStorageItem?> LoadItem(string slug, Options? options = null) =>
        Get<FileStorageItem>($"{endpoint}/{slug}", options);
}
