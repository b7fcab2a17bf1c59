/*
 * Describes arm, leg and hand as distances from a point, negative inside, for the limbs at
 * positive x. Each constructor takes joints from the Frame, turns the build into one girth or
 * scale and fills its Clays once; Distance only reads them afterwards. Arm and leg keep their
 * parts in separate Clays in body space and blend them at the joints. The hand is modelled in its
 * own space, so its Distance carries the point there first.
 */
using System.Numerics;

namespace VexoGame.Wrestling.Bodies;

/// <summary>An arm down to the wrist: upper arm and forearm, joined at the elbow.</summary>
sealed class ArmShape
{
    readonly Clay _upper;
    readonly Clay _fore;

    public ArmShape(Frame frame)
    {
        // With Muscle 1 and no fat a man gets 1.26 and a woman 1.26 * 0.67 = 0.84; fat is added
        // after the narrowing.
        float girth = (0.80f + 0.46f * frame.Muscle) * (1 - 0.33f * frame.Woman) + 0.10f * frame.Fat;
        var (shoulder, elbow, wrist) = (frame.Shoulder, frame.Elbow, frame.Wrist);
        // Lies at right angles to ArmWay, as 0.67 * 0.74 - 0.74 * 0.67 = 0, so it can serve as the
        // muscles' across axis. If ArmWay changes, this must follow.
        var outward = Vector3.Normalize(new(0.67f, 0.74f, 0));
        var front = new Vector3(0, 0, 0.026f * girth);
        _upper = new Clay()
            .Bone(shoulder, elbow, 0.047f * girth, 0.038f * girth)
            .Oval( // deltoid
                shoulder + new Vector3(0.006f, 0.004f, 0),
                along: Vector3.Normalize(new(0.62f, -0.78f, 0)),
                across: Vector3.Normalize(new(0.78f, 0.62f, 0)),
                new(0.068f * girth, 0.094f * girth + 0.01f, 0.080f * girth),
                0.028f
            )
            .Oval( // biceps
                Vector3.Lerp(shoulder, elbow, 0.60f) + front,
                frame.ArmWay,
                outward,
                new(0.042f * girth, 0.082f, 0.040f * girth),
                0.018f
            )
            .Oval( // triceps
                Vector3.Lerp(shoulder, elbow, 0.50f) - front - outward * 0.010f,
                frame.ArmWay,
                outward,
                new(0.044f * girth, 0.100f, 0.040f * girth),
                0.018f
            );
        _fore = new Clay()
            .Bone(elbow, wrist, 0.038f * girth + 0.002f, 0.030f * girth + 0.004f)
            .Oval(
                Vector3.Lerp(elbow, wrist, 0.30f) + outward * 0.010f * girth,
                frame.ForearmWay,
                outward,
                new(0.052f * girth, 0.092f, 0.050f * girth),
                0.03f
            );
    }

    public float Distance(Vector3 point) => Field.Join(_upper.Distance(point), _fore.Distance(point), 0.022f);
}

/// <summary>A leg with its foot, which always wears a boot.</summary>
sealed class LegShape
{
    readonly Clay _thigh;
    readonly Clay _shin;
    readonly Clay _foot;

    public LegShape(Frame frame)
    {
        float woman = frame.Woman;
        float girth = (0.82f + 0.32f * frame.Muscle) * (1 - 0.05f * woman) + 0.12f * frame.Fat;
        var (hip, knee, ankle) = (frame.Hip, frame.Knee, frame.Ankle);
        var glute = new Vector3(0.078f * girth, 0.088f, 0.070f * girth + 0.008f * woman);
        // Muscle heights such as 0.745 and 0.615 are body coordinates between the Frame's hip at
        // 0.95 and knee at 0.515; they do not follow if those joints move.
        _thigh = new Clay()
            .Bone(hip + new Vector3(0.004f, -0.01f, 0), knee, 0.093f * girth, 0.048f * girth)
            .Oval(new(hip.X + 0.030f, 0.745f, 0.030f), new(0.066f * girth, 0.170f, 0.072f * girth), 0.035f)
            .Oval(new(knee.X - 0.026f, 0.615f, 0.035f), new(0.042f * girth, 0.070f, 0.042f * girth), 0.022f)
            .Oval(new(hip.X + 0.008f, 0.74f, -0.040f), new(0.062f * girth, 0.16f, 0.054f * girth), 0.03f)
            .Oval(new(0.070f + 0.006f * woman, 0.945f, -0.062f - 0.008f * woman), glute, 0.035f)
            .Oval(knee + new Vector3(0, 0, 0.028f), new(0.036f, 0.042f, 0.030f), 0.02f);
        // Only a fifth of the girth reaches the ankle: girth 1.14 widens it by a factor of 1.028,
        // while the calf grows by the full 1.14.
        _shin = new Clay()
            .Bone(knee, ankle, 0.046f * girth, 0.036f * (0.8f + 0.2f * girth))
            .Oval(new(0.134f, 0.385f, -0.034f), new(0.055f * girth, 0.112f, 0.052f * girth), 0.035f);
        _foot = new Clay().Bone(
            new(ankle.X, 0.060f, -0.035f),
            frame.Toe + new Vector3(0.004f, 0.010f, 0.010f),
            0.050f,
            0.046f
        );
    }

