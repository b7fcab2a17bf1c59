namespace PellamGames.Orvix.Services;

/// <summary>How a transfer of crash files went.</summary>
public enum CrashDumpFileResultCode
{
    Incomplete = 0,
    Success = 1,
    ErrorCrashDumpStatePreventsFileDownload = 2,
    ErrorAlreadyRunning = 3,
    ErrorOrvixRequestFailed = 4,
    ErrorFileOperationFailed = 5,
    ErrorUploadFailed = 6,
    ErrorDownloadFailed = 7,
    ErrorUnknown = 8,
}

/// <summary>The directions in which crash files move.</summary>
public enum CrashDumpFileOpType
{
    Download = 0,
    Upload = 1,
}

/// <summary>Moves files of one crash dump.</summary>
public abstract class CrashDumpFileOperation(Context context, CrashDumpFileOpType type, string? crashDumpId)
    : FileSyncOperation(context)
{
    public override string OperationId => $"crash_dump_file_{type.ToString().ToUpperInvariant()}_{crashDumpId}";
    public string? CrashDumpId => crashDumpId;
    public CrashDumpFileResultCode ResultCode { get; private set; }

    /// <summary>What has failed when the network does.</summary>
    protected abstract CrashDumpFileResultCode HttpFailure { get; }

    protected sealed override async Task ExecuteInternal() =>
        ResultCode = Running.TryAdd(OperationId, this)
            ? await Transfer().ConfigureAwait(false)
            : CrashDumpFileResultCode.ErrorAlreadyRunning;

    protected abstract Task<CrashDumpFileResultCode> Transfer();

    protected override void OnException(Exception failure) =>
        (ResultCode, Exception) = (
            failure switch
            {
                RequestException or OrvixClientException or TimeoutException =>
                    CrashDumpFileResultCode.ErrorOrvixRequestFailed,
                HttpRequestException or HttpIOException => HttpFailure,
                IOException or UnauthorizedAccessException => CrashDumpFileResultCode.ErrorFileOperationFailed,
                _ => CrashDumpFileResultCode.ErrorUnknown,
            },
            failure
        );
}
