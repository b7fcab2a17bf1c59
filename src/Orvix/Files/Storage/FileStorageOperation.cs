using PellamGames.Orvix.Exceptions;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Brings one stored file into a directory: uses what is there already, goes on where an earlier download stopped, and
/// takes nothing whose checksum is wrong.
/// </summary>
public sealed class FileStorageOperation(
    Context context,
    DirectoryInfo? directory,
    string slug,
    int chunkSize,
    bool cleanupOlderVersions,
    bool cleanupDeletedItems
) : FileOperation(context)
{
    const string LOG_TAG = "FileStorageOperation";

    readonly int _chunkSize = chunkSize > 0 ? chunkSize : BUFFER_SIZE;

    public FileStorageOperation(
        Context context,
        DirectoryInfo? directory,
        FileStorageItem item,
        int chunkSize,
        bool cleanupOlderVersions
    )
        : this(context, directory, item.Slug!, chunkSize, cleanupOlderVersions, cleanupDeletedItems: false) =>
        FileStorageItem = item;

    public override string OperationId => slug;
    public string FileStorageItemSlug => slug;
    public DirectoryInfo? Directory => directory;
    public FileStorageItem? FileStorageItem { get; private set; }

    /// <summary>The file, once the operation has succeeded and the backend still had it.</summary>
    public FileInfo? LocalFile { get; private set; }

    protected override async Task Execute(CancellationToken cancellation)
    {
        var home = FileStorageService.Require(directory);
        if (await FindItem(cancellation) is not { } item)
        {
            foreach (var (file, _, _) in FindVersions(home))
                file.Delete();
            return;
        }
        Status = FileOperationStatus.RUNNING;
        var versions = FindVersions(home);
        var latest = versions.FindLast(known => known.Md5 == item.MD5Checksum && !known.IsTemporary).File;
        var partial = versions.FindLast(known => known.Md5 == item.MD5Checksum && known.IsTemporary).File;
        foreach (var (file, _, isTemporary) in versions)
            // Half of an old version is of no use to anybody.
            if (file != latest && file != partial && (cleanupOlderVersions || isTemporary))
                file.Delete();
        cancellation.ThrowIfCancellationRequested();
        if (latest == null)
            latest = await Download(item, home, partial, cancellation);
        else if (!VerifyFile(item.MD5Checksum, latest.FullName))
        {
            latest.Delete();
            throw new FileOperationRetryException();
        }
        LocalFile = latest;
    }

    /// <summary>Null when the backend has deleted the file, and the copies here shall go too.</summary>
    async Task<FileStorageItem?> FindItem(CancellationToken cancellation)
    {
        if (FileStorageItem != null)
            return FileStorageItem;
        Status = FileOperationStatus.LOADING;
        try
        {
            return FileStorageItem = await Context
                .FileStorage.LoadItem(slug, new Options("FileStorageOperation Execute"))
                .WaitAsync(cancellation);
        }
        catch (RequestException e) when (e.StatusCode == 404 && cleanupDeletedItems)
        {
            return null;
        }
    }

    async Task<FileInfo> Download(
        FileStorageItem item,
        DirectoryInfo home,
        FileInfo? partial,
        CancellationToken cancellation
    )
    {
        Status = FileOperationStatus.DOWNLOADING;
        try
        {
            partial ??= new FileInfo(Path.Combine(home.FullName, FileStorageUtils.GetTempFilename(item)));
            long offset = partial.Exists ? partial.Length : 0;
            if (offset == 0 || !VerifyFile(item.MD5Checksum, partial.FullName))
            {
                if (offset >= item.Size)
                {
                    // All of it is there, but wrong: nothing that follows could mend it.
                    partial.Delete();
                    offset = 0;
                }
                await using (var file = partial.Open(FileMode.OpenOrCreate, FileAccess.Write))
                    await Download(item.DownloadUrl!, file, offset, _chunkSize, item.Size, cancellation);
                if (!VerifyFile(item.MD5Checksum, partial.FullName))
                {
                    partial.Delete();
                    throw new InvalidDataException($"'{slug}' arrived with a wrong checksum.");
                }
                // Else it goes on saying that there is no such file, and can't be moved.
                partial.Refresh();
            }
            partial.MoveTo(Path.Combine(home.FullName, FileStorageUtils.GetFilename(item)), overwrite: true);
            return partial;
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Context.Logger?.Error(LOG_TAG, "Downloading failed, scheduling retry", e);
            throw new FileOperationRetryException(e);
        }
    }

    /// <summary>All files here that belong to the slug, complete or not.</summary>
    List<(FileInfo File, string? Md5, bool IsTemporary)> FindVersions(DirectoryInfo home)
    {
        var versions = new List<(FileInfo, string?, bool)>();
        foreach (var file in home.EnumerateFiles($"{slug}.*"))
            if (FileStorageUtils.GetSlug(file.Name, out string? md5, out bool isTemporary) == slug)
                versions.Add((file, md5, isTemporary));
        return versions;
    }
}
