using System.Collections.Concurrent;
using SkiaSharp;
using VexoGame.Base;

namespace VexoGame.Engine;

/// <summary>
/// The loop without a window: time, waits, layout, pointer, painting. A window turns it, or a test does.
/// It is the synchronization context of its thread, so whatever game code awaits comes back into the loop.
/// </summary>
public sealed partial class Stage : SynchronizationContext, IDisposable
{
    const float FixedSeconds = 0.02f;

    /// <summary>The canvas that all layout is made for, whatever the window's size.</summary>
    public static readonly SKSize Canvas = new(1920, 1080);

    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _posted = new();
    readonly Waits _waits = new();
    readonly Waits _frameEnds = new();
    readonly List<Node> _ended = [];
    readonly List<Node> _woken = [];
    readonly SynchronizationContext? _before = Current;
    float _fixedRest;

    public Stage()
    {
        SetSynchronizationContext(this);
        Pointer = new Pointer(this);
        Root.Enter(this);
        Root.Activate(true);
    }

    public Node Root { get; } = new();
    public Pointer Pointer { get; }

    /// <summary>Seconds of game time since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds since the start, paused or not.</summary>
    public double RealNow { get; private set; }

    /// <summary>What this frame lasted, paused or not: for widgets, which must feel alive in a paused game.</summary>
    public float RealSeconds { get; private set; }

    public long Frames { get; private set; }

    /// <summary>0 pauses the game, 1 is its normal speed.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>How fast a tester wants to see it all. No pause and no scene changes this.</summary>
    public float Pace { get; set; } = 1;

    public bool LayoutIsOld { get; set; } = true;

    /// <summary>Logs what goes wrong in the loop and plays on. Off, it ends the step, as tests want it.</summary>
    public bool SurvivesFaults { get; set; }

    /// <summary>Something has failed, and the loop went on without it.</summary>
    public event Action<Exception>? FaultSurvived;

    public override void Post(SendOrPostCallback d, object? state) => _posted.Enqueue((d, state));

    /// <summary>One frame up to its layout. Whoever draws it calls <see cref="EndFrame"/> afterwards.</summary>
    public void Step(float seconds)
    {
        RealSeconds = seconds;
        RealNow += seconds;
        float gameSeconds = seconds * TimeScale * Pace;
        Now += gameSeconds;
        Frames++;
        Pointer.Watch();
        RunPosted();
        for (_fixedRest += gameSeconds; _fixedRest >= FixedSeconds; _fixedRest -= FixedSeconds)
            Root.Tell(Node.FixedStep);
        Root.Frame(gameSeconds);
        _woken.Clear();
        _waits.Check();
        foreach (var node in _woken.Where(node => node.IsActive).ToArray())
            node.Refresh(); // or its first picture would show what it knew when it was hidden
        Root.Tell(Node.LateFrame);
        if (!LayoutIsOld)
            return;
        LayoutIsOld = false;
        Root.Place(SKRect.Create(Canvas));
    }

    /// <summary>What waits for the picture goes on, and what was destroyed is put away.</summary>
    public void EndFrame()
    {
        _frameEnds.Check();
        for (int i = 0; i < _ended.Count; i++)
            _ended[i].PutAway();
        _ended.Clear();
    }

    void RunPosted()
    {
        for (int left = _posted.Count; left > 0 && _posted.TryDequeue(out var job); left--)
            try
            {
                job.Call(job.State);
            }
            catch (Exception fault) when (Survives(fault)) { }
    }

    /// <summary>Starts what nobody awaits. That its node was destroyed is no fault.</summary>
    public static async void Run(Func<Task> routine)
    {
        try
        {
            await routine();
        }
        catch (OperationCanceledException) { }
    }

    internal bool Survives(Exception fault)
    {
        if (SurvivesFaults && fault is not OperationCanceledException)
        {
            Logger.LogException(fault, "[Stage] The game goes on without what failed");
            FaultSurvived?.Invoke(fault);
        }
        return SurvivesFaults;
    }

    internal Task Until(Node owner, Func<bool> condition) => _waits.Add(owner, condition);

    internal Task AtFrameEnd(Node owner) => _frameEnds.Add(owner, () => true);

    internal void Wake(Node node) => _woken.Add(node);

    internal void EndLater(Node node) => _ended.Add(node);

    internal void Forget(Node node)
    {
        Lower(node);
        Pointer.Forget(node);
        _waits.Cancel(node);
        _frameEnds.Cancel(node);
    }

    public void Dispose()
    {
        try
        {
            Root.Clear();
            EndFrame();
        }
        finally
        {
            SetSynchronizationContext(_before); // whoever awaits anything from now on would wait for ever
        }
    }
}
