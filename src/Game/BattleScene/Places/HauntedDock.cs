using System.Numerics;
using VexoGame.Wrestling;

namespace VexoGame.BattleScene.Places;

/// <summary>The warehouse after dark. Nobody sits in the forklift.</summary>
static class HauntedDock
{
    const uint Pumpkin = 0xFF7A1E;

    public static readonly Venue Venue = new()
    {
        Furnish = Furnish,
        Fog = new(0.05f, 0.17f, 0.09f),
        Daylight = new(0.62f, 0.82f, 0.72f),
        Light = new()
        {
            CoolRim = new(0.35f, 1.0f, 0.42f),
            WarmRim = new(1.0f, 0.48f, 0.10f),
            KeyColour = new(0.97f, 0.95f, 0.90f),
        },
        Ropes = [0xFF7A1E, 0x8A4BFF, 0x6DFF7A],
        Posts = 0x4A3A5A,
        Cloth = 0x3A1E4A,
        Mat = Boards,
        Noise = 0.4f,
    };

    static void Furnish(Scenery scene)
    {
        Warehouse.AddDock(scene, _night);
        scene.Things.AddAt(Props.Forklift(0x5A8A4A, 0xE8FF6A), new(6.3f, Warehouse.DockTop, -8.6f), -14);
        foreach (float x in (float[])[5.75f, 6.65f])
            scene.Glow(new(x, 1.15f, -8.1f), 0.9f, 0xC8FF5A, 0.8f);
        (float X, float Z, float Seat, float Size)[] pumpkins =
        [
            (-4.4f, -5.6f, 1.25f, 0.72f),
            (-3.2f, -5.4f, 1f, 0.45f),
            (2.9f, -5.3f, 1f, 0.5f),
            (6.7f, -5.6f, 1.45f, 0.62f),
            (-6.4f, -2.4f, 1.15f, 0.6f),
            (6.4f, -1.6f, 1.15f, 0.6f),
            (0, -6.2f, 1.15f, 0.4f),
        ];
        foreach (var (x, z, seat, size) in pumpkins)
        {
            scene.Put(Props.Crate(1.1f, seat, 0x6A5038), (x, z, x * -4));
            AddPumpkin(scene, new(x, RingSize.Floor + seat, z), size);
        }
        scene.Put(Props.Barrier(13.4f, 0x3A4A42, Pumpkin), (0, -6.7f, 0), (-6.7f, 0, 90), (6.7f, 0, -90));
        for (int row = 0; row < 3; row++)
            foreach (float side in (float[])[-1, 1])
            {
                float hips = -0.35f + row * 0.42f;
                float away = 6.9f + row * 0.9f;
                scene.Stand(
                    Spectator.Masked,
                    new(side * 1.2f, hips, -away),
                    new(side * 9, hips, -away),
                    1,
                    default,
                    1.15f,
                    0.95f,
                    0.8f
                );
                scene.Stand(
                    Spectator.Masked,
                    new(side * away, hips, -away + 1),
                    new(side * away, hips, 4),
                    1,
                    default,
                    1.15f,
                    0.95f,
                    0.8f
                );
            }
        foreach (float side in (float[])[-1, 1])
            scene.Hang(_web, new(side * 4.7f, 3.05f, -7.4f), glow: 0.6f);
        for (int swath = 0; swath < 9; swath++) // fog
            scene.Beam(
                new(-8 + swath * 2, 0.9f, -5 - swath % 3),
                new(-8 + swath * 2, -0.9f, -4.8f - swath % 3),
                (2.6f, 0),
                (2.6f, 0.4f),
                0x4AC86A,
                0.5f
            );
    }

    static void AddPumpkin(Scenery scene, Vector3 foot, float size)
    {
        scene.Things.AddAt(
            panels =>
            {
                const uint fire = 0xFFF07A;
                var middle = new Vector3(0, 0.82f * size, 0);
                for (int lobe = -1; lobe <= 1; lobe++)
                    panels.AddBall(
                        middle + Vector3.UnitX * lobe * 0.42f * size,
                        new Vector3(0.62f, 0.8f, 0.85f) * size,
                        new(0xB84A10, Pumpkin, 0.45f),
                        8,
                        5
                    );
                panels.AddTube(
                    middle + Vector3.UnitY * 0.7f * size,
                    middle + new Vector3(0.12f, 1.05f, 0) * size,
                    0.09f * size,
                    0x4A7A2A,
                    5
                );
                float face = 0.9f * size;
                Vector3 At(float x, float y) => middle + new Vector3(x * size, y * size, face);
                foreach (float eye in (float[])[-0.36f, 0.36f])
                    panels.Add(
                        At(eye - 0.2f, 0.08f),
                        At(eye + 0.2f, 0.08f),
                        At(eye * 0.8f, 0.42f),
                        At(eye * 0.8f, 0.42f),
                        new(fire, fire, 1)
                    );
                for (int tooth = 0; tooth < 4; tooth++)
                {
                    float x = -0.5f + tooth * 0.25f;
                    panels.Add(
                        At(x, -0.18f),
                        At(x + 0.125f, -0.45f),
                        At(x + 0.25f, -0.18f),
                        At(x + 0.125f, -0.1f),
                        new(fire, fire, 1)
                    );
                }
            },
            foot,
            foot.X * -5
        );
        scene.Glow(foot + new Vector3(0, 0.8f * size, size), 1.9f * size, 0xFF8A2A, 0.5f, flickers: true);
    }

    static readonly Warehouse.Palette _night = new()
    {
        Steel = 0x3A5A54,
        Door = 0x5A726A,
        Outside = 0x1E5A2E,
        Letters = Pumpkin,
        Concrete = 0x4A5650,
    };

    static readonly Painting _web = new(2.4f, 2.4f, brush =>
    {
        const int threads = 8;
        for (int thread = 0; thread <= threads; thread++)
        {
            var (sin, cos) = MathF.SinCos(thread * 2 * MathF.PI / threads);
            brush.Line(1.2f, 1.2f, 1.2f + cos * 1.2f, 1.2f + sin * 1.2f, 0.03f, 0xDCE8E0);
            var (nextSin, nextCos) = MathF.SinCos((thread + 1) * 2 * MathF.PI / threads);
            for (float ring = 0.3f; ring < 1.2f; ring += 0.28f)
                brush.Line(
                    1.2f + cos * ring,
                    1.2f + sin * ring,
                    1.2f + nextCos * ring,
                    1.2f + nextSin * ring,
                    0.025f,
                    0xDCE8E0
                );
        }
    });

    static void Boards(Brush brush)
    {
        Mats.Boards(brush, [0x6A5A62, 0x5E5058, 0x74646A, 0x544850]);
        Mats.Border(brush, 0x3A1E4A, Pumpkin);
        brush.Disc(Mats.Size / 2, Mats.Size / 2, 1.85f, 0x2A1638);
        brush.Circle(Mats.Size / 2, Mats.Size / 2, 1.75f, 0.07f, 0x6DFF7A);
    }
}
