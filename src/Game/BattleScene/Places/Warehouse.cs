using VexoGame.Wrestling;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Places;

/// <summary>A ring of forty pallets and a carpet, lit by what hung in the tool shed. Twenty people came.</summary>
static class Warehouse
{
    const float Depth = 11;
    const float Height = 7.5f;
    const float DockEdge = 7.3f;

    /// <summary>Where the gates begin, from the top of the wall.</summary>
    const float GateTop = 2.9f;

    /// <summary>The ramp is a little higher than the ring.</summary>
    public const float DockTop = 0.3f;

    static readonly Palette _daily = new();

    static readonly uint[] _planks = [0xC79A5E, 0xB88A50, 0xD2A86C, 0xA87C46];

    public static readonly Venue Venue = new()
    {
        Furnish = Furnish,
        Fog = new(0.07f, 0.12f, 0.20f),
        Daylight = new(1.02f, 0.92f, 0.86f),
        Light = new() { CoolRim = new(0.35f, 0.62f, 0.95f), WarmRim = new(1.0f, 0.60f, 0.18f) },
        Ropes = [0xFF8A1F, 0xFFD23C, 0xFF8A1F],
        Posts = 0x8A6A40,
        Cloth = 0x9A6E3C,
        Mat = Carpet,
        Locals = Spectator.Worker,
        Noise = 0.3f,
    };

    static void Furnish(Scenery scene)
    {
        AddDock(scene, _daily);
        scene.Things.AddAt(Props.Forklift(0xFFB81E), new(5.9f, DockTop, -8.9f), -62);
        scene.Put(
            Props.WorkLamp(0xFFF0C8),
            (-2.55f, -4.6f, 14),
            (2.75f, -4.8f, -14),
            (-5.4f, -1.2f, 60),
            (5.4f, -1.2f, -60)
        );
        foreach (float x in (float[])[-2.55f, 2.75f])
        {
            scene.Glow(new(x, 1.32f, -4.5f), 0.9f, 0xFFD890, 0.7f);
            scene.Beam(new(x, 1.32f, -4.4f), new(x * 0.2f, 0.1f, -1.5f), (0.2f, 0.34f), (1.2f, 0), 0xFFE0A8);
        }
        foreach (float x in (float[])[-6, 6])
        {
            scene.Things.AddTube(new(x, 4.3f, -9.4f), new(x, 7, -9.4f), 0.03f, 0x1A1A20, 4);
            scene.Things.AddAt(
                shade => shade.AddBand(0, 0.3f, 0.42f, 0, new(0x3A8A5A, 0x2A5A40, 0.5f)),
                new(x, 4.0f, -9.4f)
            );
            scene.Beam(new(x, 4.0f, -9.35f), new(x, 0.4f, -9.35f), (0.4f, 0.5f), (2.3f, 0.04f), 0xFFCF8A);
        }
        Sit(scene);
    }

    /// <summary>Twenty people: some on the dock's edge, the others on whatever they have found.</summary>
    static void Sit(Scenery scene)
    {
        foreach (float x in (float[])[-4.4f, -3.3f, -2.5f, -1.0f, 0.1f, 1.0f, 2.3f, 3.4f, 4.3f])
            scene.Seat(Spectator.Seated, new(x, DockTop - 0.45f, -DockEdge + 0.15f), near: 0.9f);
        (float X, float Z, int High)[] seats =
        [
            (-5.2f, -5.9f, 8),
            (-6.5f, -5.3f, 9),
            (6.9f, -5.0f, 7),
            (8.3f, -5.6f, 10),
            (-7.0f, -3.4f, 7),
            (-7.3f, -1.6f, 8),
            (-7.0f, 0.2f, 7),
            (7.0f, -3.5f, 7),
            (7.3f, -1.7f, 8),
            (7.0f, 0.2f, 7),
        ];
        foreach (var (x, z, high) in seats)
        {
            float top = high * 0.15f;
            scene.Put(
                high % 2 == 0 ? Props.Crate(1.05f, top) : Props.Pallets(high, 1.05f),
                (x, z, MathF.Atan2(-x, 6) * 40)
            );
            scene.Seat(Spectator.Seated, new(x, RingSize.Floor + top - 0.42f, z + 0.75f), near: 0.9f);
        }
    }

