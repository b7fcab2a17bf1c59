using System.Collections.Concurrent;

namespace PellamGames.Orvix.Runners;

/// <summary>
/// A synchronization context for a thread that has none; the thread pumps it by <see cref="Update"/>.
/// </summary>
public class STASynchronizationContextRunner(Func<Exception, bool>? errorHandler = null)
    : SynchronizationContext,
        IRunner
{
    readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _queue = [];
    readonly SynchronizationContext? _previus = Current;
    int _mainThreadId = Environment.CurrentManagedThreadId;

    public override void Post(SendOrPostCallback d, object? state) => _queue.Enqueue((d, state));

    public virtual void Post(Action action) => _queue.Enqueue((_ => action(), null));

    public virtual void Post<T>(Action<T> action, T data) => Post(() => action(data));

    /// <summary>Runs what was posted. A failure that no handler takes leaves the rest for the next time.</summary>
    public virtual void Update()
    {
        SetContext();
        while (_queue.TryDequeue(out var posted))
        {
            try
            {
                posted.Callback(posted.State);
            }
            catch (Exception e) when (errorHandler?.Invoke(e) == true) { }
        }
    }

    public void SetContext()
    {
        if (Current != this)
            SetSynchronizationContext(this);
    }

    public virtual Task Run(Func<Task> func) => ComesFromOwner() ? Task.Run(func) : func();

    public virtual Task<T> Run<T>(Func<Task<T>> func) => ComesFromOwner() ? Task.Run(func) : func();

    public virtual Task RunAsync(Action action, CancellationToken cancellation = default)
    {
        ComesFromOwner();
        return Task.Run(action, cancellation);
    }

    public virtual Task<T> RunAsync<T>(Func<T> func, CancellationToken cancellation = default)
    {
        ComesFromOwner();
        return Task.Run(func, cancellation);
    }

    public virtual void Dispose()
    {
        _mainThreadId = 0;
        SetSynchronizationContext(_previus);
    }

    /// <summary>The owner's awaits must come back through this queue, so it is installed before they begin.</summary>
    bool ComesFromOwner()
    {
        if (Environment.CurrentManagedThreadId != _mainThreadId)
            return false;
        SetContext();
        return true;
    }
}
