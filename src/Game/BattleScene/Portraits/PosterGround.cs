using SkiaSharp;
using VexoGame.UI;

namespace VexoGame.BattleScene.Portraits;

/// <summary>
/// What a match's poster is printed on: its arena in the colours of two corners, under rays, and split by a bolt.
/// It is painted in the background, so it shares no brush with the pages.
/// </summary>
static class PosterGround
{
    const int Rays = 32;
    const float DotStep = 15;

    /// <summary>From above the upper edge to below the lower one.</summary>
    static readonly SKPoint[] _bolt =
    [
        new(1130, -40),
        new(985, 330),
        new(1052, 318),
        new(868, 770),
        new(935, 758),
        new(790, 1120),
    ];

    static readonly (SKColor Colour, float Width, float Blur)[] _strokes =
    [
        (Theme.White.WithAlpha(190), 100, 30),
        (Theme.Ink, 56, 0),
        (Theme.Gold, 36, 0),
        (SKColors.White, 16, 0),
    ];

    /// <param name="arena">As large as the poster.</param>
    public static void Paint(SKCanvas canvas, SKImage arena)
    {
        PaintCorner(canvas, arena, 0, Theme.Cyan);
        PaintCorner(canvas, arena, arena.Width, Theme.Red);
        using var line = new SKPath();
        line.AddPoly(_bolt, close: false);
        foreach (var (colour, width, blur) in _strokes)
        {
            using var haze = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null;
            using var brush = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeMiter = 9,
                StrokeWidth = width,
                Color = colour,
                MaskFilter = haze,
            };
            canvas.DrawPath(line, brush);
        }
    }

    static void PaintCorner(SKCanvas canvas, SKImage arena, float edge, SKColor colour)
    {
        using var corner = new SKPath();
        corner.AddPoly([new(edge, -40), .. _bolt, new(edge, 1120)], close: true);
        canvas.Save();
        canvas.ClipPath(corner, antialias: true);
        using var light = new SKPaint { IsAntialias = true };
        using var ground = SKShader.CreateLinearGradient(
            default,
            new(0, arena.Height),
            [Theme.Lighter(colour, 0.15f), Theme.Darker(colour, 0.72f)],
            SKShaderTileMode.Clamp
        );
        light.Shader = ground;
        canvas.DrawPaint(light);
        (light.Shader, light.BlendMode) = (null, SKBlendMode.Overlay);
        canvas.DrawImage(arena, 0, 0, light);
        (light.BlendMode, light.Color) = (SKBlendMode.Plus, Theme.White.WithAlpha(45));
        using var rays = RaysFrom(arena.Width / 2f, arena.Height / 2f);
        canvas.DrawPath(rays, light);
        using var dots = DotsOn(arena.Info.Rect);
        canvas.DrawPath(dots, light);
        canvas.Restore();
    }

    static SKPath RaysFrom(float x, float y)
    {
        SKPoint Towards(float ray)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / Rays);
            return new(x + cos * 1500, y + sin * 1500);
        }
        var rays = new SKPath();
        for (float ray = 0.5f; ray < Rays; ray += 2)
            rays.AddPoly([new(x, y), Towards(ray), Towards(ray + 1)], close: true);
        return rays;
    }

    /// <summary>As on printed paper, larger towards the foot.</summary>
    static SKPath DotsOn(SKRectI paper)
    {
        var dots = new SKPath();
        for (int row = 0; row * DotStep / 2 < paper.Height; row++)
        for (float x = row % 2 * DotStep / 2; x < paper.Width; x += DotStep)
            dots.AddCircle(x, row * DotStep / 2, DotStep * 0.27f * row * DotStep / 2 / paper.Height);
        return dots;
    }
}
