using System.Net;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Transports;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Brings one changeset to the backend: announces it, sends the files that the backend asks for, settles conflicts, and
/// has it applied. Each step is written down, so that a later push goes on where this one was interrupted.
/// </summary>
public sealed class FileSystemPushChangesetOperation(
    Context context,
    FileSystemTarget target,
    FileSystemChangeset changeset,
    bool alwaysUseLocal,
    ConflictHandler? conflictHandler,
    bool hasParentOp = false
) : FileSystemTransferOperation(context, target, hasParentOp)
{
    const string LOG_TAG = "FileSystemPushChangesetOperation";

    /// <summary>Three are enough, unless there are conflicts or the game goes on saving.</summary>
    const int MostSteps = 12;

    bool _begunAnew;

    public override string OperationId => $"{InstanceIdentifier}_push_changeset_{changeset.Log.Name}";
    public FileSystemChangeset Changeset => changeset;

    /// <summary>The changes of this machine were given up for those of the backend.</summary>
    public bool Abandoned { get; private set; }

    protected override async Task ExecuteInternal()
    {
        if (!Begin(running => running == $"{InstanceIdentifier}_sync"))
            ResultCode = FileSystemResultCode.ErrorAlreadyRunning;
        for (int step = 0; ResultCode == FileSystemResultCode.Incomplete; step++)
            if (Abandoned)
                await GiveUp().ConfigureAwait(false);
            else if (changeset.IsGone)
                ResultCode = FileSystemResultCode.Success;
            else if (step == MostSteps)
                throw new OrvixClientException("The backend asks for more and more before it takes the changes.");
            else if (!await Task.Run(() => State.Refresh(InstanceIdentifier, changeset)).ConfigureAwait(false))
                ResultCode = FileSystemResultCode.ErrorNoChanges;
            else if (changeset.ChangesetId == null)
                await Create().ConfigureAwait(false);
            else
                await Continue(changeset.ChangesetId).ConfigureAwait(false);
    }

    async Task Create()
    {
        // Asked first: once the changes are on their way, the game can't save those files until they have arrived.
        await FindInstance().ConfigureAwait(false);
        State.Record(changeset, new ChangesetStampedEvent(alwaysUseLocal));
        var answer = await Send<PushChangesetResponse>(
                RequestMethod.Post,
                $"changesets",
                changeset.ToDictionary(fileChangesOnly: false)
            )
            .ConfigureAwait(false);
        if (answer?.ChangesetId is not { } changesetId)
            throw new OrvixClientException("The backend gave the changes no id.");
        State.Record(changeset, new ChangesetTrackedEvent(changesetId));
        await Follow(answer).ConfigureAwait(false);
    }

    /// <summary>Has the changeset applied, or asks what is still missing.</summary>
    async Task Continue(string changesetId)
    {
        bool apply = changeset.UploadsComplete;
        PushChangesetResponse? answer;
        try
        {
            answer = await Send<PushChangesetResponse>(
                    RequestMethod.Put,
                    $"changesets/{changesetId}/{(apply ? "apply" : "continue")}",
                    changeset.ToDictionary(fileChangesOnly: true)
                )
                .ConfigureAwait(false);
        }
        catch (RequestException e) when (e.StatusCode == 404 && !_begunAnew)
        {
            // The backend has lost it, or applied it without our hearing so. Announced again, nothing is lost.
            _begunAnew = true;
            await Create().ConfigureAwait(false);
            return;
        }
        if (!apply || answer?.Conflicts is { Count: > 0 })
        {
            await Follow(answer!).ConfigureAwait(false);
            return;
        }
        State.Complete(InstanceIdentifier, changeset);
        ResultCode = FileSystemResultCode.Success;
    }

    async Task Follow(PushChangesetResponse answer)
    {
        if (answer.Conflicts is { Count: > 0 } conflicts)
        {
            var open = conflicts.FindAll(conflict =>
                !State.IsOwn(InstanceIdentifier, conflict.Place, conflict.RemoteFileMd5Checksum ?? "")
            );
            if (open.Count > 0 && conflictHandler?.Invoke(open) == false)
            {
                Abandoned = true;
                return;
            }
            // A backend may name others, too, which are not for this changeset to settle.
            foreach (var conflict in conflicts.Where(conflict => changeset.FileChanges.ContainsKey(conflict.Place)))
                State.Record(
                    changeset,
                    new ConflictResolvedEvent(conflict.Place, conflict.RemoteFileMd5Checksum ?? "")
                );
        }
        else
        {
            // The backend has every file already that it doesn't ask for.
            var wanted = answer.UploadActions.Select(action => action.Place).ToHashSet();
            foreach (var (file, change) in changeset.CompleteFileChanges)
                if (change is { Type: FileChangeType.Write, UploadComplete: false } && !wanted.Contains(file))
                    State.Record(changeset, new UploadCompleteEvent(file));
        }
        await Transfer(
                answer.UploadActions,
                Config.MaxConcurrentFileUploads,
                Upload,
                FileSystemResultCode.ErrorUploadFailed
            )
            .ConfigureAwait(false);
    }

    async Task Upload(UploadAction action)
    {
        var change = changeset.FileChanges[action.Place];
        if (change.UploadComplete)
            return;
        // What has changed since it was announced is sorted out before the next step.
        if (State.Read(InstanceIdentifier, action.Place, change.CurrentMd5) is not { } content)
            return;
        Context.Logger?.Info(LOG_TAG, $"Uploading file {action.Place} for file system instance {InstanceIdentifier}");
        using var answer = await FileTransfer
            .Upload(Context, action.UploadUrl, content, headers =>
            {
                headers.ContentMD5 = Convert.FromBase64String(change.CurrentMd5);
                headers.Add("x-amz-meta-content_md5", change.CurrentMd5);
            })
            .ConfigureAwait(false);
        if (answer.StatusCode != HttpStatusCode.OK)
            throw new HttpRequestException($"The upload was answered with {answer.StatusCode}.");
        State.Record(changeset, new UploadCompleteEvent(action.Place));
    }

    /// <summary>Forgets every change to the instance, and takes the backend's files.</summary>
    async Task GiveUp()
    {
        foreach (var given in State.GetChangesets(InstanceIdentifier))
            State.Complete(InstanceIdentifier, given);
        if (!HasParentOp)
        {
            var sync = new FileSystemSyncOperation(Context, Target, false, null, hasParentOp: true);
            await sync.Execute().ConfigureAwait(false);
            (ResultCode, Exception) = (sync.ResultCode, sync.Exception);
        }
        else
            ResultCode = FileSystemResultCode.Success;
    }
}
