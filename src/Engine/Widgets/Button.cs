using SkiaSharp;

namespace VexoGame.Engine;

/// <summary>Anything that can be tapped. Taps are ignored until what the last one started has ended.</summary>
public class Button : Node
{
    readonly Func<Task> _tapped;
    Spring _size = new(1);

    public Button(Func<Task> tapped)
    {
        _tapped = tapped;
        Solid = true;
    }

    public bool Enabled { get; set; } = true;
    public bool IsBusy { get; private set; }

    protected override void OnFrame(float seconds)
    {
        if (!_size.Rests)
            Scale = _size.Move(Stage!.RealSeconds);
    }

    protected internal override void OnPress(SKPoint point) => _size.Target = 0.93f;

    protected internal override void OnRelease(SKPoint point, bool tapped)
    {
        _size.Target = 1;
        _size.Speed = tapped ? 2.2f : 0;
        if (tapped && Enabled && !IsBusy)
            Stage.Run(Tap);
    }

    async Task Tap()
    {
        IsBusy = true;
        try
        {
            await _tapped();
        }
        finally
        {
            IsBusy = false;
        }
    }
}
