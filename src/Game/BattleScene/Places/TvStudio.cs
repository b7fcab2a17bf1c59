using System.Numerics;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Places;

/// <summary>Live, mostly. The audience does what the sign says.</summary>
static class TvStudio
{
    const float Depth = 11;

    public static readonly Venue Venue = new()
    {
        Furnish = Furnish,
        Fog = new(0.03f, 0.13f, 0.26f),
        Daylight = new(0.80f, 0.95f, 1.20f),
        Light = new() { CoolRim = new(0.15f, 0.85f, 1.0f), WarmRim = new(1.0f, 0.25f, 0.80f) },
        Ropes = [0xFF3BC8, 0xFFFFFF, 0x2BD9FE],
        Posts = 0xC8D8E8,
        Cloth = 0x0E3A7A,
        Mat = Floor,
        Noise = 0.55f,
    };

    static void Furnish(Scenery scene)
    {
        scene.Ground(0x0A1626);
        scene.Room(_cyclorama, _sideWall, Depth, 0x06101E, glow: 0.7f);
        scene.Hang(_screen, new(0, 0.75f, -Depth + 0.4f), glow: 1);
        foreach (float side in (float[])[-1, 1])
        {
            scene.Put(Camera, (side * 2.45f, -4.6f, side * -18), (side * 5.2f, 0.2f, side * -80));
            scene.Hang(_applause, new(side * 5.3f, 2.75f, -7.6f), side * -12, glow: 1, answersCrowd: true);
            for (int row = 0; row < 5; row++)
            {
                float away = 6.6f + row * 0.8f;
                float seat = -0.9f + row * 0.45f;
                scene.Stand(
                    Spectator.Seated,
                    new(side * 3.9f, seat, -away),
                    new(side * 10, seat, -away),
                    1,
                    default,
                    0.8f,
                    near: 0.8f
                );
                scene.Stand(
                    Spectator.Seated,
                    new(side * (away + 0.6f), seat, -away + 1),
                    new(side * (away + 0.6f), seat, 4),
                    1,
                    default,
                    0.85f,
                    near: 0.7f
                );
                scene.Things.AddAt(
                    step => step.AddBand(0, 0.45f, 3.6f, 0, new(0x12305A, 0x1E5A9A, 0.35f)),
                    new(side * 7.2f, seat, -away - 0.1f)
                );
            }
        }
        scene.Put(Rails, (0, -4.7f, 0));
        for (int lamp = 0; lamp < 8; lamp++)
        {
            float x = -6.3f + lamp * 1.8f;
            scene.Things.AddAt(Spot, new(x, 3.95f, -7.2f));
            scene.Beam(
                new(x, 3.9f, -7.1f),
                new(x * 0.45f, 0, -2.6f),
                (0.1f, 0.4f),
                (0.8f, 0),
                lamp % 2 == 0 ? 0x2BD9FEu : 0xFF3BC8u
            );
        }
        scene.Things.AddBox(new(-9, 4.25f, -7.3f), new(9, 4.35f, -7.1f), 0x2A3A50);
    }

    static void Spot(Panels panels)
    {
        panels.AddBox(new(-0.17f, 0, -0.17f), new(0.17f, 0.32f, 0.17f), 0x141A28);
        panels.AddBand(0.02f, 0.28f, 0.14f, 0.18f, new(0xF4FAFF, 0xF4FAFF, 1));
    }

    static void Rails(Panels panels)
    {
        foreach (float z in (float[])[-0.3f, 0.3f])
            panels.AddBox(new(-6, 0, z), new(6, 0.06f, z + 0.06f), 0xC8D8E8);
    }

