using System.Numerics;
using VexoGame.Wrestling;
using static System.MathF;

namespace VexoGame.BattleScene.Places;

/// <summary>Under the stars, between the pigs and the pies.</summary>
static class Fairground
{
    public static readonly Venue Venue = new()
    {
        Furnish = Furnish,
        Fog = new(0.14f, 0.20f, 0.42f),
        Daylight = new(0.88f, 0.96f, 1.16f),
        Light = new() { CoolRim = new(0.62f, 0.80f, 1.0f), WarmRim = new(1.0f, 0.82f, 0.50f) },
        Ropes = [0xFF3B4C, 0xFFFFFF, 0xFF3B4C],
        Posts = 0xF0F0F0,
        Cloth = 0x1E6A3A,
        Mat = Tablecloth,
        Locals = Spectator.Fairgoer,
        Noise = 0.8f,
    };

    static void Furnish(Scenery scene)
    {
        scene.Ground(new(0x2E6A34, 0x244A3A, 0.1f), 60);
        scene.Hang(_sky, new(0, -2, -48), glow: 1);
        foreach (float side in (float[])[-1, 1])
            scene.Hang(_sky, new(side * 42, -2, -16), side * -90, glow: 1);
        scene.Hang(_wheel, new(-8.6f, RingSize.Floor - 2.2f, -25), glow: 0.9f);
        scene.Hang(_tent, new(10, RingSize.Floor, -23), glow: 0.25f);
        scene.Hang(_tent, new(1.2f, RingSize.Floor, -27), glow: 0.25f);
        scene.Put(Props.Barrier(11.6f, 0xF0E6D0, 0xE83A3A), (0, -5.7f, 0), (-5.8f, 0, 90), (5.8f, 0, -90));
        foreach (float side in (float[])[-1, 1])
        {
            AddStand(scene, side);
            AddMast(scene, side * 5.4f, -12.5f);
        }
        for (int cord = 0; cord < 3; cord++)
            HangFlags(scene, -6.5f - 2.5f * cord, 3.25f + 0.5f * cord);
    }

    static void AddStand(Scenery scene, float side)
    {
        for (int row = 0; row < 9; row++)
        {
            float height = -0.95f + row * 0.42f;
            float away = 6.5f + row * 0.8f;
            scene.Stand(
                Spectator.Standing,
                new(side * (2.6f + row * 0.34f), height, -away),
                new(side * 13, height, -away),
                1,
                default
            );
            scene.Stand(Spectator.Standing, new(side * away, height, -away), new(side * away, height, 6), 1, default);
        }
    }

    static void AddMast(Scenery scene, float x, float z)
    {
        scene.Things.AddTube(new(x, RingSize.Floor, z), new(x, 4.4f, z), 0.11f, new(0xB8C4D8, 0xB8C4D8, 0.3f), 6);
        scene.Things.AddBox(new(x - 1.1f, 3.1f, z - 0.1f), new(x + 1.1f, 4.5f, z), 0x3A465C);
        for (int lamp = 0; lamp < 8; lamp++)
        {
            var at = new Vector3(x - 0.81f + lamp % 4 * 0.54f, 3.45f + lamp / 4 * 0.66f, z + 0.05f);
            scene.Things.AddAt(glass => glass.AddBand(-0.24f, 0.24f, 0.21f, 0, new(0xFFFFFF, 0xFFFFF0, 1)), at);
        }
        scene.Glow(new(x, 3.8f, z + 0.2f), 3.2f, 0xC8DCFF, 0.55f);
        scene.Beam(new(x, 3.7f, z + 0.2f), new(x * 0.1f, 0, -2.5f), (0.8f, 0.28f), (2.4f, 0), 0xDCE8FF);
    }

    static void HangFlags(Scenery scene, float z, float height)
    {
        uint[] colours = [0xFF3B4C, 0xFFD23C, 0x3FA7FF, 0xFFFFFF];
        Vector3 At(int flag) => new(-9 + flag * 0.6f, height - 0.5f * Sin(flag % 10 * PI / 10), z);
        for (int flag = 0; flag < 30; flag++)
        {
            var (from, to) = (At(flag), At(flag + 1));
            uint colour = colours[flag % 4];
            var tip = (from + to) / 2 - Vector3.UnitY * 0.42f;
            scene.Things.Add(tip, tip, to, from, new(colour, colour, 0.75f));
        }
    }

