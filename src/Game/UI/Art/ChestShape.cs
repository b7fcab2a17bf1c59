using System.Numerics;

namespace VexoGame.UI;

/// <summary>A flat piece of a chest: four corners against the clock, as seen from outside.</summary>
/// <param name="Glow">How much of it shines by itself.</param>
readonly record struct ChestPanel(Vector3 A, Vector3 B, Vector3 C, Vector3 D, uint Colour, float Glow)
{
    public Vector3 Outward => Vector3.Normalize(Vector3.Cross(B - A, D - A));
}

/// <summary>
/// What a piece of luggage looks like, in the ring and on the shelf. It stands at height 0, its front towards positive z.
/// </summary>
/// <param name="Size">Width, height and depth in metres.</param>
/// <param name="Split">How high the lid begins, as a share of the height.</param>
sealed record ChestShape(Vector3 Size, float Split, uint Cloth, uint Edge, Action<ChestShape> Adorn)
{
    const float Rim = 0.035f;

    static readonly Dictionary<string, Func<ChestShape>> _all = new()
    {
        ["lost_suitcase"] = () => new(new(0.98f, 0.66f, 0.42f), 0.55f, 0xA9744F, 0x6B4226, Straps),
        ["tour_trunk"] = () => new(new(1.16f, 0.78f, 0.66f), 0.68f, 0x2F6FD6, 0xC8D3E8, Stickers),
        ["headliner_case"] = () => new(new(1.08f, 0.72f, 0.62f), 0.62f, 0x7A2BC8, 0xFFC53D, Jewel),
        ["vault_of_legends"] = () => new(new(1.06f, 0.98f, 0.86f), 0.74f, 0x4A5068, 0xFFB21F, Wheel),
    };

    readonly List<ChestPanel> _body = [];
    readonly List<ChestPanel> _lid = [];

    public static bool Knows(string chestId) => _all.ContainsKey(chestId);

    /// <summary>A chest that nobody has drawn yet comes as the suitcase.</summary>
    public static ChestShape Of(string chestId)
    {
        var shape = _all.GetValueOrDefault(chestId, _all["lost_suitcase"])();
        shape.AddShell(shape._body, 0, shape.Seam);
        shape.Adorn(shape);
        shape.AddShell(shape._lid, shape.Seam, shape.Size.Y);
        return shape;
    }

    public IReadOnlyList<ChestPanel> Body => _body;

    public IReadOnlyList<ChestPanel> Lid => _lid;

    public float Seam => Size.Y * Split;

    Vector3 Half => Size / 2;

    /// <summary>Around which the lid turns.</summary>
    public Vector3 Hinge => new(0, Seam, -Half.Z);

    /// <summary>Walls, and edges of another colour around them.</summary>
    void AddShell(List<ChestPanel> into, float from, float to)
    {
        const float apart = 0.004f; // two colours in one plane would flicker
        AddBox(into, new(-Half.X, from, -Half.Z), new(Half.X, to, Half.Z), Cloth, 0.3f);
        var rim = new Vector3(Rim, 0, Rim);
        foreach (float y in (float[])[from + apart, to - Rim])
            AddBox(
                into,
                new Vector3(-Half.X, y, -Half.Z) - rim / 3,
                new Vector3(Half.X, y + Rim - apart, Half.Z) + rim / 3,
                Edge,
                0.35f
            );
        foreach (float x in (float[])[-1, 1])
        foreach (float z in (float[])[-1, 1])
        {
            var corner = new Vector3(x * Half.X, from - apart, z * Half.Z);
            AddBox(into, corner - rim, corner + rim + Vector3.UnitY * (to - from + 2 * apart), Edge, 0.35f);
        }
    }

    public static void AddBox(List<ChestPanel> into, Vector3 low, Vector3 high, uint colour, float glow)
    {
        Vector3 At(int corner) =>
            new(
                (corner & 1) == 0 ? low.X : high.X,
                (corner & 2) == 0 ? low.Y : high.Y,
                (corner & 4) == 0 ? low.Z : high.Z
            );
        foreach (
            var (a, b, c, d) in (ReadOnlySpan<(int, int, int, int)>)
                [(4, 5, 7, 6), (1, 0, 2, 3), (5, 1, 3, 7), (0, 4, 6, 2), (6, 7, 3, 2), (0, 1, 5, 4)]
        )
            into.Add(new(At(a), At(b), At(c), At(d), colour, glow));
    }

    /// <summary>A flat thing on the front. Places are shares of the size, measures are metres.</summary>
    /// <param name="layer">What lies over another one has a higher one.</param>
    void AddPatch(float x, float y, float width, float height, uint colour, float turn = 0, int layer = 0)
    {
        var middle = new Vector3(x * Size.X, y * Size.Y, Half.Z + 0.015f + layer * 0.008f);
        var turned = Matrix4x4.CreateRotationZ(turn);
        Vector3 At(float right, float up) =>
            middle + Vector3.Transform(new Vector3(right * width / 2, up * height / 2, 0), turned);
        _body.Add(new(At(-1, -1), At(1, -1), At(1, 1), At(-1, 1), colour, 0.5f));
    }

    static void Straps(ChestShape shape)
    {
        foreach (float x in (float[])[-0.28f, 0.28f])
        {
            shape.AddPatch(x, shape.Split / 2, 0.09f, shape.Seam, 0x4A2A18);
            shape.AddPatch(x, shape.Split - 0.1f, 0.13f, 0.08f, 0xE8C060, layer: 1);
        }
        shape.AddPatch(-0.02f, 0.2f, 0.2f, 0.13f, 0xF3E6C8, 0.2f); // whose it was can't be read any more
    }

    static void Stickers(ChestShape shape)
    {
        uint[] colours = [0xFF3B5C, 0xFFC53D, 0x7BE84A, 0xF6F3FF, 0xFF8A1F, 0x2BD9FE];
        foreach (var (place, colour) in colours.Index())
            shape.AddPatch(
                -0.36f + place * 0.145f,
                0.2f + place * 5 % 3 * 0.13f,
                0.15f + place % 2 * 0.07f,
                0.12f,
                colour,
                place * 0.9f - 2,
                place
            );
    }

    static void Jewel(ChestShape shape)
    {
        shape.AddPatch(0, 0.3f, 0.26f, 0.26f, shape.Edge, MathF.PI / 4);
        shape.AddPatch(0, 0.3f, 0.16f, 0.16f, 0xFF6AC0, MathF.PI / 4, 1);
        foreach (float x in (float[])[-0.36f, 0.36f])
            shape.AddPatch(x, 0.3f, 0.04f, shape.Seam * 0.8f, shape.Edge);
    }

    static void Wheel(ChestShape shape)
    {
        for (int spoke = 0; spoke < 3; spoke++)
            shape.AddPatch(0, 0.36f, 0.46f, 0.06f, 0xD9DEEF, spoke * MathF.PI / 3 + 0.3f, spoke);
        shape.AddPatch(0, 0.36f, 0.14f, 0.14f, shape.Edge, 0.3f, 3);
        for (int bolt = 0; bolt < 8; bolt++)
            shape.AddPatch(-0.42f + bolt % 4 * 0.28f, bolt < 4 ? 0.07f : 0.66f, 0.05f, 0.05f, 0xB7BED6);
    }
}
