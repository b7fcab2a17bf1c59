/*
 * Plans where and when each foot steps between two pose keys, then plays that plan back at the
 * current time. PlanSegment notes how each foot starts, drops its old steps, decides whether the
 * pose leads it and queues new steps through PlanWalk, PlanBoth or PlanOne. PlaceFoot asks
 * Foot.Swing for ground point, yaw and pitch, from which the leg solver makes the ankle and its
 * turn. Stoop reads the same ground points to tell how far the hips must drop.
 */
using System.Numerics;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>Footwork: a foot stands where it was put, or is on its way to a planned place.</summary>
public sealed partial class Performer
{
    /// <summary>
    /// A ground point below the ankle, with the yaw in radians.
    /// </summary>
    readonly record struct Print(Vector3 At, float Yaw);

    /// <summary>
    /// From and To are times on the track, not durations. The step holds from From up to but not
    /// including To, and Height is the top of its arc.
    /// </summary>
    readonly record struct Step(float From, float To, Print Target, float Height);

    sealed class Foot
    {
        /// <summary>The place under the ankle.</summary>
        public Vector3 Ground;
        public float Yaw;
        /// <summary>
        /// In degrees, unlike Yaw; positive lifts the heel, negative the toes.
        /// </summary>
        public float Pitch;
        public Vector3 Ankle;
        public Quaternion Turn = Quaternion.Identity;

        /// <summary>Led by the pose instead of by steps: raised, hanging, or kicking.</summary>
        public bool Free;
        public bool Planted = true;
        public readonly List<Step> Steps = [];

        // How the present segment found it.
        public bool WasFree;
        /// <summary>
        /// The starting ankle as the hips saw it, so that a foot already off the ground can travel
        /// along with the body.
        /// </summary>
        public Vector3 StartInHips;
        public Vector3 Start;
        public Quaternion StartTurn = Quaternion.Identity;

        /// <summary>
        /// The step in progress, null between steps. _liftedFrom belongs to it and means nothing
        /// without it.
        /// </summary>
        Step? _current;
        Print _liftedFrom;

        public void StandOn(Print print, float ankleHeight)
        {
            (Ground, Yaw, Planted, Free, _current) = (print.At, print.Yaw, true, false, null);
            Turn = Turns.About(print.Yaw);
            Ankle = print.At + Vector3.UnitY * ankleHeight;
            Steps.Clear();
        }

        /// <summary>Forgets the plan; a step that was all but done counts as done.</summary>
        public void Replan(float time)
        {
            // A step ending at 1.00 counts as landed from 0.98 on. One cut off earlier leaves the
            // foot unplanted where it hangs, and the new plan goes on from there.
            if (_current is { } step && time >= step.To - 0.02f)
                (Ground, Yaw, Planted) = (step.Target.At, step.Target.Yaw, true);
            Steps.Clear();
            _current = null;
        }

        /// <summary>Whether the foot is in the air at this time, and then where.</summary>
        public bool Swing(float time, float ankleHeight)
        {
            // Where steps overlap, the one added last wins. The cast makes an empty result null
            // instead of a zeroed Step.
            var next = Steps.Where(step => time >= step.From && time < step.To).Cast<Step?>().LastOrDefault();
            // A step that ended or was overtaken between two frames is snapped onto its target, so
            // no remainder of the swing is left over.
            if (_current is { } done && done != next)
                (Ground, Yaw, _current) = (done.Target.At, done.Target.Yaw, null);
            if (next is not { } step)
                return false;
            // Lifting starts below the solved ankle, not at Ground: a raised heel may have carried
            // the ankle away, and the foot would jump.
            if (_current == null)
                (_current, _liftedFrom) = (next, new(Ankle - Vector3.UnitY * ankleHeight, Yaw));
            float share = (time - step.From) / (step.To - step.From);
            float eased = Turns.Smooth(share);
            Ground = Vector3.Lerp(_liftedFrom.At, step.Target.At, eased);
            Ground.Y += step.Height * Sin(PI * share);
            // Wrapping the difference turns the foot the short way round.
            Yaw = _liftedFrom.Yaw + Turns.Wrap(step.Target.Yaw - _liftedFrom.Yaw) * eased;
            float roll = step.Height > 0.15f ? 70 : 26;
            // The heel leads and the toes come up before landing. With roll 26, a quarter of the
            // way gives about 15 degrees, nine tenths about -3, and both ends 0.
            Pitch = roll * Sin(PI * Min(1, share * 1.35f)) * (1 - share) - 10 * Sin(PI * share) * share;
            return true;
        }
    }

    readonly Foot[] _feet = [new(), new()];

    public bool IsPlanted(int side) => _feet[side].Planted;

