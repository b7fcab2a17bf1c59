using System.Numerics;

namespace VexoGame.Wrestling.Bodies;

/// <summary>How finely a body is meshed: cells in metres. A head takes half of them.</summary>
public enum MeshDetail
{
    Portrait,
    Battle,
    Outline,

    /// <summary>For small pictures. It is its own outline.</summary>
    Crowd,
}

/// <summary>Turns a body's shape into meshes: trunk with limbs, head, and both states of both hands.</summary>
public static class BodyMesher
{
    public static float CellOf(MeshDetail detail) =>
        detail switch
        {
            MeshDetail.Portrait => 0.0092f,
            MeshDetail.Battle => 0.0212f,
            MeshDetail.Crowd => 0.025f,
            _ => 0.034f,
        };

    public static List<BodyMesh> Build(BodyShape body, MeshDetail detail)
    {
        float cell = CellOf(detail);
        float neck = 1.552f;
        float wrist = body.Frame.Wrist.X - 0.012f;
        // Neighbours overlap by a cell; both follow the same surface, so no seam shows.
        var meshes = new List<BodyMesh>
        {
            Part(body, BodyPart.Trunk, new(-wrist - cell, -0.03f, -0.40f), new(wrist + cell, neck + cell, 0.40f), cell),
            Part(body, BodyPart.Head, new(-0.40f, neck, -0.30f), new(0.40f, 2.10f, 0.26f), cell / 2),
        };
        foreach (
            var hand in (BodyPart[])
                [BodyPart.LeftFist, BodyPart.RightFist, BodyPart.LeftOpenHand, BodyPart.RightOpenHand]
        )
        {
            var low = new Vector3(wrist, 0.80f, -0.14f);
            var high = new Vector3(0.95f, 1.24f, 0.22f);
            if (hand is BodyPart.RightFist or BodyPart.RightOpenHand)
                (low.X, high.X) = (-high.X, -low.X);
            meshes.Add(Part(body, hand, low, high, cell * 0.6f));
        }
        return meshes;
    }

    static BodyMesh Part(BodyShape body, BodyPart part, Vector3 low, Vector3 high, float cell)
    {
        bool open = part is BodyPart.LeftOpenHand or BodyPart.RightOpenHand;
        var net = SurfaceNet.Cast(at => body.Surface(at, open), low, high, cell);
        var weights = new SkinWeights(body);
        var vertices = new BodyVertex[net.Positions.Length];
        Parallel.For(0, vertices.Length, SurfaceNet.HalfTheCores, index =>
            vertices[index] = Vertex(body, weights, part, net.Positions[index], net.Normals[index], open)
        );
        var triangles = net.Triangles;
        if (part == BodyPart.Head)
        {
            var all = vertices.ToList();
            AddEye(all, triangles, body.Frame, 1);
            AddEye(all, triangles, body.Frame, -1);
            vertices = [.. all];
        }
        return vertices.Length <= ushort.MaxValue
            ? new BodyMesh(part, vertices, [.. triangles.Select(index => (ushort)index)])
            : throw new InvalidOperationException($"The {part} has {vertices.Length} vertices; a mesh holds 65535.");
    }

    static BodyVertex Vertex(
        BodyShape body,
        SkinWeights weights,
        BodyPart part,
        Vector3 position,
        Vector3 normal,
        bool open
    )
    {
        var edges = body.Edges(position);
        var vertex = new BodyVertex
        {
            Position = position,
            Normal = normal,
            Edges =
                part == BodyPart.Head
                    ? new(Near(edges.Headgear), Near(edges.Pattern), 0, 0)
                    : new(Near(edges.Cloth), Near(edges.Boot), Near(edges.Pad), Near(edges.Pattern)),
            Hair = Near(body.HairOverSkin(position, edges.Headgear)),
            Occlusion = MathF.Max(body.Openness(position, normal, open), Groin(position)),
        };
        Span<float> shares = stackalloc float[Bone.Count];
        weights.Weigh(position, shares);
        Carry(ref vertex, shares);
        return vertex;
    }

    /// <summary>Modelled with the legs together, the groin would stay black when they part.</summary>
    static float Groin(Vector3 at) =>
        0.5f
        * Field.Fade(0.10f, 0.05f, MathF.Abs(at.X))
        * Field.Fade(0.98f, 0.92f, at.Y)
        * Field.Fade(0.68f, 0.76f, at.Y);

    /// <summary>Interpolated far from an edge, distances would only blur it.</summary>
    static float Near(float distance) => Math.Clamp(distance, -0.06f, 0.06f);

    /// <summary>Keeps the four strongest bones.</summary>
    static void Carry(ref BodyVertex vertex, Span<float> shares)
    {
        float sum = 0;
        for (int slot = 0; slot < 4; slot++)
        {
            int strongest = 0;
            for (int bone = 1; bone < shares.Length; bone++)
                if (shares[bone] > shares[strongest])
                    strongest = bone;
            vertex.Bones |= strongest << (8 * slot);
            vertex.Weights[slot] = shares[strongest];
            sum += shares[strongest];
            shares[strongest] = 0;
        }
        vertex.Weights /= sum;
    }

    static void AddEye(List<BodyVertex> vertices, List<int> triangles, Frame frame, int side)
    {
        const int around = 16;
        const int down = 10;
        var centre = frame.HeadCentre + HeadShape.Eye * new Vector3(side, 1, 1) * frame.HeadScale;
        int first = vertices.Count;
        for (int ring = 0; ring <= down; ring++)
        for (int step = 0; step <= around; step++)
        {
            var (polar, turn) = (MathF.PI * ring / down, 2 * MathF.PI * step / around);
            var normal = new Vector3(
                MathF.Sin(polar) * MathF.Cos(turn),
                MathF.Sin(polar) * MathF.Sin(turn),
                MathF.Cos(polar)
            );
            vertices.Add(
                new BodyVertex
                {
                    Position = centre + normal * HeadShape.EyeRadius * frame.HeadScale,
                    Normal = normal,
                    Edges = new(normal.X + side * 0.10f, normal.Y + 0.02f, 0, 0),
                    Hair = 1,
                    Occlusion = BodyVertex.Eyeball,
                    Bones = Bone.Head,
                    Weights = Vector4.UnitX,
                }
            );
        }
        for (int ring = 0; ring < down; ring++)
        for (int step = 0; step < around; step++)
        {
            int above = first + ring * (around + 1) + step;
            int below = above + around + 1;
            triangles.AddRange([above, below, above + 1, above + 1, below, below + 1]);
        }
    }
}
