using VexoGame.Wrestling;
using static System.MathF;

namespace VexoGame.BattleScene.Places;

/// <summary>Closed since 412. The torches still burn.</summary>
static class Coliseum
{
    const float Height = 9;
    const uint Stone = 0xC89A72;

    public static readonly Venue Venue = new()
    {
        Furnish = Furnish,
        Fog = new(0.30f, 0.13f, 0.16f),
        Daylight = new(1.12f, 0.82f, 0.74f),
        Light = new()
        {
            CoolRim = new(0.75f, 0.35f, 0.85f),
            WarmRim = new(1.0f, 0.55f, 0.15f),
            KeyColour = new(1.05f, 0.93f, 0.80f),
        },
        Ropes = [0xB0122E, 0xE8B84A, 0xB0122E],
        Posts = 0xD8B88A,
        Cloth = 0x8A1A24,
        Mat = Sand,
        Locals = Spectator.Roman,
        Noise = 0.9f,
    };

    static void Furnish(Scenery scene)
    {
        scene.Ground(new(0xB88A5A, 0xB88A5A, 0.1f));
        scene.Hang(_sky, new(0, -2, -34), glow: 1);
        // Three pieces of a great circle.
        scene.Hang(_arches, new(0, RingSize.Floor, -15));
        scene.Hang(_arches, new(-13.2f, RingSize.Floor, -9.2f), 48);
        scene.Hang(_arches, new(13.2f, RingSize.Floor, -9.2f), -48);
        for (int row = 0; row < 7; row++)
        {
            float away = 6.6f + row * 0.85f;
            float step = -0.75f + row * 0.42f;
            foreach (float side in (float[])[-1, 1])
            {
                scene.Stand(
                    Spectator.Standing,
                    new(side * 2.2f, step, -away),
                    new(side * 11, step, -away),
                    1,
                    default,
                    0.66f,
                    near: 0.8f
                );
                scene.Stand(
                    Spectator.Standing,
                    new(side * away, step, -away),
                    new(side * away, step, 6),
                    1,
                    default,
                    0.66f,
                    near: 0.8f
                );
            }
        }
        scene.Put(Parapet, (0, -5.9f, 0), (-5.9f, 0, 90), (5.9f, 0, -90));
        foreach (
            var (x, z, tall) in ((float, float, float)[])
                [(-3.5f, -5.6f, 2.6f), (3.5f, -5.6f, 2.6f), (-6.2f, -2.2f, 2.6f), (6.2f, -2.2f, 2.6f)]
        )
            AddTorch(scene, x, z, tall);
        foreach (float x in (float[])[-5.3f, 5.3f])
            AddTorch(scene, x, -13.6f, 4.3f);
        foreach (float x in (float[])[-2.55f, 2.55f])
            scene.Hang(_banner, new(x, 1.1f, -14.8f), glow: 0.25f);
    }

    static void Parapet(Panels panels)
    {
        panels.AddBox(new(-5.9f, 0, -0.3f), new(5.9f, 0.95f, 0), new(Scenery.Shade(Stone, 0.6f), Stone, 0.15f));
        panels.AddBox(
            new(-5.95f, 0.95f, -0.35f),
            new(5.95f, 1.1f, 0.05f),
            new(Stone, Scenery.Shade(Stone, 1.2f), 0.2f)
        );
    }

    static void AddTorch(Scenery scene, float x, float z, float tall)
    {
        scene.Put(
            pole =>
            {
                pole.AddTube(default, new(0, tall - 0.2f, 0), 0.07f, 0x4A3020, 6);
                pole.AddTube(new(0, tall - 0.3f, 0), new(0, tall, 0), 0.2f, new(0x8A5A2A, 0xE8B84A, 0.4f), 7);
            },
            (x, z, 0)
        );
        scene.Flame(new(x, RingSize.Floor + tall - 0.05f, z), 0.9f);
    }

    static readonly Painting _banner = new(1.5f, 3.6f, brush =>
    {
        brush.Shape(0xB0122E, new(0, 0), new(1.5f, 0), new(1.5f, 3.6f), new(0.75f, 3.0f), new(0, 3.6f));
        brush.Frame(0.1f, -0.2f, 1.3f, 3.0f, 0.06f, 0xFFD070);
        brush.Circle(0.75f, 1.3f, 0.45f, 0.09f, 0xFFD070);
        brush.Write("R", 0.75f, 1.3f, 0.75f, 0xFFD070);
    });

    static readonly Painting _sky = new(
        90,
        30,
        brush =>
        {
            brush.Fade(0, 0, 90, 18, 0x2A1440, 0x8A2E5A);
            brush.Fade(0, 18, 90, 12, 0x8A2E5A, 0xFFA050);
        },
        8
    );

    /// <summary>Two storeys of arches; time has taken bites out of the upper one.</summary>
    static readonly Painting _arches = new(
        16,
        Height,
        brush =>
        {
            var chance = new Random(8);
            brush.Box(0, 4.4f, 16, Height, Stone);
            for (float x = 0; x < 16; x += 2)
                brush.Box(x, 0.6f + 0.9f * chance.NextSingle(), 2, 4.4f, Stone);
            for (float y = 1.6f; y < Height; y += 0.42f) // joints
            {
                brush.Line(0, y, 16, y, 0.03f, 0x8A6248, 0.8f);
                for (float x = y % 0.84f; x < 16; x += 0.9f)
                    brush.Line(x, y, x, y + 0.42f, 0.03f, 0x8A6248, 0.8f);
            }
            foreach (float top in (float[])[2.1f, 5.7f])
            {
                brush.Box(0, top - 0.62f, 16, 0.22f, 0xE8C49A);
                for (float x = 1; x < 16; x += 2)
                {
                    brush.Disc(x, top + 0.62f, 0.74f, 0xE8C49A);
                    brush.Box(x - 0.74f, top + 0.62f, 1.48f, 1.75f, 0xE8C49A);
                    brush.Disc(x, top + 0.62f, 0.6f, 0x3A1420);
                    brush.Fade(x - 0.6f, top + 0.62f, 1.2f, 1.75f, 0x3A1420, 0xA8481E);
                }
            }
        },
        60
    );

    static void Sand(Brush brush)
    {
        var chance = new Random(6);
        brush.Box(0, 0, Mats.Size, Mats.Size, 0xE8C68E);
        for (int grain = 0; grain < 1400; grain++)
            brush.Disc(
                Mats.Size * chance.NextSingle(),
                Mats.Size * chance.NextSingle(),
                0.01f + 0.022f * chance.NextSingle(),
                chance.Next(2) == 0 ? 0xC89A5Eu : 0xF8E0B0u,
                0.7f
            );
        Mats.Border(brush, 0x8A1A24, 0xFFD070);
        for (int leaf = 0; leaf < 36; leaf++) // a wreath
        {
            var (sin, cos) = SinCos(leaf * PI / 18);
            float reach = leaf % 2 == 0 ? 1.95f : 1.75f;
            brush.Disc(Mats.Size / 2 + cos * reach, Mats.Size / 2 + sin * reach, 0.13f, 0x8A1A24);
        }
        brush.Circle(Mats.Size / 2, Mats.Size / 2, 1.85f, 0.07f, 0x8A1A24);
    }
}
