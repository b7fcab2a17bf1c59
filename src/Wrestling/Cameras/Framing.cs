using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Cameras;

/// <summary>The part of the picture that must hold everything, as slopes from its middle.</summary>
readonly record struct Window(float Side, float Above, float Below)
{
    /// <summary>Shares of the picture's height from its top; of its width on each side.</summary>
    public static Window Of(float lens, float top, float bottom, float margin)
    {
        float slope = Tan(lens * PI / 360);
        const float aspect = 16 / 9f;
        return new(slope * aspect * (1 - 2 * margin), slope * (1 - 2 * top), slope * (2 * bottom - 1));
    }
}

/// <summary>Finds the nearest place on one line of sight from which all points are seen within a window.</summary>
static class Framing
{
    const float Flesh = 0.13f; // around a joint

    /// <summary>Along the axes of the view: right, up, and towards the camera.</summary>
    public static Vector3 Fit(IEnumerable<Vector3> points, in Matrix4x4 axes, Window window, float nearest)
    {
        // Each edge of the window is a plane through the eye. The one that touches the body farthest out counts.
        var (left, right, top, bottom) = (float.MinValue, float.MinValue, float.MinValue, float.MinValue);
        float middle = 0;
        int count = 0;
        foreach (var point in points)
        {
            var seen = Vector3.Transform(point, axes);
            right = Max(right, seen.X + window.Side * seen.Z + Flesh);
            left = Max(left, -seen.X + window.Side * seen.Z + Flesh);
            top = Max(top, seen.Y + window.Above * seen.Z + Flesh);
            bottom = Max(bottom, -seen.Y + window.Below * seen.Z + Flesh);
            middle += seen.Z;
            count++;
        }
        float away = Max((left + right) / (2 * window.Side), (top + bottom) / (window.Above + window.Below));
        away = Max(away, middle / count + nearest);
        // What room is left over above and below is shared.
        return new((right - left) / 2, (top - window.Above * away + window.Below * away - bottom) / 2, away);
    }
}
