using System.Numerics;
using VexoGame.Wrestling;

namespace VexoGame.BattleScene.Places;

/// <summary>A school's gymnasium on a sunny afternoon: indoor shoes only.</summary>
static class Gymnasium
{
    const float Depth = 10.5f;
    const float Height = 7.5f;
    const uint Wood = 0xD9A05A;

    public static readonly Venue Venue = new()
    {
        Furnish = Furnish,
        Fog = new(0.62f, 0.66f, 0.62f),
        Daylight = new(1.75f, 1.66f, 1.5f),
        Light = new()
        {
            CoolRim = new(0.75f, 0.92f, 1.0f),
            WarmRim = new(1.0f, 0.86f, 0.55f),
            Ambient = new(1.08f, 1.05f, 1.05f),
        },
        Ropes = [0xE8402E, 0xFFFFFF, 0x2E6FD8],
        Posts = 0x4A5A70,
        Cloth = 0x2E5FA8,
        Mat = Mattresses,
        Locals = Spectator.Pupil,
        Noise = 0.45f,
    };

    static void Furnish(Scenery scene)
    {
        scene.Ground(new(Wood, Wood, 0.3f));
        scene.Room(_wall, _sideWall, Depth, new(0xF4EAD0, 0xC8BC9A, 0.2f));
        foreach (float x in (float[])[-4.6f, 4.6f])
            AddHoop(scene, x);
        for (int row = 0; row < 3; row++)
            foreach (float side in (float[])[-1, 1])
                for (int seat = 0; seat < 7; seat++)
                    Sit(
                        scene,
                        side * (1.1f + seat * 0.85f + row % 2 * 0.3f),
                        -5.6f - row * 0.95f,
                        -0.55f + row * 0.42f
                    );
        AddSteps(scene.Things);
        foreach (float side in (float[])[-1, 1])
            for (int seat = 0; seat < 6; seat++)
                Sit(scene, side * 6.6f, -4.2f + seat * 0.95f, -0.4f);
        for (int beam = 0; beam < 4; beam++)
        {
            float x = -7.2f + beam * 4.8f;
            scene.Beam(
                new(x, 4.6f, -Depth + 0.2f),
                new(x * 0.5f + 1.5f, -0.2f, -2.8f),
                (0.9f, 0.2f),
                (1.3f, 0),
                0xFFF2C8
            );
        }
    }

    /// <summary>What the chairs stand on, so that everybody sees the ring.</summary>
    static void AddSteps(Panels panels)
    {
        var wood = new Paint(0x9A6A3A, 0xC89A5E, 0.2f);
        for (int row = 0; row < 3; row++)
            panels.AddBox(
                new(-7.6f, RingSize.Floor, -7.2f - row),
                new(7.6f, -0.95f + row * 0.42f, -5.2f - row * 0.95f),
                wood
            );
        foreach (float x in (float[])[-7.2f, 6.1f])
            panels.AddBox(new(x, RingSize.Floor, -5), new(x + 1.1f, -0.8f, 1.2f), wood);
    }

    /// <summary>A folding chair, and whose it is.</summary>
    static void Sit(Scenery scene, float x, float z, float floor)
    {
        scene.Things.AddAt(Chair, new(x, floor, z), MathF.Atan2(-x, 8) * 57);
        scene.Seat(Spectator.Seated, new(x, floor, z + 0.25f), near: 0.9f);
    }

    static void Chair(Panels panels)
    {
        const uint steel = 0x5A6B80;
        panels.AddBand(0.62f, 0.98f, 0.26f, -0.2f, new(0x3D6FB8, 0x3D6FB8, 0.2f));
        foreach (float x in (float[])[-0.26f, 0.22f])
            panels.Add(
                new(x, -0.4f, 0.2f),
                new(x + 0.04f, -0.4f, 0.2f),
                new(x + 0.04f, 0.98f, -0.2f),
                new(x, 0.98f, -0.2f),
                steel
            );
        panels.Add(
            new(-0.26f, 0.42f, 0.2f),
            new(0.26f, 0.42f, 0.2f),
            new(0.26f, 0.42f, -0.2f),
            new(-0.26f, 0.42f, -0.2f),
            0x3D6FB8
        );
    }