    /// <summary>Red and white checks, as under every pie here.</summary>
    static void Tablecloth(Brush brush)
    {
        const int checks = 20;
        const float check = Mats.Size / checks;
        brush.Box(0, 0, Mats.Size, Mats.Size, 0xFBF4E6);
        for (int stripe = 0; stripe < checks; stripe += 2)
        {
            brush.Box(stripe * check, 0, check, Mats.Size, 0xE8404A, 0.5f);
            brush.Box(0, stripe * check, Mats.Size, check, 0xE8404A, 0.5f);
        }
        brush.Disc(Mats.Size / 2, Mats.Size / 2, 2.05f, 0xFBF4E6);
        brush.Disc(Mats.Size / 2, Mats.Size / 2, 1.92f, 0x3A8A44);
    }

    static readonly Painting _sky = new(
        120,
        36,
        brush =>
        {
            const float horizon = 33;
            var chance = new Random(2);
            brush.Fade(0, 0, 120, horizon, 0x0A1238, 0x4A62B8);
            for (int star = 0; star < 420; star++)
                brush.Disc(
                    120 * chance.NextSingle(),
                    30 * chance.NextSingle(),
                    0.05f + 0.1f * chance.NextSingle(),
                    0xFFFFFF,
                    0.9f
                );
            brush.Disc(69, 20.5f, 4.2f, 0xFFF4D0, 0.12f);
            brush.Disc(69, 20.5f, 2.5f, 0xFFF4D0);
            brush.Disc(68.2f, 20, 0.5f, 0xE0D0A0);
            brush.Disc(69.9f, 21.4f, 0.7f, 0xE0D0A0);
            for (float x = 0; x < 120; x += 5)
                brush.Disc(x, horizon + 2.6f, 4 + 1.5f * chance.NextSingle(), 0x142A4A);
        },
        17
    );

    static readonly Painting _wheel = new(
        14,
        14,
        brush =>
        {
            const float middle = 6.6f;
            brush.Line(middle, middle, middle - 3.4f, 14, 0.34f, 0x8A4BFF);
            brush.Line(middle, middle, middle + 3.4f, 14, 0.34f, 0x8A4BFF);
            brush.Circle(middle, middle, 5.6f, 0.26f, 0xFF5AA8);
            brush.Circle(middle, middle, 4.7f, 0.14f, 0xFFD23C);
            for (int spoke = 0; spoke < 12; spoke++)
            {
                var (sin, cos) = SinCos(spoke * PI / 6);
                brush.Line(middle, middle, middle + cos * 5.6f, middle + sin * 5.6f, 0.1f, 0xFFD23C);
                uint colour =
                    spoke % 3 == 0 ? 0xFF3B4Cu
                    : spoke % 3 == 1 ? 0x2BD9FEu
                    : 0xFFE98Au;
                brush.Box(middle + cos * 5.6f - 0.5f, middle + sin * 5.6f, 1, 0.8f, colour);
                brush.Disc(middle + cos * 5.6f, middle + sin * 5.6f, 0.24f, 0xFFFFFF);
            }
        },
        36
    );

    static readonly Painting _tent = new(
        10,
        6.6f,
        brush =>
        {
            const int stripes = 10;
            for (int stripe = 0; stripe < stripes; stripe++)
            {
                uint colour = stripe % 2 == 0 ? 0xE83A4Au : 0xFFF4E0u;
                float left = stripe * 10f / stripes;
                float right = left + 10f / stripes;
                brush.Shape(colour, new(5, 0.7f), new(left, 3.6f), new(right, 3.6f));
                brush.Shape(
                    Scenery.Shade(colour, 0.82f),
                    new(left, 3.6f),
                    new(right, 3.6f),
                    new(right * 0.92f + 0.4f, 6.6f),
                    new(left * 0.92f + 0.4f, 6.6f)
                );
                brush.Disc(left + 0.5f, 3.6f, 0.5f, colour);
            }
            brush.Line(5, 0.8f, 5, 0.1f, 0.08f, 0xFFE98A);
            brush.Shape(0xFFD23C, new(5, 0), new(6, 0.25f), new(5, 0.5f));
        },
        40
    );
}
