using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using VexoGame.Base;
using static System.MathF;

namespace VexoGame.BattleScene.Places;

/// <summary>How a panel looks: colours at its bottom and top, and how much of them shines by itself.</summary>
readonly record struct Paint(uint Bottom, uint Top, float Glow = 0)
{
    public float BottomAlpha { get; init; } = 1;
    public float TopAlpha { get; init; } = 1;

    /// <summary>Shifts a panel's movement against its neighbours'.</summary>
    public float Phase { get; init; }

    public static implicit operator Paint(uint colour) => new(colour, colour);
}

/// <summary>Collects flat coloured panels and uploads them as one mesh.</summary>
sealed class Panels
{
    [StructLayout(LayoutKind.Sequential)]
    record struct Corner(Vector3 At, Vector3 Normal, Vector2 Place, float Glow, float Phase, uint Colour);

    /// <summary>Two triangles.</summary>
    public const int CornersOfPanel = 6;

    static readonly Vector4 _wholePicture = new(0, 1, 1, 0);
    readonly List<Corner> _corners = [];
    Matrix4x4 _place = Matrix4x4.Identity;

    /// <summary>Adds what is built around the origin and faces the cameras, turned by so many degrees.</summary>
    public void AddAt(Action<Panels> prop, Vector3 at, float turn = 0)
    {
        var before = _place;
        _place = Matrix4x4.CreateRotationY(turn * PI / 180) * Matrix4x4.CreateTranslation(at) * before;
        prop(this);
        _place = before;
    }

    /// <summary>
    /// Four corners from the lower left against the clock; <paramref name="picture"/> holds left, bottom, right, top.
    /// </summary>
    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Paint paint, Vector4? picture = null)
    {
        var part = picture ?? _wholePicture;
        if (!_place.IsIdentity)
            (a, b, c, d) = (Placed(a), Placed(b), Placed(c), Placed(d));
        var normal = Vector3.Normalize(Vector3.Cross(b - a, d - a));
        uint bottom = Packed(paint.Bottom, paint.BottomAlpha);
        uint top = Packed(paint.Top, paint.TopAlpha);
        Corner Make(Vector3 at, float x, float y, uint colour) =>
            new(at, normal, new(x, y), paint.Glow, paint.Phase, colour);
        var (first, second) = (Make(a, part.X, part.Y, bottom), Make(b, part.Z, part.Y, bottom));
        var (third, fourth) = (Make(c, part.Z, part.W, top), Make(d, part.X, part.W, top));
        _corners.AddRange([first, second, third, first, third, fourth]);
    }

    /// <summary>So that any first part of them is spread over the whole.</summary>
    public void Shuffle(IRandom random)
    {
        var panels = _corners.Chunk(CornersOfPanel).ToArray();
        for (int last = panels.Length - 1; last > 0; last--)
        {
            int other = random.Next(0, last + 1);
            (panels[last], panels[other]) = (panels[other], panels[last]);
        }
        _corners.Clear();
        _corners.AddRange(panels.SelectMany(panel => panel));
    }

    Vector3 Placed(Vector3 at) => Vector3.Transform(at, _place);

    /// <summary>An upright band that faces the cameras.</summary>
    /// <param name="middle">Where its middle stands.</param>
    public void AddBand(float from, float to, float half, float z, Paint paint, Vector2 middle = default) =>
        Add(
            new(middle.X - half, middle.Y + from, z),
            new(middle.X + half, middle.Y + from, z),
            new(middle.X + half, middle.Y + to, z),
            new(middle.X - half, middle.Y + to, z),
            paint
        );

    /// <summary>An upright box without its lower side.</summary>
    public void AddBox(Vector3 low, Vector3 high, Paint paint)
    {
        Vector3 At(int corner) =>
            new(
                (corner & 1) == 0 ? low.X : high.X,
                (corner & 2) == 0 ? low.Y : high.Y,
                (corner & 4) == 0 ? low.Z : high.Z
            );
        Add(At(4), At(5), At(7), At(6), paint);
        Add(At(1), At(0), At(2), At(3), paint);
        Add(At(5), At(1), At(3), At(7), paint);
        Add(At(0), At(4), At(6), At(2), paint);
        Add(At(6), At(7), At(3), At(2), paint);
    }

    public void AddTube(Vector3 from, Vector3 to, float radius, Paint paint, int sides = 8)
    {
        var way = Vector3.Normalize(to - from);
        var aside = Vector3.Normalize(Vector3.Cross(way, Abs(way.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var across = Vector3.Cross(aside, way);
        Vector3 Rim(int side) => (aside * Cos(side * 2 * PI / sides) + across * Sin(side * 2 * PI / sides)) * radius;
        for (int side = 0; side < sides; side++)
            Add(from + Rim(side), to + Rim(side), to + Rim(side + 1), from + Rim(side + 1), paint);
    }

    /// <summary>A round lid.</summary>
    public void AddDisc(Vector3 middle, Vector3 normal, float radius, Paint paint, int sides = 8)
    {
        var aside = Vector3.Normalize(Vector3.Cross(normal, Abs(normal.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var across = Vector3.Cross(normal, aside);
        Vector3 Rim(int side) =>
            middle + (aside * Cos(side * 2 * PI / sides) + across * Sin(side * 2 * PI / sides)) * radius;
        for (int side = 0; side < sides; side++)
            Add(middle, Rim(side), Rim(side + 1), Rim(side + 1), paint);
    }

    /// <summary>A ball that may be flat or tall.</summary>
    public void AddBall(Vector3 middle, Vector3 radii, Paint paint, int sides = 8, int rings = 4)
    {
        Vector3 At(int side, int ring)
        {
            var (around, round) = SinCos(side * 2 * PI / sides);
            var (up, wide) = SinCos((ring / (float)rings - 0.5f) * PI);
            return middle + new Vector3(around * wide, up, round * wide) * radii;
        }
        for (int ring = 0; ring < rings; ring++)
        for (int side = 0; side < sides; side++)
            Add(At(side, ring), At(side + 1, ring), At(side + 1, ring + 1), At(side, ring + 1), paint);
    }

    static uint Packed(uint rgb, float alpha) =>
        rgb >> 16 & 255 | rgb & 0xFF00 | (rgb & 255) << 16 | (uint)(alpha * 255) << 24;

    public unsafe PanelMesh Upload()
    {
        const int number = 0x1406;
        const int tinyNumber = 0x1401;
        int size = sizeof(Corner);
        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        uint buffer;
        fixed (Corner* data = CollectionsMarshal.AsSpan(_corners))
            buffer = Rlgl.LoadVertexBuffer(data, _corners.Count * size, false);
        (int Components, int Type, bool Share)[] attributes =
        [
            (3, number, false),
            (3, number, false),
            (2, number, false),
            (2, number, false),
            (4, tinyNumber, true),
        ];
        int offset = 0;
        for (uint location = 0; location < attributes.Length; location++)
        {
            var (components, type, share) = attributes[location];
            Rlgl.SetVertexAttribute(location, components, type, share, size, offset);
            Rlgl.EnableVertexAttribute(location);
            offset += components * (type == number ? 4 : 1);
        }
        Rlgl.DisableVertexArray();
        return new PanelMesh(array, buffer, _corners.Count);
    }
}

/// <summary>Panels on the graphics card.</summary>
sealed class PanelMesh(uint array, uint buffer, int corners) : IDisposable
{
    /// <param name="share">How many of the panels, from the first on.</param>
    public void Draw(float share = 1)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(0, (int)(corners / Panels.CornersOfPanel * share) * Panels.CornersOfPanel);
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
    }
}
