namespace PellamGames.Orvix.Runners;

/// <summary>Leans on the synchronization context that its owner's thread already has.</summary>
public class SyncronizationContextRunner : IRunner
{
    readonly SynchronizationContext _context;
    int _mainThreadId = Environment.CurrentManagedThreadId;

    public SyncronizationContextRunner()
        : this(
            SynchronizationContext.Current
                ?? throw new InvalidOperationException(
                    "There is no Current SynchronizationContext. "
                        + "A SynchronizationContext must be set for using this runner"
                )
        ) { }

    public SyncronizationContextRunner(SynchronizationContext context) =>
        _context = context ?? throw new ArgumentNullException(nameof(context));

    bool OnMainThread => Environment.CurrentManagedThreadId == _mainThreadId;

    public virtual void Post(Action action) => _context.Post(static action => ((Action)action!)(), action);

    public virtual void Post<T>(Action<T> action, T data) => Post(() => action(data));

    public virtual void Update() { }

    public virtual Task Run(Func<Task> func) => OnMainThread ? Task.Run(func) : func();

    public virtual Task<T> Run<T>(Func<Task<T>> func) => OnMainThread ? Task.Run(func) : func();

    public virtual Task RunAsync(Action action, CancellationToken cancellation = default) =>
        Task.Run(action, cancellation);

    public virtual Task<T> RunAsync<T>(Func<T> func, CancellationToken cancellation = default) =>
        Task.Run(func, cancellation);

    public virtual void Dispose() => _mainThreadId = 0;
}
