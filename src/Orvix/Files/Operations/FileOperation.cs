using System.Runtime.CompilerServices;
using PellamGames.Orvix.Exceptions;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>How far an operation has come.</summary>
public enum FileOperationStatus
{
    QUEUED = 0,
    RETRY = 1,
    LOADING = 2,
    RUNNING = 3,
    DOWNLOADING = 4,
    SUCCESS = 5,
    FAILURE = 6,
    CANCELLED = 7,
}

/// <summary>Hears how much of a file is there; 1 stands for all of it.</summary>
public delegate void ProgressReportCallback(FileOperation op, float progressPercent, long bytesRead, long totalBytes);

/// <summary>
/// Work on a file that a scheduler runs, and runs again when it fails in a way that may pass. It can be awaited; its
/// events are raised on the thread that owns the context.
/// </summary>
public abstract class FileOperation(Context context)
{
    public const int MAX_RETRIES = 5;
    public const int BUFFER_SIZE = 16384;

    readonly TaskCompletionSource _completion = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly CancellationTokenSource _cancellation = new();
    readonly Lock _gate = new();
    int _retryCount;
    Exception? _reason;
    Exception? _failure;
    Action<FileOperation, Exception?>? _completed;
    bool _hasTold;

    public event ProgressReportCallback? ProgressReport;

    /// <summary>It runs before anybody can listen, so those who come after its end are told, too.</summary>
    public event Action<FileOperation, Exception?>? Completed
    {
        add
        {
            lock (_gate)
                if (!_hasTold)
                {
                    _completed += value;
                    return;
                }
            Context.Post(() => value?.Invoke(this, _failure));
        }
        remove
        {
            lock (_gate)
                _completed -= value;
        }
    }

    /// <summary>Of operations with the same id, one runs at a time.</summary>
    public abstract string OperationId { get; }

    public Context Context { get; } = context;
    public FileOperationStatus Status { get; protected set; }
    public FileOperationScheduler? Scheduler { get; internal set; }
    public bool IsCompleted => Status >= FileOperationStatus.SUCCESS;

    public Task GetTask() => _completion.Task;

    public static implicit operator Task(FileOperation operation) => operation.GetTask();

    public TaskAwaiter GetAwaiter() => _completion.Task.GetAwaiter();

    /// <summary>Takes effect at the operation's next step.</summary>
    public void Cancel() => _cancellation.Cancel();

    /// <summary>One attempt; throws <see cref="FileOperationRetryException"/> to be given another.</summary>
    protected abstract Task Execute(CancellationToken cancellation);

    internal async Task DoOperation(CancellationToken worker)
    {
        using var either = CancellationTokenSource.CreateLinkedTokenSource(worker, _cancellation.Token);
        Exception? failure = null;
        try
        {
            if (_retryCount >= MAX_RETRIES)
                throw new FileOperationException(
                    $"Operation {OperationId} failed by reaching its maximun number of retries",
                    _reason
                );
            either.Token.ThrowIfCancellationRequested();
            await Execute(either.Token);
        }
        catch (FileOperationRetryException e)
        {
            _reason = e.InnerException;
            _retryCount++;
            Status = FileOperationStatus.RETRY;
            await Task.Delay(Random.Shared.Next(500, 1000), either.Token)
                .ConfigureAwait(
                    ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext
                );
            Scheduler!.ScheduleOperation(this);
            return;
        }
        catch (Exception e)
        {
            failure = e;
        }
        Complete(failure);
    }

    /// <summary>Fetches a file from an offset on, and writes it there; never more than was announced.</summary>
    protected async Task Download(
        string url,
        Stream file,
        long offset,
        int chunkSize,
        long size,
        CancellationToken token
    )
    {
        try
        {
            await FileTransfer.Download(Context, url, file, offset, chunkSize, Report, token);
        }
        catch (HttpRequestException e)
        {
            throw new FileOperationException($"Download failed for {OperationId}", e);
        }

        void Report(long begin, long read)
        {
            if (size > 0 && begin + read > size)
                throw new FileOperationException($"{OperationId} is longer than its {size} bytes.");
            Context.Post(() => ProgressReport?.Invoke(this, (float)(begin + read) / size, read, size));
        }
    }

    protected static bool VerifyFile(string? expectedMd5, string file) => FileHelper.GetFileMd5(file) == expectedMd5;

    void Complete(Exception? failure)
    {
        Status = failure switch
        {
            null => FileOperationStatus.SUCCESS,
            OperationCanceledException => FileOperationStatus.CANCELLED,
            _ => FileOperationStatus.FAILURE,
        };
        _failure = failure;
        Context.Post(TellEnd);
        if (failure == null)
            _completion.SetResult();
        else if (failure is OperationCanceledException)
            _completion.SetCanceled();
        else
            _completion.SetException(failure);
        Scheduler?.OperationCompleted(this);
    }

    void TellEnd()
    {
        lock (_gate)
            _hasTold = true;
        _completed?.Invoke(this, _failure);
    }
}
