using System.Numerics;
using VexoGame.Wrestling.Bodies;

namespace VexoGame.Wrestling.Motion;

/// <summary>How a handle lies in the fist next to the camera. The wrist gives way a little, as with everything heavy.</summary>
/// <param name="Up">Along the handle.</param>
public readonly record struct Grip(Vector3 Fist, Vector3 Up, Vector3 Thumb)
{
    public static Grip Of(Performer wrestler)
    {
        var figure = wrestler.Figure;
        int hand = Bone.Hand + (wrestler.Mirrored ? 0 : Bone.OtherArm);
        var forearm = Vector3.Normalize(figure.At[hand] - figure.At[hand - 1]);
        var thumb = Vector3.Transform(Vector3.UnitZ, figure.Turn[hand]);
        var fist = figure.At[hand] + forearm * 0.08f * figure.Scale;
        return new(fist, Vector3.Normalize(forearm + 0.5f * thumb), thumb);
    }
}
