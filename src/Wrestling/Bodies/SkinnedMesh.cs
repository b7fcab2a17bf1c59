/*
 * Keeps one body part's vertices in memory and on the graphics card, bends them to the bones and
 * draws them. The constructor uploads one buffer for positions and normals that change, one for
 * values that stay, and the triangles. Pose then computes the vertices in parallel and sends them,
 * and Draw shows the latest result. Apart from that computation the work goes through Rlgl, so it
 * belongs on the thread that owns the graphics context.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace VexoGame.Wrestling.Bodies;

/// <summary>
/// One part of a body on the graphics card. The processor poses it once a frame, since outline, shadow and picture all
/// use the result.
/// </summary>
sealed unsafe class SkinnedMesh : IDisposable
{
    const int Float = 0x1406;
    const int Batch = 2048;

    /// <summary>
    /// Goes to the card byte for byte, so order and size must match what Attribute is told: normal
    /// at 12, stride 24.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Posed
    {
        public Vector3 Position;
        public Vector3 Normal;
    }

    [StructLayout(LayoutKind.Sequential)]
    record struct Fixed(Vector3 Bind, Vector4 Edges, float Hair, float Occlusion);

    readonly BodyVertex[] _vertices;
    readonly Posed[] _posed;
    readonly int _indices;
    readonly uint _array;
    readonly uint[] _buffers;

    public SkinnedMesh(BodyMesh mesh)
    {
        Part = mesh.Part;
        _vertices = mesh.Vertices;
        // Starts in the rest pose, so Draw has something to show before the first Pose.
        _posed = [.. mesh.Vertices.Select(vertex => new Posed { Position = vertex.Position, Normal = vertex.Normal })];
        _indices = mesh.Triangles.Length;
        Fixed[] rest = [.. mesh.Vertices.Select(v => new Fixed(v.Position, v.Edges, v.Hair, v.Occlusion))];

        _array = Rlgl.LoadVertexArray();
        // The array has to stay bound until the triangles are loaded, and an Attribute call refers
        // to the vertex buffer loaded just before it.
        Rlgl.EnableVertexArray(_array);
        uint moving;
        fixed (Posed* data = _posed)
            moving = Rlgl.LoadVertexBuffer(data, _posed.Length * sizeof(Posed), true);
        Attribute(0, 3, sizeof(Posed), 0);
        Attribute(1, 3, sizeof(Posed), sizeof(Vector3));
        uint still;
        fixed (Fixed* data = rest)
            still = Rlgl.LoadVertexBuffer(data, rest.Length * sizeof(Fixed), false);
        Attribute(2, 3, sizeof(Fixed), 0);
        Attribute(3, 4, sizeof(Fixed), sizeof(Vector3));
        // Hair and Occlusion travel as one pair of floats, so they must stay neighbours in Fixed.
        Attribute(4, 2, sizeof(Fixed), sizeof(Vector3) + sizeof(Vector4));
        uint triangles;
        fixed (ushort* data = mesh.Triangles)
            triangles = Rlgl.LoadVertexBufferElement(data, mesh.Triangles.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
        // Send overwrites entry 0, so the moving buffer must stay first.
        _buffers = [moving, still, triangles];
    }

    public BodyPart Part { get; }

    static void Attribute(uint location, int components, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(location, components, Float, false, stride, offset);
        Rlgl.EnableVertexAttribute(location);
    }

    /// <summary>Poses several meshes at once, so that all cores stay busy.</summary>
    public static void Pose(IReadOnlyList<SkinnedMesh> meshes, Matrix4x4[] bones)
    {
        var batches = meshes.SelectMany(mesh => mesh.Batches).ToList();
        // A batch writes only its own range, so no lock is needed, and Parallel.For returns once
        // all are done, before Send. A mesh of 5000 vertices gives batches at 0, 2048 and 4096,
        // the last with 904.
        Parallel.For(0, batches.Count, index =>
        {
            var (mesh, first) = batches[index];
            int end = Math.Min(mesh._vertices.Length, first + Batch);
            for (int vertex = first; vertex < end; vertex++)
                mesh.PoseVertex(vertex, bones);
        });
        foreach (var mesh in meshes)
            mesh.Send();
    }

    IEnumerable<(SkinnedMesh Mesh, int First)> Batches
    {
        get
        {
            for (int first = 0; first < _vertices.Length; first += Batch)
                yield return (this, first);
        }
    }

    void Send()
    {
        fixed (Posed* data = _posed)
            Rlgl.UpdateVertexBuffer(_buffers[0], data, _posed.Length * sizeof(Posed), 0);
    }

    void PoseVertex(int index, Matrix4x4[] bones)
    {
        ref readonly var vertex = ref _vertices[index];
        var matrix = bones[vertex.Bones & 255] * vertex.Weights.X;
        // Bones packs four numbers of one byte each: 0x0706 means bone 6, then bone 7. The loop
        // stops at the first weight that is not positive, so those in use must come first, and
        // they must add up to 1 or the vertex is pulled off its place.
        for (int slot = 1; slot < 4 && vertex.Weights[slot] > 0; slot++)
            matrix += bones[vertex.Bones >> (8 * slot) & 255] * vertex.Weights[slot];
        _posed[index].Position = Vector3.Transform(vertex.Position, matrix);
        _posed[index].Normal = Vector3.TransformNormal(vertex.Normal, matrix);
    }

    public void Draw()
    {
        Rlgl.EnableVertexArray(_array);
        // With the array bound, null means the start of its own triangle buffer.
        Rlgl.DrawVertexArrayElements(0, _indices, null);
        Rlgl.DisableVertexArray();
    }

    /// <summary>
    /// Frees what the constructor loaded; neither Pose nor Draw may be called afterwards.
    /// </summary>
    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        foreach (uint buffer in _buffers)
            Rlgl.UnloadVertexBuffer(buffer);
    }
}
