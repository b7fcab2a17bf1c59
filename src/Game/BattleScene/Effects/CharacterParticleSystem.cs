using System.Numerics;
using System.Text.RegularExpressions;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Effects;

/// <summary>
/// Puts bursts where a clip's events want them. An event is named by a place on the body and a kind: "RFootSpecial",
/// "SpineLandHit", "FeetLand". A direction behind a finisher's name is taken as it comes: the burst goes all ways.
/// </summary>
sealed partial class CharacterParticleSystem(VexoParticleSystem particles, Performer wrestler)
{
    /// <summary>Whoever lies lower than this has landed on the canvas, and not on somebody.</summary>
    const float VerticalThreshold = 1.33f;

    static readonly Dictionary<string, int[]> _places = new()
    {
        ["LHand"] = [Bone.Hand],
        ["RHand"] = [Bone.Hand + Bone.OtherArm],
        ["LElbow"] = [Bone.Forearm],
        ["RElbow"] = [Bone.Forearm + Bone.OtherArm],
        ["LShoulder"] = [Bone.Arm],
        ["RShoulder"] = [Bone.Arm + Bone.OtherArm],
        ["LFoot"] = [Bone.Foot],
        ["RFoot"] = [Bone.Foot + Bone.OtherLeg],
        ["Feet"] = [Bone.Foot, Bone.Foot + Bone.OtherLeg],
        ["Head"] = [Bone.Head],
        ["Neck"] = [Bone.Neck],
        ["Chest"] = [Bone.Chest],
        ["Spine"] = [Bone.Spine],
        ["Hips"] = [Bone.Hips],
    };

    public static bool Knows(string function) => _places.ContainsKey(EventName().Match(function).Groups[1].Value);

    /// <summary>Answers whether it was a burst that the event wanted.</summary>
    public bool Play(string function)
    {
        if (
            EventName().Match(function) is not { Success: true } name
            || !_places.TryGetValue(name.Groups[1].Value, out int[]? bones)
        )
            return false;
        var kind = Enum.Parse<ParticleKind>(name.Groups[2].Value);
        var at = bones.Aggregate(Vector3.Zero, (sum, bone) => sum + wrestler.Figure.At[bone]) / bones.Length;
        if (kind >= ParticleKind.Land && wrestler.Hips.Y < VerticalThreshold)
            at.Y = 0.03f;
        particles.Play(kind, at);
        return true;
    }

    [GeneratedRegex(
        "^([LR]?[A-Z][a-z]+?)(Hit|Special|Finisher|LandHit|LandSpecial|LandFinisher|Land)(Left|Right|Back)?$"
    )]
    private static partial Regex EventName();
}
