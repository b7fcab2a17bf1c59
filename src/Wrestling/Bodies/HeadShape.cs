/*
 * Builds a head from ovals and round-ended bones, sized by the look and the Frame. Model lays down
 * skull, jaw and sockets, hands the same Clay to Nose and Lips, then returns it with the ear
 * added. Those two drop what Clay's methods return, so the code relies on a call changing the Clay
 * it is made on. Features that come in pairs are given at positive x only.
 */
using System.Numerics;

namespace VexoGame.Wrestling.Bodies;

/// <summary>Skull and face in the head's own space: its centre is the origin, the nose points along z.</summary>
static class HeadShape
{
    /// <summary>The left eyeball's centre; its radius is <see cref="EyeRadius"/>.</summary>
    public static readonly Vector3 Eye = new(0.0335f, 0.006f, 0.0705f);
    /// <summary>
    /// The ball reaches forward to z 0.0705 + 0.0185 = 0.089, into the socket that Model hollows
    /// out around z 0.102, so move or resize the two together.
    /// </summary>
    public const float EyeRadius = 0.0185f;

    public static Clay Model(WrestlerLook look, Frame frame)
    {
        float woman = frame.Woman;
        // Fat is added after a woman's narrowing, so it counts the same for both builds: a woman
        // with Jaw 1 and Fat 0.5 gets 0.83 + 0.03 = 0.86.
        float jaw = look.Jaw * (1 - 0.17f * woman) + 0.06f * frame.Fat;
        float narrow = 1 - 0.06f * woman;
        var clay = new Clay()
            .Oval(new(0, 0.034f, -0.014f), new(0.082f * narrow, 0.090f, 0.099f))
            .Oval(new(0, -0.022f, 0.032f), new(0.064f * narrow, 0.088f, 0.061f), 0.03f)
            .Bone(new(0.046f * jaw, -0.058f, 0.004f), new(0.014f * jaw, -0.094f, 0.060f), 0.026f, 0.0235f, 0.035f)
            .Oval(new(0, -0.098f + 0.004f * woman, 0.072f), new(0.026f * jaw, 0.019f, 0.017f), 0.018f) // chin
            .Oval(new(0.047f * narrow, -0.018f, 0.056f), new(0.022f, 0.017f, 0.022f), 0.022f) // cheekbone
            .Hollow(new(0.034f, 0.005f, 0.102f), new(0.023f, 0.0135f, 0.020f), 0.014f) // eye socket
            .Bone( // brow
                new(0.010f, 0.0235f, 0.0885f),
                new(0.050f, 0.0305f - 0.002f * woman, 0.070f),
                0.0098f - 0.004f * woman,
                0.0085f - 0.0035f * woman,
                0.012f
            );
        Nose(clay, woman);
        Lips(clay, woman);
        return clay.Oval( // ear
            new(0.0845f * narrow, -0.004f, -0.008f),
            along: Vector3.Normalize(new(0.12f, 1, -0.2f)),
            across: Vector3.Normalize(new(1, -0.1f, -0.35f)),
            new(0.008f, 0.029f, 0.018f),
            0.008f
        );
    }

    static void Nose(Clay clay, float woman) =>
        clay.Bone(new(0, 0.020f, 0.087f), new(0, -0.026f, 0.1085f), 0.0088f, 0.0122f - 0.003f * woman, 0.012f)
            .Oval(new(0.0115f, -0.031f, 0.0945f), new(0.0088f, 0.0080f, 0.0105f), 0.010f);

    static void Lips(Clay clay, float woman)
    {
        const float width = 0.022f;
        // These are the radii at the middle of the mouth; the corners taper to 0.004 in either
        // build.
        float upper = 0.0058f + 0.0025f * woman;
        float lower = 0.0064f + 0.0026f * woman;
        clay.Bone(new(0, -0.0575f, 0.0895f), new(width, -0.0605f, 0.0785f), upper, 0.004f, 0.006f)
            .Bone(new(0, -0.0705f, 0.0885f), new(width * 0.8f, -0.0670f, 0.0790f), lower, 0.004f, 0.005f);
    }
}
