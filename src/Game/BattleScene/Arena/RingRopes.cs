using System.Numerics;
using Raylib_cs;
using VexoGame.BattleScene.Places;
using VexoGame.Engine;
using VexoGame.Rules.Battle.Ring;
using VexoGame.Wrestling;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;
using static System.MathF;

namespace VexoGame.BattleScene.Arena;

/// <summary>Twelve ropes that bend around whoever leans on them, and ring after a landing.</summary>
sealed class RingRopes(Venue venue)
{
    const int Sides = 4;
    const int Pieces = 16;
    const float Half = RingSize.Ropes;
    const float Reach = 0.5f; // metres from hips that lean on them
    const float Farthest = 0.45f; // whoever is farther out has gone over them

    static readonly int[] _leaning = [Bone.Hips, Bone.Spine, Bone.Chest, Bone.Arm, Bone.Arm + Bone.OtherArm];

    readonly Color[] _colours =
    [
        .. venue.Ropes.Select(rgb => new Color((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, (byte)255)),
    ];
    readonly Spring[] _swings = [.. Enumerable.Repeat(new Spring(0, 900, 5), Sides)];
    ERingAnimationState _behindPair = ERingAnimationState.None;

    /// <summary>Which ropes the pair stands before, as the rules call them.</summary>
    public void SetState(ERingAnimationState side) => _behindPair = side;

    /// <summary>The ropes that the pair stands before feel what happens there.</summary>
    public void ShowActionAnimation(Stand stand, float power) => Pluck(stand.Towards(_behindPair), 0.5f * power);

    public static bool AreNear(Vector3 at) => Half - Max(Abs(at.X), Abs(at.Z)) < Reach;

    /// <summary>A body meets the ropes next to it.</summary>
    public void Touch(Vector3 at) => Pluck(at / Half, 1.5f);

    public void Shake(float power)
    {
        foreach (ref var swing in _swings.AsSpan())
            swing.Speed += power * 0.5f;
    }

    public void Step(float seconds)
    {
        foreach (ref var swing in _swings.AsSpan())
            swing.Move(seconds);
    }

    void Pluck(Vector3 way, float speed)
    {
        for (int side = 0; side < Sides; side++)
            if (Vector3.Dot(way, Outward(side)) > 0.6f)
                _swings[side].Speed += speed;
    }

    static Vector3 Outward(int side) => new(Sin(side * PI / 2), 0, Cos(side * PI / 2));

    /// <summary>
    /// The side next to the camera stays open, or its ropes would cross the wrestlers, unless these are outside.
    /// </summary>
    /// <param name="ground">Where the wrestlers have their origin.</param>
    public void Draw(Vector3 eye, IReadOnlyList<Performer> wrestlers, Vector3 ground)
    {
        bool isWhole = ground != default;
        Rlgl.PushMatrix();
        Rlgl.Translatef(-ground.X, -ground.Y, -ground.Z);
        for (int side = 0; side < Sides; side++)
            if (isWhole || Vector3.Dot(eye, Outward(side)) < Half)
                for (int rope = 0; rope < 3; rope++)
                    DrawRope(side, rope, isWhole ? default : eye, wrestlers, ground);
        Rlgl.PopMatrix();
    }

    void DrawRope(int side, int rope, Vector3 eye, IReadOnlyList<Performer> wrestlers, Vector3 ground)
    {
        var (outward, along) = (Outward(side), Outward(side + 1));
        float height = RingSize.RopeHeights[rope];
        var (push, lift, place) = Leaning(height, along, outward, wrestlers, ground);
        var last = Vector3.Zero;
        for (int piece = 0; piece <= Pieces; piece++)
        {
            float x = -Half + 2 * Half * piece / Pieces;
            float share = x < place ? (x + Half) / (place + Half + 0.01f) : (Half - x) / (Half - place + 0.01f);
            float arch = Sin(PI * piece / Pieces);
            float y = height - 0.02f * arch + _swings[side].Value * arch * (1 + 0.3f * rope);
            float bent = Min(1, share * 1.25f);
            var at = along * x + outward * (Half + push * bent) + Vector3.UnitY * (y + lift * bent);
            if (piece > 0)
                Raylib.DrawCylinderEx(last, at, 0.022f, 0.022f, 5, _colours[rope]);
            last = at;
        }
        // The corner next to the camera isn't drawn: there the ropes run out of the picture.
        foreach (float end in (ReadOnlySpan<float>)[-1, 1])
            if (Vector3.Dot(eye, along * end) is >= Half and var away)
            {
                var corner = along * end * Half + outward * Half + Vector3.UnitY * height;
                Raylib.DrawCylinderEx(corner, corner + along * end * away, 0.022f, 0.022f, 5, _colours[rope]);
            }
    }

    /// <summary>How far somebody presses a rope outwards, or up or down when he is on the way over or under it.</summary>
    static (float Push, float Lift, float Place) Leaning(
        float height,
        Vector3 along,
        Vector3 outward,
        IReadOnlyList<Performer> wrestlers,
        Vector3 ground
    )
    {
        var deepest = (Push: 0f, Lift: 0f, Place: 0f);
        foreach (var wrestler in wrestlers)
        foreach (int bone in _leaning)
        {
            var at = wrestler.Figure.At[bone] + ground;
            float thick = 0.15f * wrestler.Figure.Scale;
            float push = Vector3.Dot(at, outward) + thick - Half;
            float place = Vector3.Dot(at, along);
            float above = height - at.Y;
            if (push <= Max(deepest.Push, Abs(deepest.Lift)) || push > Farthest || Abs(place) > Half)
                continue;
            if (wrestler.Stand.IsOutside && push > thick)
                deepest = Abs(above) < thick ? (0, Sign(above) * (thick - Abs(above)), place) : deepest;
            else if (Abs(above) < 0.28f)
                deepest = (push, 0, place);
        }
        return deepest;
    }
}
