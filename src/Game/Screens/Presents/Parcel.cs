using SkiaSharp;
using VexoGame.Engine;
using VexoGame.Services;
using VexoGame.UI;

namespace VexoGame.Screens.Presents;

/// <summary>A present in its paper: gold for today, grey for a day that was missed.</summary>
sealed class Parcel : Node
{
    const float TearSeconds = 0.3f;
    const float ShakePause = 3;
    const float ShakeSeconds = 0.55f;

    static readonly SKPaint _band = new() { IsAntialias = true };

    readonly SKColor _ribbon;
    readonly bool _isForTomorrow;
    double _shakenAt = double.NegativeInfinity;

    public Parcel(EDailyLoginStatus status)
    {
        (Name, Touchable) = ("Parcel", false);
        _isForTomorrow = status == EDailyLoginStatus.Not_Active;
        var paper = status switch
        {
            EDailyLoginStatus.Available => Theme.Orange,
            EDailyLoginStatus.Blocked => Theme.Muted,
            _ => Theme.Violet,
        };
        _ribbon = status == EDailyLoginStatus.Available ? Theme.Red : Theme.Lighter(paper, 0.35f);
        Back = Theme.Card(paper);
    }

    /// <summary>Something in it wants out.</summary>
    public bool Shakes { get; init; }

    /// <summary>Ends when the present can be seen.</summary>
    public async Task Tear()
    {
        UIHost.Current.Play(UISound.CardFlip);
        await Animate(TearSeconds, t => (Scale, Angle, Opacity) = (1 + t * 0.5f, t * 14, 1 - t), real: true);
    }

    /// <summary>For whoever can't wait.</summary>
    public void Shake() => _shakenAt = Stage!.RealNow;

    /// <summary>What comes next gives a nod.</summary>
    protected override void OnStart()
    {
        if (_isForTomorrow)
            Stage.Run(() => Animate(ShakeSeconds, t => Shift = new(0, -26 * MathF.Sin(t * MathF.PI)), real: true));
    }

    protected override void OnFrame(float seconds)
    {
        double now = Stage!.RealNow;
        float time = (float)(Shakes ? now % ShakePause : now - _shakenAt);
        Angle = time < ShakeSeconds ? MathF.Sin(time * 40) * 4 * (1 - time / ShakeSeconds) : 0;
    }

    protected override void Paint(SKCanvas canvas)
    {
        var (width, height) = (Inner.Width, Inner.Height);
        float band = width * 0.13f;
        _band.Color = _ribbon;
        canvas.DrawRect((width - band) / 2, 0, band, height, _band);
        canvas.DrawRect(0, height * 0.42f, width, band, _band);
        foreach (int side in (int[])[-1, 1])
            Bow(canvas, new(width / 2, height * 0.42f + band / 2), side * width * 0.2f);
    }

    /// <summary>One loop of the bow, to the left or right of the knot.</summary>
    void Bow(SKCanvas canvas, SKPoint knot, float reach)
    {
        using var loop = new SKPath();
        float high = Math.Abs(reach);
        loop.MoveTo(knot);
        loop.CubicTo(knot.X + reach * 0.5f, knot.Y - high * 2, knot.X + reach * 2.6f, knot.Y - high, knot.X, knot.Y);
        loop.Close();
        _band.Color = Theme.Ink;
        canvas.Save();
        canvas.Translate(2, 5);
        canvas.DrawPath(loop, _band);
        canvas.Restore();
        _band.Color = Theme.Lighter(_ribbon, 0.25f);
        canvas.DrawPath(loop, _band);
    }
}
