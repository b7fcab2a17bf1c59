using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Bodies;

/// <summary>Hair, beard and whatever sticks out of a mask, in the head's own space.</summary>
sealed class HairShape
{
    readonly HairCut _cut;
    readonly BeardCut _beard;
    readonly Clay _cap = new Clay().Oval(new(0, 0.038f, -0.017f), new(0.0865f, 0.0925f, 0.103f));
    readonly Clay _loose;
    readonly Clay _chin;

    public HairShape(HairCut cut, BeardCut beard)
    {
        _cut = cut;
        _beard = beard;
        _loose = Loose(cut);
        _chin = Chin(beard);
    }

    /// <summary>Hair that falls below the nape swings on a bone of its own.</summary>
    public bool Swings => _cut is HairCut.Long or HairCut.Ponytail or HairCut.Pigtails or HairCut.Dreadlocks;

    public float Distance(Vector3 point)
    {
        float hair = _cut == HairCut.Bald ? Field.Far : Scalp(point);
        return _beard == BeardCut.None ? hair : Min(hair, Whiskers(point));
    }

    /// <summary>What stands away from the skull.</summary>
    static Clay Loose(HairCut cut) =>
        cut switch
        {
            HairCut.Crop => new Clay().Oval(new(0, 0.070f, 0.006f), new(0.070f, 0.060f, 0.080f)),
            HairCut.Mohawk => new Clay().Oval(new(0, 0.092f, -0.018f), new(0.021f, 0.088f, 0.108f)),
            HairCut.Long => new Clay()
                .Oval(new(0.030f, -0.055f, -0.060f), new(0.070f, 0.150f, 0.048f))
                .Bone(new(0.080f, 0.03f, -0.005f), new(0.082f, -0.13f, 0.012f), 0.018f, 0.012f, 0.02f),
            HairCut.Ponytail => new Clay()
                .Oval(new(0, 0.085f, -0.105f), new(0.022f, 0.022f, 0.022f))
                .Bone(new(0, 0.088f, -0.135f), new(0, -0.02f, -0.175f), 0.026f, 0.034f, 0.015f)
                .Bone(new(0, -0.02f, -0.175f), new(0, -0.17f, -0.150f), 0.034f, 0.006f, 0.015f),
            HairCut.Topknot => new Clay().Oval(new(0, 0.142f, -0.045f), new(0.030f, 0.027f, 0.032f)),
            HairCut.Afro => new Clay().Oval(new(0, 0.062f, -0.022f), new(0.128f, 0.118f, 0.128f)),
            HairCut.Slick => new Clay().Oval(new(0, 0.070f, 0.012f), new(0.070f, 0.052f, 0.080f)),
            HairCut.Quiff => new Clay()
                .Bone(new(0.018f, 0.115f, -0.02f), new(0.014f, 0.128f, 0.066f), 0.030f, 0.040f)
                .Oval(new(0, 0.150f, 0.070f), new(0.045f, 0.028f, 0.038f), 0.02f),
            HairCut.Pigtails => new Clay()
                .Oval(new(0.088f, 0.075f, -0.045f), new(0.020f, 0.020f, 0.020f))
                .Bone(new(0.108f, 0.080f, -0.050f), new(0.150f, 0.010f, -0.055f), 0.026f, 0.034f, 0.012f)
                .Bone(new(0.150f, 0.010f, -0.055f), new(0.148f, -0.125f, -0.035f), 0.034f, 0.006f, 0.015f),
            HairCut.Spikes => Spikes(),
            HairCut.Dreadlocks => Dreadlocks(),
            _ => new Clay(),
        };

    static Clay Spikes()
    {
        var clay = new Clay();
        foreach (
            var (pitch, roll) in ((float, float)[])
                [(70, 0), (25, 0), (-20, 0), (48, 32), (2, 34), (-42, 30), (25, 62), (-20, 64)]
        )
        {
            var way = new Vector3(
                Sin(roll * PI / 180),
                Cos(pitch * PI / 180) * Cos(roll * PI / 180),
                Sin(pitch * PI / 180)
            );
            way = Vector3.Normalize(way);
            var root = new Vector3(0, 0.045f, -0.012f) + way * 0.075f;
            clay.Bone(root, root + way * 0.095f, 0.030f, 0.003f, 0.012f);
        }
        return clay;
    }

    static Clay Dreadlocks()
    {
        var clay = new Clay();
        for (int strand = 1; strand < 6; strand++) // the face stays free
        {
            float angle = (20 + strand * 32) * PI / 180;
            var root = new Vector3(Sin(angle) * 0.078f, 0.062f, 0.015f + Cos(angle) * 0.085f);
            var bend = new Vector3(Sin(angle) * 0.112f, -0.02f, Cos(angle) * 0.112f - 0.012f);
            var tip = bend + new Vector3(0.004f, -0.135f - 0.012f * (strand % 2), -0.004f);
            clay.Bone(root, bend, 0.015f, 0.016f, 0.008f).Bone(bend, tip, 0.016f, 0.010f, 0.006f);
        }
        return clay;
    }

