using System.Numerics;
using VexoGame.BattleScene.Places;

namespace VexoGame.Screens.Store.Chest;

/// <summary>What a piece of luggage looks like. It stands on the canvas, and its front is on the side of positive z.</summary>
/// <param name="Size">Width, height and depth in metres.</param>
/// <param name="Split">How high the lid begins, as a share of the height.</param>
sealed record ChestShape(Vector3 Size, float Split, uint Cloth, uint Edge, Action<Panels, ChestShape> Adorn)
{
    const float Rim = 0.035f;

    static readonly Dictionary<string, ChestShape> _all = new()
    {
        ["lost_suitcase"] = new(new(0.98f, 0.66f, 0.42f), 0.55f, 0xA9744F, 0x6B4226, Straps),
        ["tour_trunk"] = new(new(1.16f, 0.78f, 0.66f), 0.68f, 0x2F6FD6, 0xC8D3E8, Stickers),
        ["headliner_case"] = new(new(1.08f, 0.72f, 0.62f), 0.62f, 0x7A2BC8, 0xFFC53D, Jewel),
        ["vault_of_legends"] = new(new(1.06f, 0.98f, 0.86f), 0.74f, 0x4A5068, 0xFFB21F, Wheel),
    };

    /// <summary>A chest that nobody has drawn yet comes as the suitcase.</summary>
    public static ChestShape Of(string chestId) => _all.GetValueOrDefault(chestId) ?? _all["lost_suitcase"];

    float Seam => Size.Y * Split;

    Vector3 Half => Size / 2;

    /// <summary>Around which the lid turns.</summary>
    public Vector3 Hinge => new(0, Seam, -Half.Z);

    public PanelMesh Body()
    {
        var panels = new Panels();
        AddShell(panels, 0, Seam);
        Adorn(panels, this);
        return panels.Upload();
    }

    public PanelMesh Lid()
    {
        var panels = new Panels();
        AddShell(panels, Seam, Size.Y);
        var (low, high) = (new Vector3(-Half.X, Seam, -Half.Z), new Vector3(Half.X, Seam, Half.Z));
        panels.Add(low, high with { Z = low.Z }, high, low with { Z = high.Z }, Dark(Cloth)); // seen once it flies
        return panels.Upload();
    }

    /// <summary>What shines out of it: the gap below the lid, and the inside.</summary>
    public PanelMesh Glow(uint colour)
    {
        var panels = new Panels();
        var paint = new Paint(colour, colour, 1);
        var reach = Half + new Vector3(0.012f, 0, 0.012f);
        panels.AddBox(new(-reach.X, Seam - 0.022f, -reach.Z), new(reach.X, Seam + 0.022f, reach.Z), paint);
        return panels.Upload();
    }

    /// <summary>Light in the air above it.</summary>
    public PanelMesh Rays(uint colour)
    {
        const int count = 11;
        var panels = new Panels();
        for (int ray = 0; ray < count; ray++)
        {
            float lean = (ray - (count - 1) / 2f) / count;
            var from = new Vector3(lean * Size.X, Seam, ray % 3 * 0.1f - 0.1f);
            var to = new Vector3(lean * 5.2f, 2.6f + ray * 7 % 5 * 0.24f, ray % 3 * 0.3f - 0.3f);
            var paint = new Paint(colour, colour, 1) { BottomAlpha = 0.6f, TopAlpha = 0 };
            panels.Add(
                from - Vector3.UnitX * 0.05f,
                from + Vector3.UnitX * 0.05f,
                to + Vector3.UnitX * 0.3f,
                to - Vector3.UnitX * 0.3f,
                paint
            );
        }
        return panels.Upload();
    }

