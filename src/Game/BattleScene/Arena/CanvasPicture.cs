using SkiaSharp;
using static System.MathF;

namespace VexoGame.BattleScene.Arena;

/// <summary>What is printed on the ring's canvas: border, rays, the game's name, and the scuffs of many fights.</summary>
static class CanvasPicture
{
    const int Size = 1024;
    const int Middle = Size / 2;

    static readonly string _fontFile = Path.Combine(AppContext.BaseDirectory, "assets/fonts/anton-400.ttf");

    public static void Paint(SKCanvas canvas)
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
        Frame(canvas, brush, 30, 26, 0xFF3A1E8C);
        Frame(canvas, brush, 52, 6, 0xFFFFC53D);
        Rays(canvas, brush);
        Name(canvas, brush, 250);
        Scuffs(canvas, brush);
    }

    static void Frame(SKCanvas canvas, SKPaint brush, float inset, float width, uint colour)
    {
        brush.Style = SKPaintStyle.Stroke;
        brush.StrokeWidth = width;
        brush.Color = new SKColor(colour);
        canvas.DrawRect(inset, inset, Size - 2 * inset, Size - 2 * inset, brush);
        brush.Style = SKPaintStyle.Fill;
    }

    static void Rays(SKCanvas canvas, SKPaint brush)
    {
        const int count = 24;
        const float reach = 330;
        for (int ray = 0; ray < count; ray++)
        {
            brush.Color = new SKColor(ray % 2 == 0 ? 0x964B2BC0 : 0x963A1E8C);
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

    static void Name(SKCanvas canvas, SKPaint brush, float size)
    {
        using var face = SKTypeface.FromFile(_fontFile);
        canvas.Save();
        canvas.Translate(Middle, Middle - 12);
        canvas.Concat(SKMatrix.CreateSkew(-0.18f, 0));
        using var font = new SKFont(face, size);
        using var letters = font.GetTextPath("RUCKUS", new SKPoint(-font.MeasureText("RUCKUS") / 2, size * 0.36f));
        brush.StrokeJoin = SKStrokeJoin.Round;
        brush.Style = SKPaintStyle.Stroke;
        Stroke(size * 0.20f, 0xFF0B0A1A);
        canvas.Translate(size * 0.03f, size * 0.05f);
        Stroke(size * 0.20f, 0xFF0B0A1A);
        canvas.Translate(-size * 0.03f, -size * 0.05f);
        Stroke(size * 0.09f, 0xFFFFFFFF);
        brush.Style = SKPaintStyle.Fill;
        brush.Shader = SKShader.CreateLinearGradient(
            new(0, -size * 0.5f),
            new(0, size * 0.4f),
            [new SKColor(0xFFFFE98A), new SKColor(0xFFFFC53D), new SKColor(0xFFFF7A2E), new SKColor(0xFFFF3B5C)],
            [0, 0.42f, 0.46f, 1],
            SKShaderTileMode.Clamp
        );
        canvas.DrawPath(letters, brush);
        brush.Shader = null;
        Ribbon(canvas, brush, face, size);
        canvas.Restore();

        void Stroke(float width, uint colour)
        {
            brush.StrokeWidth = width;
            brush.Color = new SKColor(colour);
            canvas.DrawPath(letters, brush);
        }
    }

    static void Ribbon(SKCanvas canvas, SKPaint brush, SKTypeface face, float size)
    {
        const string text = "CARD-SLAM WRESTLING";
        using var font = new SKFont(face, size * 0.19f);
        float half = font.MeasureText(text) / 2;
        brush.Color = new SKColor(0xFF0B0A1A);
        var ribbon = SKRect.Create(-half - size * 0.12f, size * 0.50f, 2 * half + size * 0.24f, size * 0.30f);
        canvas.DrawRoundRect(ribbon, size * 0.03f, size * 0.03f, brush);
        brush.Color = new SKColor(0xFF2BD9FE);
        canvas.DrawText(text, -half, size * 0.72f, font, brush);
    }

    static void Scuffs(SKCanvas canvas, SKPaint brush)
    {
        var random = new Random(3);
        for (int scuff = 0; scuff < 260; scuff++)
        {
            brush.Color = new SKColor(0x5A, 0x4A, 0x80, (byte)random.Next(6, 22));
            canvas.Save();
            canvas.RotateDegrees(random.Next(360), Middle, Middle);
            canvas.DrawRoundRect(random.Next(1000), random.Next(1000), random.Next(10, 90), random.Next(2, 6), 3, 3, brush);
            canvas.Restore();
        }
    }
}