    /// <summary>
    /// Turns the pose's foot channels into a place in the world: the offset is scaled to the
    /// figure, turned by its facing and added to the root at that time.
    /// </summary>
    Print Footprint(int side, float time, float[] pose, float stride = 1)
    {
        int channel = Channel.FootOf(side);
        float facing = Facing(time);
        bool striding = stride < 1; // in mid-walk, feet pass close by each other and point ahead
        var offset = new Vector3(pose[channel] * stride, pose[channel + 1], striding ? 0 : pose[channel + 2]);
        float yaw = facing + pose[channel + 3] * Turns.Degrees * (striding ? 0.4f : 1);
        return new Print(Root(time) + Vector3.Transform(offset * Figure.Scale, Turns.About(facing)), yaw);
    }

    void PlanSegment(int segment)
    {
        if (segment + 1 >= Track.Keys.Length)
            return;
        var (from, to) = (Track.Keys[segment], Track.Keys[segment + 1]);
        // Only the first flying key after a grounded one plans a flight, so a run of flying keys
        // shares one plan.
        if (to.Flies && (segment == 0 || !from.Flies))
            PlanFlight(segment);
        _justEntered = true;
        var goals = new Print[2];
        bool[] moves = new bool[2];
        for (int side = 0; side < 2; side++)
        {
            var foot = _feet[side];
            // Must come before Replan, which may set Planted and so hide that the foot was still
            // in the air.
            NoteStart(side);
            foot.Replan(Time);
            int channel = Channel.FootOf(side);
            bool raised = to.Pose[channel + 1] > 0.03f;
            foot.Free = raised || to.Flies || to.Pose[Channel.Hanging + side] > 0.5f || to.Touches[2 + side] != null;
            goals[side] = Footprint(side, to.Time, to.Pose);
            // A foot in the air needs a step even right above its goal, because without one Swing
            // would report it planted up there.
            moves[side] = !foot.Free && (!foot.Planted || IsElsewhere(foot, goals[side]));
        }
        if (to.Steps)
            PlanWalk(from, to, goals);
        else if (moves[0] && moves[1])
            PlanBoth(from, to, goals);
        else if (moves[0] || moves[1])
            PlanOne(from, to, moves[0] ? 0 : 1, goals);
    }

    void NoteStart(int side)
    {
        var foot = _feet[side];
        var shin = Figure.Turn[Bone.ThighOf(side) + 1];
        foot.WasFree = !foot.Planted;
        foot.Start = foot.Ankle;
        foot.StartTurn = Quaternion.Inverse(shin) * foot.Turn;
        // A zeroed quaternion means that no hips are shown yet; its inverse would be NaN.
        var hips = _shown.Hips == default ? Quaternion.Identity : _shown.Hips;
        foot.StartInHips = Vector3.Transform(foot.Ankle - Hips, Quaternion.Inverse(hips));
    }

    /// <summary>
    /// Height is ignored. Less than 0.03 across the ground and 0.15 radians, about 9 degrees, isn't
    /// worth a step.
    /// </summary>
    static bool IsElsewhere(Foot foot, Print goal)
    {
        var way = goal.At - foot.Ground;
        return new Vector2(way.X, way.Z).Length() > 0.03f || Abs(Turns.Wrap(goal.Yaw - foot.Yaw)) > 0.15f;
    }

    /// <summary>Left and right in turn, the last two steps right onto the goals.</summary>
    void PlanWalk(Key from, Key to, Print[] goals)
    {
        bool runs = to.Way == Way.Run;
        var way = Root(to.Time) - Root(from.Time);
        float stride = (runs ? 0.6f : 0.46f) * Figure.Scale;
        float turn = Abs(Track.At(Channel.Turn, to.Time) - Track.At(Channel.Turn, from.Time));
        // At scale 1, walking 1.38 gives 3 strides and one closing step, so 4; running 1.8 gives
        // 3.
        int count = Math.Max(2, (int)Round(way.Length() / stride) + (runs ? 0 : 1));
        // Turning takes a step for each 60 begun, so 200 needs at least 4 even on the spot.
        count = Math.Max(count, (int)Ceiling(turn / 60));
        float each = (to.Time - from.Time) / count;
        // With hardly any way to go there is no direction to judge by, so world X stands in.
        int side = TrailingFoot(way.Length() < 0.05f ? Vector3.UnitX : way);
        for (int index = 0; index < count; index++, side ^= 1)
        {
            float lands = from.Time + (index + 1) * each;
            // A running step lasts longer than its slot, so steps overlap and both feet leave the
            // ground; a walking step leaves both down for a tenth of it.
            float takes = each * (runs ? 1.5f : 0.9f);
            bool last = index >= count - (runs ? 1 : 2);
            // Steps on the way aim at where the body will be shortly after landing, which puts the
            // foot ahead of it. In a run only the final step takes its goal.
            var target = last ? goals[side] : Footprint(side, lands + each * (runs ? 0.35f : 0.5f), to.Pose, 0.6f);
            _feet[side].Steps.Add(new Step(Max(from.Time, lands - takes), lands, target, runs ? 0.20f : 0.07f));
        }
    }

