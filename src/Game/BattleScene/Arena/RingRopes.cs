using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Motion;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using static System.MathF;

namespace VexoGame.BattleScene.Arena;

/// <summary>Twelve ropes that bend around whoever leans on them, and ring after a landing.</summary>
sealed class RingRopes(Venue venue)
{
    const int Pieces = 16;
    const float Half = RingPlan.Ropes;

    static readonly int[] _leaning = [Bone.Hips, Bone.Spine, Bone.Chest, Bone.Arm, Bone.Arm + Bone.OtherArm];

    readonly Color[] _colours =
    [
        .. venue.Ropes.Select(rgb => new Color((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, (byte)255)),
    ];
    Spring _swing = new(0, 900, 5);

    public void Shake(float power) => _swing.Speed += power * 0.5f;

    public void Step(float seconds) => _swing.Move(seconds);

    /// <summary>The side next to the camera stays open, or its ropes would cross the wrestlers.</summary>
    public void Draw(Vector3 eye, IReadOnlyList<Performer> wrestlers)
    {
        for (int side = 0; side < 4; side++)
        {
            var (sin, cos) = SinCos(side * PI / 2);
            var outward = new Vector3(sin, 0, cos);
            if (Vector3.Dot(eye, outward) < Half)
                for (int rope = 0; rope < 3; rope++)
                    DrawRope(rope, new Vector3(cos, 0, -sin), outward, eye, wrestlers);
        }
    }

    void DrawRope(int rope, Vector3 along, Vector3 outward, Vector3 eye, IReadOnlyList<Performer> wrestlers)
    {
        float height = 0.45f + 0.4f * rope;
        var (push, place) = Leaning(height, along, outward, wrestlers);
        var last = Vector3.Zero;
        for (int piece = 0; piece <= Pieces; piece++)
        {
            float x = -Half + 2 * Half * piece / Pieces;
            float share = x < place ? (x + Half) / (place + Half + 0.01f) : (Half - x) / (Half - place + 0.01f);
            float arch = Sin(PI * piece / Pieces);
            float y = height - 0.02f * arch + _swing.Value * arch * (1 + 0.3f * rope);
            var at = along * x + outward * (Half + push * Min(1, share * 1.25f)) + Vector3.UnitY * y;
            if (piece > 0)
                Raylib.DrawCylinderEx(last, at, 0.022f, 0.022f, 5, _colours[rope]);
            last = at;
        }
        // The corner next to the camera isn't drawn: there the ropes run out of the picture.
        foreach (float end in (ReadOnlySpan<float>)[-1, 1])
            if (Vector3.Dot(eye, along * end) >= Half)
            {
                var corner = along * end * Half + outward * Half + Vector3.UnitY * height;
                Raylib.DrawCylinderEx(corner, corner + along * end * Half, 0.022f, 0.022f, 5, _colours[rope]);
            }
    }

    static (float Push, float Place) Leaning(
        float height,
        Vector3 along,
        Vector3 outward,
        IReadOnlyList<Performer> wrestlers
    )
    {
        var deepest = (Push: 0f, Place: 0f);
        foreach (var wrestler in wrestlers)
        foreach (int bone in _leaning)
        {
            var at = wrestler.Figure.At[bone];
            float push = Vector3.Dot(at, outward) + 0.15f * wrestler.Figure.Scale - Half;
            float place = Vector3.Dot(at, along);
            if (push > deepest.Push && Abs(at.Y - height) < 0.28f && Abs(place) < Half)
                deepest = (push, place);
        }
        return deepest;
    }
}
