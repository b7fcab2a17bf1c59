using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Bodies;

/// <summary>A whole wrestler as one distance function, grown from the look, in a body of 1.88 m.</summary>
public sealed class BodyShape
{
    readonly Clay _trunk;
    readonly Clay _head;
    readonly HeadgearShape _headgear;
    readonly ArmShape _arm;
    readonly LegShape _leg;
    readonly HandShape _fist;
    readonly HandShape _openHand;
    readonly HairShape _hair;
    readonly Costume _costume;

    public BodyShape(WrestlerLook look)
    {
        Look = look;
        Frame = new Frame(look);
        _trunk = TrunkShape.Model(Frame);
        _head = HeadShape.Model(look, Frame);
        _headgear = new HeadgearShape(look.Headgear);
        _arm = new ArmShape(Frame);
        _leg = new LegShape(Frame);
        _fist = new HandShape(Frame, open: false);
        _openHand = new HandShape(Frame, open: true);
        _hair = new HairShape(look.Hair, look.Beard);
        _costume = new Costume(look, Frame, OnArm);
    }

    public WrestlerLook Look { get; }
    public Frame Frame { get; }

    /// <summary>Of the voice: the larger, the deeper.</summary>
    public float Pitch => (1 + 0.4f * Frame.Woman) * (1 + 1.6f * (1 - Look.Height));

    /// <summary>Of blows and falls: the heavier, the deeper.</summary>
    public float Thud => 1 + 1.1f * (1 - Look.Height) - 0.14f * (Look.Muscle - 1) - 0.1f * Look.Fat;

    /// <summary>Hair or a veil that hangs loose.</summary>
    public bool HairSwings => _hair.Swings || _headgear.Swings;

    /// <summary>Everything that can be touched: skin, costume and hair.</summary>
    public float Surface(Vector3 at, bool openHands = false)
    {
        var point = Folded(at);
        float above = OnHead(point);
        float skin = Skin(point, openHands);
        if (skin > 0.06f)
            return Min(skin, above);
        var edges = _costume.At(point, at.X < 0);
        return Min(skin - _costume.Thickness(point, edges), above);
    }

    public CostumeEdges Edges(Vector3 at)
    {
        var point = Folded(at);
        var edges = _costume.At(point, at.X < 0);
        if (point.Y <= 1.3f)
            return edges;
        float hat = Hat(point);
        float over = hat - Min(Skin(point) - _costume.Thickness(point, edges), ScalpHair(point));
        edges.Headgear = Min(edges.Headgear, over);
        edges.Cloth = Min(edges.Cloth, over); // a veil reaches the shoulders
        if (over < 0)
            edges.Pattern = Min(edges.Pattern, _headgear.Pattern(Frame.InHead(point)));
        return edges;
    }

    /// <summary>Negative where hair covers the skin and nothing covers the hair.</summary>
    public float HairOverSkin(Vector3 at, float headgear)
    {
        var point = Folded(at);
        if (point.Y <= 1.25f)
            return 1;
        float hair = ScalpHair(point);
        return Max(hair - (Skin(point) - _costume.HeadgearThickness(headgear)), hair - 0.0025f);
    }

    /// <summary>How much the surroundings shade a point of the surface, from 0 to 1 for open air.</summary>
    public float Openness(Vector3 at, Vector3 normal, bool openHands) =>
        0.5f * Math.Clamp(Surface(at + normal * 0.02f, openHands) / 0.02f, 0, 1)
        + 0.5f * Math.Clamp(Surface(at + normal * 0.06f, openHands) / 0.06f, 0, 1);

    /// <summary>The body is symmetric, so only its left half exists.</summary>
    public static Vector3 Folded(Vector3 at) => new(Abs(at.X), at.Y, at.Z);

    internal float Skin(Vector3 point, bool openHands = false)
    {
        float skin = point.Y > 0.72f ? _trunk.Distance(point) : Field.Far;
        if (point.Y < 1.10f)
            skin = Field.Join(skin, _leg.Distance(point), 0.030f);
        if (point.X > 0.08f && point.Y > 0.75f)
        {
            skin = Field.Join(skin, _arm.Distance(point), point.Y < 1.40f ? 0.034f - 0.024f * Frame.Woman : 0.034f);
            if (point.X > 0.36f)
                skin = Field.Join(skin, (openHands ? _openHand : _fist).Distance(point), 0.014f);
        }
        if (point.Y > 1.48f)
            skin = Field.Join(skin, _head.Distance(Frame.InHead(point)) * Frame.HeadScale, 0.022f);
        return skin;
    }

    internal float Trunk(Vector3 point) => _trunk.Distance(point);

    internal float Arm(Vector3 point) => _arm.Distance(point);

    internal float ScalpHair(Vector3 point) => _hair.Distance(Frame.InHead(point)) * Frame.HeadScale;

    float Hat(Vector3 point) => _headgear.Distance(Frame.InHead(point)) * Frame.HeadScale;

    /// <summary>Hair and hat.</summary>
    internal float OnHead(Vector3 point) => point.Y <= 1.3f ? Field.Far : Min(ScalpHair(point), Hat(point));

    /// <summary>Distance along the upper arm from the shoulder.</summary>
    internal float AlongArm(Vector3 point) => Vector3.Dot(point - Frame.Shoulder, Frame.ArmWay);

    bool OnArm(Vector3 point)
    {
        if (point.X > 0.42f && point.Y > 0.8f)
            return true;
        float along = AlongArm(point);
        if (point.X > Frame.ShoulderWidth + 0.012f && point.Y > 1.2f && along > 0.06f)
            return true;
        return point.Y > 0.90f && point.X > 0.17f && along > 0.07f && Arm(point) < Trunk(point) + 0.016f;
    }
}
