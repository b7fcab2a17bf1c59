using PellamGames.Orvix.Models;

namespace PellamGames.Orvix.Services;

/// <summary>How an operation on a file system went.</summary>
public enum FileSystemResultCode
{
    Incomplete = 0,
    Success = 1,
    ErrorAlreadyRunning = 2,
    ErrorUploadFailed = 3,
    ErrorOrvixRequestFailed = 4,
    ErrorFileOperationFailed = 5,
    ErrorDownloadFailed = 6,
    ErrorNoChanges = 7,
    ErrorFileAlreadyInChangeset = 8,
    ErrorUnknown = 9,
}

/// <summary>Work on the files of one instance.</summary>
public abstract class FileSystemOperation(Context context, string instanceIdentifier) : FileSyncOperation(context)
{
    public string InstanceIdentifier => instanceIdentifier;
    public FileSystemResultCode ResultCode { get; protected set; }

    protected FileSystemStateMap State =>
        Context.FileSystemState ?? throw new InvalidOperationException("File systems are not enabled.");

    protected FileSystemConfiguration Config => Context.BaseConfig.FileSystemConfig!;

    protected override void OnException(Exception failure) =>
        (ResultCode, Exception) = (
            failure switch
            {
                RequestException or OrvixClientException or HttpRequestException or TimeoutException =>
                    FileSystemResultCode.ErrorOrvixRequestFailed,
                IOException or UnauthorizedAccessException => FileSystemResultCode.ErrorFileOperationFailed,
                _ => FileSystemResultCode.ErrorUnknown,
            },
            failure
        );
}

/// <summary>Reads what is on the disk, so that the file systems can be used.</summary>
public sealed class FileSystemInitializeOperation(Context context) : FileSystemOperation(context, "")
{
    public override string OperationId => "file_system_initialize";

    protected override async Task ExecuteInternal()
    {
        await Task.Run(() => State.Load(Context.Logger)).ConfigureAwait(false);
        ResultCode = FileSystemResultCode.Success;
    }
}
