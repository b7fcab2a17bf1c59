using System.Numerics;
using static VexoGame.BattleScene.Places.Scenery;

namespace VexoGame.BattleScene.Places;

/// <summary>Sold out to the last row, with a stage, a screen and all the lights there are.</summary>
static class Stadium
{
    const uint Violet = 0x3A1E8C;
    const uint Steel = 0x28155F;

    static readonly uint[] _lamps = [0x7B4BFF, 0x2BD9FE, 0xFF3B8C, 0xFFD98A];

    public static readonly Venue Venue = new() { Furnish = Furnish, Locals = Spectator.Supporter };

    static void Furnish(Scenery scene)
    {
        scene.Ground(0x120B2E);
        scene.Put(Props.Barrier(11.2f, 0x160D36, 0xFF3B5C), (0, -5.6f, 0));
        scene.Put(Props.Barrier(11.2f, 0x160D36, 0x2BD9FE), (-5.6f, 0, 90), (5.6f, 0, -90));
        AddRows(scene);
        AddStage(scene.Things);
        scene.Hang(_screen, new(0, 0.9f, -15.1f), glow: 1);
        scene.Room(_tiers, _sideTiers, 17.5f, 0x0A0620, glow: 0.9f);
        foreach (float z in (float[])[-3.4f, 2.1f])
            AddTruss(scene.Things, z);
        AddBeams(scene);
    }

    static void AddRows(Scenery scene)
    {
        const float deep = 0.85f;
        const float high = 0.42f;
        for (int row = 0; row < 13; row++)
        {
            float away = 6.3f + row * deep;
            float height = -0.85f + row * high;
            foreach (float side in (float[])[-1, 1])
            {
                float first = row < 9 ? 2.3f : 6.7f; // the stage hides the rest
                var corner = new Vector3(side * away, height, -away);
                var next = new Vector3(side * deep, high, -deep);
                AddStep(new(side * (first - 0.3f), height, -away), corner, next with { X = 0 }, next);
                AddStep(corner, corner with { Z = 7 }, next, next with { Z = 0 });
                scene.Stand(Spectator.Standing, new(side * first, height, -away), corner, 1, default);
                scene.Stand(
                    Spectator.Standing,
                    new(side * away, height, -away),
                    new(side * away, height, 7),
                    1,
                    default
                );
            }
        }

        // Without it, whoever has no neighbours would float
        void AddStep(Vector3 from, Vector3 to, Vector3 fromBack, Vector3 toBack) =>
            scene.Things.Add(from, to, to + toBack, from + fromBack, new(0x0E0826, 0x1C1145));
    }

    static void AddStage(Panels things)
    {
        const float half = 1.6f;
        things.Add(
            new(-half, -0.98f, -5.6f),
            new(half, -0.98f, -5.6f),
            new(half, -0.5f, -15),
            new(-half, -0.5f, -15),
            new(Steel, Violet, 0.3f)
        );
        things.AddBox(new(-6.2f, -1, -16.4f), new(6.2f, -0.4f, -14.6f), new(0x140A31, 0x140A31, 0.2f));
        foreach (float side in (float[])[-1, 1])
        {
            float edge = side * half;
            things.Add(
                new(edge - 0.07f, -0.94f, -5.6f),
                new(edge + 0.07f, -0.94f, -5.6f),
                new(edge + 0.07f, -0.46f, -15),
                new(edge - 0.07f, -0.46f, -15),
                new(0x2BD9FE, 0x2BD9FE, 1)
            );
            things.AddAt(
                tower =>
                {
                    tower.AddBox(new(-0.25f, 0, -0.4f), new(0.25f, 7, 0), new(Steel, Steel, 0.4f));
                    tower.AddBand(0, 6.9f, 0.07f, 0.02f, new(0xFF3B5C, 0xFFC53D, 1));
                },
                new(side * 5.65f, -0.4f, -15.2f)
            );
        }
    }

    static void AddTruss(Panels things, float z)
    {
        things.AddBox(new(-7, 5.6f, z - 0.12f), new(7, 5.72f, z + 0.12f), 0x140A31);
        for (int lamp = 0; lamp < 9; lamp++)
            things.AddAt(
                head =>
                {
                    head.AddBox(new(-0.16f, 0, -0.16f), new(0.16f, 0.32f, 0.16f), 0x0D0A1E);
                    head.AddBand(0, 0.26f, 0.13f, 0.17f, new(0xFFF6D8, 0xFFF6D8, 1));
                },
                new(-6 + lamp * 1.5f, 5.28f, z)
            );
    }

    /// <summary>From the truss onto the ring, and from the stage into the air.</summary>
    static void AddBeams(Scenery scene)
    {
        for (int lamp = 0; lamp < 9; lamp++)
        {
            float x = -6 + lamp * 1.5f;
            var floor = new Vector3(x * 0.35f + (lamp % 3 - 1) * 1.3f, 0, -1.4f - lamp % 2 * 1.5f);
            scene.Beam(new(x, 5.4f, -3.3f), floor, (0.09f, 0.36f), (0.95f, 0.02f), _lamps[lamp % 4], lamp % 5 * 0.13f);
        }
        for (int lamp = 0; lamp < 8; lamp++)
        {
            float x = (lamp - 3.5f) * 2.4f;
            scene.Beam(
                new(x * 1.6f, 9, -13),
                new(x * 0.5f, -0.4f, -14.5f),
                (0.8f, 0),
                (0.08f, 0.5f),
                _lamps[lamp % 3],
                lamp % 5 * 0.13f
            );
        }
    }

    static readonly Painting _screen = new(
        10.4f,
        5.4f,
        brush =>
        {
            brush.Box(0, 0, 11, 6, 0x4A1478);
            for (int ray = 0; ray < 12; ray++)
            {
                var (sin, cos) = MathF.SinCos(ray * MathF.PI / 6);
                var (nextSin, nextCos) = MathF.SinCos(ray * MathF.PI / 6 + 0.26f);
                brush.Shape(
                    0x6A2CA0,
                    new(5.2f, 3.1f),
                    new(5.2f + cos * 9, 3.1f + sin * 9),
                    new(5.2f + nextCos * 9, 3.1f + nextSin * 9)
                );
            }
        },
        25
    );

    static readonly Painting _tiers = Tiers(34);
    static readonly Painting _sideTiers = Tiers(40);

    /// <summary>The upper tiers, so far away that people are dots and their lights are stars.</summary>
    static Painting Tiers(float width) =>
        new(
            width,
            15,
            brush =>
            {
                var chance = new Random(11);
                brush.Fade(0, 0, width, 15, 0x0A0620, 0x1E1250);
                foreach (var (top, rows, light) in ((float, int, float)[])[(1.2f, 13, 0.5f), (6.2f, 14, 0.8f)])
                {
                    for (int row = 0; row < rows; row++)
                    for (float x = 0; x < width; x += 0.26f)
                        brush.Disc(
                            x + 0.1f * chance.NextSingle(),
                            top + row * 0.3f,
                            0.1f,
                            Shade(Crowd.Tints[chance.Next(4)], light * (0.25f + 0.35f * chance.NextSingle()))
                        );
                    brush.Box(0, top + rows * 0.3f, width, 0.3f, 0x2BD9FE, 0.55f);
                    brush.Box(0, top + rows * 0.3f + 0.3f, width, 0.35f, 0x0A0620);
                }
                for (int light = 0; light < width * 9; light++)
                    brush.Disc(width * chance.NextSingle(), 1 + 9 * chance.NextSingle(), 0.035f, 0xFFF6E0, 0.9f);
            },
            30
        );
}
