using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>Whether files are still synchronised.</summary>
public enum FileSyncManagerState
{
    Running = 0,
    Shutdown = 1,
}

/// <summary>Brings stored files to this machine, several at once.</summary>
public sealed class FileSyncManager(Context context, int maxNumberOfParallelism)
    : FileOperationScheduler(maxNumberOfParallelism, context.Logger)
{
    public FileSyncManagerState State { get; private set; }

    public FileStorageOperation StartStorageSync(
        FileStorageItem item,
        DirectoryInfo? directory,
        int chunkSize,
        bool cleanupOlderVersions
    ) => Start(new FileStorageOperation(context, directory, item, chunkSize, cleanupOlderVersions));

    /// <summary>The operation looks the file's record up by itself.</summary>
    public FileStorageOperation StartStorageSync(
        string slug,
        DirectoryInfo? directory,
        int chunkSize,
        bool cleanupOlderVersions,
        bool cleanupDeletedItems
    ) => Start(new(context, directory, slug, chunkSize, cleanupOlderVersions, cleanupDeletedItems));

    public override void Dispose()
    {
        if (State == FileSyncManagerState.Shutdown)
            return;
        State = FileSyncManagerState.Shutdown;
        base.Dispose();
    }

    FileStorageOperation Start(FileStorageOperation operation)
    {
        Add(operation);
        return operation;
    }
}
