using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>The files that the backend stores, and their copies in a directory of this machine.</summary>
public sealed class FileStorageService : Service
{
    const string LOG_TAG = "FileStorageService";

    readonly FileSyncManager _syncManager;
    readonly DirectoryInfo? _syncHomeDirectory;

    public FileStorageService(Context context, FileSyncManager syncManager)
        : base(context)
    {
        _syncManager = syncManager;
        if (context.BaseConfig.FileStorageConfig is { FileStorageEnabled: true } config)
            _syncHomeDirectory = Context.OpenHome(config.SyncHomeDirectory);
    }

    /// <summary>The directory of the copies, which there is only while file storage is on.</summary>
    internal static DirectoryInfo Require(DirectoryInfo? home) =>
        home ?? throw new InvalidOperationException("File storage is not enabled.");

    public Task<List<FileStorageItem>?> LoadItems(FileStorageItemListOptions? options = null) =>
        Get<List<FileStorageItem>>($"/file_storage", options);

    public Task<FileStorageItemPagedResult?> LoadItems(FileStorageItemPagedListOptions options) =>
        Get<FileStorageItemPagedResult>($"/file_storage/list", options);

    public Task<FileStorageItem?> LoadItem(string slug, Options? options = null) =>
        Get<FileStorageItem>($"/file_storage/{slug}", options);

    /// <summary>Begins to bring one file here; the operation can be awaited.</summary>
    public FileStorageOperation SyncItem(FileStorageItem item, int chunkSize = 0, bool cleanupOlderVersions = false) =>
        _syncManager.StartStorageSync(item, _syncHomeDirectory, chunkSize, cleanupOlderVersions);

    public FileStorageOperation SyncItem(
        string slug,
        int chunkSize = 0,
        bool cleanupOlderVersions = false,
        bool cleanupDeletedItems = false
    ) => _syncManager.StartStorageSync(slug, _syncHomeDirectory, chunkSize, cleanupOlderVersions, cleanupDeletedItems);

    /// <summary>Compares the directory with what the backend has, and removes what is asked to be removed.</summary>
    public async Task<FileStorageSyncInitializeResult> Initialize(
        bool cleanupDeletedItems,
        bool cleanupOlderVersions,
        FileStorageItemListOptions? options = null
    )
    {
        var items = await LoadItems(options).ConfigureAwait(false) ?? [];
        var result = new FileStorageSyncInitializeResult(
            items,
            _syncManager,
            Require(_syncHomeDirectory),
            Context.Logger
        );
        // A list of the latest changes lacks the other files, though the backend still has them.
        bool isWholeList = options?.UpdatedAfterDate == null;
        foreach (string slug in result.Slugs.Distinct())
        {
            if (cleanupDeletedItems && isWholeList && result.GetStorageItem(slug) == null)
            {
                Context.Logger?.Info(
                    LOG_TAG,
                    $"Removing files in sync home directory for deleted filestorage slug: {slug}"
                );
                await result.DeleteFiles(slug).ConfigureAwait(false);
            }
            if (cleanupOlderVersions)
                await result.DeleteOldVersions(slug).ConfigureAwait(false);
        }
        return result;
    }
}