    public float Distance(Vector3 point)
    {
        float leg = Field.Join(_thigh.Distance(point), _shin.Distance(point), 0.03f);
        // Cuts the sole flat at y 0.003; the toe end would otherwise reach 0.045 - 0.046 = -0.001.
        // The cut comes before the join, so it shapes the foot alone.
        float foot = Field.Common(_foot.Distance(point), 0.003f - point.Y, 0.012f);
        return Field.Join(leg, foot, 0.035f);
    }
}

/// <summary>A hand, closed to a fist or open to slap and hold.</summary>
sealed class HandShape
{
    readonly Frame _frame;
    readonly Clay _clay = new();
    readonly Vector3 _root;
    readonly Vector3 _back;
    readonly Vector3 _thumb;
    readonly float _scale;

    public HandShape(Frame frame, bool open)
    {
        _frame = frame;
        _scale = 1.30f - 0.22f * frame.Woman;
        _root = frame.Wrist + frame.ForearmWay * 0.012f;
        // Stands square to the forearm. A forearm pointing straight along z would make the cross
        // product zero and leave no direction to normalize.
        _back = -Vector3.Normalize(Vector3.Cross(frame.ForearmWay, Vector3.UnitZ));
        _thumb = Vector3.Normalize(Vector3.Cross(_back, frame.ForearmWay));
        // For the Frame's forearm the cross product points backward, and the flip brings the thumb
        // to the front. The axes stay square and of length 1, so distances are unaffected.
        if (_thumb.Z < 0)
            _thumb = -_thumb;
        _clay
            .Bone(default, new(0, 0.035f, 0), 0.030f, 0.032f)
            .Oval(new(0.004f, 0.050f, 0), new(open ? 0.023f : 0.030f, 0.042f, 0.045f), 0.02f);
        if (open)
            Spread();
        else
            Close();
    }

    // In the hand's own space x points away from the palm, y along the forearm, z to the thumb.
    void Close()
    {
        float[] shorter = [0.003f, 0, 0, 0.007f];
        for (int finger = 0; finger < 4; finger++)
        {
            // Finger 0 lies next to the thumb. The spacing of 0.0215 is less than twice the radius
            // of 0.0125, so the knuckles of the fist touch.
            float aside = 0.033f - finger * 0.0215f;
            float reach = 0.088f - shorter[finger];
            var knuckle = new Vector3(-0.018f, reach, aside);
            _clay
                .Bone(new(0.012f, reach - 0.020f, aside), knuckle, 0.0125f, 0.0125f, 0.006f)
                .Bone(knuckle, new(-0.036f, reach - 0.030f, aside), 0.0125f, 0.0115f, 0.006f);
        }
        var joint = new Vector3(-0.034f, 0.052f, 0.046f);
        _clay.Bone(new(-0.005f, 0.020f, 0.038f), joint, 0.016f, 0.013f, 0.01f);
        // The thumb turns back from z 0.046 to 0.020 at x -0.047, beyond the fingertips at -0.036,
        // so it lies across the closed fingers.
        _clay.Bone(joint, new(-0.047f, 0.070f, 0.020f), 0.013f, 0.012f, 0.008f);
    }

    void Spread()
    {
        float[] length = [0.060f, 0.067f, 0.062f, 0.049f];
        for (int finger = 0; finger < 4; finger++)
        {
            float aside = 0.034f - finger * 0.0225f;
            var root = new Vector3(0.004f, 0.080f, aside);
            // The two bones take 55 and 45 percent of the length, and aside grows by 0.22 and 0.12
            // of itself: finger 0 goes from 0.034 to about 0.0456, so the tips fan out.
            var middle = root + new Vector3(-0.004f, length[finger] * 0.55f, aside * 0.22f);
            var tip = middle + new Vector3(-0.016f, length[finger] * 0.45f, aside * 0.12f);
            _clay.Bone(root, middle, 0.0125f, 0.0115f, 0.007f).Bone(middle, tip, 0.0115f, 0.0095f, 0.005f);
        }
        var joint = new Vector3(-0.012f, 0.050f, 0.066f);
        _clay.Bone(new(-0.002f, 0.018f, 0.036f), joint, 0.017f, 0.0135f, 0.012f);
        _clay.Bone(joint, new(-0.020f, 0.084f, 0.080f), 0.0135f, 0.0105f, 0.006f);
    }

    public float Distance(Vector3 point)
    {
        var way = point - _root;
        var local = new Vector3(Vector3.Dot(way, _back), Vector3.Dot(way, _frame.ForearmWay), Vector3.Dot(way, _thumb));
        // The Clay is modelled at scale 1, so the point shrinks going in and the distance grows
        // coming out: at scale 1.3 a modelled gap of 0.01 is 0.013 on the body.
        return _clay.Distance(local / _scale) * _scale;
    }
}
