using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>What a directory held of the backend's files when it was looked through.</summary>
public sealed class FileStorageSyncInitializeResult
{
    readonly Dictionary<string, List<FileInfo>> _files = [];
    readonly Dictionary<string, FileInfo> _tempFiles = [];
    readonly Dictionary<string, FileStorageItem> _storageItems;
    readonly FileSyncManager _syncManager;
    readonly DirectoryInfo _directory;

    internal FileStorageSyncInitializeResult(
        IEnumerable<FileStorageItem> items,
        FileSyncManager syncManager,
        DirectoryInfo directory,
        ILogger? logger
    )
    {
        (_storageItems, _syncManager, _directory) = (items.ToDictionary(item => item.Slug!), syncManager, directory);
        foreach (var file in directory.EnumerateFiles())
        {
            if (FileStorageUtils.GetSlug(file.Name, out _, out bool isTemporary) is not { } slug)
            {
                logger?.Warn("FileSyncManager", $"Warning: Unexpected file in sync home directory: {file.Name}");
                continue;
            }
            Slugs.Add(slug);
            if (isTemporary)
                _tempFiles[slug] = file;
            else if (!_files.TryAdd(slug, [file]))
                _files[slug].Add(file);
        }
    }

    /// <summary>The progress of every download that <see cref="Sync"/> has started.</summary>
    public event ProgressReportCallback? ProgressResport;

    /// <summary>The slug of each file that was found.</summary>
    public List<string> Slugs { get; } = [];

    public IReadOnlyList<FileInfo>? GetFiles(string slug) => _files.GetValueOrDefault(slug);

    public FileInfo? GetTempFile(string slug) => _tempFiles.GetValueOrDefault(slug);

    public FileStorageItem? GetStorageItem(string slug) => _storageItems.GetValueOrDefault(slug);

    public FileInfo? GetLatestVersion(string slug) => GetFiles(slug)?.MaxBy(file => file.CreationTimeUtc);

    public Task DeleteFiles(string slug) =>
        Task.Run(() =>
        {
            if (_files.Remove(slug, out var files))
                files.ForEach(file => file.Delete());
            DeleteTemp(slug);
        });

    public Task DeleteOldVersions(string slug) =>
        Task.Run(() =>
        {
            var latest = GetLatestVersion(slug);
            _files
                .GetValueOrDefault(slug)
                ?.RemoveAll(file =>
                {
                    if (file != latest)
                        file.Delete();
                    return file != latest;
                });
        });

    public Task DeleteTempFile(string slug) => Task.Run(() => DeleteTemp(slug));

    /// <summary>
    /// Fetches each file that the backend wants everywhere and that is missing or old here; ends when all are there.
    /// </summary>
    public async Task<List<FileStorageOperation>> Sync()
    {
        var operations = _storageItems
            .Values.Where(item => item.AutoSync && !IsUpToDate(item))
            .Select(item => _syncManager.StartStorageSync(item, _directory, chunkSize: 0, cleanupOlderVersions: true))
            .ToList();
        foreach (var operation in operations)
            operation.ProgressReport += OperationProgressReport;
        await Task.WhenAll(operations.Select(operation => operation.GetTask())).ConfigureAwait(false);
        return operations;
    }

    bool IsUpToDate(FileStorageItem item) =>
        GetLatestVersion(item.Slug!) is { } latest && latest.Name == FileStorageUtils.GetFilename(item);

    void OperationProgressReport(FileOperation operation, float progress, long bytesRead, long totalBytes) =>
        ProgressResport?.Invoke(operation, progress, bytesRead, totalBytes);

    void DeleteTemp(string slug)
    {
        if (_tempFiles.Remove(slug, out var file))
            file.Delete();
    }
}
