using PellamGames.Orvix.Exceptions;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Small trees of files that the backend keeps for players. Their copies lie in a directory for each instance, where the
/// game reads them. It changes them at any time, but only by the calls below: whatever was written there in another way
/// is undone by a later sync. A push or a sync brings both in step. A call that returns an operation never throws what
/// went wrong: the operation's result tells.
/// </summary>
public sealed class FileSystemService(Context context) : Service(context)
{
    const string LOG_TAG = "FileSystemService";

    /// <summary>Why the local files could not be read.</summary>
    Exception? _failure;

    /// <summary>The local files can be used.</summary>
    public bool Initialized { get; private set; }

    FileSystemStateMap State
    {
        get
        {
            const string notYet = "You must call initialize before calling file system operation methods.";
            if (Initialized)
                return Context.FileSystemState!;
            Context.Logger?.Error(LOG_TAG, notYet);
            throw new FileSystemOperationException(notYet, _failure);
        }
    }

    public Task<FileSystem?> LoadFileSystem(string slug, Options? options = null) =>
        Get<FileSystem>($"/file_systems/{slug}", options);

    public Task<FileSystemInstance?> CreateFileSystemInstance(
        string slug,
        FileSystemInstanceCreateOptions? options = null
    ) => Post<FileSystemInstance>($"/file_systems/{slug}/instances", null, options);

    public Task<FileSystemInstance?> LoadFileSystemInstance(string slug, string instanceId, Options? options = null) =>
        Get<FileSystemInstance>($"/file_systems/{slug}/instances/{instanceId}", options);

    public Task<PagedResults<FileSystemInstance>?> LoadFileSystemInstancesByType(
        string slug,
        PagedListOptions? options = null
    ) => Get<PagedResults<FileSystemInstance>>($"/file_systems/{slug}/instances/list", options);

    public Task<PagedResults<FileSystemInstance>?> LoadFileSystemInstancesByOwner(
        string slug,
        string ownerId,
        PagedListOptions? options = null
    ) => Get<PagedResults<FileSystemInstance>>($"/file_systems/{slug}/instances/list/{ownerId}", options);

    public Task DeleteFileSystemInstance(string slug, string instanceId, Options? options = null) =>
        Delete($"/file_systems/{slug}/instances/{instanceId}", options);

    public Task<FileSystemInstance?> LoadFileSystemInstanceUnique(
        string slug,
        string uniqueKey,
        string? ownerId = null,
        Options? options = null
    ) => Get<FileSystemInstance>(Append($"/file_systems/{slug}/instances/unique/{uniqueKey}", ownerId), options);

    /// <summary>
    /// Reads the local files; must succeed before any of the calls below. Those name an instance by its id or its unique
    /// key, and nothing else names its directory: an instance that is called by both has two copies, and two with the
    /// same key, of other owners or file systems, get into each other's way.
    /// </summary>
    public async Task Initialize()
    {
        Initialized = false;
        var operation = await Run(new FileSystemInitializeOperation(Context)).ConfigureAwait(false);
        (Initialized, _failure) = (operation.ResultCode == FileSystemResultCode.Success, operation.Exception);
    }

    public Task<FileSystemFileOperation> WriteFile(string instance, string path, string filename, byte[] data) =>
        Run(instance, path, filename, FileSystemFileOpType.Write, data);

    public Task<FileSystemFileOperation> DeleteFile(string instance, string path, string filename) =>
        Run(instance, path, filename, FileSystemFileOpType.Delete);

    /// <summary>
    /// The stream comes with the operation. What is written counts once <see cref="CloseFile"/> has closed it; disposed
    /// in any other way, it leaves the file as it was.
    /// </summary>
    public Task<FileSystemFileOperation> OpenFile(string instance, string path, string filename, bool append = false) =>
        Run(instance, path, filename, FileSystemFileOpType.Open, append: append);

    public Task<FileSystemFileOperation> CloseFile(string instance, string path, string filename, Stream stream) =>
        Run(instance, path, filename, FileSystemFileOpType.Close, stream: stream);

    public void WriteFileSync(string instance, string path, string filename, byte[] data) =>
        FileSystemFileOperation.WriteFile(State, instance, new(path, filename), data);

    public void DeleteFileSync(string instance, string path, string filename) =>
        FileSystemFileOperation.DeleteFile(State, instance, new(path, filename));

    public Stream OpenFileSync(string instance, string path, string filename, bool append = false) =>
        FileSystemFileOperation.OpenFile(State, instance, new(path, filename), append);

    public void CloseFileSync(string instance, string path, string filename, Stream stream) =>
        FileSystemFileOperation.CloseFile(State, instance, new(path, filename), stream);

    /// <summary>
    /// Sends what has changed since the last push. A push that failed is taken up by the next sync; until then, its files
    /// can be changed only by the calls whose names end in "Sync".
    /// </summary>
    public Task<FileSystemPushChangesetOperation> PushActiveChanges(
        string slug,
        string instanceId,
        bool alwaysUseLocal = false,
        ConflictHandler? conflictHandler = null
    ) => Push(new(slug, instanceId), alwaysUseLocal, conflictHandler);

    public Task<FileSystemPushChangesetOperation> PushActiveChangesByUniqueKey(
        string slug,
        string uniqueKey,
        string? ownerId = null,
        bool alwaysUseLocal = false,
        ConflictHandler? conflictHandler = null
    ) => Push(new(slug, uniqueKey, ByUniqueKey: true, ownerId), alwaysUseLocal, conflictHandler);

    public Task<FileSystemSyncOperation> SyncFileSystem(
        string slug,
        string instanceId,
        bool alwaysUseLocal = false,
        ConflictHandler? conflictHandler = null
    ) => Sync(new(slug, instanceId), alwaysUseLocal, conflictHandler);

    public Task<FileSystemSyncOperation> SyncFileSystemByUniqueKey(
        string slug,
        string uniqueKey,
        string? ownerId = null,
        bool alwaysUseLocal = false,
        ConflictHandler? conflictHandler = null
    ) => Sync(new(slug, uniqueKey, ByUniqueKey: true, ownerId), alwaysUseLocal, conflictHandler);

    Task<FileSystemPushChangesetOperation> Push(FileSystemTarget target, bool alwaysUseLocal, ConflictHandler? handler)
    {
        var changeset = State.GetOrCreateActiveChangeset(target.Identifier);
        return Run(new FileSystemPushChangesetOperation(Context, target, changeset, alwaysUseLocal, handler));
    }

    Task<FileSystemSyncOperation> Sync(FileSystemTarget target, bool alwaysUseLocal, ConflictHandler? handler)
    {
        _ = State;
        return Run(new FileSystemSyncOperation(Context, target, alwaysUseLocal, handler));
    }

    Task<FileSystemFileOperation> Run(
        string instance,
        string path,
        string filename,
        FileSystemFileOpType type,
        byte[]? data = null,
        bool append = false,
        Stream? stream = null
    )
    {
        _ = State;
        return Run(new FileSystemFileOperation(Context, instance, new(path, filename), type, data, append, stream));
    }

    static async Task<T> Run<T>(T operation)
        where T : FileSyncOperation
    {
        await operation.Execute().ConfigureAwait(false);
        return operation;
    }
}
