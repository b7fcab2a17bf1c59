using static PellamGames.Orvix.TypeConverter;

namespace PellamGames.Orvix.Models;

/// <summary>The kinds of events in a changeset's log.</summary>
public enum FileSystemChangesetEventType
{
    [StrValue("file_modify")]
    FileModify = 0,

    [StrValue("changeset_stamped")]
    ChangesetStamped = 1,

    [StrValue("changeset_tracked")]
    ChangesetTracked = 2,

    [StrValue("upload_complete")]
    UploadComplete = 3,

    [StrValue("conflict_resolved")]
    ConflictResolved = 4,

    [StrValue("unknown")]
    Unknown = 5,
}

/// <summary>The steps of a change to a file.</summary>
public enum FileModifyEventType
{
    [StrValue("start_write")]
    StartWrite = 0,

    [StrValue("end_write")]
    EndWrite = 1,

    [StrValue("start_delete")]
    StartDelete = 2,

    [StrValue("end_delete")]
    EndDelete = 3,
}

/// <summary>
/// One line of a changeset's log: what has happened to a file, or to the changeset on its way to the backend.
/// </summary>
public abstract record FileSystemChangesetEvent(FileSystemChangesetEventType Type, params string[] Fields)
{
    /// <summary>Words with a comma behind each.</summary>
    public string Serialize() =>
        string.Concat([.. Fields.Prepend(GetString(Type)!).Select(field => Checked(field) + ',')]) + '\n';

    public static FileSystemChangesetEvent? DeserializeEvent(string line)
    {
        string[] fields = line.Split(',');
        return GetEnum<FileSystemChangesetEventType>(fields[0]) switch
        {
            FileSystemChangesetEventType.FileModify => new FileModifyEvent(
                GetEnum<FileModifyEventType>(fields[1]),
                new(fields[3], fields[2]),
                fields[4]
            ),
            FileSystemChangesetEventType.ChangesetStamped => new ChangesetStampedEvent(fields[1] == "true"),
            FileSystemChangesetEventType.ChangesetTracked => new ChangesetTrackedEvent(fields[1]),
            FileSystemChangesetEventType.UploadComplete => new UploadCompleteEvent(new(fields[2], fields[1])),
            FileSystemChangesetEventType.ConflictResolved => new ConflictResolvedEvent(
                new(fields[2], fields[1]),
                fields[3]
            ),
            _ => null,
        };
    }

    static string Checked(string field) =>
        field.AsSpan().ContainsAny(",\r\n")
            ? throw new IOException($"'{field}' holds a character that names of files may not have here.")
            : field;
}

/// <summary>A file is being written or deleted, or has been.</summary>
public sealed record FileModifyEvent(FileModifyEventType ModifyType, FileSystemPath File, string Md5Checksum)
    : FileSystemChangesetEvent(
        FileSystemChangesetEventType.FileModify,
        GetString(ModifyType)!,
        File.Filename,
        File.RelativePath,
        Md5Checksum
    );

/// <summary>The changeset is complete and on its way.</summary>
public sealed record ChangesetStampedEvent(bool AlwaysUseLocal)
    : FileSystemChangesetEvent(FileSystemChangesetEventType.ChangesetStamped, AlwaysUseLocal ? "true" : "false");

/// <summary>The backend knows the changeset by this id.</summary>
public sealed record ChangesetTrackedEvent(string ChangesetId)
    : FileSystemChangesetEvent(FileSystemChangesetEventType.ChangesetTracked, ChangesetId);

/// <summary>The backend has a file's new content.</summary>
public sealed record UploadCompleteEvent(FileSystemPath File)
    : FileSystemChangesetEvent(FileSystemChangesetEventType.UploadComplete, File.Filename, File.RelativePath);

/// <summary>The change now builds on the version that the backend has.</summary>
public sealed record ConflictResolvedEvent(FileSystemPath File, string PreviousMd5)
    : FileSystemChangesetEvent(
        FileSystemChangesetEventType.ConflictResolved,
        File.Filename,
        File.RelativePath,
        PreviousMd5
    );
