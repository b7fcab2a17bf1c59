using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Bodies;

/// <summary>The skin of a distance function within a box, as triangles.</summary>
public sealed class SurfaceNet
{
    const int Block = 6;

    /// <summary>The other cores are for the game that goes on meanwhile.</summary>
    public static readonly ParallelOptions HalfTheCores = new()
    {
        MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2),
    };

    readonly Func<Vector3, float> _field;
    readonly Vector3 _low;
    readonly float _cell;
    readonly int _wide;
    readonly int _high;
    readonly int _deep;
    readonly float[] _values;

    SurfaceNet(Func<Vector3, float> field, Vector3 low, Vector3 high, float cell)
    {
        var size = (high - low) / cell;
        (_field, _low, _cell) = (field, low, cell);
        (_wide, _high, _deep) = ((int)Ceiling(size.X) + 1, (int)Ceiling(size.Y) + 1, (int)Ceiling(size.Z) + 1);
        _values = new float[_wide * _high * _deep];
    }

    public Vector3[] Positions { get; private set; } = [];
    public Vector3[] Normals { get; private set; } = [];
    public List<int> Triangles { get; } = [];

    public static SurfaceNet Cast(Func<Vector3, float> field, Vector3 low, Vector3 high, float cell)
    {
        var net = new SurfaceNet(field, low, high, cell);
        net.Sample();
        net.Weave();
        net.Settle();
        return net;
    }

    int At(int x, int y, int z) => (z * _high + y) * _wide + x;

    /// <summary>
    /// Blocks far from the surface take one sample for all; the fields may tell up to twice the distance.
    /// </summary>
    void Sample()
    {
        float reach = _cell * Block * 0.5f * Sqrt(3) * 2.2f;
        int rows = (_high + Block - 1) / Block;
        int layers = (_deep + Block - 1) / Block;
        Parallel.For(0, rows * layers, HalfTheCores, index =>
        {
            int y0 = index % rows * Block;
            int z0 = index / rows * Block;
            for (int x0 = 0; x0 < _wide; x0 += Block)
            {
                float centre = _field(_low + new Vector3(x0 + Block / 2f, y0 + Block / 2f, z0 + Block / 2f) * _cell);
                bool far = Abs(centre) > reach;
                for (int z = z0; z < Math.Min(_deep, z0 + Block); z++)
                for (int y = y0; y < Math.Min(_high, y0 + Block); y++)
                for (int x = x0; x < Math.Min(_wide, x0 + Block); x++)
                    _values[At(x, y, z)] = far ? centre : _field(_low + new Vector3(x, y, z) * _cell);
            }
        });
    }

    /// <summary>One vertex in every cell that the surface passes, one face across every edge that it cuts.</summary>
    void Weave()
    {
        var vertexOf = new int[_values.Length];
        var positions = new List<Vector3>();
        for (int z = 0; z < _deep - 1; z++)
        for (int y = 0; y < _high - 1; y++)
        for (int x = 0; x < _wide - 1; x++)
            if (Crossing(x, y, z) is { } place)
            {
                positions.Add(_low + place * _cell);
                vertexOf[At(x, y, z)] = positions.Count; // 0 stays "none"
            }
        Positions = [.. positions];

        int right = 1;
        int up = _wide;
        int forward = _wide * _high;
        for (int z = 1; z < _deep - 1; z++)
        for (int y = 1; y < _high - 1; y++)
        for (int x = 1; x < _wide - 1; x++)
        {
            int corner = At(x, y, z);
            if (vertexOf[corner] == 0)
                continue;
            AddFace(vertexOf, corner, right, up, forward);
            AddFace(vertexOf, corner, up, forward, right);
            AddFace(vertexOf, corner, forward, right, up);
        }
    }

    void AddFace(int[] vertexOf, int corner, int edge, int aside, int below)
    {
        bool inside = _values[corner] < 0;
        if (inside == _values[corner + edge] < 0)
            return;
        int a = vertexOf[corner] - 1;
        int b = vertexOf[corner - aside] - 1;
        int c = vertexOf[corner - aside - below] - 1;
        int d = vertexOf[corner - below] - 1;
        if (b < 0 || c < 0 || d < 0)
            return;
        Triangles.AddRange(inside ? [a, b, c, a, c, d] : [a, c, b, a, d, c]);
    }

    /// <summary>The middle of the points where the surface cuts a cell's twelve edges.</summary>
    Vector3? Crossing(int x, int y, int z)
    {
        Span<float> corners = stackalloc float[8];
        int inside = 0;
        for (int corner = 0; corner < 8; corner++)
        {
            corners[corner] = _values[At(x + (corner & 1), y + (corner >> 1 & 1), z + (corner >> 2))];
            inside += corners[corner] < 0 ? 1 : 0;
        }
        if (inside is 0 or 8)
            return null;
        var sum = Vector3.Zero;
        int cuts = 0;
        for (int from = 0; from < 8; from++)
        for (int axis = 1; axis < 8; axis <<= 1)
        {
            int to = from | axis;
            if (to == from || corners[from] < 0 == corners[to] < 0)
                continue;
            float share = corners[from] / (corners[from] - corners[to]);
            sum += Vector3.Lerp(Corner(from), Corner(to), share);
            cuts++;
        }
        return new Vector3(x, y, z) + sum / cuts;
    }

    static Vector3 Corner(int index) => new(index & 1, index >> 1 & 1, index >> 2);

    /// <summary>Draws every vertex onto the true surface and takes the normal there.</summary>
    void Settle()
    {
        Normals = new Vector3[Positions.Length];
        float step = _cell * 0.5f;
        Parallel.For(0, Positions.Length, HalfTheCores, index =>
        {
            var slope = Slope(Positions[index], step);
            float steepness = slope.Length();
            if (steepness > 1e-6f)
            {
                float depth = _field(Positions[index]) / steepness * (2 * step);
                Positions[index] -= slope / steepness * Math.Clamp(depth, -_cell * 0.6f, _cell * 0.6f);
                slope = Slope(Positions[index], step);
            }
            Normals[index] = slope.Length() > 1e-6f ? Vector3.Normalize(slope) : Vector3.UnitY;
        });
    }

    Vector3 Slope(Vector3 at, float step)
    {
        var (x, y, z) = (Vector3.UnitX * step, Vector3.UnitY * step, Vector3.UnitZ * step);
        return new(_field(at + x) - _field(at - x), _field(at + y) - _field(at - y), _field(at + z) - _field(at - z));
    }
}
