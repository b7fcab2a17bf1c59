using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Models;

/// <summary>A file that the backend stores, and where to fetch it.</summary>
public class FileStorageItem : ContextModel
{
    [Key("id")]
    public string? Id { get; set; }

    [Key("slug")]
    public string? Slug { get; set; }

    [Key("name")]
    public string? Name { get; set; }

    [Key("created_at")]
    public DateTime CreatedAt { get; set; }

    [Key("updated_at")]
    public DateTime UpdatedAt { get; set; }

    [Key("s3_object_id")]
    public string? S3ObjectId { get; set; }

    [Key("auto_sync")]
    public bool AutoSync { get; set; }

    [Key("file_size")]
    public long Size { get; set; }

    [Key("file_type")]
    public string? Type { get; set; }

    [Key("md5_checksum")]
    public string? MD5Checksum { get; set; }

    [Key("data")]
    public Dictionary<string, object?>? Data { get; set; }

    [Key("download_url")]
    public string? DownloadUrl { get; set; }

    /// <summary>Where the file lies on this machine, if it was fetched.</summary>
    public string LocalFilename =>
        Path.Combine(
            Context?.BaseConfig.FileStorageConfig?.SyncHomeDirectory ?? ".",
            FileStorageUtils.GetFilename(this)
        );
}

public class FileStorageItemPagedResult() : PagedResults<FileStorageItem>("items");
