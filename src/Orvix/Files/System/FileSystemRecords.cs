namespace PellamGames.Orvix.Models;

/// <summary>A kind of file system; players get instances of it.</summary>
public class FileSystem : Model
{
    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("description")]
    public string? Description { get; set; }

    [Key("ownership_model")]
    public string? OwnershipModel { get; set; }

    [Key("instance_capacity")]
    public long InstanceCapacity { get; set; }

    [Key("publicly_readable")]
    public bool PubliclyReadable { get; set; }
}

/// <summary>A small tree of files that the backend keeps for a player, or for several.</summary>
public class FileSystemInstance : Model
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("file_system_slug")]
    public string? FileSystemSlug { get; set; }

    [Key("owner_id")]
    public string? OwnerId { get; set; }

    [Key("ownership_model")]
    public string? OwnershipModel { get; set; }

    [Key("unique_key")]
    public string? UniqueKey { get; set; }

    [Key("files")]
    public List<FileMetadata>? Fles { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }
}

/// <summary>Something that concerns one file of an instance.</summary>
public abstract class FileSystemEntry : Model
{
    [Key("filename")]
    public string? Filename { get; set; }

    [Key("relative_path")]
    public string? RelativePath { get; set; }

    internal FileSystemPath Place => new(RelativePath ?? "", Filename ?? "");
}

/// <summary>A file as the backend has it.</summary>
public class FileMetadata : FileSystemEntry
{
    [Key("md5_checksum")]
    public string? Md5Checksum { get; set; }

    [Key("deleted")]
    public bool IsDeleted { get; set; }

    [Key("last_modified")]
    public DateTime LastModified { get; set; }

    [Key("download_url")]
    public string? DownloadUrl { get; set; }

    [Key("file_size")]
    public int FileSize { get; set; }
}

/// <summary>What is to be done here to have the backend's state.</summary>
public class FetchResponse : Model
{
    [Key("download_actions")]
    public List<DownloadAction> DownloadActions { get; set; } = [];

    [Key("deletions")]
    public List<Deletion>? Deletions { get; set; }
}

/// <summary>A file to fetch.</summary>
public class DownloadAction : FileSystemEntry
{
    [Key("md5_checksum")]
    public string? Md5Checksum { get; set; }

    [Key("download_url")]
    public string? DownloadUrl { get; set; }
}

/// <summary>A file that the backend has no more.</summary>
public class Deletion : FileSystemEntry;

/// <summary>What the backend still wants before it takes a changeset.</summary>
public class PushChangesetResponse : Model
{
    [Key("upload_actions")]
    public List<UploadAction> UploadActions { get; set; } = [];

    [Key("conflicts")]
    public List<Conflict>? Conflicts { get; set; }

    [Key("changeset_id")]
    public string? ChangesetId { get; set; }
}

/// <summary>A file to send, and where to.</summary>
public class UploadAction : FileSystemEntry
{
    [Key("upload_url")]
    public string? UploadUrl { get; set; }
}

/// <summary>A file that has changed on the backend as well.</summary>
public class Conflict : FileSystemEntry
{
    [Key("remote_file_size")]
    public long RemoteFileSize { get; set; }

    [Key("remote_file_md5_checksum")]
    public string? RemoteFileMd5Checksum { get; set; }
}
