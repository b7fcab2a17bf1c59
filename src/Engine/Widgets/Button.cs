using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Anything that can be tapped. Taps are ignored until what the last one started has ended.</summary>
public class Button : Node
{
    readonly Func<Task>? _tapped;
    Spring _size = new(1);

    public Button(Func<Task>? tapped = null)
    {
        _tapped = tapped;
        Solid = true;
    }

    /// <summary>Raised when a tap was taken, before it does its work.</summary>
    public event Action? Tapped;

    public bool Enabled { get; set; } = true;
    public bool IsBusy { get; private set; }

    protected virtual Task OnTap() => _tapped?.Invoke() ?? Task.CompletedTask;

    protected override void OnFrame(float seconds)
    {
        if (!_size.Rests)
            Scale = _size.Move(Stage!.RealSeconds);
    }

    protected internal override void OnPress(SKPoint point) => _size.Target = Enabled ? 0.93f : 1;

    protected internal override void OnRelease(SKPoint point, bool tapped)
    {
        _size.Target = 1;
        if (!tapped)
            return;
        _size.Speed = Enabled ? 2.2f : -0.8f; // a locked one flinches, so that the tap was not for nothing
        if (!Enabled || IsBusy)
            return;
        Tapped?.Invoke();
        Stage.Run(Tap);
    }

    async Task Tap()
    {
        IsBusy = true;
        try
        {
            await OnTap();
        }
        finally
        {
            IsBusy = false;
        }
    }
}
