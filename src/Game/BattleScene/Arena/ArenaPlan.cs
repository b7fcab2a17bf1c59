using System.Numerics;
using static System.MathF;

namespace VexoGame.BattleScene.Arena;

/// <summary>
/// What stands in the hall. The canvas lies at height 0 and is 6.1 m wide; the entrance is at the far side.
/// </summary>
sealed class ArenaPlan(Venue venue)
{
    public const float HalfRing = 3.05f;
    public const float Ropes = 2.75f;
    public const float Floor = -1.05f;

    const uint Red = 0xFF3B5C;
    const uint White = 0xFFFFFF;
    const uint Cyan = 0x2BD9FE;
    const uint Gold = 0xFFC53D;

    /// <summary>Stage and truss stand in the venue's own shade.</summary>
    readonly uint _steel = Shade(venue.Cloth, 0.7f);
    readonly uint _dark = Shade(venue.Cloth, 0.35f);

    static uint Shade(uint rgb, float by)
    {
        uint Channel(int shift) => (uint)Min(255, (rgb >> shift & 255) * by) << shift;
        return Channel(16) | Channel(8) | Channel(0);
    }

    static uint Colour(Vector3 rgb) => (uint)(rgb.X * 255) << 16 | (uint)(rgb.Y * 255) << 8 | (uint)(rgb.Z * 255);

    public PanelMesh Hall()
    {
        var panels = new Panels();
        for (int side = 0; side < 4; side++)
            AddRingSide(panels, side);
        panels.Add(new(-30, -1.06f, 20), new(30, -1.06f, 20), new(30, -1.06f, -30), new(-30, -1.06f, -30), venue.Floor);
        AddRamp(panels);
        AddStage(panels);
        AddTruss(panels, -3.4f);
        AddTruss(panels, 2.1f);
        return panels.Upload();
    }

    /// <summary>Apron and barricade of one of the four sides.</summary>
    void AddRingSide(Panels panels, int side)
    {
        const float edge = HalfRing;
        const float fence = 5.6f;
        var turn = Matrix4x4.CreateRotationY(side * PI / 2);
        Vector3 At(float x, float y, float z) => Vector3.Transform(new Vector3(x, y, z), turn);
        void Band(float from, float to, float reach, float z, Paint paint) =>
            panels.Add(At(-reach, from, z), At(reach, from, z), At(reach, to, z), At(-reach, to, z), paint);

        Band(Floor, -0.02f, edge, edge, new(Shade(venue.Cloth, 0.5f), venue.Cloth, 0.25f));
        Band(-0.14f, -0.02f, edge, edge + 0.01f, new(Gold, 0xFFE08A, 0.6f));
        Band(Floor, 0.05f, fence, -fence, new(Shade(venue.Floor, 0.6f), _dark, 0.2f));
        uint strip = venue.Strips[side % 2];
        Band(-0.42f, -0.30f, fence, -fence + 0.02f, new(strip, strip, 1));
    }

    /// <summary>Post and pads of the corner at the right end of a side.</summary>
    public static PanelMesh Corner(int side)
    {
        const float edge = HalfRing;
        var panels = new Panels();
        var turn = Matrix4x4.CreateRotationY(side * PI / 2);
        Vector3 At(float x, float y, float z) => Vector3.Transform(new Vector3(x, y, z), turn);
        var post = At(edge - 0.12f, 0, edge - 0.12f);
        panels.AddTube(post - Vector3.UnitY, post + Vector3.UnitY * 1.42f, 0.055f, new(0x8F8AB0, 0x8F8AB0, 0.2f));
        uint[] pads = [Red, White, Cyan];
        for (int rope = 0; rope < 3; rope++)
        {
            var pad = At(edge - 0.30f, 0.45f + rope * 0.40f, edge - 0.30f);
            var half = Vector3.UnitY * 0.13f;
            panels.AddTube(pad - half, pad + half, 0.10f, new(pads[rope], pads[rope], 0.25f), 10);
        }
        return panels.Upload();
    }

    void AddRamp(Panels panels)
    {
        const float half = 1.6f;
        panels.Add(
            new(-half, -0.98f, -5.6f),
            new(half, -0.98f, -5.6f),
            new(half, -0.5f, -15),
            new(-half, -0.5f, -15),
            new(_steel, venue.Cloth, 0.3f)
        );
        foreach (float side in (float[])[-half, half])
            panels.Add(
                new(side - 0.07f, -0.94f, -5.6f),
                new(side + 0.07f, -0.94f, -5.6f),
                new(side + 0.07f, -0.46f, -15),
                new(side - 0.07f, -0.46f, -15),
                new(venue.Strips[1], venue.Strips[1], 1)
            );
    }

