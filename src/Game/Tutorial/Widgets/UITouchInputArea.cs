using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.Tutorial.Widgets;

/// <summary>Takes every tap that reaches it, and looks like nothing.</summary>
class UITouchInputArea(Action onClick) : Node
{
    protected override void OnRelease(SKPoint point, bool tapped)
    {
        if (tapped)
            onClick();
    }
}
