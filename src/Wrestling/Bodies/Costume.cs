using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Bodies;

/// <summary>
/// Signed distances from a point of the skin to the edges of what is worn there, negative inside. The shader colours
/// by them, so that edges stay crisp on a coarse mesh.
/// </summary>
public struct CostumeEdges
{
    public float Cloth;
    public float Boot;
    public float Pad;
    public float Headgear;
    public float Pattern;
}

/// <summary>Cuts outfit, boots, pads, mask and pattern out of the body's surface.</summary>
sealed class Costume(WrestlerLook look, Frame frame, Func<Vector3, bool> onArm)
{
    const float Outside = 1;
    const float Edge = 0.05f;
    const float NeckHeight = 1.54f;

    /// <summary>The point's x is positive; <paramref name="right"/> tells that it was mirrored.</summary>
    public CostumeEdges At(Vector3 point, bool right)
    {
        var edges = new CostumeEdges { Headgear = Outside, Pattern = Outside };
        bool arm = onArm(point);
        edges.Cloth =
            look.Outfit == OutfitKind.Uniform ? Uniform(point, arm)
            : arm ? Max(Edge, Outfit(point))
            : Outfit(point);
        edges.Boot = point.X > 0.3f ? Outside : point.Y - (look.BootHeight - 0.012f * Math.Clamp(point.Z * 12, -1, 1));
        edges.Pad = Pads(point, arm);
        if (point.Y <= NeckHeight)
        {
            edges.Pattern = Pattern(point);
            return edges;
        }
        var inHead = frame.InHead(point);
        edges.Headgear = FaceWear(inHead, right);
        edges.Pattern = look.IsMasked ? MaskPattern(inHead) : Outside;
        return edges;
    }

    /// <summary>How far the costume lifts the surface off the skin.</summary>
    public float Thickness(Vector3 point, in CostumeEdges edges)
    {
        float cloth = 0.006f;
        if (look.Outfit == OutfitKind.Shorts) // wide legs
            cloth = Max(cloth, 0.016f * Field.Fade(0.05f, 0.13f, point.X) * (point.Y < 1.1f ? 1 : 0.3f));
        float thickness = cloth * Field.Fade(0.002f, -0.008f, edges.Cloth);
        thickness = Max(thickness, 0.012f * Field.Fade(0.002f, -0.008f, edges.Boot));
        thickness = Max(thickness, 0.013f * Field.Fade(0.003f, -0.010f, edges.Pad));
        return Max(thickness, HeadgearThickness(edges.Headgear));
    }

    public float HeadgearThickness(float edge) =>
        look.Headgear == Headgear.Paint ? 0 : 0.0035f * Field.Fade(0.001f, -0.004f, edge);

    float Outfit(Vector3 point) =>
        look.Outfit switch
        {
            OutfitKind.Briefs => look.Woman ? Min(Top(point), Briefs(point)) : Briefs(point),
            OutfitKind.TopAndBriefs => Min(Top(point), Briefs(point)),
            OutfitKind.Tights => look.Woman ? Min(Top(point), Waist(point)) : Waist(point),
            OutfitKind.Shorts => look.Woman ? Min(Top(point), Shorts(point)) : Shorts(point),
            OutfitKind.Singlet => Field.Common(Vest(point), 0.74f - point.Y, 0.01f),
            _ => Vest(point),
        };

    float Uniform(Vector3 point, bool arm)
    {
        var sleeve = Vector3.Normalize(frame.Shoulder - frame.Elbow);
        return arm
            ? 0.11f - Vector3.Dot(point - frame.Elbow, sleeve)
            : point.Y - (point.Z > 0 ? 1.455f : 1.49f) - 1.5f * Max(0, point.X - 0.07f);
    }

    float Waist(Vector3 point) => point.Y - (1.045f - 0.03f * Math.Clamp(point.Z * 8, -1, 1) + 0.01f * frame.Woman);

    float Shorts(Vector3 point) => Field.Common(Waist(point), 0.70f - point.Y, 0.01f);

    float Briefs(Vector3 point)
    {
        float leg = 0.800f + 0.80f * Math.Clamp(point.X - 0.045f, 0, 1) - 0.035f * Field.Fade(0, -0.05f, point.Z);
        return Field.Common(Waist(point), leg - point.Y, 0.01f);
    }

    float Vest(Vector3 point)
    {
        float neckline = Neckline(point, point.Z > 0 ? 1.37f : 1.38f);
        float opening =
            0.185f
            - 0.055f * frame.Woman
            - 0.015f * Field.Fade(1.28f, 1.42f, point.Y)
            + 0.26f * Field.Fade(1.30f, 1.16f, point.Y);
        return Field.Common(neckline, point.X - opening, 0.015f);
    }

    /// <summary>Flat across the middle, then steeply up along the straps, and clear of the neck.</summary>
    float Neckline(Vector3 point, float height)
    {
        const float rise = 6;
        float above = point.Y - height;
        float front = Min(above, (above - rise * (point.X - 0.036f)) / Sqrt(1 + rise * rise));
        float neck = 0.100f - 0.030f * frame.Woman - new Vector2(point.X, point.Z + 0.022f).Length();
        return Max(front, Min(neck, point.Y - 1.45f));
    }

    float Top(Vector3 point)
    {
        float neckline = Neckline(point, point.Z > 0 ? 1.365f : 1.40f);
        float opening = point.X - (0.165f - 0.050f * Field.Fade(1.30f, 1.44f, point.Y));
        return Field.Common(Field.Common(neckline, opening, 0.012f), 1.255f - point.Y, 0.01f);
    }

