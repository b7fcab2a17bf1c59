using System.Collections.Concurrent;
using PellamGames.Orvix.Runners;
using PellamGames.Orvix.Util;

namespace PellamGames.Orvix.Services;

/// <summary>A thread that runs one operation at a time, with all that the operation awaits.</summary>
sealed class FileOperationThread : IDisposable
{
    readonly BlockingCollection<FileOperation> _queue = [];
    readonly CancellationTokenSource _stopping = new();
    readonly ILogger? _logger;
    readonly Thread _thread;

    public FileOperationThread(ILogger? logger)
    {
        _logger = logger;
        _thread = new Thread(Loop) { IsBackground = true, Name = nameof(FileOperationThread) };
        _thread.Start();
    }

    public void Add(FileOperation operation) => _queue.Add(operation);

    public void Dispose()
    {
        _stopping.Cancel();
        _queue.CompleteAdding();
        // An operation's own event may end the client; its thread can't wait for itself.
        if (Thread.CurrentThread == _thread)
            return;
        _thread.Join();
        _stopping.Dispose();
        _queue.Dispose();
    }

    void Loop()
    {
        using var runner = new SignallingRunner();
        foreach (var operation in _queue.GetConsumingEnumerable())
            try
            {
                runner.SetContext();
                var attempt = operation.DoOperation(_stopping.Token);
                // The end of the attempt is posted too, so there is always something to wake up for.
                attempt.ContinueWith(_ => runner.Post(() => { }), TaskScheduler.Default);
                do runner.WaitAndUpdate();
                while (!attempt.IsCompleted);
            }
            catch (Exception e)
            {
                _logger?.Error("LoopThread", e);
            }
    }

    /// <summary>A runner whose thread sleeps until something is posted.</summary>
    sealed class SignallingRunner : STASynchronizationContextRunner
    {
        readonly AutoResetEvent _posted = new(false);

        public override void Post(SendOrPostCallback d, object? state)
        {
            base.Post(d, state);
            _posted.Set();
        }

        public override void Post(Action action) => Post(_ => action(), null);

        public void WaitAndUpdate()
        {
            _posted.WaitOne();
            Update();
        }
    }
}
