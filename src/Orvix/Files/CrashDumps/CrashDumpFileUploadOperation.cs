using System.Net.Http.Headers;
using PellamGames.Orvix.Models;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Uploads one file in parts, each to a place of its own and with its checksum. A dump takes one file at a time.
/// </summary>
public sealed class CrashDumpFileUploadOperation(
    Context context,
    string crashTypeSlug,
    string crashDumpId,
    string filePath,
    CrashDumpFileCreateOptions fileCreateOptions,
    int chunkSize
) : CrashDumpFileOperation(context, CrashDumpFileOpType.Upload, crashDumpId)
{
    CrashDumpUploadUrlsResponse? _places;

    public string CrashTypeSlug => crashTypeSlug;
    public string FilePath => filePath;
    public int ChunkSize => chunkSize;
    public CrashDumpFileCreateOptions FileCreateOptions => fileCreateOptions;

    /// <summary>The backend's record of the file, as soon as there is one.</summary>
    public CrashDumpFile? CrashDumpFileResult { get; private set; }

    /// <summary>Until it has said where the parts go, only the backend was asked.</summary>
    protected override CrashDumpFileResultCode HttpFailure =>
        _places == null ? CrashDumpFileResultCode.ErrorOrvixRequestFailed : CrashDumpFileResultCode.ErrorUploadFailed;

    protected override async Task<CrashDumpFileResultCode> Transfer()
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(chunkSize, 1);
        await using var file = File.OpenRead(filePath);
        var dumps = Context.CrashDumpsBase;
        CrashDumpFileResult = await dumps
            .CreateCrashDumpFile(crashTypeSlug, CrashDumpId!, filePath, chunkSize < file.Length, fileCreateOptions)
            .ConfigureAwait(false);

        byte[] part = new byte[Math.Min(chunkSize, file.Length)];
        var checksums = new List<string>();
        while (await ReadPart() is > 0 and var length)
            checksums.Add(FileHelper.ComputeMD5Hash(part.AsSpan(0, length), base64: true));
        _places = await dumps
            .GetCrashDumpFileUploadUrls(
                crashTypeSlug,
                CrashDumpId!,
                CrashDumpFileResult!.Id!,
                checksums,
                new Options(fileCreateOptions.GetState())
            )
            .ConfigureAwait(false);
        if (_places!.UploadUrls.Count < checksums.Count)
            throw new HttpRequestException(
                $"The backend has {_places.UploadUrls.Count} places for {checksums.Count} parts."
            );

        file.Position = 0;
        foreach (var place in _places.UploadUrls.Take(checksums.Count))
            await Upload(place, part.AsMemory(0, await ReadPart())).ConfigureAwait(false);
        return CrashDumpFileResultCode.Success;

        Task<int> ReadPart() => file.ReadAtLeastAsync(part, part.Length, throwOnEndOfStream: false).AsTask();
    }

    /// <summary>The address itself grants the access.</summary>
    async Task Upload(CrashDumpFileUploadUrl place, ReadOnlyMemory<byte> part)
    {
        using var answer = await FileTransfer
            .Upload(Context, place.Url, part, headers =>
            {
                headers.ContentType = new MediaTypeHeaderValue("binary/octet-stream");
                headers.TryAddWithoutValidation("Content-MD5", place.Md5Checksum);
            })
            .ConfigureAwait(false);
        answer.EnsureSuccessStatusCode();
    }
}
