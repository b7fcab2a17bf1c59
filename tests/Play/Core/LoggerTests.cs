using VexoGame.Base;

namespace VexoGame.Tests.Play.Core;

public sealed class LoggerTests : IDisposable
{
    readonly TextWriter _console = Console.Out;
    readonly ManualResetEventSlim _released = new();
    readonly List<object?> _heard = [];

    public LoggerTests() => Logger.Listener += Hear;

    public void Dispose()
    {
        Logger.Listener -= Hear;
        _released.Set();
        Console.SetOut(_console);
        Logger.Setup();
        Logger.Clean();
    }

    /// <summary>The games of other tests may still be ending, and say so.</summary>
    void Hear(Logger.LogDescriptor record)
    {
        if (record.Message is "first" or "second" or "after the end")
            _heard.Add(record.Message);
    }

    /// <summary>A console on which every line has the same fate.</summary>
    sealed class Broken(Action fate) : StringWriter
    {
        public override void WriteLine(string? value) => fate();
    }

    [Fact]
    public void A_terminal_that_has_gone_ends_nothing()
    {
        Console.SetOut(new Broken(() => throw new IOException("Input/output error")));
        Logger.Setup();
        Logger.Log("first");
        Logger.Log("second");
        Logger.Clean();
        Logger.Log("after the end");
        Assert.Equal(["first", "second"], _heard);
    }

    [Fact]
    public async Task A_terminal_that_was_told_to_wait_holds_nobody_up()
    {
        Console.SetOut(new Broken(_released.Wait));
        Logger.Setup();
        Logger.Log("held up"); // it may be written during another test
        var ending = Task.Run(
            () =>
            {
                Logger.Clean();
                Logger.Log("let go");
            },
            TestContext.Current.CancellationToken
        );
        await ending.WaitAsync(TimeSpan.FromSeconds(20), TestContext.Current.CancellationToken);
    }
}
