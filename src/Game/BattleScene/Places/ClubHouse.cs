using System.Numerics;
using VexoGame.Wrestling;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Places;

/// <summary>A cellar bar with a ring in it. Whoever sits in front spills first.</summary>
static class ClubHouse
{
    const float Depth = 8.6f;
    const float Ceiling = 3.35f;
    const float Height = Ceiling - RingSize.Floor;

    static readonly uint[] _boards = [0x6A3A24, 0x7A442A, 0x5E3220, 0x74402A];
    static readonly uint[] _bulbs = [0xFFD27A, 0xFF7A5A, 0xFFE6A8, 0xFFB04A];

    public static readonly Venue Venue = new()
    {
        Furnish = Furnish,
        Fog = new(0.20f, 0.06f, 0.07f),
        Daylight = new(1.10f, 0.78f, 0.66f),
        Light = new()
        {
            CoolRim = new(1.0f, 0.28f, 0.50f),
            WarmRim = new(1.0f, 0.68f, 0.25f),
            KeyColour = new(1.04f, 0.93f, 0.82f),
        },
        Ropes = [0xC8102E, 0xFFD27A, 0xC8102E],
        Posts = 0xB8863A,
        Cloth = 0x7A1030,
        Mat = Stage,
        Locals = Spectator.Drinker,
        Noise = 0.6f,
    };

    static void Furnish(Scenery scene)
    {
        scene.Ground(0x2A1410);
        scene.Room(_bar, _bricks, Depth, new(0x3A1C16, 0x2A1410), glow: 0.25f);
        scene.Hang(_shelf, new(0, 0.55f, -Depth + 0.1f), glow: 0.9f);
        scene.Hang(Neon("Sign_Club", 0xFF5A9A), new(-5.5f, 1.75f, -Depth + 0.1f), glow: 1);
        scene.Hang(Neon("Sign_Drinks", 0x5AE8FF), new(5.5f, 1.75f, -Depth + 0.1f), glow: 1);
        for (float z = -7.4f; z < 1; z += 1.7f)
            scene.Roof.AddBox(new(-10, Ceiling - 0.26f, z), new(10, Ceiling, z + 0.24f), new(0x5A3020, 0x3A1C14, 0.2f));
        for (int cord = 0; cord < 4; cord++)
            HangBulbs(scene, -3.2f - cord * 1.5f);
        scene.Put(Props.Barrier(7.9f, 0x5A3020, 0xFFD27A), (-3.7f, 0.05f, 90), (3.7f, 0.05f, -90));
        for (int row = 0; row < 3; row++)
        {
            float away = 3.9f + row * 0.75f;
            float hips = -0.42f + row * 0.27f;
            scene.Stand(
                Spectator.Standing,
                new(-6 - row, hips, -away),
                new(6 + row, hips, -away),
                1,
                default,
                0.72f,
                0.95f,
                0.9f
            );
            foreach (float side in (float[])[-1, 1])
                scene.Stand(
                    Spectator.Standing,
                    new(side * away, hips, -away),
                    new(side * away, hips, 4),
                    1,
                    default,
                    0.72f,
                    0.95f,
                    0.85f
                );
        }
    }

    /// <summary>A cord of lights that sags from wall to wall.</summary>
    static void HangBulbs(Scenery scene, float z)
    {
        Vector3 At(int bulb) => new(-8.4f + bulb * 0.8f, 2.62f + 0.5f * MathF.Pow((bulb % 7 - 3) / 3f, 2), z);
        for (int bulb = 0; bulb < 21; bulb++)
        {
            uint colour = _bulbs[(bulb + (int)(z * -2)) % _bulbs.Length];
            var at = At(bulb);
            scene.Roof.AddAt(lamp => lamp.AddBand(-0.13f, 0, 0.05f, 0, new(colour, colour, 1)), at);
            scene.Roof.AddTube(at, At(bulb + 1), 0.012f, 0x140808, 3);
            scene.Glow(at - Vector3.UnitY * 0.06f, 0.28f, colour, 0.6f);
        }
    }

    static readonly Painting _bricks = new(20, Height, brush => Bricks(brush, 20), 34);

    static void Bricks(Brush brush, float width)
    {
        var chance = new Random(4);
        brush.Box(0, 0, width, Height, 0x3A1A18);
        for (int row = 0; row * 0.2f < Height; row++)
        for (float x = row % 2 * -0.25f; x < width; x += 0.5f)
            brush.Box(x, row * 0.2f, 0.47f, 0.17f, Scenery.Shade(0x8A3E30, 0.75f + 0.4f * chance.NextSingle()));
    }

    static readonly Painting _bar = new(
        18,
        Height,
        brush =>
        {
            Bricks(brush, 18);
        },
        45
    );

    static Painting Neon(string textLocId, uint light) =>
        new(
            4.6f,
            0.95f,
            brush =>
            {
                brush.Box(0, 0, 4.6f, 0.95f, 0x1C0A16);
                brush.Frame(0.07f, 0.07f, 4.46f, 0.81f, 0.04f, light);
                brush.Write(Loc(textLocId), 2.3f, 0.475f, 0.55f, light, 0.6f);
            },
            90
        );

    /// <summary>Bottles before a lit wall.</summary>
    static readonly Painting _shelf = new(6.2f, 2.6f, brush =>
    {
        const float left = 0.12f;
        const float width = 5.96f;
        uint[] glass = [0x2E8A4A, 0xC8641E, 0x8A1E2E, 0x2A6AA8, 0xE8C04A, 0x6A2A8A];
        var chance = new Random(1);
        brush.Box(0, 0, 6.2f, 2.6f, 0x4A2616);
        for (int board = 0; board < 3; board++)
        {
            float top = 0.12f + board * 0.8f;
            brush.Fade(left, top, width, 0.7f, 0xFF9A3C, 0xFFD88A);
            for (float x = left + 0.12f; x < left + width - 0.15f; x += 0.23f)
            {
                float tall = 0.36f + 0.2f * chance.NextSingle();
                uint colour = glass[chance.Next(glass.Length)];
                brush.Box(x, top + 0.7f - tall * 0.68f, 0.15f, tall * 0.68f, colour);
                brush.Box(x + 0.05f, top + 0.7f - tall, 0.05f, tall * 0.4f, colour);
            }
        }
    });

    static void Stage(Brush brush)
    {
        Mats.Boards(brush, _boards, 0.2f);
        Mats.Border(brush, 0x8A1028, 0xFFD27A);
        brush.Disc(Mats.Size / 2, Mats.Size / 2, 1.85f, 0x8A1028);
        brush.Circle(Mats.Size / 2, Mats.Size / 2, 1.75f, 0.06f, 0xFFD27A);
    }
}