    static Clay Chin(BeardCut beard) =>
        beard switch
        {
            BeardCut.Goatee => new Clay().Oval(new(0, -0.098f, 0.076f), new(0.024f, 0.026f, 0.020f)),
            BeardCut.Full => FullBeard(),
            BeardCut.Long => FullBeard()
                .Bone(new(0.012f, -0.125f, 0.072f), new(0.006f, -0.215f, 0.078f), 0.036f, 0.012f, 0.03f),
            BeardCut.Moustache => new Clay()
                .Bone(new(0.003f, -0.0455f, 0.098f), new(0.027f, -0.055f, 0.082f), 0.0078f, 0.0065f)
                .Bone(new(0.027f, -0.055f, 0.082f), new(0.030f, -0.088f, 0.070f), 0.0065f, 0.0055f, 0.006f),
            _ => new Clay(),
        };

    static Clay FullBeard() =>
        new Clay()
            .Bone(new(0.062f, -0.028f, 0.010f), new(0.030f, -0.088f, 0.055f), 0.016f, 0.026f)
            .Oval(new(0, -0.112f, 0.068f), new(0.036f, 0.040f, 0.027f), 0.025f)
            .Bone(new(0, -0.0475f, 0.094f), new(0.030f, -0.062f, 0.076f), 0.0068f, 0.007f, 0.010f);

    float Scalp(Vector3 point)
    {
        float cap = _cap.Distance(point);
        float loose = _loose.Distance(point);
        float strands = 0.0022f * Sin(point.X * 190 + Sin(point.Z * 45) * 1.2f);
        return _cut switch
        {
            HairCut.Crop => Grown(Field.Join(cap - 0.004f, loose, 0.02f) + Stubble(point), point, 0.058f, 0.008f),
            HairCut.Mohawk => loose + 0.004f * Sin(point.Z * 130 + point.Y * 40),
            HairCut.Long => Field.Join(Grown(cap - 0.012f, point, 0.060f, 0.01f), loose, 0.025f) + strands,
            HairCut.Ponytail => Field.Join(Grown(cap - 0.006f, point, 0.062f, 0.008f), loose, 0.01f) + strands,
            HairCut.Pigtails => Field.Join(Grown(cap - 0.006f, point, 0.062f, 0.008f), loose, 0.01f) + strands,
            HairCut.Topknot => Field.Join(Grown(cap - 0.005f, point, 0.060f, 0.008f), loose, 0.012f) + strands * 0.6f,
            HairCut.Afro => Grown(loose, point, 0.054f, 0.02f) + Curls(point),
            HairCut.Slick => Grown(Field.Join(cap - 0.004f, loose, 0.02f), point, 0.060f, 0.01f) + strands,
            HairCut.Quiff => Field.Join(Grown(cap - 0.003f, point, 0.060f, 0.008f), loose, 0.02f) + strands * 0.7f,
            HairCut.Spikes => Field.Join(Grown(cap - 0.004f, point, 0.060f, 0.008f), loose, 0.012f),
            HairCut.Dreadlocks => Field.Join(Grown(cap - 0.008f, point, 0.058f, 0.01f), loose, 0.012f) + Stubble(point),
            _ => Field.Far,
        };
    }

    static float Stubble(Vector3 point) => 0.0016f * Sin(point.X * 170 + point.Z * 60) * Sin(point.Z * 150);

    static float Curls(Vector3 point) => 0.003f * Sin(point.X * 210) * Sin(point.Y * 210) * Sin(point.Z * 210);

    /// <summary>Only what grows above the hairline.</summary>
    static float Grown(float hair, Vector3 point, float forehead, float edge) =>
        Field.Common(hair, Hairline(point, forehead), edge);

    /// <summary>
    /// The line runs over the brow with a peak in the middle, drops to the sideburn, and ends in the nape.
    /// </summary>
    static float Hairline(Vector3 point, float forehead)
    {
        float peak = 0.3f * Math.Clamp(0.02f - point.X, 0, 0.02f);
        float front = forehead + 0.010f - peak + 0.012f * Field.Fade(0.015f, 0.045f, point.X);
        float sideburn = Field.Fade(0.052f, 0.036f, point.Z);
        float nape = Field.Fade(-0.010f, -0.055f, point.Z);
        float height = front + (-0.014f - front) * sideburn;
        height += (-0.088f - height) * nape;
        return (height - point.Y) * 0.6f;
    }

    float Whiskers(Vector3 point)
    {
        float mouth = Field.Oval(point - new Vector3(0, -0.064f, 0.095f), new(0.0225f, 0.0115f, 0.03f));
        float whiskers = _chin.Distance(point);
        if (_beard is BeardCut.Full or BeardCut.Long)
            whiskers += 0.0014f * Sin(point.X * 260 + point.Y * 60);
        return Field.Cut(whiskers, mouth, 0.006f);
    }
}
