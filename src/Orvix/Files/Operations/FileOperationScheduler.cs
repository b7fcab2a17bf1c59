using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>
/// Spreads operations over a few threads of their own. Those with the same id run one after another, as they came.
/// </summary>
public class FileOperationScheduler(int maxNumberOfParallelism, ILogger? logger) : IDisposable
{
    readonly Lock _gate = new();
    readonly List<FileOperationThread> _workers = [];

    /// <summary>By id, the operation in flight and behind it those that wait for it.</summary>
    readonly Dictionary<string, Queue<FileOperation>> _operations = [];
    bool _disposed;

    public void Add(FileOperation operation)
    {
        operation.Scheduler = this;
        lock (_gate)
        {
            if (_operations.TryGetValue(operation.OperationId, out var line))
            {
                line.Enqueue(operation);
                return;
            }
            _operations.Add(operation.OperationId, new Queue<FileOperation>([operation]));
        }
        ScheduleOperation(operation);
    }

    /// <summary>The operation in flight for this id, if any.</summary>
    public FileOperation? GetScheduledOperation(string operationId)
    {
        lock (_gate)
            return _operations.GetValueOrDefault(operationId)?.Peek();
    }

    /// <summary>Ends when no operation runs any more; those that waited are cancelled.</summary>
    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        lock (_gate)
            _disposed = true;
        _workers.ForEach(worker => worker.Dispose());
    }

    internal void ScheduleOperation(FileOperation operation)
    {
        lock (_gate)
            if (!_disposed)
            {
                PickWorker().Add(operation);
                return;
            }
        _ = operation.DoOperation(new CancellationToken(canceled: true));
    }

    internal void OperationCompleted(FileOperation operation)
    {
        FileOperation? next;
        lock (_gate)
        {
            var line = _operations[operation.OperationId];
            line.Dequeue();
            if (!line.TryPeek(out next))
                _operations.Remove(operation.OperationId);
        }
        if (next != null)
            ScheduleOperation(next);
    }

    FileOperationThread PickWorker()
    {
        if (_workers.Count >= Math.Max(1, maxNumberOfParallelism))
            return _workers[Random.Shared.Next(_workers.Count)];
        var worker = new FileOperationThread(logger);
        _workers.Add(worker);
        return worker;
    }
}