    void AddStage(Panels panels)
    {
        panels.AddBox(new(-6.2f, -1, -16.4f), new(6.2f, -0.4f, -14.6f), new(_dark, _dark, 0.2f));
        foreach (float left in (float[])[-5.9f, 5.4f])
        {
            panels.AddBox(new(left, -0.4f, -15.6f), new(left + 0.5f, 6.6f, -15.2f), new(_steel, _steel, 0.4f));
            panels.Add(
                new(left + 0.18f, -0.4f, -15.18f),
                new(left + 0.32f, -0.4f, -15.18f),
                new(left + 0.32f, 6.5f, -15.18f),
                new(left + 0.18f, 6.5f, -15.18f),
                new(venue.Strips[0], Gold, 1)
            );
        }
    }

    void AddTruss(Panels panels, float z)
    {
        panels.AddBox(new(-7, 5.6f, z - 0.12f), new(7, 5.72f, z + 0.12f), new(_dark, _dark, 0.2f));
        for (int lamp = 0; lamp < 9; lamp++)
        {
            float x = -6 + lamp * 1.5f;
            panels.AddBox(new(x - 0.16f, 5.28f, z - 0.16f), new(x + 0.16f, 5.6f, z + 0.16f), 0x0D0A1E);
            panels.Add(
                new(x - 0.13f, 5.27f, z + 0.17f),
                new(x + 0.13f, 5.27f, z + 0.17f),
                new(x + 0.13f, 5.53f, z + 0.17f),
                new(x - 0.13f, 5.53f, z + 0.17f),
                new(0xFFF6D8, 0xFFF6D8, 1)
            );
        }
    }

    /// <summary>What closes the view behind the last row: lighter towards the floor.</summary>
    public PanelMesh Walls()
    {
        const float top = 14;
        const float back = -17;
        float side = 8 + venue.Rows * 0.85f;
        var paint = new Paint(Colour(venue.Fog * 0.95f), Colour(venue.Fog * 0.25f), 1);
        var panels = new Panels();
        panels.Add(new(-side, Floor, back), new(side, Floor, back), new(side, top, back), new(-side, top, back), paint);
        foreach (float x in (float[])[-side, side])
            panels.Add(new(x, Floor, 20), new(x, Floor, back), new(x, top, back), new(x, top, 20), paint);
        return panels.Upload();
    }

    public static PanelMesh Canvas()
    {
        var panels = new Panels();
        const float edge = HalfRing;
        panels.Add(new(-edge, 0, edge), new(edge, 0, edge), new(edge, 0, -edge), new(-edge, 0, -edge), White);
        return panels.Upload();
    }

    public static PanelMesh Screen()
    {
        var panels = new Panels();
        panels.Add(
            new(-5.2f, 0.9f, -15.1f),
            new(5.2f, 0.9f, -15.1f),
            new(5.2f, 6.3f, -15.1f),
            new(-5.2f, 6.3f, -15.1f),
            White
        );
        return panels.Upload();
    }

    /// <summary>Light from the truss onto the ring, and from the stage into the air.</summary>
    public PanelMesh Beams()
    {
        var panels = new Panels();
        for (int lamp = 0; lamp < 9; lamp++)
        {
            float x = -6 + lamp * 1.5f;
            var floor = new Vector3(x * 0.35f + (lamp % 3 - 1) * 1.3f, 0, -1.4f - lamp % 2 * 1.5f);
            AddBeam(panels, floor, 0.95f, 0.02f, new(x, 5.4f, -3.3f), 0.09f, 0.36f, venue.Lamps[lamp % 4], lamp);
        }
        for (int lamp = 0; lamp < 8; lamp++)
        {
            float x = (lamp - 3.5f) * 2.4f;
            AddBeam(
                panels,
                new(x * 0.5f, -0.4f, -14.5f),
                0.08f,
                0.5f,
                new(x * 1.6f, 9, -13),
                0.8f,
                0,
                venue.Lamps[lamp % 3],
                lamp
            );
        }
        return panels.Upload();
    }

    static void AddBeam(
        Panels panels,
        Vector3 from,
        float fromHalf,
        float fromAlpha,
        Vector3 to,
        float toHalf,
        float toAlpha,
        uint colour,
        int lamp
    )
    {
        var aside = Vector3.UnitX;
        var paint = new Paint(colour, colour, 1)
        {
            BottomAlpha = fromAlpha,
            TopAlpha = toAlpha,
            Phase = lamp % 5 * 0.13f,
        };
        panels.Add(from - aside * fromHalf, from + aside * fromHalf, to + aside * toHalf, to - aside * toHalf, paint);
    }
}