    /// <summary>What a dock is painted with.</summary>
    public sealed record Palette
    {
        public uint Steel { get; init; } = 0x6A8496;
        public uint Door { get; init; } = 0xA8B8C0;
        public uint Outside { get; init; } = 0x16244E;
        public uint Letters { get; init; } = 0xFFC53D;
        public uint Concrete { get; init; } = 0x8A8E96;
    }

    /// <summary>Three walls, three gates, and the ramp before them.</summary>
    public static void AddDock(Scenery scene, Palette palette)
    {
        scene.Ground(Scenery.Shade(palette.Concrete, 0.4f));
        scene.Room(Wall(palette), SideWall(palette), Depth, Scenery.Shade(palette.Steel, 0.4f), glow: 0.3f);
        scene.Things.AddBox(
            new(-11, RingSize.Floor, -Depth),
            new(11, DockTop, -DockEdge),
            new(Scenery.Shade(palette.Concrete, 0.6f), palette.Concrete, 0.1f)
        );
        scene.Hang(Edge(palette), new(0, DockTop - 0.3f, -DockEdge + 0.02f), glow: 0.3f);
    }

    /// <summary>Black and yellow, to be seen from a forklift.</summary>
    static Painting Edge(Palette palette) => new(22, 0.3f, brush =>
        {
            brush.Box(0, 0, 22, 0.3f, 0x1A1820);
            for (float x = 0; x < 22; x += 0.6f)
                brush.Shape(palette.Letters, new(x, 0.3f), new(x + 0.3f, 0), new(x + 0.6f, 0), new(x + 0.3f, 0.3f));
        });

    static Painting Wall(Palette palette) => new(22, Height, brush =>
        {
            Corrugate(brush, 22, palette.Steel);
            Gate(brush, 3.0f, palette, 2.6f);
            Gate(brush, 9.0f, palette);
            Gate(brush, 15.0f, palette);
            Van(brush, 3.5f, GateTop + 1.0f);
            foreach (var (x, number) in ((float, string)[])[(11, "4"), (17, "5")])
                brush.Write(number, x, GateTop + 0.95f, 1.4f, palette.Letters);
            brush.Write(Loc("Sign_Forklift"), 8, GateTop - 2.35f, 0.62f, palette.Letters);
        });

    static Painting SideWall(Palette palette) => new(24, Height, brush => Corrugate(brush, 24, palette.Steel), 30);

    static void Corrugate(Brush brush, float width, uint steel)
    {
        brush.Fade(0, 0, width, Height, Scenery.Shade(steel, 0.45f), steel);
        for (float x = 0; x < width; x += 0.4f)
        {
            brush.Box(x, 0, 0.1f, Height, 0x000000, 0.2f);
            brush.Box(x + 0.1f, 0, 0.06f, Height, 0xFFFFFF, 0.1f);
        }
    }

    static void Gate(Brush brush, float x, Palette palette, float open = 0)
    {
        const float width = 4;
        const float high = Height - GateTop;
        for (int stripe = 0; stripe * 0.3f < high; stripe++)
            foreach (float side in (float[])[x - 0.24f, x + width])
                brush.Box(side, GateTop + stripe * 0.3f, 0.24f, 0.3f, stripe % 2 == 0 ? palette.Letters : 0x1A1820);
        brush.Fade(x, GateTop, width, high, palette.Outside, Scenery.Shade(palette.Outside, 2.4f));
        float shut = open > 0 ? 0.7f : high;
        brush.Fade(x, GateTop, width, shut, Scenery.Shade(palette.Door, 0.75f), palette.Door);
        for (float y = GateTop; y < GateTop + shut; y += 0.22f)
            brush.Box(x, y, width, 0.05f, 0x000000, 0.25f);
        brush.Box(x - 0.24f, GateTop - 0.2f, width + 0.48f, 0.2f, 0x2A2A34);
    }

    /// <summary>It's always his van.</summary>
    static void Van(Brush brush, float x, float y)
    {
        brush.Box(x, y, 3, 3, 0xE8E4DA);
        brush.Box(x, y, 3, 0.25f, 0xFFFFFF);
        brush.Line(x + 1.5f, y + 0.2f, x + 1.5f, y + 3, 0.04f, 0x8A867A);
        foreach (float side in (float[])[0.25f, 1.65f])
            brush.Box(x + side, y + 0.45f, 1.1f, 0.75f, 0x2A3A5A);
        foreach (float side in (float[])[0.06f, 2.76f])
            brush.Box(x + side, y + 1.35f, 0.18f, 0.55f, 0xFF2A2A);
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
