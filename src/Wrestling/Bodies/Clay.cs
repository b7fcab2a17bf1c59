using System.Numerics;
using System.Runtime.InteropServices;
using static System.MathF;

namespace VexoGame.Wrestling.Bodies;

/// <summary>
/// A solid modelled like clay: ovals and tapered bones, each pressed softly onto those before it. What counts is its
/// distance function: negative inside, zero on the skin.
/// </summary>
public sealed class Clay
{
    enum Kind
    {
        Oval,
        Bone,
        Hollow,
    }

    readonly record struct Lump(Kind Kind, Vector3 At, Vector3 Size, float Blend)
    {
        // An oval's own axes; a bone's way from end to end lies in Size.
        public Vector3 Across { get; init; }
        public Vector3 Along { get; init; }
        public Vector3 Through { get; init; }
        public bool Turned { get; init; }
        public float Radius { get; init; }
        public float Taper { get; init; }
    }

    readonly List<Lump> _lumps = [];

    /// <summary>An ellipsoid with its axes along those of space.</summary>
    public Clay Oval(Vector3 centre, Vector3 radii, float blend = 0) => Add(new Lump(Kind.Oval, centre, radii, blend));

    /// <summary>An ellipsoid whose middle radius points along a direction and whose first one across it.</summary>
    public Clay Oval(Vector3 centre, Vector3 along, Vector3 across, Vector3 radii, float blend) =>
        Add(
            new Lump(Kind.Oval, centre, radii, blend)
            {
                Turned = true,
                Across = across,
                Along = along,
                Through = Vector3.Cross(across, along),
            }
        );

    /// <summary>A rounded bone that tapers from one end to the other.</summary>
    public Clay Bone(Vector3 from, Vector3 to, float radius, float endRadius, float blend = 0) =>
        Add(new Lump(Kind.Bone, from, to - from, blend) { Radius = radius, Taper = endRadius - radius });

    /// <summary>Presses an ellipsoid into what is there.</summary>
    public Clay Hollow(Vector3 centre, Vector3 radii, float blend) => Add(new Lump(Kind.Hollow, centre, radii, blend));

    Clay Add(Lump lump)
    {
        _lumps.Add(lump);
        return this;
    }

    public float Distance(Vector3 point)
    {
        float distance = Field.Far;
        foreach (ref readonly var lump in CollectionsMarshal.AsSpan(_lumps))
            distance = lump.Kind switch
            {
                Kind.Bone => Field.Join(distance, ToBone(lump, point), lump.Blend),
                Kind.Oval => Field.Join(distance, ToOval(lump, point), lump.Blend),
                _ => Field.Cut(distance, ToOval(lump, point), lump.Blend),
            };
        return distance;
    }

    static float ToBone(in Lump bone, Vector3 point)
    {
        var way = point - bone.At;
        float share = Math.Clamp(Vector3.Dot(way, bone.Size) / bone.Size.LengthSquared(), 0, 1);
        return (way - bone.Size * share).Length() - (bone.Radius + bone.Taper * share);
    }

    static float ToOval(in Lump oval, Vector3 point)
    {
        var way = point - oval.At;
        if (oval.Turned)
            way = new(Vector3.Dot(way, oval.Across), Vector3.Dot(way, oval.Along), Vector3.Dot(way, oval.Through));
        return Field.Oval(way, oval.Size);
    }
}

/// <summary>Arithmetic on distances.</summary>
public static class Field
{
    /// <summary>Farther than anything on a body.</summary>
    public const float Far = 9;

    public static float Oval(Vector3 point, Vector3 radii)
    {
        var scaled = point / radii;
        float length = scaled.Length();
        if (length < 1e-4f)
            return -Min(radii.X, Min(radii.Y, radii.Z));
        return length * (length - 1) / (scaled / radii).Length();
    }

    /// <summary>The nearer of two, with a fillet of that width where they meet.</summary>
    public static float Join(float one, float other, float blend)
    {
        float overlap = Max(blend - Abs(one - other), 0);
        return overlap == 0 ? Min(one, other) : Min(one, other) - overlap * overlap / blend * 0.25f;
    }

    /// <summary>What both cover.</summary>
    public static float Common(float one, float other, float blend) => -Join(-one, -other, blend);

    /// <summary>The first without the second.</summary>
    public static float Cut(float one, float other, float blend) => Common(one, -other, blend);

    /// <summary>0 before the first edge, 1 after the second, smooth between; the edges may fall.</summary>
    public static float Fade(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
