using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Reports crashes: create a dump, upload its files one after another, and tell the backend that they are complete.
/// </summary>
public abstract class CrashDumpBaseService(Context context) : Service(context)
{
    protected CrashDumpConfiguration Configuration => Context.BaseConfig.CrashDumpConfig ?? new();

    public Task<CrashDump?> CreateCrashDump(
        string crashTypeSlug,
        CrashDumpState state,
        CrashDumpCreateOptions? options = null
    ) =>
        Post<CrashDump>(
            $"/crash/{crashTypeSlug}/dumps",
            new { state = Text(state), platform_data = new Dictionary<string, object?>() },
            options ?? new()
        );

    public Task<CrashDumpFile?> CreateCrashDumpFile(
        string crashTypeSlug,
        string crashDumpId,
        string filePath,
        bool useMultipartUpload,
        CrashDumpFileCreateOptions? options = null
    )
    {
        options = Options.CopyOf(options ?? new());
        options.UseMultipartUpload = useMultipartUpload;
        return Post<CrashDumpFile>(
            $"/crash/{crashTypeSlug}/dumps/{crashDumpId}/files",
            new { filename = filePath },
            options
        );
    }

    public Task<CrashDumpUploadUrlsResponse?> GetCrashDumpFileUploadUrls(
        string crashTypeSlug,
        string crashDumpId,
        string fileId,
        List<string> md5Checksums,
        Options? options = null
    ) =>
        Get<CrashDumpUploadUrlsResponse>(
            $"/crash/{crashTypeSlug}/dumps/{crashDumpId}/files/{fileId}/upload_urls",
            options,
            new { md5_checksums = md5Checksums }
        );

    public Task<CrashDump?> CompleteCrashDumpFileUploads(
        string crashTypeSlug,
        string crashDumpId,
        Options? options = null
    ) => Put<CrashDump>($"/crash/{crashTypeSlug}/dumps/{crashDumpId}/complete_file_upload", null, options);

    /// <summary>Ends when the file is there or could not be sent; the operation says which.</summary>
    public async Task<(CrashDumpFile? File, CrashDumpFileUploadOperation Operation)> UploadCrashDumpFile(
        string crashTypeSlug,
        string crashDumpId,
        string filePath,
        int chunkSize,
        CrashDumpFileCreateOptions? options = null
    )
    {
        var upload = new CrashDumpFileUploadOperation(
            Context,
            crashTypeSlug,
            crashDumpId,
            filePath,
            options ?? new(),
            chunkSize
        );
        await upload.Execute().ConfigureAwait(false);
        return (upload.CrashDumpFileResult, upload);
    }

    public Task<(CrashDumpFile? File, CrashDumpFileUploadOperation Operation)> UploadCrashDumpFile(
        string crashTypeSlug,
        string crashDumpId,
        string filePath,
        CrashDumpFileCreateOptions? options = null
    ) => UploadCrashDumpFile(crashTypeSlug, crashDumpId, filePath, Configuration.MaxUploadChunkSize, options);
}

/// <summary>Reports crashes of a player's game.</summary>
public sealed class CrashDumpClientService(Context context) : CrashDumpBaseService(context);

/// <summary>Reports crashes of a game server, and looks into everybody's.</summary>
public sealed class CrashDumpServerService(Context context) : CrashDumpBaseService(context)
{
    public Task<CrashDump?> GetCrashDump(
        string crashTypeSlug,
        string crashDumpId,
        GetCrashDumpOptions? options = null
    ) => Get<CrashDump>($"/crash/{crashTypeSlug}/dumps/{crashDumpId}", options);

    public Task<CrashDump?> UpdateCrashDump(
        string crashTypeSlug,
        string crashDumpId,
        CrashDumpUpdateOptions? options = null
    ) => Put<CrashDump>($"/crash/{crashTypeSlug}/dumps/{crashDumpId}", null, options);

    public Task DeleteCrashDump(string crashTypeSlug, string crashDumpId, Options? options = null) =>
        Delete($"/crash/{crashTypeSlug}/dumps/{crashDumpId}", options);

    public Task<CrashDumpFile?> UpdateCrashDumpFile(
        string crashTypeSlug,
        string crashDumpId,
        string fileId,
        CrashDumpFileUpdateOptions? options = null
    ) => Put<CrashDumpFile>($"/crash/{crashTypeSlug}/dumps/{crashDumpId}/files/{fileId}", null, options);

    public Task DeleteCrashDumpFile(string crashTypeSlug, string crashDumpId, string fileId, Options? options = null) =>
        Delete($"/crash/{crashTypeSlug}/dumps/{crashDumpId}/files/{fileId}", options);

    public Task<CrashDumpPagedResult?> LoadCrashDumps(
        string crashTypeSlug,
        CrashDumpSearchPaginatedOptions? options = null
    ) => Get<CrashDumpPagedResult>($"/crash/{crashTypeSlug}/dumps", options);

    public Task<CrashDumpPagedResult?> PullCrashDumps(
        string crashTypeSlug,
        CrashDumpSearchPaginatedOptions? options = null
    ) => Get<CrashDumpPagedResult>($"/crash/{crashTypeSlug}/dumps/pull", options);

    public Task<CrashDumpBulkDeleteResponse?> BulkDeleteCrashDumps(
        string crashTypeSlug,
        CrashDumpSearchOptions? options = null
    ) => Put<CrashDumpBulkDeleteResponse>($"/crash/{crashTypeSlug}/dumps/bulk_delete", null, options);

    /// <summary>Fetches all files of a dump into a directory.</summary>
    public async Task<CrashDumpFilesDownloadOperation> DownloadCrashDumpFiles(
        string crashTypeSlug,
        string crashDumpId,
        string path,
        GetCrashDumpOptions? options = null
    )
    {
        options = Options.CopyOf(options ?? new());
        options.EmbedDownloadUrls = true;
        var dump = await GetCrashDump(crashTypeSlug, crashDumpId, options).ConfigureAwait(false);
        var download = new CrashDumpFilesDownloadOperation(Context, dump!, path);
        await download.Execute().ConfigureAwait(false);
        return download;
    }

    public Task<CrashDumpFilesDownloadOperation> DownloadCrashDumpFiles(
        string crashTypeSlug,
        string crashDumpId,
        GetCrashDumpOptions? options = null
    ) =>
        DownloadCrashDumpFiles(
            crashTypeSlug,
            crashDumpId,
            $"{Configuration.CrashFileDownloadDirectory}/{crashTypeSlug}/{crashDumpId}",
            options
        );
}
