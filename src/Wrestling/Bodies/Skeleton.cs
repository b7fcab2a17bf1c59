using System.Numerics;

namespace VexoGame.Wrestling.Bodies;

/// <summary>The bones by number. A limb's three bones stand in a row, and the right side follows the left.</summary>
public static class Bone
{
    public const int Hips = 0;
    public const int Spine = 1;
    public const int Chest = 2;
    public const int Neck = 3;
    public const int Head = 4;
    public const int Collar = 5;
    public const int Arm = 6;
    public const int Forearm = 7;
    public const int Hand = 8;
    public const int Thigh = 13;
    public const int Shin = 14;
    public const int Foot = 15;

    /// <summary>A belly and long hair hang loose on springs.</summary>
    public const int Belly = 19;
    public const int Hair = 20;

    public const int Count = 21;

    /// <summary>From a left arm bone to its right counterpart.</summary>
    public const int OtherArm = 4;

    /// <summary>From a left leg bone to its right counterpart.</summary>
    public const int OtherLeg = 3;

    public static int ArmOf(int side) => Arm + OtherArm * side;

    public static int ThighOf(int side) => Thigh + OtherLeg * side;

    public static ReadOnlySpan<int> Parents =>
        [-1, Hips, Spine, Chest, Neck, Chest, 5, 6, 7, Chest, 9, 10, 11, Hips, 13, 14, Hips, 16, 17, Spine, Head];

    public static readonly string[] Names =
    [
        "hips",
        "spine",
        "chest",
        "neck",
        "head",
        "left collar",
        "left arm",
        "left forearm",
        "left hand",
        "right collar",
        "right arm",
        "right forearm",
        "right hand",
        "left thigh",
        "left shin",
        "left foot",
        "right thigh",
        "right shin",
        "right foot",
        "belly",
        "hair",
    ];
}

/// <summary>
/// Where the joints of a body are while it stands with its arms half spread, 1.88 m tall: x to its left, y up,
/// z forward. The build moves them, the height scales the finished body.
/// </summary>
public sealed class Frame
{
    public Frame(WrestlerLook look)
    {
        Muscle = look.Muscle;
        Fat = look.Fat;
        Woman = look.Woman ? 1 : 0;
        HeadScale = (1.24f - 0.03f * Woman) * look.Head;
        ShoulderWidth = Math.Clamp(0.246f + 0.03f * (Muscle - 1) + 0.02f * Fat - 0.066f * Woman, 0.15f, 0.32f);

        Hip = new(0.100f - 0.004f * Woman + 0.012f * Fat, 0.95f, 0);
        Knee = new(0.128f, 0.515f, 0.012f);
        Ankle = new(0.145f, 0.095f, -0.018f);
        Toe = new(0.165f, 0.035f, 0.125f);
        Shoulder = new(ShoulderWidth, 1.432f + 0.006f * Woman, -0.012f);
        ArmWay = Vector3.Normalize(new(0.74f, -0.67f, 0));
        ForearmWay = Vector3.Normalize(new(0.72f, -0.68f, 0.10f));
        Elbow = Shoulder + ArmWay * 0.272f;
        Wrist = Elbow + ForearmWay * 0.238f;
        HeadCentre = new(0, 1.553f + 0.115f * HeadScale, 0.026f);

        Joints[Bone.Hips] = new(0, 0.98f, 0);
        Joints[Bone.Spine] = new(0, 1.10f, 0);
        Joints[Bone.Chest] = new(0, 1.26f, -0.005f);
        Joints[Bone.Neck] = new(0, 1.50f, -0.015f);
        Joints[Bone.Head] = new(0, 1.59f, 0);
        Joints[Bone.Collar] = new(0.04f, 1.46f, 0);
        Joints[Bone.Arm] = Shoulder;
        Joints[Bone.Forearm] = Elbow;
        Joints[Bone.Hand] = Wrist;
        Joints[Bone.Thigh] = Hip;
        Joints[Bone.Shin] = Knee;
        Joints[Bone.Foot] = Ankle;
        Joints[Bone.Belly] = new(0, 1.10f, 0.08f);
        Joints[Bone.Hair] = new(0, 1.60f, -0.12f);
        for (int bone = Bone.Collar; bone <= Bone.Hand; bone++)
            Joints[bone + Bone.OtherArm] = Joints[bone] * new Vector3(-1, 1, 1);
        for (int bone = Bone.Thigh; bone <= Bone.Foot; bone++)
            Joints[bone + Bone.OtherLeg] = Joints[bone] * new Vector3(-1, 1, 1);
    }

    public float Muscle { get; }
    public float Fat { get; }

    /// <summary>1 for a woman's build, 0 for a man's.</summary>
    public float Woman { get; }
    public float HeadScale { get; }
    public float ShoulderWidth { get; }

    public Vector3 Hip { get; }
    public Vector3 Knee { get; }
    public Vector3 Ankle { get; }
    public Vector3 Toe { get; }
    public Vector3 Shoulder { get; }
    public Vector3 Elbow { get; }
    public Vector3 Wrist { get; }
    public Vector3 HeadCentre { get; }
    public Vector3 ArmWay { get; }
    public Vector3 ForearmWay { get; }

    public Vector3[] Joints { get; } = new Vector3[Bone.Count];

    /// <summary>A point as the head sees it: from its centre, in a head of normal size.</summary>
    public Vector3 InHead(Vector3 point) => (point - HeadCentre) / HeadScale;
}
