/*
 * Splits a surface point among the bones so that the shares add up to 1. Weigh folds the point to
 * the positive x side, gives what sits on the head to the head and hair bones alone, and otherwise
 * divides the point between arm, leg and trunk. Arm, Leg and Trunk split their share further and
 * add it to the same span, with a shift that leads to the right side's bones for negative x.
 */
using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Bodies;

/// <summary>Which bones carry a point of the surface, and how much each.</summary>
sealed class SkinWeights(BodyShape body)
{
    readonly Frame _frame = body.Frame;

    public void Weigh(Vector3 at, Span<float> weights)
    {
        // The helpers add to the entries, so leftovers from an earlier point must go. The span
        // needs room for Bone.Count entries.
        weights.Clear();
        var point = BodyShape.Folded(at);
        int armShift = at.X < 0 ? Bone.OtherArm : 0;
        int legShift = at.X < 0 ? Bone.OtherLeg : 0;
        if (point.Y > 1.2f && body.OnHead(point) < body.Skin(point) - 0.002f)
        {
            Hair(point, weights);
            return;
        }
        float arm = ArmShare(point);
        // Beyond x 0.3 a low hand would count as leg: at x 0.6 the band in LegShare starts as high
        // as 1.00 + 0.125 = 1.125.
        float leg = arm > 0.99f || point.X > 0.3f ? 0 : LegShare(point);
        if (arm > 0)
            Arm(point, arm, weights[armShift..]);
        if (leg > 0)
            Leg(point, leg * (1 - arm), legShift, weights);
        // The trunk takes the rest: arm + leg * (1 - arm) + (1 - arm) * (1 - leg) is 1.
        if (arm < 1 && leg < 1)
            Trunk(point, (1 - arm) * (1 - leg), armShift, weights);
    }

    void Hair(Vector3 point, Span<float> weights)
    {
        float crown = _frame.HeadCentre.Y;
        float loose = body.HairSwings
            ? Field.Fade(crown + 0.02f, crown - 0.20f, point.Y) * Field.Fade(0.04f, -0.06f, point.Z)
            : 0;
        weights[Bone.Head] = 1 - loose;
        weights[Bone.Hair] = loose;
    }

    float ArmShare(Vector3 point)
    {
        if (point.X < 0.1f || point.Y < 0.7f || point.Y < 1.0f && point.X < 0.3f)
            return 0;
        float along = Field.Fade(-0.055f, 0.075f, body.AlongArm(point) + (point.X - _frame.ShoulderWidth) * 0.2f);
        if (point.X >= _frame.ShoulderWidth + 0.02f)
            return along;
        float apart = Field.Fade(-0.005f, 0.035f, body.Trunk(point) - body.Arm(point)); // between arm and ribs
        // Below 1.33 only the gap to the ribs decides, above 1.41 only the place along the arm.
        return float.Lerp(apart, along, Field.Fade(1.33f, 1.41f, point.Y));
    }

    static float LegShare(Vector3 point)
    {
        float slope = 0.25f * (point.X - 0.1f);
        return Field.Fade(1.00f + slope, 0.86f + slope, point.Y);
    }

    void Arm(Vector3 point, float share, Span<float> weights)
    {
        // Halves the angle between upper arm and forearm, so the blend lies evenly across the
        // elbow.
        var across = Vector3.Normalize(_frame.ArmWay + _frame.ForearmWay);
        float fore = Field.Fade(-0.045f, 0.045f, Vector3.Dot(point - _frame.Elbow, across));
        float hand = Field.Fade(-0.018f, 0.022f, Vector3.Dot(point - _frame.Wrist, _frame.ForearmWay));
        weights[Bone.Arm] += share * (1 - fore);
        weights[Bone.Forearm] += share * fore * (1 - hand);
        weights[Bone.Hand] += share * fore * hand;
    }

    void Leg(Vector3 point, float share, int shift, Span<float> weights)
    {
        // The crotch belongs to both thighs.
        float shared = 0.5f * Field.Fade(0.045f, 0, point.X) * Field.Fade(0.80f, 0.88f, point.Y);
        // Picks the opposite thigh: shift 0 gives bone 16, shift 3 gives 13. On the midline shared
        // can reach 0.5, so both thighs pull equally and the two sides move together.
        weights[Bone.Thigh + Bone.OtherLeg - shift] += share * shared;
        share *= 1 - shared;
        float shin = Field.Fade(_frame.Knee.Y + 0.055f, _frame.Knee.Y - 0.055f, point.Y);
        // Points in front of the ankle count as lower, so the instep goes with the foot: at z 0.13
        // the height drops by 0.025.
        float instep = point.Y - 0.25f * Max(0, point.Z - 0.03f);
        float foot = Field.Fade(_frame.Ankle.Y + 0.055f, _frame.Ankle.Y, instep);
        weights[Bone.Thigh + shift] += share * (1 - shin);
        weights[Bone.Shin + shift] += share * shin * (1 - foot);
        weights[Bone.Foot + shift] += share * shin * foot;
    }

    void Trunk(Vector3 point, float share, int armShift, Span<float> weights)
    {
        float wobble = Math.Clamp(_frame.Fat * 1.1f + 0.15f * _frame.Woman, 0, 1);
        // The belly bone's pull is full within 0.06 of this point at the front and gone at 0.22.
        wobble *= Field.Fade(0.20f, 0.04f, (point - new Vector3(0, 1.10f, 0.16f)).Length() - 0.02f);
        weights[Bone.Belly] += share * wobble;
        share *= 1 - wobble;

        // These bands must not overlap, or the shares no longer add up to 1: spine is full at 1.14
        // before chest starts at 1.16, and chest at 1.32 before neck starts at 1.49.
        float spine = Field.Fade(1.00f, 1.14f, point.Y);
        float chest = Field.Fade(1.16f, 1.32f, point.Y);
        float neck = point.X < 0.11f ? Field.Fade(1.49f + 0.15f * point.X, 1.555f + 0.1f * point.X, point.Y) : 0;
        float head = point.Y < 1.5f ? 0 : Field.Fade(1.575f, 1.615f, point.Y + 0.5f * Max(0, point.Z - 0.03f));
        head = Min(head, neck);
        float collar = Field.Fade(0.06f, 0.17f, point.X) * Field.Fade(1.30f, 1.42f, point.Y) * 0.55f;
        weights[Bone.Hips] += share * (1 - spine);
        weights[Bone.Spine] += share * spine * (1 - chest);
        weights[Bone.Chest] += share * chest * (1 - neck) * (1 - collar);
        weights[Bone.Collar + armShift] += share * chest * (1 - neck) * collar;
        weights[Bone.Neck] += share * neck * (1 - head);
        weights[Bone.Head] += share * neck * head;
    }
}
