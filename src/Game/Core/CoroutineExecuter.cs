namespace VexoGame.Core;

/// <summary>Where routines wait that must outlive the page or button that started them.</summary>
public sealed class CoroutineExecuter : MonoSingleton<CoroutineExecuter>
{
    /// <summary>Starts a routine; the task is for those who want to wait for it.</summary>
    public static Task Run(Func<Task> routine)
    {
        var task = routine();
        TaskTools.CheckAndCatchExceptions(task);
        return task;
    }
}