    /// <summary>On a pedestal that rolls; its red light is on.</summary>
    static void Camera(Panels panels)
    {
        const int round = 20;
        const float high = 2.02f; // the middle of the lens
        var shell = new Paint(0x2E3C54, 0x6A80A8, 0.3f);
        var steel = new Paint(0x8A9AB4, 0xC8D8E8, 0.25f);
        panels.AddTube(new(0, 0.05f, 0), new(0, 0.3f, 0), 0.42f, shell, round);
        panels.AddDisc(new(0, 0.3f, 0), Vector3.UnitY, 0.42f, shell, round);
        panels.AddTube(new(0, 0.3f, 0), new(0, 1.75f, 0), 0.1f, steel, round);
        panels.AddTube(new(0, 1.3f, 0), new(0, 1.35f, 0), 0.3f, steel, round);
        panels.AddBox(new(-0.25f, 1.75f, -0.8f), new(0.25f, 2.3f, 0.1f), shell);
        panels.AddBox(new(-0.19f, 1.83f, 0.1f), new(0.19f, 2.21f, 0.6f), new(0x141A28, 0x3A4A66, 0.2f));
        panels.AddTube(new(0, high, 0.6f), new(0, high, 0.85f), 0.23f, new(0x141A28, 0x3A4A66, 0.2f), round);
        (float Radius, uint Light)[] glass = [(0.23f, 0x6FC8FF), (0.2f, 0x0A0E18), (0.16f, 0x123A78), (0.1f, 0x2A7AC8)];
        foreach (var (layer, (radius, light)) in glass.Index())
            panels.AddDisc(new(0, high, 0.85f + layer * 0.01f), Vector3.UnitZ, radius, new(light, light, 0.8f), round);
        panels.AddDisc(new(-0.07f, high + 0.07f, 0.9f), Vector3.UnitZ, 0.035f, new(0xFFFFFF, 0xFFFFFF, 1), round);
        panels.AddBox(new(-0.18f, 2.36f, -0.75f), new(0.18f, 2.66f, -0.35f), shell); // what the operator looks into
        panels.AddBall(new(0, 2.34f, 0), new(0.09f), new(0xFF2A3C, 0xFF2A3C, 1), 12, 6);
        foreach (float side in (float[])[-1, 1])
            panels.AddTube(new(side * 0.2f, 1.85f, -0.7f), new(side * 0.4f, 1.6f, -1.3f), 0.025f, steel);
    }

    static readonly Painting _applause = new(
        2.9f,
        0.95f,
        brush =>
        {
            brush.Box(0, 0, 2.9f, 0.95f, 0x2A1A08);
            brush.Box(0.08f, 0.08f, 2.74f, 0.79f, 0xFFC53D);
            brush.Write(Loc("Sign_Applause"), 1.45f, 0.475f, 0.62f, 0x2A1200);
        },
        90
    );

    static readonly Painting _screen = new(7.2f, 3.7f, brush =>
    {
        brush.Box(0, 0, 7.2f, 3.7f, 0xC8D8E8);
        brush.Fade(0.1f, 0.1f, 7, 3.5f, 0x1A6AD0, 0x7A2AB8);
        for (int ring = 5; ring > 0; ring--)
            brush.Circle(3.6f, 1.85f, ring * 0.62f, 0.12f, 0x2BD9FE, 0.5f);
        brush.Write(Loc("Sign_Studio"), 3.6f, 0.72f, 0.8f, 0xFFFFFF);
        brush.Write("9", 3.6f, 2.15f, 2.3f, 0xFFE05A);
    });

    static readonly Painting _cyclorama = Curtain(22, 40);
    static readonly Painting _sideWall = Curtain(24, 24);

    static Painting Curtain(float width, float sharpness) =>
        new(
            width,
            7,
            brush =>
            {
                brush.Fade(0, 0, width, 7, 0x06101E, 0x12508A);
                for (float x = 0; x < width; x += 1.1f)
                    brush.Box(x, 0, 0.09f, 7, x % 2.2f < 1 ? 0xFF3BC8u : 0x2BD9FEu, 0.5f);
            },
            sharpness
        );

    static void Floor(Brush brush)
    {
        brush.Fade(0, 0, Mats.Size, Mats.Size, 0x8FB8E0, 0xC8E0F8);
        for (float at = 0; at < Mats.Size; at += Mats.Size / 8)
        {
            brush.Line(at, 0, at, Mats.Size, 0.02f, 0x5A88B8);
            brush.Line(0, at, Mats.Size, at, 0.02f, 0x5A88B8);
        }
        Mats.Border(brush, 0x0E3A7A, 0xFF3BC8);
        brush.Disc(Mats.Size / 2, Mats.Size / 2, 1.9f, 0x0E3A7A);
        brush.Circle(Mats.Size / 2, Mats.Size / 2, 1.8f, 0.08f, 0x2BD9FE);
    }
}
