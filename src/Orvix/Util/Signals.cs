namespace PellamGames.Orvix.Util;

/// <summary>A signal that is seen once, from any thread.</summary>
public sealed class FastEvent
{
    int _counter;

    public void Set() => Interlocked.Exchange(ref _counter, 1);

    public bool Check() => Interlocked.CompareExchange(ref _counter, 0, 1) == 1;
}

/// <summary>Wait handles as tasks.</summary>
public static class WaitHandleEx
{
    /// <summary>Ends when the handle is signalled or the time is over.</summary>
    public static Task ToTask(this WaitHandle waitHandle, int timeoutMilis) =>
        Register(waitHandle, timeoutMilis, static source => source.TrySetResult());

    /// <summary>When the handle is signalled, the action decides how the task ends.</summary>
    public static Task ToTask(this WaitHandle waitHandle, Action<TaskCompletionSource> setAction) =>
        Register(waitHandle, Timeout.Infinite, setAction);

    static async Task Register(WaitHandle waitHandle, int timeoutMilis, Action<TaskCompletionSource> signalled)
    {
        var source = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        var registration = ThreadPool.RegisterWaitForSingleObject(
            waitHandle,
            (_, _) => signalled(source),
            null,
            timeoutMilis,
            executeOnlyOnce: true
        );
        try
        {
            await source.Task.ConfigureAwait(false);
        }
        finally
        {
            registration.Unregister(null);
        }
    }
}
