using SkiaSharp;
using VexoGame.Engine;
using VexoGame.UI;

namespace VexoGame.BattleScene.Result;

/// <summary>Falls from the roof for whoever has won.</summary>
sealed class Confetti : Node
{
    const int Pieces = 110;

    static readonly SKColor[] _colours = [Theme.Gold, Theme.Cyan, Theme.Violet, Theme.Red, Theme.White];
    static readonly SKPaint[] _paints = [.. _colours.Select(colour => new SKPaint { Color = colour })];

    float _time;

    public Confetti() => Touchable = false;

    protected override void OnFrame(float seconds)
    {
        _time += Stage!.RealSeconds;
        Repaint();
    }

    /// <summary>Every piece has a way of its own, told by its number alone.</summary>
    protected override void Paint(SKCanvas canvas)
    {
        for (int piece = 0; piece < Pieces; piece++)
        {
            float Own(float factor) => piece * factor % 1;
            float fall = (_time * (90 + 110 * Own(0.618f)) + Own(0.377f) * 1400) % (Inner.Height + 300) - 150;
            float x = Own(0.7321f) * Inner.Width + 40 * MathF.Sin(_time * (1 + Own(0.271f)) + piece);
            float width = 4 + 10 * MathF.Abs(MathF.Sin(_time * (3 + 3 * Own(0.414f)) + piece));
            canvas.DrawRect(x, fall, width, 11, _paints[piece % _paints.Length]);
        }
    }
}
