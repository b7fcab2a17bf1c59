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
                Task.Run(() => answer.Deletions?.ForEach(gone => State.TakeOver(InstanceIdentifier, gone.Place)))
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
        string temporary = State.LocateTemporary(InstanceIdentifier);
        await Download(action.DownloadUrl, temporary, PutInPlace).ConfigureAwait(false);

        void PutInPlace()
        {
            string md5 = FileHelper.GetFileMd5(temporary, base64: true);
            if (md5 != (action.Md5Checksum ?? md5))
                throw new HttpRequestException($"{action.Place} arrived with a wrong checksum.");
            State.TakeOver(InstanceIdentifier, action.Place, temporary, md5);
        }
    }
}
