using SkiaSharp;
using VexoGame.Wrestling;
using static System.MathF;

namespace VexoGame.BattleScene.Places;

/// <summary>What a ring's canvas is made of, in metres from its far left corner.</summary>
static class Mats
{
    public const float Size = 2 * RingSize.HalfRing;
    const float Middle = Size / 2;

    /// <summary>A bordered canvas with rays around its middle.</summary>
    public static Action<Brush> Rays(uint light, uint dark, uint cloth = 0xF1ECF7, uint edge = 0xFFC53D) =>
        brush =>
        {
            brush.Box(0, 0, Size, Size, cloth);
            Border(brush, dark, edge);
            Fan(brush, light, dark);
        };

    public static void Border(Brush brush, uint wide, uint thin)
    {
        brush.Frame(0.18f, 0.18f, Size - 0.36f, Size - 0.36f, 0.16f, wide);
        brush.Frame(0.31f, 0.31f, Size - 0.62f, Size - 0.62f, 0.04f, thin);
    }

    static void Fan(Brush brush, uint light, uint dark)
    {
        const int count = 24;
        const float reach = 1.97f;
        SKPoint At(float angle) => new(Middle + Cos(angle) * reach, Middle + Sin(angle) * reach);
        for (int ray = 0; ray < count; ray++)
            brush.Shape(
                ray % 2 == 0 ? light : dark,
                new SKPoint(Middle, Middle),
                At(ray * 2 * PI / count),
                At((ray + 1) * 2 * PI / count)
            );
    }

    /// <summary>Boards from left to right with dark gaps.</summary>
    public static void Boards(Brush brush, uint[] woods, float width = 0.24f, uint gap = 0x2A1C12)
    {
        var chance = new Random(5);
        brush.Box(0, 0, Size, Size, gap);
        for (float y = 0; y < Size; y += width)
        {
            float joint = 1 + 3.5f * chance.NextSingle();
            brush.Box(0, y, joint - 0.012f, width - 0.022f, woods[chance.Next(woods.Length)]);
            brush.Box(joint, y, Size - joint, width - 0.022f, woods[chance.Next(woods.Length)]);
        }
    }
}
