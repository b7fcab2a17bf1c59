using System.Numerics;
using System.Runtime.InteropServices;

namespace VexoGame.Wrestling.Bodies;

public enum BodyPart
{
    Trunk,
    Head,
    LeftFist,
    RightFist,
    LeftOpenHand,
    RightOpenHand,
}

/// <summary>A vertex as it stands in the unposed body.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct BodyVertex
{
    /// <summary>The occlusion that marks an eyeball, whose edges are the place on it.</summary>
    public const float Eyeball = 2;

    public Vector3 Position;
    public Vector3 Normal;

    /// <summary>Distances to the edges of cloth, boot, pad and pattern; on the head of mask and pattern.</summary>
    public Vector4 Edges;

    /// <summary>Distance to the edge of the hair.</summary>
    public float Hair;

    /// <summary>1 in open air, 0 in a fold.</summary>
    public float Occlusion;
    public int Bones;
    public Vector4 Weights;
}

/// <summary>The triangles of one part of a body.</summary>
public sealed record BodyMesh(BodyPart Part, BodyVertex[] Vertices, ushort[] Triangles);
