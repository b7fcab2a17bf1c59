using PellamGames.Orvix.Transports;

namespace PellamGames.Orvix.Models;

/// <summary>The answer to one request of a batch, pending until the batch is answered.</summary>
public class DeferredResult
{
    readonly TaskCompletionSource<OrvixResponse> _answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
    Task? _pendingTask;

    public Task<OrvixResponse> Task => _answer.Task;
    public OrvixResponse? Response { get; private set; }
    public ErrorInfo? Error { get; private set; }
    public bool HasValue => IsSuccess;
    public bool IsSuccess => Response is { IsSuccess: true };

    /// <summary>Names the call whose request was caught; it goes on when the answer is there.</summary>
    public void SetActionTask(Task task) => _pendingTask = task;

    /// <summary>Ends when the caught call has taken the answer in.</summary>
    public async Task SetResponse(OrvixResponse response)
    {
        Response = response;
        if (response.IsSuccess)
        {
            _answer.TrySetResult(response);
            if (_pendingTask != null)
                await OnSetResponse(_pendingTask).ConfigureAwait(false);
            return;
        }
        Error = response.GetErrorInfo();
        Fail(new RequestException(response.ResponseCode, response.ResponseMessage, Error));
    }

    internal void Fail(Exception reason)
    {
        _answer.TrySetException(reason);
        // Not every caller looks at every result of its batch.
        _ = _answer.Task.Exception;
    }

    protected virtual Task OnSetResponse(Task pendingTask) => pendingTask;
}

/// <summary>The typed answer to one request of a batch.</summary>
public sealed class DeferredResult<T> : DeferredResult
{
    public T? Value { get; private set; }

    protected override async Task OnSetResponse(Task pendingTask) =>
        Value = await ((Task<T>)pendingTask).ConfigureAwait(false);
}
