/*
 * Measures how far a point lies from a hat or a mask's ornaments, negative inside, and tells which
 * part takes the second colour. Distance picks by kind: some hats are pure formulas, the masks'
 * ornaments come from a Clay, and the cap and the veil combine both. Pattern repeats heights and
 * widths of these shapes as plain numbers, so the two have to be changed together.
 */
using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Bodies;

/// <summary>What sits on a head or sticks out of a mask, in the head's own space.</summary>
sealed class HeadgearShape(Headgear kind)
{
    readonly Clay _clay = Model(kind);

    public bool Swings => kind == Headgear.Veil;

    /// <summary>
    /// Min sets parts together with a hard edge, while Field.Common keeps only what lies in both:
    /// 0.052 - point.Y is negative above 0.052, so the cap's dome ends there.
    /// </summary>
    public float Distance(Vector3 point) =>
        kind switch
        {
            Headgear.TopHat => Min(Brim(point, 0.098f, 0.132f), Tube(point, 0.086f, 0.095f, 0.245f)),
            Headgear.Toque => Min(Tube(point, 0.102f, 0.062f, 0.135f), Puff(point)),
            Headgear.Crown => Crown(point),
            Headgear.Cap => Min(Field.Common(Dome(point, 0.017f), 0.052f - point.Y, 0.006f), _clay.Distance(point)),
            Headgear.HardHat => HardHat(point),
            Headgear.Veil => Field.Join(
                Field.Common(Dome(point, 0.014f), Brow(point), 0.006f),
                _clay.Distance(point),
                0.02f
            ),
            _ => _clay.Distance(point),
        };

    /// <summary>Negative where the second colour goes.</summary>
    public float Pattern(Vector3 point) =>
        kind switch
        {
            Headgear.TopHat => Abs(point.Y - 0.122f) - 0.014f,
            Headgear.Toque => Abs(point.Y - 0.074f) - 0.009f,
            Headgear.Cap => 0.072f - point.Z,
            Headgear.HardHat => point.X - 0.014f,
            Headgear.Veil => Max(0.062f - point.Z, Abs(point.Y - 0.066f) - 0.016f),
            Headgear.Crown => Abs(point.Y - 0.092f) - 0.006f,
            _ => Field.Far,
        };

    static Clay Model(Headgear kind) =>
        kind switch
        {
            Headgear.FinnedMask => new Clay()
                .Oval(new(0, 0.095f, -0.030f), new(0.011f, 0.082f, 0.105f))
                .Bone(new(0.080f, 0.02f, -0.01f), new(0.125f, 0.075f, -0.075f), 0.016f, 0.004f, 0.01f),
            Headgear.HornedMask => new Clay()
                .Bone(new(0.052f, 0.085f, 0.020f), new(0.098f, 0.128f, 0.030f), 0.024f, 0.019f)
                .Bone(new(0.098f, 0.128f, 0.030f), new(0.112f, 0.195f, 0.060f), 0.019f, 0.003f, 0.008f),
            Headgear.RayedMask => Rays(),
            Headgear.Cap => new Clay().Oval(new(0, 0.056f, 0.108f), new(0.064f, 0.0085f, 0.060f)),
            Headgear.Veil => new Clay()
                .Oval(new(0.025f, -0.060f, -0.066f), new(0.084f, 0.165f, 0.050f))
                .Bone(new(0.088f, 0.03f, -0.010f), new(0.096f, -0.13f, -0.010f), 0.018f, 0.016f, 0.03f),
            _ => new Clay(),
        };

    /// <summary>A sun's flames around the mask.</summary>
    static Clay Rays()
    {
        var clay = new Clay();
        for (int ray = 0; ray < 5; ray++)
        {
            // Steps of 0.42 run from straight up at 0 to just past the horizontal at 1.68, on the
            // positive x side.
            float angle = ray * 0.42f;
            var way = new Vector3(Sin(angle), Cos(angle), -0.15f);
            var root = new Vector3(0, 0.020f, -0.020f) + way * 0.085f;
            clay.Bone(root, root + way * 0.085f, 0.024f, 0.003f, 0.006f);
        }
        return clay;
    }

    /// <summary>
    /// The oval is a little larger than the skull in HeadShape, and thickness pushes it out
    /// further, so a hat lies outside the skull.
    /// </summary>
    static float Dome(Vector3 point, float thickness) =>
        Field.Oval(point - new Vector3(0, 0.038f, -0.017f), new(0.0865f, 0.0925f, 0.103f)) - thickness;

    static float Brim(Vector3 point, float height, float radius) =>
        Field.Oval(point - new Vector3(0, height, -0.012f), new(radius, 0.011f, radius + 0.006f));

    static float Tube(Vector3 point, float radius, float from, float to)
    {
        float side = new Vector2(point.X, point.Z + 0.014f).Length() - radius;
        // The height part is the distance from the middle less half the height: the top hat's
        // 0.095 to 0.245 gives 0.170 and 0.075, so y 0.2 yields -0.045.
        return Field.Common(side, Abs(point.Y - (from + to) / 2) - (to - from) / 2, 0.012f);
    }

    static float Puff(Vector3 point)
    {
        // The factor 11 is a whole number, so the waves meet where Atan2 jumps from pi to minus
        // pi.
        float folds = 0.005f * Sin(Atan2(point.Z + 0.014f, point.X) * 11);
        return Field.Oval(point - new Vector3(0, 0.188f, -0.018f), new(0.120f, 0.066f, 0.120f)) + folds;
    }

    static float Crown(Vector3 point)
    {
        // Abs turns 3.5 waves into seven points around the full circle, which also meet at the
        // jump of Atan2.
        float points = Abs(Sin(Atan2(point.Z + 0.014f, point.X) * 3.5f));
        float wall = Abs(new Vector2(point.X, point.Z + 0.014f).Length() - 0.090f) - 0.008f;
        float top = 0.115f + 0.045f * points;
        // The top edge runs between 0.115 and 0.160 over a fixed base of 0.078, so middle and half
        // height are worked out for the point's own direction.
        return Field.Common(wall, Abs(point.Y - (0.078f + top) / 2) - (top - 0.078f) / 2, 0.004f);
    }

    static float HardHat(Vector3 point)
    {
        float shell = Field.Common(Dome(point, 0.020f), 0.056f - point.Y, 0.006f);
        float brim = Field.Oval(point - new Vector3(0, 0.058f, 0.010f), new(0.122f, 0.0095f, 0.150f));
        // Its half width of 0.014 is also the limit at which Pattern changes colour, so the stripe
        // follows the ridge.
        float ridge = Field.Oval(point - new Vector3(0, 0.064f, -0.017f), new(0.014f, 0.096f, 0.128f));
        return Field.Join(Min(shell, brim), Field.Common(ridge, 0.06f - point.Y, 0.006f), 0.01f);
    }

    /// <summary>A veil leaves the face free and covers everything behind it.</summary>
    static float Brow(Vector3 point) =>
        point.Z > 0.030f
            ? 0.050f - point.Y
            : Max(0.050f - point.Y, -0.12f - point.Y) * Field.Fade(-0.01f, 0.030f, point.Z) - 0.02f;
}
