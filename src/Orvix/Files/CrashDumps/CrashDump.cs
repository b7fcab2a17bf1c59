namespace PellamGames.Orvix.Models;

/// <summary>How far a crash dump has come.</summary>
public enum CrashDumpState
{
    [StrValue("UPLOADING_FILES")]
    UPLOADING_FILES = 0,

    [StrValue("UPLOADS_FAILED")]
    UPLOADS_FAILED = 1,

    [StrValue("AWAITING_ANALYSIS")]
    AWAITING_ANALYSIS = 2,

    [StrValue("PROCESSING")]
    PROCESSING = 3,

    [StrValue("PROCESSED")]
    PROCESSED = 4,

    [StrValue("INVALID")]
    INVALID = 5,
}

/// <summary>What a crashed game ran on.</summary>
public enum CrashDumpPlatform
{
    [StrValue("OTHER")]
    OTHER = 0,
}

/// <summary>The report of a crash, with its files.</summary>
public class CrashDump : EntityModel
{
    [Key("crash_type_slug")]
    public string? CrashTypeSlug { get; set; }

    [Key("account_id")]
    public string? AccountId { get; set; }

    [Key("state")]
    public CrashDumpState State { get; set; }

    [Key("error")]
    public string? Error { get; set; }

    [Key("platform")]
    public CrashDumpPlatform Platform { get; set; }

    [Key("crash_files")]
    public List<CrashDumpFile>? CrashFiles { get; set; }

    [Key("tags")]
    public List<string>? Tags { get; set; }
}

/// <summary>A file of a crash dump.</summary>
public class CrashDumpFile : EntityModel
{
    [Key("verified")]
    public bool IsVerified { get; set; }

    [Key("file_size")]
    public int FileSize { get; set; }

    [Key("file_type")]
    public string? FileType { get; set; }

    [Key("use_multipart_upload")]
    public bool UseMultipartUpload { get; set; }

    /// <summary>The path on the machine that it comes from.</summary>
    [Key("filename")]
    public string? Filename { get; set; }

    [Key("md5_checksum")]
    public string? Md5Checksum { get; set; }

    [Key("upload_started_at")]
    public DateTime? UploadStartedAt { get; set; }

    /// <summary>Present only when it was asked for.</summary>
    [Key("download_url")]
    public string? DownloadUrl { get; set; }

    [Key("tags")]
    public List<string>? Tags { get; set; }
}

/// <summary>Where one part of a file goes, and the checksum that it must have.</summary>
public class CrashDumpFileUploadUrl : EntityModel
{
    [Key("url")]
    public string? Url { get; set; }

    [Key("md5_checksum")]
    public string? Md5Checksum { get; set; }
}

/// <summary>The places for all parts of a file, in their order.</summary>
public class CrashDumpUploadUrlsResponse : EntityModel
{
    [Key("upload_urls")]
    public List<CrashDumpFileUploadUrl> UploadUrls { get; set; } = [];
}

/// <summary>How many dumps were deleted.</summary>
public class CrashDumpBulkDeleteResponse : Model
{
    [Key("matched_count")]
    public int MatchedCount { get; set; }
}

public sealed class CrashDumpPagedResult() : PagedResults<CrashDump>("results");
