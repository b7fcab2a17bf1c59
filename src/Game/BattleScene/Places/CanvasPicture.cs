using SkiaSharp;
using VexoGame.UI;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.BattleScene.Places;

/// <summary>The ring's canvas from above: the venue's mat, the game's name, and the scuffs of many fights.</summary>
static class CanvasPicture
{
    public const int Size = 1024;
    const int Middle = Size / 2;
    const float Metre = Size / Mats.Size;

    public static void Paint(SKCanvas canvas, Venue venue)
    {
        using var brush = new SKPaint { IsAntialias = true };
        canvas.Save();
        canvas.Scale(Metre);
        using (var mat = new Brush(canvas))
            venue.Mat(mat);
        canvas.Restore();
        canvas.Save();
        canvas.Translate(Middle, Middle - 12);
        Logo.Draw(canvas, 250);
        canvas.Restore();
        Scuffs(canvas, brush);
        Light(canvas, brush);
    }

    /// <summary>The pool of light over the ring never moves, so it is painted on.</summary>
    static void Light(SKCanvas canvas, SKPaint brush)
    {
        const float reach = 4.6f;
        const int steps = 12;
        var colours = new SKColor[steps + 1];
        for (int step = 0; step <= steps; step++)
        {
            float pool = 1 - Field.Fade(1.5f, 5.2f, reach * step / steps);
            float bright = 0.65f + 0.72f * pool;
            float warm = Min(1, pool + 0.25f);
            byte Channel(float cool, float warmed, float cloth) =>
                (byte)Min(255, 255 * bright * cloth * float.Lerp(cool, warmed, warm));
            colours[step] = new(Channel(0.72f, 1.06f, 0.66f), Channel(0.66f, 1, 0.62f), Channel(1.15f, 0.94f, 0.72f));
        }
        brush.Color = SKColors.White;
        brush.BlendMode = SKBlendMode.Multiply;
        using var light = SKShader.CreateRadialGradient(
            new(Middle, Middle + 0.2f * Metre),
            reach * Metre,
            colours,
            SKShaderTileMode.Clamp
        );
        brush.Shader = light;
        canvas.DrawRect(0, 0, Size, Size, brush);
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
