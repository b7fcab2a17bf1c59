namespace PellamGames.Orvix.Models;

/// <summary>What has become of a file.</summary>
public enum FileChangeType
{
    [StrValue("write")]
    Write = 0,

    [StrValue("delete")]
    Delete = 1,
}

/// <summary>One file's change, from the version that it builds on to the new one.</summary>
public sealed class FileSystemFileChange(string previousMd5)
{
    public FileChangeType Type { get; internal set; }

    /// <summary>Empty for a new file.</summary>
    public string PreviousMd5 { get; internal set; } = previousMd5;

    /// <summary>Empty for a deleted file.</summary>
    public string CurrentMd5 { get; internal set; } = "";

    /// <summary>False while the file is being written or deleted; such a change counts for nothing yet.</summary>
    public bool LocalModifyComplete { get; internal set; }
    public bool UploadComplete { get; internal set; }

    /// <summary>The game has deleted the file, though it may have written it again since.</summary>
    public bool WasDeleted { get; internal set; }

    /// <summary>The backend needs the file no more.</summary>
    public bool IsSent => UploadComplete || Type == FileChangeType.Delete;
}

/// <summary>
/// Changes that go to the backend together. Whatever happens to them is written down first, so that reading the log
/// gives the same changeset again.
/// </summary>
public sealed class FileSystemChangeset
{
    readonly Dictionary<FileSystemPath, FileSystemFileChange> _fileChanges = [];

    public FileSystemChangeset(FileSystemChangesetLog log)
    {
        Log = log;
        try
        {
            foreach (var saved in log.ReadLog())
                Apply(saved);
        }
        catch (IndexOutOfRangeException e)
        {
            throw new InvalidDataException($"{log.Name} can't be read.", e);
        }
    }

    public FileSystemChangesetLog Log { get; }

    /// <summary>The backend has the changes, or they were given up.</summary>
    public bool IsGone { get; private set; }

    /// <summary>On its way to the backend; later changes go into another changeset.</summary>
    public bool Stamped { get; private set; }

    /// <summary>What was decided when it was stamped.</summary>
    public bool? AlwaysUseLocal { get; private set; }

    /// <summary>The backend's id of it, once it has one.</summary>
    public string? ChangesetId { get; private set; }

    public IReadOnlyDictionary<FileSystemPath, FileSystemFileChange> FileChanges => _fileChanges;

    public IEnumerable<KeyValuePair<FileSystemPath, FileSystemFileChange>> CompleteFileChanges =>
        _fileChanges.Where(change => change.Value.LocalModifyComplete);

    public bool UploadsComplete => CompleteFileChanges.All(change => change.Value.IsSent);

    public bool Changes(FileSystemPath file) => _fileChanges.GetValueOrDefault(file) is { LocalModifyComplete: true };

    public void Record(FileSystemChangesetEvent happened)
    {
        if (!IsGone)
            Log.SaveEvent(happened);
        Apply(happened);
    }

    public void Delete()
    {
        Log.DeleteLog();
        IsGone = true;
    }

    public Dictionary<string, object?> ToDictionary(bool fileChangesOnly)
    {
        var map = new Dictionary<string, object?>
        {
            ["file_changes"] = CompleteFileChanges
                .Select(change => new Dictionary<string, object?>
                {
                    ["filename"] = change.Key.Filename,
                    ["relative_path"] = change.Key.RelativePath,
                    ["prev_md5"] = change.Value.PreviousMd5,
                    ["change_type"] = TypeConverter.GetString(change.Value.Type),
                    ["current_md5"] = change.Value.CurrentMd5,
                })
                .ToList(),
        };
        if (!fileChangesOnly)
            map["always_use_local"] = AlwaysUseLocal ?? false;
        return map;
    }

    void Apply(FileSystemChangesetEvent happened)
    {
        switch (happened)
        {
            case FileModifyEvent modified:
                Apply(modified);
                break;
            case ChangesetStampedEvent stamped:
                (Stamped, AlwaysUseLocal) = (true, stamped.AlwaysUseLocal);
                break;
            case ChangesetTrackedEvent tracked:
                ChangesetId = tracked.ChangesetId;
                // What was sent for an earlier id is of no use to this one.
                foreach (var change in _fileChanges.Values)
                    change.UploadComplete = false;
                break;
            case UploadCompleteEvent uploaded:
                _fileChanges.GetValueOrDefault(uploaded.File)?.UploadComplete = true;
                break;
            case ConflictResolvedEvent resolved:
                _fileChanges.GetValueOrDefault(resolved.File)?.PreviousMd5 = resolved.PreviousMd5;
                break;
        }
    }

    void Apply(FileModifyEvent modified)
    {
        // The first event of a file tells what its change builds on.
        if (!_fileChanges.TryGetValue(modified.File, out var change))
            _fileChanges.Add(modified.File, change = new FileSystemFileChange(modified.Md5Checksum));
        change.Type = modified.ModifyType is FileModifyEventType.StartWrite or FileModifyEventType.EndWrite
            ? FileChangeType.Write
            : FileChangeType.Delete;
        change.LocalModifyComplete =
            modified.ModifyType is FileModifyEventType.EndWrite or FileModifyEventType.EndDelete;
        if (change.LocalModifyComplete)
            change.CurrentMd5 = modified.Md5Checksum;
        change.WasDeleted |= modified.ModifyType == FileModifyEventType.EndDelete;
        // What the backend knows by that id is another changeset.
        ChangesetId = null;
    }
}