    /// <summary>
    /// Foot 0 lying farther along the way makes foot 1 the trailing one; a tie gives foot 0.
    /// </summary>
    int TrailingFoot(Vector3 way) => Vector3.Dot(_feet[0].Ground - _feet[1].Ground, way) > 0 ? 1 : 0;

    void PlanBoth(Key from, Key to, Print[] goals)
    {
        var way = goals[0].At - _feet[0].Ground + goals[1].At - _feet[1].Ground;
        int first = 1 - TrailingFoot(way); // whoever is nearer to the goal makes room for the other
        float length = to.Time - from.Time;
        // Over a length of 1 the steps run from 0.16 to 0.5 and from 0.5 to 0.84. Over 0.4 they
        // take 0.22 each and overlap by 0.04.
        float takes = Min(0.34f, length * 0.55f);
        PlanStep(first, from, Max(0, length / 2 - takes), takes, goals);
        PlanStep(1 - first, from, Min(length / 2, length - takes), takes, goals);
    }

    void PlanOne(Key from, Key to, int side, Print[] goals)
    {
        float length = to.Time - from.Time;
        float takes = Min(0.34f, length * 0.95f);
        // A sharp key gets its step late: over a length of 1 it runs from 0.61 to 0.95, otherwise
        // from 0.33 to 0.67.
        float start = to.Sharp ? Max(0, length * 0.95f - takes) : (length - takes) / 2;
        PlanStep(side, from, start, takes, goals);
    }

    void PlanStep(int side, Key from, float start, float takes, Print[] goals)
    {
        var foot = _feet[side];
        // Longer steps rise higher, from 0.03 up to 0.102 at a distance of 0.6 or more.
        float far = Min(0.6f, (goals[side].At - foot.Ground).Length());
        float lifts = from.Time + (foot.Planted ? start : 0); // a foot in the air goes on at once
        foot.Steps.Add(new Step(lifts, from.Time + start + takes, goals[side], 0.03f + 0.12f * far));
    }

    void PlaceFoot(int side)
    {
        var foot = _feet[side];
        if (foot.Free)
        {
            foot.Planted = false; // solved after the trunk
            return;
        }
        foot.Planted = !foot.Swing(Time, Figure.AnkleHeight);
        if (!foot.Planted)
            return;
        foot.Pitch = Track.At(Channel.FootOf(side) + 4, Time);
        // A planted foot is lowered to the root's height but never raised to it.
        if (foot.Ground.Y <= Floor + 0.5f) // the canvas; higher up he stands on a corner post
            foot.Ground.Y = Min(foot.Ground.Y, Root(Time).Y);
    }

    /// <summary>How far the hips must sink for both feet to stay where they are.</summary>
    float Stoop(Vector3 hips, Quaternion turn)
    {
        // Stays zero or below; the foot that needs the deepest drop decides.
        float sinks = 0;
        for (int side = 0; side < 2; side++)
        {
            var foot = _feet[side];
            if (foot.Free)
                continue;
            int thigh = Bone.ThighOf(side);
            var joint = hips + Vector3.Transform(Figure.Offset(Bone.Hips, thigh), turn);
            // A foot behind the hips may rise on its toes, one in front may not.
            float behind = Vector3.Dot(joint - foot.Ground, Vector3.Transform(Vector3.UnitZ, Turns.About(foot.Yaw)));
            float toes = 0.075f * Figure.Scale * Math.Clamp(behind * 5, 0, 1);
            var ankle = foot.Ground + Vector3.UnitY * (Figure.AnkleHeight + toes);
            // Slightly less than the full leg, so the knee keeps some bend.
            float reach = Figure.Length(thigh) * 0.985f;
            // For a foot that is farther away he would drop into the splits, from one frame to the next.
            float flat = Min(0.82f * reach, new Vector2(joint.X - ankle.X, joint.Z - ankle.Z).Length());
            // The joint may be as high above the ankle as the triangle allows: with reach 1 and
            // flat 0.6 that is 0.8, so a joint at 0.9 sinks by 0.1.
            sinks = Min(sinks, Sqrt(reach * reach - flat * flat) - (joint.Y - ankle.Y));
        }
        // The drop is limited to 0.32, and to 0.10 in a run at full gait.
        return Max(sinks, -0.32f + (_now.To.Way == Way.Run ? 0.22f * _gait : 0));
    }
}
