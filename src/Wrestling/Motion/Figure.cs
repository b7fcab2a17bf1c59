using System.Numerics;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>
/// One wrestler's bones in the world: the trunk by rotations, the limbs by where hands and feet should be.
/// </summary>
public sealed class Figure
{
    readonly Vector3[] _joints; // of the unposed body, in its real size

    public Figure(BodyShape body)
    {
        Body = body;
        Scale = body.Look.Height;
        _joints = [.. body.Frame.Joints.Select(joint => joint * Scale)];
        Spots = new SkinSpots(body);
        Array.Fill(Turn, Quaternion.Identity);
        _joints.CopyTo(At, 0);
    }

    public BodyShape Body { get; }

    /// <summary>1 for a body of 1.88 m.</summary>
    public float Scale { get; }
    public SkinSpots Spots { get; }

    public Vector3[] At { get; } = new Vector3[Bone.Count];
    public Quaternion[] Turn { get; } = new Quaternion[Bone.Count];

    /// <summary>What the skin follows.</summary>
    public Matrix4x4[] Skin { get; } = new Matrix4x4[Bone.Count];

    public float StandingHips => _joints[Bone.Hips].Y;
    public float AnkleHeight => _joints[Bone.Foot].Y;

    public Vector3 HeadCentre =>
        At[Bone.Head]
        + Vector3.Transform((Body.Frame.HeadCentre - Body.Frame.Joints[Bone.Head]) * Scale, Turn[Bone.Head]);

    public Vector3 World(Spot spot) => At[spot.Bone] + Vector3.Transform(spot.At, Turn[spot.Bone]);

    public Vector3 Normal(Spot spot) => Vector3.Transform(spot.Normal, Turn[spot.Bone]);

    public Vector3 Offset(int from, int to) => _joints[to] - _joints[from];

    /// <summary>The straightened length of a limb from its first bone.</summary>
    public float Length(int first) => Offset(first, first + 1).Length() + Offset(first + 1, first + 2).Length();

    void Follow(int bone, Quaternion turn)
    {
        int parent = Bone.Parents[bone];
        Turn[bone] = Quaternion.Normalize(Turn[parent] * turn);
        At[bone] = At[parent] + Vector3.Transform(Offset(parent, bone), Turn[parent]);
    }

    public void PoseTrunk(Vector3 hips, in TrunkTurns turns)
    {
        At[Bone.Hips] = hips;
        Turn[Bone.Hips] = turns.Hips;
        Follow(Bone.Spine, turns.Spine);
        Follow(Bone.Chest, turns.Chest);
        Follow(Bone.Neck, Quaternion.Slerp(Quaternion.Identity, turns.Head, 0.4f));
        Follow(Bone.Head, Quaternion.Slerp(Quaternion.Identity, turns.Head, 0.6f));
        Follow(Bone.Thigh, Quaternion.Identity);
        Follow(Bone.Thigh + Bone.OtherLeg, Quaternion.Identity);
    }

    /// <summary>Moves the trunk as it is; the limbs must be solved after it.</summary>
    public void Shift(Vector3 by)
    {
        for (int bone = Bone.Hips; bone <= Bone.Head; bone++)
            At[bone] += by;
        At[Bone.Thigh] += by;
        At[Bone.Thigh + Bone.OtherLeg] += by;
    }

    public float Lowest(List<Spot> hull)
    {
        float lowest = float.MaxValue;
        foreach (var spot in hull)
            lowest = Min(lowest, World(spot).Y);
        return lowest;
    }

