using System.Numerics;

namespace VexoGame.BattleScene.Places;

/// <summary>A ring of forty pallets and a carpet, lit by what hung in the tool shed. Twenty people came.</summary>
static class Warehouse
{
    const float Depth = 11;
    const float Height = 7.5f;

    static readonly uint[] _planks = [0xC79A5E, 0xB88A50, 0xD2A86C, 0xA87C46];

    public static readonly Venue Venue = new()
    {
        Furnish = Furnish,
        Fog = new(0.07f, 0.12f, 0.20f),
        Daylight = new(1.02f, 0.92f, 0.86f),
        Light = new()
        {
            CoolRim = new(0.35f, 0.62f, 0.95f),
            WarmRim = new(1.0f, 0.60f, 0.18f),
        },
        Ropes = [0xFF8A1F, 0xFFD23C, 0xFF8A1F],
        Posts = 0x8A6A40,
        Cloth = 0x9A6E3C,
        Mat = Carpet,
        Noise = 0.3f,
    };

    static void Furnish(Scenery scene)
    {
        scene.Ground(0x2A3038);
        scene.Room(Wall(new()), SideWall, Depth);
        scene.Put(Props.Forklift(0xFFB81E), (5.0f, -8.2f, -24));
        scene.Put(Props.WorkLamp(0xFFF0C8), (-3.7f, -4.7f, 18), (3.5f, -4.9f, -18), (-5.6f, -1.2f, 60), (5.6f, -1.2f, -60));
        foreach (float x in (float[])[-3.75f, 3.45f])
        {
            scene.Glow(new(x, 1.32f, -4.6f), 0.85f, 0xFFD890, 0.75f);
            scene.Beam(new(x, 1.32f, -4.5f), new(x * 0.2f, 0.1f, -1.5f), (0.2f, 0.34f), (1.2f, 0), 0xFFE0A8);
        }
        Sit(scene);
    }

    /// <summary>Everybody has found something to sit on.</summary>
    static void Sit(Scenery scene)
    {
        (float X, float Z, int High)[] seats =
        [
            (-2.2f, -6.2f, 7), (-0.9f, -6.6f, 6), (0.5f, -6.5f, 7), (1.9f, -6.2f, 6),
            (-4.9f, -6.3f, 8), (-6.1f, -6.5f, 9), (-7.3f, -5.6f, 8), (-4.0f, -7.8f, 12), (-5.5f, -8.2f, 13), (-7.3f, -8.2f, 12),
            (3.4f, -7.4f, 10), (6.9f, -6.0f, 8), (7.7f, -7.6f, 11),
            (-7.0f, -3.6f, 7), (-7.4f, -1.8f, 8), (-7.0f, 0, 7), (7.0f, -3.8f, 7), (7.4f, -2.0f, 8), (7.0f, -0.2f, 7),
        ];
        foreach (var (x, z, high) in seats)
        {
            float top = high * 0.15f;
            scene.Put(high % 2 == 0 ? Props.Crate(1.05f, top) : Props.Pallets(high, 1.05f), (x, z, MathF.Atan2(-x, 6) * 40));
            scene.Seat(Spectator.Seated, new(x, RingPlan.Floor + top - 0.42f, z + 0.55f), near: 0.85f);
        }
    }

    /// <summary>What a dock's wall is painted with.</summary>
    public sealed record Palette
    {
        public uint Steel { get; init; } = 0x4C6478;
        public uint Door { get; init; } = 0x8FA0A8;
        public uint Outside { get; init; } = 0x1B2C58;
        public uint Letters { get; init; } = 0xFFC53D;
    }

    public static Painting Wall(Palette palette) => new(22, Height, brush =>
    {
        Corrugate(brush, 22, palette.Steel);
        brush.Box(0, Height - 2.0f, 22, 0.14f, palette.Letters, 0.8f);
        foreach (var (x, number, open) in ((float, string, float)[])[(3.0f, "3", 0), (9.0f, "4", 1.5f), (15.0f, "5", 0)])
            Door(brush, x, number, open, palette);
    });

    public static Painting SideWall { get; } = new(24, Height, brush => Corrugate(brush, 24, 0x43586A), 30);

    static void Corrugate(Brush brush, float width, uint steel)
    {
        brush.Fade(0, 0, width, Height, Scenery.Shade(steel, 0.35f), steel);
        for (float x = 0; x < width; x += 0.4f)
        {
            brush.Box(x, 0, 0.1f, Height, 0x000000, 0.22f);
            brush.Box(x + 0.1f, 0, 0.06f, Height, 0xFFFFFF, 0.08f);
        }
    }

    static void Door(Brush brush, float x, string number, float open, Palette palette)
    {
        const float width = 4;
        const float top = 2.7f;
        const float high = Height - top;
        for (int stripe = 0; stripe * 0.3f < high; stripe++) // black and yellow, to be seen from a forklift
            foreach (float side in (float[])[x - 0.24f, x + width])
                brush.Box(side, top + stripe * 0.3f, 0.24f, 0.3f, stripe % 2 == 0 ? 0xFFC53Du : 0x1A1820u);
        brush.Fade(x, top, width, high, palette.Outside, Scenery.Shade(palette.Outside, 2.2f));
        float shut = high - open;
        brush.Fade(x, top, width, shut, Scenery.Shade(palette.Door, 0.7f), palette.Door);
        for (float y = top; y < top + shut; y += 0.22f)
            brush.Box(x, y, width, 0.05f, 0x000000, 0.3f);
        brush.Write(number, x + width / 2, top + 1.1f, 1.7f, palette.Letters);
        brush.Box(x - 0.24f, top - 0.3f, width + 0.48f, 0.3f, 0x2A2A34);
    }

    /// <summary>Somebody's grandmother gave it away.</summary>
    static void Carpet(Brush brush)
    {
        const float edge = 0.62f;
        const float size = Mats.Size - 2 * edge;
        Mats.Boards(brush, _planks);
        brush.Box(edge, edge, size, size, 0x8E1F2E);
        brush.Frame(edge + 0.16f, edge + 0.16f, size - 0.32f, size - 0.32f, 0.1f, 0xE8C27A);
        brush.Frame(edge + 0.36f, edge + 0.36f, size - 0.72f, size - 0.72f, 0.2f, 0x233A6A);
        for (float at = edge + 0.36f; at < Mats.Size - edge - 0.3f; at += 0.29f)
            foreach (float other in (float[])[edge + 0.36f, Mats.Size - edge - 0.36f])
            {
                brush.Disc(at, other, 0.06f, 0xE8C27A);
                brush.Disc(other, at, 0.06f, 0xE8C27A);
            }
        for (float fringe = edge; fringe < Mats.Size - edge; fringe += 0.08f)
            foreach (float side in (float[])[edge - 0.16f, Mats.Size - edge])
                brush.Line(side, fringe, side + 0.16f, fringe, 0.025f, 0xEADBB8);
        brush.Disc(Mats.Size / 2, Mats.Size / 2, 1.6f, 0x233A6A);
        brush.Circle(Mats.Size / 2, Mats.Size / 2, 1.5f, 0.06f, 0xE8C27A);
    }
}
