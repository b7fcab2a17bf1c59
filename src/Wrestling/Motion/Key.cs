using System.Numerics;

namespace VexoGame.Wrestling.Motion;

/// <summary>A limb that can be kept on a spot of somebody's skin.</summary>
public static class Limb
{
    public const int LeftFoot = 2;
    public const int RightFoot = 3;
    public const int Head = 4;
    public const int Count = 5;

    public static readonly string[] Words = ["lh", "rh", "lf", "rf", "hd"];
}

/// <summary>What a limb touches: a spot of the other or of one's own body, or the canvas.</summary>
/// <param name="Strikes">A blow meets the skin; a hold rests on it.</param>
/// <param name="Past">How far the limb reaches beyond the spot, for blows with the forearm.</param>
public sealed record Contact(string Spot, bool Strikes, bool Own, float Past)
{
    public const string Canvas = "mat";
}

/// <summary>A spot of one's own body is carried on a spot of the other's.</summary>
public sealed record Ride(string Mine, string Theirs, Vector3 Offset);

/// <summary>How a wrestler gets to a key.</summary>
public enum Way
{
    Shift,
    Walk,
    Run,
    Air,
}

/// <summary>A pose at a moment, and what the limbs hold on to in it.</summary>
public sealed record Key(float Time, float[] Pose)
{
    public Contact?[] Touches { get; init; } = new Contact?[Limb.Count];
    public Ride? Ride { get; init; }
    public Way Way { get; init; }

    /// <summary>Reached with a snap instead of a soft stop.</summary>
    public bool Sharp { get; init; }

    /// <summary>The pose's name: some stances have one of their own for it.</summary>
    public string Name { get; init; } = "";

    public bool Flies => Way == Way.Air;
    public bool Steps => Way is Way.Walk or Way.Run;

    public Vector3 Vector(int channel) => new(Pose[channel], Pose[channel + 1], Pose[channel + 2]);

    /// <summary>The same pose, that much farther along the canvas.</summary>
    public Key Moved(Vector3 way) => MovedTo(Vector(Channel.Place) + way);

    public Key MovedTo(Vector3 at)
    {
        float[] pose = [.. Pose];
        (pose[Channel.Place], pose[Channel.Place + 2]) = (at.X, at.Z);
        return this with { Pose = pose };
    }

    public Key Mirror(bool place) =>
        this with
        {
            Pose = Channel.Mirror(Pose, place),
            Touches = [Touches[1], Touches[0], Touches[3], Touches[2], Touches[4]],
        };
}