    /// <summary>Bends the neck until the head rests on the canvas instead of in it.</summary>
    public void KeepHeadUp(float floor)
    {
        for (int attempt = 0; attempt < 4; attempt++)
        {
            float lowest = Lowest(Spots.HeadHull) - floor;
            var neckToHead = HeadCentre - At[Bone.Neck];
            var axis = Vector3.Cross(neckToHead, Vector3.UnitY);
            if (lowest > -0.004f || axis.Length() < 0.01f)
                return;
            float angle = Math.Clamp(-lowest / neckToHead.Length() * 0.9f, 0, 0.35f);
            var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle);
            var half = Quaternion.Slerp(Quaternion.Identity, turn, 0.5f);
            Turn[Bone.Neck] = Quaternion.Normalize(half * Turn[Bone.Neck]);
            Turn[Bone.Head] = Quaternion.Normalize(turn * Turn[Bone.Head]);
            At[Bone.Head] = At[Bone.Neck] + Vector3.Transform(Offset(Bone.Neck, Bone.Head), Turn[Bone.Neck]);
        }
    }

    public void RaiseShoulder(int side, float angle)
    {
        int collar = Bone.Collar + Bone.OtherArm * side;
        Follow(collar, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side == 0 ? angle : -angle));
        Follow(collar + 1, Quaternion.Identity);
    }

    /// <summary>
    /// The side to which a joint bends by nature: known for a limb at rest, and carried along by the shortest turn to
    /// where the limb points now.
    /// </summary>
    public Vector3 NaturalBend(int first, Vector3 target, Quaternion frame, Vector3 rest, Vector3 restBend)
    {
        var way = Vector3.Normalize(Vector3.Transform(target - At[first], Quaternion.Inverse(frame)));
        rest = Vector3.Normalize(rest);
        var turn = new Quaternion(Vector3.Cross(rest, way), 1.0001f + Vector3.Dot(rest, way));
        return Vector3.Transform(Vector3.Transform(restBend, Quaternion.Normalize(turn)), frame);
    }

    /// <summary>Bends a limb of two bones so that its end comes to the target, or as near as it can.</summary>
    public void Reach(int first, Vector3 target, Vector3 bend)
    {
        bool leg = first >= Bone.Thigh;
        int middle = first + 1;
        int end = first + 2;
        float upper = Offset(first, middle).Length();
        float lower = Offset(middle, end).Length();
        var way = target - At[first];
        float far = way.Length();
        // The last bit of reach is approached softly: a limb never snaps straight.
        float longest = (upper + lower) * 0.999f;
        float soft = longest * 0.96f;
        if (far > soft)
            far = soft + (longest - soft) * (1 - Exp(-(far - soft) / (longest - soft)));
        far = Max(far, upper * (leg ? 0.42f : 0.36f));
        way = Vector3.Normalize(way);
        float angle = Acos(Math.Clamp((upper * upper + far * far - lower * lower) / (2 * upper * far), -1, 1));
        var aside = bend - way * Vector3.Dot(bend, way);
        aside = aside.Length() < 1e-3f ? Vector3.UnitX : Vector3.Normalize(aside);
        At[middle] = At[first] + (way * Cos(angle) + aside * Sin(angle)) * upper;
        At[end] = At[first] + way * far;

        var atRest = new Vector3(0, 0, leg ? 1 : -1);
        Quaternion Aligned(int from, int to) =>
            Turns.Basis(At[to] - At[from], aside) * Quaternion.Inverse(Turns.Basis(Offset(from, to), atRest));
        Turn[first] = Aligned(first, middle);
        Turn[middle] = Aligned(middle, end);
        Turn[end] = Turn[middle];
    }

    /// <summary>Hangs on the loose parts and tells the skin where everything is.</summary>
    public void Finish(Vector3 belly, Vector3 hair)
    {
        Follow(Bone.Belly, Quaternion.Identity);
        Follow(Bone.Hair, Quaternion.Identity);
        At[Bone.Belly] += belly;
        At[Bone.Hair] += hair;
        for (int bone = 0; bone < Bone.Count; bone++)
            Skin[bone] =
                Matrix4x4.CreateTranslation(-Body.Frame.Joints[bone])
                * Matrix4x4.CreateScale(Scale)
                * Matrix4x4.CreateFromQuaternion(Turn[bone])
                * Matrix4x4.CreateTranslation(At[bone]);
    }
}

/// <summary>The turns of the trunk, each as its parent sees it; the hips' in the world.</summary>
public record struct TrunkTurns(Quaternion Hips, Quaternion Spine, Quaternion Chest, Quaternion Head);
