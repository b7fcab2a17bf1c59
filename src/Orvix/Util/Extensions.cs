using System.Collections;

namespace PellamGames.Orvix;

/// <summary>Lets a routine that is stepped once per frame wait for a task.</summary>
public static class Extensions
{
    public static IEnumerator AsEnumerator<T>(this Task<T> task, Action<T>? onCompleted = null) =>
        ((Task)task).AsEnumerator(_ => onCompleted?.Invoke(task.Result));

    public static IEnumerator AsEnumerator(this Task task, Action<Task>? onCompleted = null)
    {
        while (!task.IsCompleted)
            yield return null;
        if (task.Exception is { } failure)
            throw failure;
        onCompleted?.Invoke(task);
    }
}
