using SkiaSharp;
using VexoGame.Engine;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>Light behind what is celebrated: it swells and ebbs, and stars twinkle in it.</summary>
public sealed class Shine : Node
{
    const int Rays = 14;
    const float Reach = 160;
    const float Swelling = 0.3f;

    static readonly SKPoint[] _stars = [new(-150, -42), new(-112, 34), new(118, -52), new(152, 26)];
    static readonly SKShader _gold = SKShader.CreateRadialGradient(
        default,
        Reach,
        [Theme.Gold.WithAlpha(170), Theme.Gold.WithAlpha(0)],
        SKShaderTileMode.Clamp
    );
    static readonly SKPaint _light = new() { IsAntialias = true, Shader = _gold };
    static readonly SKPath _rays = DrawRays();

    float _time;

    public Shine() =>
        Add(
            _stars.Select(
                (place, i) =>
                    Icon("round-star", 26 + i % 2 * 10, Theme.Star)
                        .Middle()
                        .Moved(place.X, place.Y)
                        .With(star => star.Bind(() => star.Opacity = Wave(_time + i * 0.7f)))
            )
        );

    protected override void OnFrame(float seconds)
    {
        _time += Stage!.RealSeconds;
        Scale = 1 + Swelling * Wave(_time);
    }

    /// <summary>From 0 to 1 in a second, and back in another.</summary>
    static float Wave(float time) => 0.5f - 0.5f * MathF.Cos(time * MathF.PI);

    protected override void Paint(SKCanvas canvas)
    {
        canvas.Translate(Inner.Width / 2, Inner.Height / 2);
        canvas.DrawPath(_rays, _light);
        canvas.Translate(-Inner.Width / 2, -Inner.Height / 2);
    }

    static SKPath DrawRays()
    {
        var rays = new SKPath();
        for (int ray = 0; ray < Rays; ray++)
            rays.AddPoly([default, Towards(ray), Towards(ray + 0.5f)], close: true);
        return rays;
    }

    static SKPoint Towards(float ray)
    {
        var (sin, cos) = MathF.SinCos(ray * MathF.Tau / Rays);
        return new(cos * Reach, sin * Reach);
    }
}
