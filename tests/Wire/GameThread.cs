using PellamGames.Orvix.Runners;

namespace VexoGame.Tests.Wire;

/// <summary>A thread that is pumped like the game's main thread, so that tests see where their callbacks run.</summary>
sealed class GameThread : IDisposable
{
    readonly TaskCompletionSource<STASynchronizationContextRunner> _started = new();
    readonly Thread _thread;
    volatile bool _stopped;

    public GameThread()
    {
        _thread = new Thread(Pump) { IsBackground = true, Name = nameof(GameThread) };
        _thread.Start();
    }

    public bool IsCurrent => Thread.CurrentThread == _thread;

    /// <summary>What the game does once per frame beside its queue.</summary>
    public Action? EveryFrame { get; set; }

    public async Task Run(Func<Task> work)
    {
        var runner = await _started.Task;
        var done = new TaskCompletionSource();
        runner.Post(async () =>
        {
            try
            {
                await work();
                done.SetResult();
            }
            catch (Exception e)
            {
                done.SetException(e);
            }
        });
        // Only ends a test that hangs: a long journey on a busy machine must still fit in.
        await done.Task.WaitAsync(TimeSpan.FromMinutes(3));
    }

    /// <summary>Looks every few milliseconds, for at most ten seconds.</summary>
    public static async Task Until(Func<bool> condition)
    {
        for (int wait = 0; !condition(); wait++)
        {
            Assert.True(wait < 1000, "Nothing happened for ten seconds.");
            await Task.Delay(10);
        }
    }

    public void Dispose()
    {
        _stopped = true;
        _thread.Join();
    }

    void Pump()
    {
        var runner = new STASynchronizationContextRunner();
        runner.SetContext();
        _started.SetResult(runner);
        while (!_stopped)
        {
            runner.Update();
            EveryFrame?.Invoke();
            Thread.Sleep(1);
        }
    }
}