    /// <summary>Walls with an edge of another colour all around.</summary>
    void AddShell(Panels panels, float from, float to)
    {
        var rim = new Vector3(Rim, 0, Rim);
        panels.AddBox(new(-Half.X, from, -Half.Z), new(Half.X, to, Half.Z), new(Dark(Cloth), Cloth, 0.3f));
        foreach (float y in (float[])[from, to - Rim])
            panels.AddBox(
                new Vector3(-Half.X, y, -Half.Z) - rim / 3,
                new Vector3(Half.X, y + Rim, Half.Z) + rim / 3,
                new(Edge, Edge, 0.35f)
            );
        foreach (float x in (float[])[-1, 1])
        foreach (float z in (float[])[-1, 1])
        {
            var corner = new Vector3(x * Half.X, from, z * Half.Z);
            panels.AddBox(corner - rim, corner + rim + Vector3.UnitY * (to - from), new(Edge, Edge, 0.35f));
        }
    }

    /// <summary>A flat thing on the front.</summary>
    void AddPatch(
        Panels panels,
        float x,
        float y,
        float width,
        float height,
        uint colour,
        float turn = 0,
        float glow = 0.5f,
        int layer = 0
    )
    {
        var middle = new Vector3(x * Size.X, y * Size.Y, Half.Z + 0.015f + layer * 0.008f);
        Vector3 At(float right, float up) =>
            middle
            + Vector3.Transform(new Vector3(right * width / 2, up * height / 2, 0), Matrix4x4.CreateRotationZ(turn));
        panels.Add(At(-1, -1), At(1, -1), At(1, 1), At(-1, 1), new(colour, colour, glow));
    }

    static uint Dark(uint colour) => (colour >> 1) & 0x7F7F7F;

    static void Straps(Panels panels, ChestShape shape)
    {
        foreach (float x in (float[])[-0.28f, 0.28f])
        {
            shape.AddPatch(panels, x, shape.Split / 2, 0.09f, shape.Seam, 0x4A2A18, glow: 0.3f);
            shape.AddPatch(panels, x, shape.Split - 0.1f, 0.13f, 0.08f, 0xE8C060, layer: 1);
        }
        shape.AddPatch(panels, -0.02f, 0.2f, 0.2f, 0.13f, 0xF3E6C8, 0.2f); // whose it was can't be read any more
    }

    static void Stickers(Panels panels, ChestShape shape)
    {
        uint[] colours = [0xFF3B5C, 0xFFC53D, 0x7BE84A, 0xF6F3FF, 0xFF8A1F, 0x2BD9FE];
        foreach (var (place, colour) in colours.Index())
            shape.AddPatch(
                panels,
                -0.36f + place * 0.145f,
                0.2f + place * 5 % 3 * 0.13f,
                0.15f + place % 2 * 0.07f,
                0.12f,
                colour,
                place * 0.9f - 2,
                layer: place
            );
    }

    static void Jewel(Panels panels, ChestShape shape)
    {
        shape.AddPatch(panels, 0, 0.3f, 0.26f, 0.26f, shape.Edge, MathF.PI / 4);
        shape.AddPatch(panels, 0, 0.3f, 0.16f, 0.16f, 0xFF6AC0, MathF.PI / 4, 0.9f, 1);
        foreach (float x in (float[])[-0.36f, 0.36f])
            shape.AddPatch(panels, x, 0.3f, 0.04f, shape.Seam * 0.8f, shape.Edge);
    }

    static void Wheel(Panels panels, ChestShape shape)
    {
        for (int spoke = 0; spoke < 3; spoke++)
            shape.AddPatch(panels, 0, 0.36f, 0.46f, 0.06f, 0xD9DEEF, spoke * MathF.PI / 3 + 0.3f, layer: spoke);
        shape.AddPatch(panels, 0, 0.36f, 0.14f, 0.14f, shape.Edge, 0.3f, layer: 3);
        for (int bolt = 0; bolt < 8; bolt++)
            shape.AddPatch(panels, -0.42f + bolt % 4 * 0.28f, bolt < 4 ? 0.07f : 0.66f, 0.05f, 0.05f, 0xB7BED6);
    }
}
