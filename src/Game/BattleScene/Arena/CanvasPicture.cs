using SkiaSharp;
using VexoGame.UI;
using static System.MathF;

namespace VexoGame.BattleScene.Arena;

/// <summary>
/// What is printed on the ring's canvas: border, rays, the game's name, and the scuffs of many fights.
/// </summary>
static class CanvasPicture
{
    const int Size = 1024;
    const int Middle = Size / 2;

    public static void Paint(SKCanvas canvas, Venue venue)
    {
        using var brush = new SKPaint { IsAntialias = true };
        brush.Shader = SKShader.CreateRadialGradient(
            new(Middle, Middle),
            640,
            [new SKColor(0xFFF1ECF7), new SKColor(0xFFBDB2D6)],
            SKShaderTileMode.Clamp
        );
        canvas.DrawRect(0, 0, Size, Size, brush);
        brush.Shader = null;
        Frame(canvas, brush, 30, 26, 0xFF000000 | venue.Cloth);
        Frame(canvas, brush, 52, 6, 0xFFFFC53D);
        Rays(canvas, brush, venue);
        Name(canvas, 250);
        Scuffs(canvas, brush);
        Light(canvas, brush);
    }

    /// <summary>The pool of light over the ring never moves, so it is painted on.</summary>
    static void Light(SKCanvas canvas, SKPaint brush)
    {
        const float metre = Size / (2 * ArenaPlan.HalfRing);
        const float reach = 4.6f;
        const int steps = 12;
        var colours = new SKColor[steps + 1];
        for (int step = 0; step <= steps; step++)
        {
            float pool = 1 - Bodies.Field.Fade(1.5f, 5.2f, reach * step / steps);
            float bright = 0.65f + 0.72f * pool;
            float warm = Min(1, pool + 0.25f);
            byte Channel(float cool, float warmed, float cloth) =>
                (byte)Min(255, 255 * bright * cloth * float.Lerp(cool, warmed, warm));
            colours[step] = new(Channel(0.72f, 1.06f, 0.66f), Channel(0.66f, 1, 0.62f), Channel(1.15f, 0.94f, 0.72f));
        }
        brush.Color = SKColors.White;
        brush.BlendMode = SKBlendMode.Multiply;
        brush.Shader = SKShader.CreateRadialGradient(
            new(Middle, Middle + 0.2f * metre),
            reach * metre,
            colours,
            SKShaderTileMode.Clamp
        );
        canvas.DrawRect(0, 0, Size, Size, brush);
    }

    static void Frame(SKCanvas canvas, SKPaint brush, float inset, float width, uint colour)
    {
        brush.Style = SKPaintStyle.Stroke;
        brush.StrokeWidth = width;
        brush.Color = new SKColor(colour);
        canvas.DrawRect(inset, inset, Size - 2 * inset, Size - 2 * inset, brush);
        brush.Style = SKPaintStyle.Fill;
    }

    static void Rays(SKCanvas canvas, SKPaint brush, Venue venue)
    {
        const int count = 24;
        const float reach = 330;
        for (int ray = 0; ray < count; ray++)
        {
            brush.Color = new SKColor(0x96000000 | (ray % 2 == 0 ? venue.Rays : venue.Cloth));
            float from = ray * 2 * PI / count;
            float to = from + 2 * PI / count;
            using var path = new SKPath();
            path.MoveTo(Middle, Middle);
            path.LineTo(Middle + Cos(from) * reach, Middle + Sin(from) * reach);
            path.LineTo(Middle + Cos(to) * reach, Middle + Sin(to) * reach);
            path.Close();
            canvas.DrawPath(path, brush);
        }
    }

    static void Name(SKCanvas canvas, float size)
    {
        canvas.Save();
        canvas.Translate(Middle, Middle - 12);
        Logo.Draw(canvas, size);
        canvas.Restore();
    }

    static void Scuffs(SKCanvas canvas, SKPaint brush)
    {
        var random = new Random(3);
        for (int scuff = 0; scuff < 260; scuff++)
        {
            brush.Color = new SKColor(0x5A, 0x4A, 0x80, (byte)random.Next(6, 22));
            canvas.Save();
            canvas.RotateDegrees(random.Next(360), Middle, Middle);
            canvas.DrawRoundRect(
                random.Next(1000),
                random.Next(1000),
                random.Next(10, 90),
                random.Next(2, 6),
                3,
                3,
                brush
            );
            canvas.Restore();
        }
    }
}
