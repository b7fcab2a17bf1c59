using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>Brings an instance and its copy here in step: first the changes of this machine, then the backend's.</summary>
public sealed class FileSystemSyncOperation(
    Context context,
    FileSystemTarget target,
    bool alwaysUseLocal,
    ConflictHandler? conflictHandler,
    bool hasParentOp = false
) : FileSystemTransferOperation(context, target, hasParentOp)
{
    const string LOG_TAG = "FileSystemSyncOperation";

    public override string OperationId => $"{InstanceIdentifier}_sync";

    protected override async Task ExecuteInternal()
    {
        if (!Begin(running => running.StartsWith($"{InstanceIdentifier}_push_changeset", StringComparison.Ordinal)))
        {
            ResultCode = FileSystemResultCode.ErrorAlreadyRunning;
            return;
        }
        // Later changes build on earlier ones.
        foreach (var changeset in State.GetChangesets(InstanceIdentifier))
        {
            if (!changeset.CompleteFileChanges.Any())
                continue;
            var push = Push(changeset);
            await push.Execute().ConfigureAwait(false);
            if (push.ResultCode is FileSystemResultCode.Success or FileSystemResultCode.ErrorNoChanges)
                continue;
            (ResultCode, Exception) = (push.ResultCode, push.Exception);
            return;
        }
        var answer = await Send<FetchResponse>(RequestMethod.Put, $"fetch", State.DescribeFiles(InstanceIdentifier))
            .ConfigureAwait(false);
        await Task.WhenAll(
                Transfer(
                    answer!.DownloadActions,
                    Config.MaxConcurrentFileDownloads,
                    Download,
                    FileSystemResultCode.ErrorDownloadFailed
                ),
                Task.Run(() => answer.Deletions?.ForEach(Delete))
            )
            .ConfigureAwait(false);
        if (ResultCode == FileSystemResultCode.Incomplete)
            ResultCode = FileSystemResultCode.Success;
    }

    FileSystemPushChangesetOperation Push(FileSystemChangeset changeset) =>
        new(Context, Target, changeset, changeset.AlwaysUseLocal ?? alwaysUseLocal, conflictHandler, hasParentOp: true);

    async Task Download(DownloadAction action)
    {
        Context.Logger?.Info(LOG_TAG, $"Downloading file {action.Place} for file system instance {InstanceIdentifier}");
        string path = State.Locate(InstanceIdentifier, action.Place);
        byte[] content = await Context.GetHttpClient().GetByteArrayAsync(action.DownloadUrl).ConfigureAwait(false);
        if (action.Md5Checksum is { } md5 && md5 != FileHelper.ComputeMD5Hash(content, base64: true))
            throw new HttpRequestException($"{action.Place} arrived with a wrong checksum.");
        // What the game has saved in the meantime is newer, and goes to the backend with the next push.
        if (State.HasChange(InstanceIdentifier, action.Place))
            return;
        // The old file stays until all of the new one is here.
        string temporary = State.LocateTemporary(InstanceIdentifier);
        await File.WriteAllBytesAsync(temporary, content).ConfigureAwait(false);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.Move(temporary, path, overwrite: true);
        State.SetFile(InstanceIdentifier, action.Place, action.Md5Checksum ?? "");
    }

    void Delete(Deletion deletion)
    {
        if (State.HasChange(InstanceIdentifier, deletion.Place))
            return;
        File.Delete(State.Locate(InstanceIdentifier, deletion.Place));
        State.RemoveFile(InstanceIdentifier, deletion.Place);
    }
}
