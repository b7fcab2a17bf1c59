/*
 * Bends each leg to its foot once the hips are placed. SolveLeg follows Foot.Free: a raised leg
 * moves from its noted start to the goal of RaisedGoal, while a standing leg keeps the foot's
 * ground point and rolls the foot until the hip can reach it. Both ask KneeBend for a direction,
 * let Steady slow its swivel and hand the result to Figure.Reach. They write ankle and turn back
 * to the Foot, where the next step or segment picks them up.
 */
using System.Numerics;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>Legs: standing on the canvas, or raised to wherever the pose or a kick wants them.</summary>
public sealed partial class Performer
{
    void SolveLeg(int side)
    {
        var foot = _feet[side];
        int thigh = Bone.ThighOf(side);
        if (foot.Free)
            SolveRaised(side, foot, thigh);
        else
            SolveStanding(side, foot, thigh);
        Figure.Turn[thigh + 2] = foot.Turn;
    }

    /// <summary>
    /// The pose stores one knee direction for both legs; X is mirrored for side 1.
    /// </summary>
    Vector3 KneeBend(int side, int thigh, Vector3 ankle)
    {
        var knees = Track.Vector(Channel.Knees, Time);
        knees.X *= side == 0 ? 1 : -1;
        return Figure.NaturalBend(thigh, ankle, Figure.Turn[Bone.Hips], -Vector3.UnitY, knees);
    }

    void SolveRaised(int side, Foot foot, int thigh)
    {
        var hips = Figure.Turn[Bone.Hips];
        float eased = _now.Eased;
        bool hangs = _now.From.Pose[Channel.Hanging + side] > 0.5f && _now.To.Pose[Channel.Hanging + side] > 0.5f;
        // A foot that was already up starts relative to the hips and moves with them; a planted
        // one leaves from its fixed place in the world.
        var start = foot.WasFree ? Figure.At[Bone.Hips] + Vector3.Transform(foot.StartInHips, hips) : foot.Start;
        var (goal, turn) = RaisedGoal(side, thigh, hips);
        foot.Ankle = Vector3.Lerp(start, goal, hangs ? Turns.Smooth(eased * 1.3f) : eased);
        foot.Ankle.Y = Max(foot.Ankle.Y, Floor + 0.07f * Figure.Scale);
        Figure.Reach(thigh, foot.Ankle, Steady(2 + side, thigh, foot.Ankle, KneeBend(side, thigh, foot.Ankle), hips));
        // Read back from the skeleton, since the goal may have been beyond the leg's reach.
        foot.Ankle = Figure.At[thigh + 2];
        // The foot turns as its shin sees it, never through the long way round.
        var shin = Figure.Turn[thigh + 1];
        // Without a turn of its own, the goal leaves the foot at the pose's pitch relative to the
        // shin.
        var wanted = turn ?? shin * Turns.Of(new(0, Track.At(Channel.FootOf(side) + 4, Time), 0));
        foot.Turn = shin * Quaternion.Slerp(foot.StartTurn, Quaternion.Inverse(shin) * wanted, eased);
        foot.Yaw = Facing(Time);
        // Keeps the ground point under the raised foot, so that a later step sets out from here.
        foot.Ground = foot.Ankle - Vector3.UnitY * Figure.AnkleHeight;
    }

    (Vector3 Ankle, Quaternion? Turn) RaisedGoal(int side, int thigh, Quaternion hips)
    {
        // A contact comes first, then hanging from the hips, then the pose's own footprint in the
        // air. A null turn leaves the foot to follow the shin.
        int channel = Channel.FootOf(side);
        var pose = _now.To.Pose;
        if (_now.To.Touches[2 + side] is { } contact)
        {
            var target = Other.SpotAt(contact.Spot);
            var way = Vector3.Normalize(target - Figure.At[thigh]);
            return (target - way * Sole, SoleTowards(way));
        }
        if (pose[Channel.Hanging + side] > 0.5f)
        {
            var hanging = Track.Vector(channel, Time) * Figure.Scale;
            // The channel counts height from the ground of a standing figure; this shifts it to
            // count from the hips.
            hanging.Y += Figure.AnkleHeight - Figure.StandingHips;
            return (Figure.At[Bone.Hips] + Vector3.Transform(hanging, hips), null);
        }
        var print = Footprint(side, _now.To.Time, pose);
        var turn = Turns.About(print.Yaw) * Turns.Of(new(0, pose[channel + 4], 0));
        return (print.At + Vector3.UnitY * Figure.AnkleHeight, turn);
    }

    /// <summary>
    /// Sets the foot's up axis against the way, so the sole faces the target, and flips the toes if
    /// they would point down.
    /// </summary>
    static Quaternion SoleTowards(Vector3 way)
    {
        var side = Vector3.Normalize(Vector3.Cross(-way, Vector3.UnitY));
        var toes = Vector3.Cross(side, -way);
        return Turns.Basis(-way, toes.Y < 0 ? -toes : toes);
    }

    void SolveStanding(int side, Foot foot, int thigh)
    {
        float scale = Figure.Scale;
        var facing = Turns.About(foot.Yaw);
        var forward = Vector3.Transform(Vector3.UnitZ, facing);
        // Leaning back, the toes come up instead of the heel.
        float leansBack = Math.Clamp(
            (-0.04f - Vector3.Dot(Figure.At[thigh] - foot.Ground, forward) / scale) / 0.14f,
            0,
            1
        );
        // The point the foot rolls over, moving from the ball to the heel as he leans back.
        var ball = new Vector3(0, 0.01f - Figure.AnkleHeight, float.Lerp(0.13f, -0.05f, leansBack) * scale);
        // The ankle that keeps this point where it lies under a flat foot; with the turn equal to
        // facing, both terms cancel.
        Vector3 Rolled(Quaternion turn) =>
            foot.Ground
            + Vector3.UnitY * Figure.AnkleHeight
            + Vector3.Transform(ball, facing)
            - Vector3.Transform(ball, turn);

        float pitch = foot.Pitch;
        float reach = Figure.Length(thigh) * 0.965f;
        var wanted = facing * Turns.Of(new(0, pitch, 0));
        // Rolls the foot bit by bit until the hip can reach the ankle: 2.5 degrees of heel a step,
        // or 1.2 of toes when fully leaning back. It gives up after 30 steps or past 66 degrees.
        for (int step = 0; step < 30 && foot.Planted && Abs(pitch) < 66; step++)
        {
            if ((Rolled(wanted) - Figure.At[thigh]).Length() <= reach)
                break;
            pitch += 2.5f - 3.7f * leansBack;
            wanted = facing * Turns.Of(new(0, pitch, 0));
        }
        // Eases at the same speed whatever the frame rate; a frame of 1/60 second covers about 26
        // percent of the rest.
        foot.Turn = Quaternion.Slerp(foot.Turn, wanted, 1 - Exp(-18 * _seconds));
        // In the air the ankle leads; on the canvas the foot rolls over its ball or heel.
        foot.Ankle = foot.Planted ? Rolled(foot.Turn) : foot.Ground + Vector3.UnitY * Figure.AnkleHeight;
        // The forward pull on the knee fades out as Lying goes from 0 to 0.5.
        float upright = Math.Clamp(1 - 2 * Track.At(Channel.Lying, Time), 0, 1);
        var bend = KneeBend(side, thigh, foot.Ankle) + forward * 0.7f * upright;
        Figure.Reach(thigh, foot.Ankle, Steady(2 + side, thigh, foot.Ankle, bend, Figure.Turn[Bone.Hips]));
    }
}
