using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.Boot.Loading;

/// <summary>The hall before the show: searching lights, a crowd that can't keep still, and the ring in front.</summary>
sealed class Ringside : Node
{
    const float CrowdTop = 560;
    const float MatTop = 800;
    const float LeftPost = 250;
    const float RightPost = 1670;

    static readonly (float X, float Swing, float Pace, SKColor Colour)[] _lights =
    [
        (360, 330, 0.50f, Theme.Violet),
        (960, 420, 0.37f, Theme.Cyan),
        (1560, 330, 0.44f, Theme.Pink),
    ];

    static readonly (float Y, SKColor Colour)[] _ropes = [(610, Theme.Cyan), (672, Theme.White), (734, Theme.Red)];

    readonly SKPaint _paint = new() { IsAntialias = true };
    readonly SKPath _path = new();
    readonly SKImage[] _crowd = [DrawCrowd(1, 0xFF2B1A66), DrawCrowd(2, 0xFF1B1044)];
    readonly SKShader _beam = SKShader.CreateLinearGradient(
        default,
        new(0, 900),
        [SKColors.White.WithAlpha(120), SKColors.White.WithAlpha(0)],
        SKShaderTileMode.Clamp
    );
    readonly SKShader _mat = SKShader.CreateLinearGradient(
        new(0, MatTop),
        new(0, 1080),
        [new(0xFF4A30B4), new(0xFF1B1044)],
        SKShaderTileMode.Clamp
    );
    Spring _shake = new(0, 900, 9);
    float _time;

    /// <summary>Something heavy has landed in the ring.</summary>
    public void Shake() => _shake.Speed = 900;

    protected override void OnFrame(float seconds)
    {
        _time += Stage!.RealSeconds;
        _shake.Move(Stage.RealSeconds);
        Repaint();
    }

    protected override void Paint(SKCanvas canvas)
    {
        foreach (var (x, swing, pace, colour) in _lights)
            PaintBeam(canvas, x, MathF.Sin(_time * pace + x) * swing, colour);
        for (int row = 0; row < _crowd.Length; row++)
        {
            float jump = MathF.Abs(MathF.Sin(_time * (2.3f + row * 0.6f) + row)) * 14;
            canvas.DrawImage(_crowd[row], -20 + MathF.Sin(_time + row * 2) * 8, CrowdTop + row * 70 - jump);
        }
        PaintRing(canvas);
    }

    void PaintBeam(SKCanvas canvas, float x, float swing, SKColor colour)
    {
        _path.Rewind();
        _path.AddPoly(
            [new(x - 14, -20), new(x + 14, -20), new(x + swing + 190, 900), new(x + swing - 190, 900)],
            close: true
        );
        using var tint = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
        (_paint.Shader, _paint.ColorFilter, _paint.BlendMode) = (_beam, tint, SKBlendMode.Plus);
        canvas.DrawPath(_path, _paint);
        (_paint.Shader, _paint.ColorFilter, _paint.BlendMode) = (null, null, SKBlendMode.SrcOver);
    }

    void PaintRing(SKCanvas canvas)
    {
        _path.Rewind();
        _path.AddPoly([new(LeftPost, MatTop), new(RightPost, MatTop), new(1990, 1100), new(-70, 1100)], close: true);
        _paint.Shader = _mat;
        canvas.DrawPath(_path, _paint);
        _paint.Shader = null;
        Bar(canvas, LeftPost - 30, MatTop - 6, RightPost - LeftPost + 60, 12, Theme.Gold);
        foreach (var (y, colour) in _ropes)
        {
            Rope(canvas, y + 5, Theme.Ink, 13);
            Rope(canvas, y, colour, 9);
        }
        foreach (float x in new[] { LeftPost, RightPost })
        {
            Bar(canvas, x - 15, 572, 30, MatTop - 572, Theme.Ink);
            Bar(canvas, x - 9, 572, 18, MatTop - 572, Theme.Gold);
            foreach (var (y, colour) in _ropes)
            {
                Bar(canvas, x - 29, y - 24, 58, 48, Theme.Ink);
                Bar(canvas, x - 24, y - 19, 48, 38, colour);
            }
        }
    }

    void Rope(SKCanvas canvas, float y, SKColor colour, float width)
    {
        _path.Rewind();
        _path.MoveTo(LeftPost, y);
        _path.QuadTo((LeftPost + RightPost) / 2, y + 8 + _shake.Value, RightPost, y);
        (_paint.Style, _paint.StrokeWidth, _paint.Color) = (SKPaintStyle.Stroke, width, colour);
        canvas.DrawPath(_path, _paint);
        _paint.Style = SKPaintStyle.Fill;
    }

    void Bar(SKCanvas canvas, float x, float y, float width, float height, SKColor colour)
    {
        _paint.Color = colour;
        canvas.DrawRoundRect(x, y, width, height, 6, 6, _paint);
    }

    /// <summary>One row of people; every third has the arms up.</summary>
    static SKImage DrawCrowd(int seed, uint colour)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1960, 330));
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = colour,
            StrokeWidth = 20,
            StrokeCap = SKStrokeCap.Round,
        };
        var random = new Base.SeededRandom(seed);
        for (float x = seed * 20; x < 1960; x += 62 + random.Next(0, 26))
        {
            float top = 70 + random.Next(0, 34);
            surface.Canvas.DrawCircle(x, top, 24, paint);
            surface.Canvas.DrawRoundRect(x - 46, top + 28, 92, 300, 30, 30, paint);
            if (random.Next(0, 3) > 0)
                continue;
            surface.Canvas.DrawLine(x - 28, top + 44, x - 40 - random.Next(0, 12), top - 46, paint);
            surface.Canvas.DrawLine(x + 28, top + 44, x + 40 + random.Next(0, 12), top - 46, paint);
        }
        return surface.Snapshot();
    }

    protected override void OnEnd()
    {
        foreach (var row in _crowd)
            row.Dispose();
        _beam.Dispose();
        _mat.Dispose();
        _path.Dispose();
        _paint.Dispose();
    }
}
