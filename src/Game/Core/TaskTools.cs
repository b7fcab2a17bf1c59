using VexoGame.Base;

namespace VexoGame.Core;

/// <summary>Work that nobody awaits, and work that gets a second chance.</summary>
public static class TaskTools
{
    public const int KDefaultAssetLoaderRetries = 3;
    public const int KDefaultAssetLoaderDownloadTimeMs = 30_000;
    const float PauseSeconds = 0.5f;

    /// <summary>Lets a task run on its own; its failure is logged and goes no further.</summary>
    public static async void CheckAndCatchExceptions(Task task, Action<Exception>? onError = null)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception fault)
        {
            Logger.LogException(fault, "Task execution failed...");
            onError?.Invoke(fault);
        }
    }

    /// <summary>Up to three attempts, half a second apart; with a time limit, none begins after 30 seconds.</summary>
    public static async Task RetryTaskAsync(
        object? context,
        Func<Task> taskFactory,
        string statusText,
        string errorText,
        bool useTimeLimit
    )
    {
        string source = $"[{context?.GetType().Name}.RetryTaskAsync]";
        var clock = CoroutineExecuter.Instance;
        double begin = clock.Stage!.RealNow;
        Logger.Log(statusText);
        for (int attempt = 0; attempt < KDefaultAssetLoaderRetries; attempt++)
        {
            try
            {
                await taskFactory();
                return;
            }
            catch (Exception fault)
            {
                Logger.LogException(fault, $"{source} [Attempt #{attempt}] {{}}{errorText} {fault.Message}");
            }
            await clock.WaitReal(PauseSeconds);
            bool last = attempt == KDefaultAssetLoaderRetries - 1;
            if (!last && useTimeLimit && (clock.Stage!.RealNow - begin) * 1000 >= KDefaultAssetLoaderDownloadTimeMs)
                throw new TimeoutException($"{source} Max asset loader time reached. {statusText}");
        }
        throw new InvalidOperationException($"{source} Max asset loader retries reached. {statusText}");
    }
}
