using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI.Scenes;

/// <summary>Hides the change of scenes: behind a dark sheet, or behind the last picture of the scene that ends.</summary>
sealed class Curtain : Picture
{
    SKImage? _lastFrame;

    public Curtain()
        : base(null) => (Shown, Solid, Layer) = (false, true, UILayer.Loading - 1);

    public async Task Fade(float seconds, float from, float to)
    {
        Shown = true;
        await Animate(seconds, t => Opacity = from + (to - from) * t, Ease.Linear, real: true);
        Shown = to > 0;
    }

    /// <summary>Keeps what is on the screen, so that it stays there while the next scene is prepared.</summary>
    public async Task HoldFrame()
    {
        await EndOfFrame();
        var size = new SKSizeI(
            (int)(Stage.Canvas.Width * Stage!.PixelsPerUnit),
            (int)(Stage.Canvas.Height * Stage.PixelsPerUnit)
        );
        var frame = Stage.TakePicture(size, canvas => Stage.Paint(canvas, size.Width, size.Height));
        _lastFrame?.Dispose();
        _lastFrame = frame;
        Texture = new Texture(() => _lastFrame);
        (Opacity, Shown) = (1, true);
    }

    public void DropFrame()
    {
        if (_lastFrame == null)
            return;
        (Shown, Texture) = (false, null);
        _lastFrame.Dispose();
        _lastFrame = null;
    }
}
