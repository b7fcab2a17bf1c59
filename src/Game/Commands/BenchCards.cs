using SkiaSharp;
using VexoGame.Engine;

namespace VexoGame.Commands;

/// <summary>Cards as heavy as a roster's, in a scrolling grid.</summary>
sealed class BenchCards : Node
{
    static readonly Face Barlow = new(Path.Combine(AppContext.BaseDirectory, "assets/fonts/barlow-condensed-700.ttf"));
    static readonly TextLook Words = new(Barlow, 34, SKColors.White) { Outline = 3, Slant = 0.1f };

    protected override void OnCreate()
    {
        Cached = true;
        Back = new Look { Top = new(0xFF3A1E8C), Bottom = new(0x400B0A1A), Radius = 0 };
        var cards = new Grid(6, 22);
        for (int i = 0; i < 60; i++)
            cards.Add(Card(i));
        Add(new Scroll(cards) { Padding = new(46, 140, 46, 0) });
    }

    static Node Card(int index)
    {
        var colour = SKColor.FromHsv(index * 37 % 360, 70, 80);
        var look = new Look { Top = colour, Bottom = new(0xFF120B2E), Dots = 0.1f, Shadow = true, Border = colour, BorderWidth = 5 };
        var stack = new Line(down: true) { Back = look, Height = 360, Cached = true, Padding = new(14, 14, 14, 14) };
        return stack.Add(
            new Picture(new Texture(() => Portrait(colour))) { Grow = 1 },
            new Label($"WRESTLER {index}", Words) { Align = Side.Middle },
            new Label("LEVEL 12", Words),
            new Label($"{index * 137 + 1200} POWER", Words) { Align = Side.End }
        );
    }

    static SKImage Portrait(SKColor colour)
    {
        using var surface = SKSurface.Create(new SKImageInfo(512, 512));
        using var paint = new SKPaint { IsAntialias = true, Color = colour.WithAlpha(200) };
        surface.Canvas.DrawOval(256, 480, 220, 200, paint);
        surface.Canvas.DrawCircle(256, 200, 110, paint);
        return surface.Snapshot();
    }
}
