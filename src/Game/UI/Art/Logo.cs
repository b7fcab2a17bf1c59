using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.UI;

/// <summary>The game's name, as it stands on the menu and on the canvas of every ring.</summary>
public sealed class Logo : Node
{
    const string Word = "RUCKUS";
    const string Ribbon = "CARD-SLAM WRESTLING";

    static readonly Lazy<SKTypeface> _letters = new(() =>
        SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "assets", "fonts", "anton-400.ttf"))
    );

    static readonly SKMatrix _slant = SKMatrix.CreateSkew(-0.18f, 0);

    readonly float _size;

    public Logo(float size)
    {
        _size = size;
        (Width, Height, Cached) = (size * 2.9f, size * 1.5f, true);
    }

    protected override void Paint(SKCanvas canvas)
    {
        canvas.Translate(Inner.Width / 2, Inner.Height * 0.42f);
        Draw(canvas, _size);
    }

    /// <summary>Around the origin.</summary>
    public static void Draw(SKCanvas canvas, float size)
    {
        canvas.Save();
        canvas.Concat(_slant);
        DrawLetters(canvas, Word, size);
        DrawRibbon(canvas, size);
        canvas.Restore();
    }

    /// <summary>The first letter on a tile, for where the whole name would be too small to read.</summary>
    public static SKBitmap Icon(int pixels)
    {
        var icon = new SKBitmap(pixels, pixels);
        using var canvas = new SKCanvas(icon);
        using var tile = new SKPaint { IsAntialias = true, Color = Theme.Violet };
        canvas.Clear();
        canvas.DrawRoundRect(SKRect.Create(pixels, pixels), pixels * 0.2f, pixels * 0.2f, tile);
        canvas.Translate(pixels * 0.48f, pixels * 0.53f);
        canvas.Concat(_slant);
        canvas.Scale(1.25f, 1);
        DrawLetters(canvas, Word[..1], pixels * 0.76f);
        return icon;
    }

    static void DrawLetters(SKCanvas canvas, string word, float size)
    {
        using var brush = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        using var font = new SKFont(_letters.Value, size);
        using var name = font.GetTextPath(word, new SKPoint(-font.MeasureText(word) / 2, size * 0.36f));
        brush.Style = SKPaintStyle.Stroke;
        Stroke(0.20f, Theme.Ink);
        canvas.Translate(size * 0.03f, size * 0.05f);
        Stroke(0.20f, Theme.Ink);
        canvas.Translate(-size * 0.03f, -size * 0.05f);
        Stroke(0.09f, SKColors.White);
        brush.Style = SKPaintStyle.Fill;
        using var gold = SKShader.CreateLinearGradient(
            new(0, -size * 0.5f),
            new(0, size * 0.4f),
            [new(0xFFFFE98A), Theme.Gold, new(0xFFFF7A2E), Theme.Red],
            [0, 0.42f, 0.46f, 1],
            SKShaderTileMode.Clamp
        );
        brush.Shader = gold;
        canvas.DrawPath(name, brush);

        void Stroke(float width, SKColor colour)
        {
            (brush.StrokeWidth, brush.Color) = (size * width, colour);
            canvas.DrawPath(name, brush);
        }
    }

    static void DrawRibbon(SKCanvas canvas, float size)
    {
        using var brush = new SKPaint { IsAntialias = true, Color = Theme.Ink };
        using var font = new SKFont(_letters.Value, size * 0.19f);
        float half = font.MeasureText(Ribbon) / 2;
        var ground = SKRect.Create(-half - size * 0.12f, size * 0.50f, 2 * half + size * 0.24f, size * 0.30f);
        canvas.DrawRoundRect(ground, size * 0.03f, size * 0.03f, brush);
        brush.Color = Theme.Cyan;
        canvas.DrawText(Ribbon, -half, size * 0.72f, font, brush);
    }
}
