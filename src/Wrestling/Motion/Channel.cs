namespace VexoGame.Wrestling.Motion;

/// <summary>
/// A pose is one flat row of numbers, so that mirroring, splining and editing are a loop each. These are the places in
/// the row; metres of a 1.88 m body, and degrees.
/// </summary>
public static class Channel
{
    /// <summary>
    /// Place on the ring (x from attacker to defender, z to the camera) and turn from facing the other.
    /// </summary>
    public const int Place = 0;
    public const int Turn = 3;

    /// <summary>Hips, from where they are when standing.</summary>
    public const int Hips = 4;

    /// <summary>Yaw, pitch, roll.</summary>
    public const int Pelvis = 7;
    public const int Spine = 10;
    public const int Chest = 13;
    public const int Head = 16;

    /// <summary>Hands from the chest joint, and what pushes their elbows.</summary>
    public const int LeftHand = 19;
    public const int RightHand = 22;
    public const int LeftElbow = 25;
    public const int RightElbow = 28;
    public const int Twist = 31;

    /// <summary>Feet: x, y, z, yaw, pitch; from the floor under the body, or from the hips while they hang.</summary>
    public const int LeftFoot = 33;
    public const int RightFoot = 38;
    public const int Hanging = 43;
    public const int Knees = 45;

    /// <summary>From 0 to 1: rests on the canvas; arms like a rag doll's; watches the other.</summary>
    public const int Lying = 48;
    public const int Limp = 49;
    public const int Watching = 50;

    /// <summary>1 opens a hand.</summary>
    public const int Open = 51;
    public const int Count = 53;

    /// <summary>How the text files call them, and how many numbers each takes.</summary>
    public static readonly Dictionary<string, (int First, int Size)> Names = new()
    {
        ["at"] = (Place, 3),
        ["turn"] = (Turn, 1),
        ["hip"] = (Hips, 3),
        ["pel"] = (Pelvis, 3),
        ["sp"] = (Spine, 3),
        ["ch"] = (Chest, 3),
        ["hd"] = (Head, 3),
        ["lh"] = (LeftHand, 3),
        ["rh"] = (RightHand, 3),
        ["le"] = (LeftElbow, 3),
        ["re"] = (RightElbow, 3),
        ["tw"] = (Twist, 2),
        ["lf"] = (LeftFoot, 5),
        ["rf"] = (RightFoot, 5),
        ["hang"] = (Hanging, 2),
        ["kn"] = (Knees, 3),
        ["lie"] = (Lying, 1),
        ["limp"] = (Limp, 1),
        ["look"] = (Watching, 1),
        ["open"] = (Open, 2),
    };

    static readonly int[] _signed =
    [
        Turn,
        Hips,
        Pelvis,
        Pelvis + 2,
        Spine,
        Spine + 2,
        Chest,
        Chest + 2,
        Head,
        Head + 2,
        LeftHand,
        RightHand,
        LeftElbow,
        RightElbow,
        Twist,
        Twist + 1,
        LeftFoot,
        LeftFoot + 3,
        RightFoot,
        RightFoot + 3,
    ];

    static readonly (int Left, int Right, int Size)[] _pairs =
    [
        (LeftHand, RightHand, 3),
        (LeftElbow, RightElbow, 3),
        (LeftFoot, RightFoot, 5),
        (Hanging, Hanging + 1, 1),
        (Twist, Twist + 1, 1),
        (Open, Open + 1, 1),
    ];

    public static int HandOf(int side) => LeftHand + 3 * side;

    public static int ElbowOf(int side) => LeftElbow + 3 * side;

    public static int FootOf(int side) => LeftFoot + 5 * side;

    public static float[] NewPose()
    {
        float[] pose = new float[Count];
        (pose[Knees], pose[Knees + 2]) = (0.25f, 1);
        return pose;
    }

    /// <summary>Left becomes right. The place on the ring only changes sides when asked.</summary>
    public static float[] Mirror(float[] pose, bool place)
    {
        float[] mirrored = [.. pose];
        foreach (var (left, right, size) in _pairs)
        {
            Array.Copy(pose, left, mirrored, right, size);
            Array.Copy(pose, right, mirrored, left, size);
        }
        foreach (int channel in _signed)
            mirrored[channel] = -mirrored[channel];
        if (place)
            mirrored[Place] = -mirrored[Place];
        return mirrored;
    }
}
