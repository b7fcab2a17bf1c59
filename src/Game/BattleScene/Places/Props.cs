using static VexoGame.BattleScene.Places.Scenery;

namespace VexoGame.BattleScene.Places;

/// <summary>Things that stand in more than one place. Each stands on the floor and faces the cameras.</summary>
static class Props
{
    /// <summary>A wooden crate with a frame.</summary>
    public static Action<Panels> Crate(float width, float height, uint wood = 0xB07A3E) =>
        panels =>
        {
            float half = width / 2;
            panels.AddBox(new(-half, 0, -half), new(half, height, half), new(Shade(wood, 0.6f), wood, 0.1f));
            foreach (var (low, high) in ((float, float)[])[(0, 0.08f), (height - 0.08f, height)])
                panels.AddBand(low, high, half, half + 0.01f, Shade(wood, 1.25f));
            foreach (float x in (float[])[-half, half - 0.08f])
                panels.AddBox(new(x, 0, half - 0.04f), new(x + 0.08f, height, half + 0.01f), Shade(wood, 1.25f));
        };

    /// <summary>Pallets one on the other.</summary>
    public static Action<Panels> Pallets(int count, float width = 1.2f, uint wood = 0xC08A4A) =>
        panels =>
        {
            float half = width / 2;
            for (int pallet = 0; pallet < count; pallet++)
            {
                float foot = pallet * 0.15f;
                foreach (float x in (float[])[-half, -0.06f, half - 0.12f])
                    panels.AddBox(new(x, foot, -half), new(x + 0.12f, foot + 0.09f, half), Shade(wood, 0.55f));
                panels.AddBox(
                    new(-half, foot + 0.09f, -half),
                    new(half, foot + 0.13f, half),
                    Shade(wood, 0.8f + 0.1f * (pallet % 3))
                );
            }
        };

    /// <summary>Two lamps on a stand.</summary>
    public static Action<Panels> WorkLamp(uint light) =>
        panels =>
        {
            const uint steel = 0xFFB020;
            foreach (float x in (float[])[-0.45f, 0.45f])
                panels.AddTube(new(x, 0, 0.2f), new(0, 0.9f, 0), 0.03f, steel, 4);
            panels.AddTube(new(0, 0.7f, 0), new(0, 2.3f, 0), 0.03f, steel, 4);
            foreach (float x in (float[])[-0.46f, 0.04f])
            {
                panels.AddBox(new(x, 2.2f, -0.08f), new(x + 0.42f, 2.54f, 0.06f), steel);
                panels.Add(
                    new(x + 0.04f, 2.24f, 0.07f),
                    new(x + 0.38f, 2.24f, 0.07f),
                    new(x + 0.38f, 2.5f, 0.07f),
                    new(x + 0.04f, 2.5f, 0.07f),
                    new(light, light, 1)
                );
            }
        };

    /// <summary>What keeps a crowd from the ring, with lights along its edge.</summary>
    public static Action<Panels> Barrier(float length, uint boards, uint strip) =>
        panels =>
        {
            panels.AddBand(0, 1.1f, length / 2, 0, new(Shade(boards, 0.5f), boards, 0.2f));
            panels.AddBand(0.63f, 0.75f, length / 2, 0.02f, new(strip, strip, 1));
        };

    /// <summary>Somebody has parked it: 2.2 m high, its fork to the front.</summary>
    public static Action<Panels> Forklift(uint paint, uint lamps = 0xFFF6D8) =>
        panels =>
        {
            const uint dark = 0x1C1A26;
            panels.AddBox(new(-0.62f, 0.25f, -1.5f), new(0.62f, 1.05f, 0.2f), new(Shade(paint, 0.8f), paint, 0.6f));
            panels.AddBox(new(-0.62f, 1.05f, -1.5f), new(0.62f, 1.25f, -0.9f), new(paint, paint, 0.7f));
            panels.AddBox(new(-0.3f, 1.05f, -0.8f), new(0.3f, 1.6f, -0.62f), dark); // seat
            foreach (float x in (float[])[-0.6f, 0.52f])
            {
                panels.AddBox(new(x, 1.05f, -0.06f), new(x + 0.08f, 2.2f, 0.02f), dark);
                panels.AddBox(new(x, 1.25f, -1.2f), new(x + 0.08f, 2.2f, -1.12f), dark);
                panels.AddBox(new(x * 0.6f - 0.04f, 0.1f, 0.25f), new(x * 0.6f + 0.08f, 2.7f, 0.37f), 0x55516A); // mast
                panels.AddBox(new(x * 0.6f - 0.04f, 0.1f, 0.35f), new(x * 0.6f + 0.1f, 0.16f, 1.4f), 0x8A86A0); // fork
            }
            panels.AddBox(new(-0.64f, 2.2f, -1.25f), new(0.64f, 2.28f, 0.05f), paint);
            panels.AddBox(new(-0.42f, 1.0f, 0.26f), new(0.42f, 1.08f, 0.4f), 0x55516A);
            panels.AddBox(new(-0.42f, 2.6f, 0.26f), new(0.42f, 2.7f, 0.4f), 0x55516A);
            foreach (float x in (float[])[-0.56f, 0.36f])
            {
                panels.AddBand(0, 0.2f, 0.1f, 0.38f, new(lamps, lamps, 1), new(x + 0.1f, 0.78f));
                foreach (float z in (float[])[-1.2f, -0.05f])
                    panels.AddTube(new(x - 0.1f, 0.28f, z), new(x + 0.3f, 0.28f, z), 0.28f, dark, 8);
            }
        };
}
