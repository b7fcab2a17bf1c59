using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>The shimmer of a collector's card, over the pictures of wrestlers who have ascended.</summary>
sealed class Foil : Node
{
    static readonly SKColor[] _shimmer =
    [
        Theme.Cyan.WithAlpha(0),
        Theme.Cyan.WithAlpha(110),
        Theme.Pink.WithAlpha(70),
        Theme.Gold.WithAlpha(100),
        Theme.Gold.WithAlpha(0),
    ];

    public Foil(Func<bool> hasAscended) => Bind(() => Shown = hasAscended());

    protected override void Paint(SKCanvas canvas)
    {
        const float length = 170;
        using var paint = new SKPaint { BlendMode = SKBlendMode.Screen };
        using var shimmer = SKShader.CreateLinearGradient(
            new(0, 0),
            new(length, length * 0.6f),
            _shimmer,
            SKShaderTileMode.Repeat
        );
        paint.Shader = shimmer;
        canvas.DrawRect(SKRect.Create(Inner), paint);
    }
}
