namespace PellamGames.Orvix.Runners;

/// <summary>
/// Decides on which thread the client works, and brings results back to the thread that owns the client.
/// </summary>
public interface IRunner : IDisposable
{
    /// <summary>Runs the action later, on the owner's thread.</summary>
    void Post(Action action);

    void Post<T>(Action<T> action, T data);

    /// <summary>Called by the owner once per frame.</summary>
    void Update();

    /// <summary>Starts asynchronous work, away from the owner's thread.</summary>
    Task Run(Func<Task> func);

    Task<T> Run<T>(Func<Task<T>> func);

    /// <summary>Runs plain work on the thread pool.</summary>
    Task RunAsync(Action action, CancellationToken cancellation = default);

    Task<T> RunAsync<T>(Func<T> func, CancellationToken cancellation = default);
}