    static void AddHoop(Scenery scene, float x)
    {
        scene.Hang(_board, new(x, 2.5f, -9.2f));
        scene.Things.AddAt(
            hoop =>
            {
                hoop.AddTube(new(0, 0.6f, -1.3f), new(0, 0.6f, 0), 0.06f, 0x6A7078, 5);
                const int sides = 12;
                Vector3 Rim(int side, float radius, float height)
                {
                    var (sin, cos) = MathF.SinCos(side * 2 * MathF.PI / sides);
                    return new Vector3(cos * radius, height, 0.36f + sin * radius);
                }
                for (int side = 0; side < sides; side++)
                {
                    hoop.AddTube(
                        Rim(side, 0.3f, 0.22f),
                        Rim(side + 1, 0.3f, 0.22f),
                        0.03f,
                        new(0xFF5A1E, 0xFF5A1E, 0.6f),
                        4
                    );
                    hoop.AddTube(
                        Rim(side, 0.3f, 0.2f),
                        Rim(side + 1, 0.18f, -0.3f),
                        0.011f,
                        new(0xFFFFFF, 0xFFFFFF, 0.8f),
                        3
                    );
                    hoop.AddTube(
                        Rim(side + 1, 0.3f, 0.2f),
                        Rim(side, 0.18f, -0.3f),
                        0.011f,
                        new(0xFFFFFF, 0xFFFFFF, 0.8f),
                        3
                    );
                }
            },
            new(x, 2.5f, -9.2f)
        );
    }

    static readonly Painting _board = new(1.9f, 1.25f, brush =>
    {
        brush.Box(0, 0, 1.9f, 1.25f, 0xFFFFFF);
        brush.Frame(0.05f, 0.05f, 1.8f, 1.15f, 0.08f, 0xE8402E);
        brush.Frame(0.65f, 0.5f, 0.6f, 0.45f, 0.06f, 0xE8402E);
    });

    static readonly Painting _wall = Wall(20, 60);
    static readonly Painting _sideWall = Wall(24, 30);

    /// <summary>Windows above, wall bars below.</summary>
    static Painting Wall(float width, float sharpness) =>
        new(
            width,
            Height,
            brush =>
            {
                brush.Box(0, 0, width, Height, 0xEFE3C4);
                brush.Box(0, 4.1f, width, Height, 0x8FB8A4);
                brush.Box(0, 4.05f, width, 0.12f, 0x5E8C7A);
                for (float x = 0.35f; x + 2.2f < width; x += 2.45f)
                {
                    brush.Box(x - 0.08f, 0.9f, 2.36f, 2.1f, 0x8A7A5E);
                    brush.Fade(x, 0.98f, 2.2f, 1.94f, 0x9ED4F4, 0xF4FBFF);
                    foreach (float bar in (float[])[0.73f, 1.47f])
                        brush.Box(x + bar - 0.03f, 0.98f, 0.06f, 1.94f, 0xF6F0DC);
                    brush.Box(x, 1.9f, 2.2f, 0.06f, 0xF6F0DC);
                }
                for (float x = 0.2f; x + 1.1f < width; x += 1.2f)
                {
                    for (float y = 3.5f; y < Height; y += 0.24f)
                    {
                        brush.Box(x, y + 0.05f, 1.1f, 0.05f, 0x000000, 0.22f);
                        brush.Box(x, y, 1.1f, 0.075f, 0xE8A85A);
                    }
                    brush.Box(x - 0.05f, 3.35f, 0.1f, Height, 0xA86A2C);
                    brush.Box(x + 1.05f, 3.35f, 0.1f, Height, 0xA86A2C);
                }
            },
            sharpness
        );

    /// <summary>Blue mats side by side, taped together.</summary>
    static void Mattresses(Brush brush)
    {
        const float mat = Mats.Size / 4;
        for (int x = 0; x < 4; x++)
        for (int y = 0; y < 4; y++)
        {
            brush.Box(x * mat, y * mat, mat, mat, (x + y) % 2 == 0 ? 0x4F8FDCu : 0x437FCAu);
            brush.Frame(x * mat, y * mat, mat, mat, 0.035f, 0x2A5696);
        }
        Mats.Border(brush, 0xE8402E, 0xFFFFFF);
        brush.Circle(Mats.Size / 2, Mats.Size / 2, 1.75f, 0.09f, 0xFFFFFF);
    }
}