    float Pads(Vector3 point, bool arm)
    {
        if (arm || point.X > 0.27f)
        {
            float alongForearm = Vector3.Dot(point - frame.Elbow, frame.ForearmWay);
            float wrist = look.Wristbands ? Abs(alongForearm - 0.222f) - 0.036f : Outside;
            float elbow = look.ElbowPads ? Abs(alongForearm - 0.005f) - 0.055f : Outside;
            return Min(wrist, elbow);
        }
        return look.KneePads && point.Y <= 0.7f ? Abs(point.Y - (frame.Knee.Y + 0.012f)) - 0.062f : Outside;
    }

    /// <summary>What is worn flat on the face; hats have a shape of their own.</summary>
    float FaceWear(Vector3 inHead, bool right) =>
        look.Headgear switch
        {
            Headgear.Domino => Domino(inHead),
            Headgear.Paint => right ? Flash(inHead) : Outside,
            Headgear.Headband => Abs(inHead.Y - 0.062f - 0.10f * Max(0, -inHead.Z)) - 0.0135f,
            _ when look.IsMasked => Mask(inHead),
            _ => Outside,
        };

    static float Mask(Vector3 inHead)
    {
        float mouth = inHead.Z < 0.02f ? Edge : Flat(inHead, 0, -0.066f, 0.034f, 0.020f);
        return Field.Common(Field.Common(-EyeHole(inHead), -mouth, 0.004f), -0.108f - inHead.Y, 0.004f);
    }

    static float EyeHole(Vector3 inHead)
    {
        if (inHead.Z < 0.02f)
            return Edge;
        float eye = Flat(inHead, 0.034f, 0.006f, 0.0265f, 0.0165f);
        return Field.Join(eye, Flat(inHead, 0.048f, 0.014f, 0.014f, 0.012f), 0.01f);
    }

    static float Domino(Vector3 inHead)
    {
        float band = Abs(inHead.Y - 0.012f - 0.10f * Max(0, inHead.X - 0.03f)) - 0.030f;
        return Field.Common(-EyeHole(inHead), band, 0.004f);
    }

    /// <summary>A painted flash over one eye.</summary>
    static float Flash(Vector3 inHead)
    {
        float flash = Abs(inHead.X - 0.034f) - 0.015f + 0.10f * Abs(inHead.Y - 0.01f);
        return Field.Common(flash, 0.02f - inHead.Z, 0.005f);
    }

    /// <summary>An ellipse seen from the front.</summary>
    static float Flat(Vector3 point, float x, float y, float wide, float high) =>
        Field.Oval(new(point.X - x, point.Y - y, 0), new(wide, high, 1));

    static float MaskPattern(Vector3 inHead)
    {
        float blaze = inHead.Y < 0 ? 0.03f : inHead.X - 0.012f - 0.16f * Max(0, inHead.Y - 0.02f);
        if (inHead.Z <= 0)
            return blaze;
        float brow = Abs(inHead.Y - 0.034f - 0.9f * Max(0, inHead.X - 0.012f)) - 0.0075f;
        return Min(blaze, Max(brow, inHead.Y - 0.08f));
    }

    float Pattern(Vector3 point) =>
        look.Pattern switch
        {
            CostumePattern.Stripe => point.X < 0.06f || point.Y > 1.32f ? Edge : Abs(point.Z) - 0.022f,
            CostumePattern.Bolts => point.X < 0.06f ? Edge : Bolts(point),
            CostumePattern.Chevron => Chevron(point),
            CostumePattern.Flames => Flames(point),
            CostumePattern.Hoops => point.Y < 1.02f ? Edge : Abs(point.Y % 0.12f - 0.06f) - 0.03f,
            CostumePattern.Star => point.Z < 0 ? Edge : Star(point.X, point.Y - 1.27f),
            CostumePattern.Jacket => point.Z < 0 ? Edge : point.X - 0.03f - 0.4f * Max(0, point.Y - 1.2f),
            _ when look.Outfit == OutfitKind.Uniform => Abs(point.Y - 1.01f) - 0.018f, // a belt
            _ => Outside,
        };

    static float Bolts(Vector3 point)
    {
        float wave = point.Y * 7;
        float zigzag = Abs(wave - Floor(wave) - 0.5f) * 2;
        return (Abs(point.Z - 0.01f - (zigzag - 0.5f) * 0.07f) - 0.017f) * 0.8f;
    }

    static float Star(float x, float y) => new Vector2(x, y).Length() - 0.085f * (0.72f + 0.28f * Cos(5 * Atan2(x, y)));

    static float Chevron(Vector3 point) =>
        point.Y switch
        {
            > 1.1f => Abs(point.Y - (1.20f + 0.7f * point.X)) - 0.022f,
            < 0.8f => Abs(point.Y - (0.64f + 0.5f * Abs(point.X - 0.135f))) - 0.016f,
            _ when point.Z > 0 => Abs(point.Y - (0.93f + 0.55f * point.X)) - 0.020f,
            _ => Edge,
        };

    float Flames(Vector3 point)
    {
        float round = Atan2(point.Z, point.X - 0.13f);
        float tip = 0.62f + 0.10f * Abs(Sin(round * 3.5f)) + 0.05f * Abs(Sin(round * 7 + 1));
        if (look.Outfit is OutfitKind.Briefs or OutfitKind.TopAndBriefs)
            tip += 0.27f;
        return (point.Y - tip) * 0.6f;
    }
}
