/*
 * Solves arms and legs on a trunk that is already placed, and measures how well they arrive. Lean
 * tells how far the trunk must shift for a blow to land. SolveLimbs then takes each arm from posed
 * hand through contact and limpness to the elbow, and each leg through SolveLeg. Much of the state
 * is carried from frame to frame: bends, elbow heights, resting hands and pendulums. Gap and
 * BendError only read the solved skeleton.
 */
using System.Numerics;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>Arms and legs, solved last: towards the other's skin, the canvas, or where the pose wants them.</summary>
public sealed partial class Performer
{
    static readonly Vector3 _armAtRest = new(0.25f, -0.35f, 0.9f);
    static readonly Vector3 _elbowAtRest = new(0.8f, -0.62f, 0);

    readonly Seam[] _handSeams = new Seam[2];
    readonly Vector3[] _hand = new Vector3[2]; // as the chest sees them
    readonly Vector3[] _handBefore = new Vector3[2];
    /// <summary>
    /// Where a hand was when the segment began, in the chest's frame.
    /// </summary>
    readonly Vector3[] _release = new Vector3[2];
    /// <summary>
    /// The spot on which a hand rests on the canvas; null while it doesn't rest there.
    /// </summary>
    readonly Vector3?[] _onCanvas = new Vector3?[2];
    readonly Pendulum[] _loose = new Pendulum[2];
    /// <summary>
    /// Taken from the previous solve; starting at 1 keeps the canvas rule of ElbowBend out of the
    /// first frame.
    /// </summary>
    readonly float[] _elbowHeight = [1, 1];
    /// <summary>
    /// The last bend of each limb, arms at 0 and 1, legs at 2 and 3, in the frame of chest or hips.
    /// A zero vector means none yet.
    /// </summary>
    readonly Vector3[] _bends = new Vector3[4];
    Pendulum _belly;
    Pendulum _hair;

    /// <summary>
    /// How far the wrist stays short of the skin so that the fist just meets it; Sole does the same
    /// for the ankle.
    /// </summary>
    float Fist => 0.125f * Figure.Scale;
    float Sole => 0.085f * Figure.Scale;

    /// <summary>Whether a hand is open: where the pose says so, and wherever it holds on to something.</summary>
    public bool IsOpen(int side)
    {
        // The contact comes from the nearer key, so the hand changes at half the segment.
        var nearest = _now.Share < 0.5f ? _now.From : _now.To;
        return nearest.Touches[side] is { Strikes: false } || Track.At(Channel.Open + side, Time) > 0.5f;
    }

    /// <summary>A face too high up is spared; the blow lands on the chest.</summary>
    string Aim(Contact contact)
    {
        // Only blows at someone more than 12 percent larger are redirected; holds and contacts
        // with oneself keep their spot.
        bool towers = Other.Figure.Scale > Figure.Scale * 1.12f;
        bool high = contact.Spot is "jaw" or "jawL" or "jawR" or "brow" or "throat";
        return contact.Strikes && !contact.Own && towers && high ? "chest" : contact.Spot;
    }

    /// <summary>How far the trunk must lean in for the striking limb to arrive.</summary>
    public Vector3 Lean()
    {
        var sum = Vector3.Zero;
        // Both shoulders get the same slight lift before anything is measured from them.
        Figure.RaiseShoulder(0, 0.1f);
        Figure.RaiseShoulder(1, 0.1f);
        // The old key's lean fades faster than the new one grows: halfway it counts for 0.125
        // against 0.5, and from two thirds on for nothing.
        for (int limb = 0; limb < Limb.Count; limb++)
            sum += Vector3.Lerp(
                Lean(_now.From.Touches[limb], limb) * Max(0, 1 - _now.Eased * 1.5f),
                Lean(_now.To.Touches[limb], limb),
                _now.Eased
            );
        return sum;
    }

    Vector3 Lean(Contact? contact, int limb)
    {
        if (contact is not { Strikes: true })
            return default;
        var target = Other.SpotAt(Aim(contact));
        if (limb == Limb.Head)
        {
            var missing = target - Figure.World(Figure.Spots["brow"]);
            // Height is limited so that a headbutt mostly moves the trunk across the ground.
            return missing with { Y = Math.Clamp(missing.Y, -0.2f, 0.1f) };
        }
        int root = RootOf(limb);
        bool arm = limb < Limb.LeftFoot;
        var way = target - Figure.At[root];
        // A larger Past shortens the reach, bringing the trunk closer so that the limb goes past
        // the target.
        float reach = Figure.Length(root) * 0.965f + (arm ? Fist : Sole) - contact.Past;
        float flat = new Vector2(way.X, way.Z).Length();
        // The reach left on the level once height is paid for: reach 0.7 and height 0.3 leave
        // 0.63, so a target 1 away has a gap of 0.37.
        float gap = flat - Sqrt(Max(0.02f, reach * reach - way.Y * way.Y));
        way = Vector3.Normalize(way with { Y = 0 });
        if (gap > 0)
            return way * Min(gap, 0.45f);
        // Up to 0.16 too near is tolerated for an arm, 0.24 for a leg. An arm with a gap of -0.30
        // moves the trunk back by 0.14.
        float crowded = gap + (arm ? 0.16f : 0.24f); // too near to strike well
        return crowded < 0 ? way * Max(crowded, -0.3f) : default;
    }

    /// <summary>
    /// Limbs count hands first, then feet. The head has no root, so callers deal with it
    /// beforehand.
    /// </summary>
    static int RootOf(int limb) => limb < Limb.LeftFoot ? Bone.ArmOf(limb) : Bone.ThighOf(limb - Limb.LeftFoot);

    public void SolveLimbs()
    {
        for (int side = 0; side < 2; side++)
            SolveArm(side);
        for (int side = 0; side < 2; side++)
            SolveLeg(side);
        // Cleared only after both arms, as HandGoal needs it to note where each hand starts.
        _justEntered = false;
        // Belly and hair trail behind their bones; what is passed on is the lag, not a position.
        var spine = Figure.At[Bone.Spine];
        var head = Figure.At[Bone.Head];
        Figure.Finish(
            belly: _belly.Step(spine, 4.2f, 0.22f, _seconds, 0.05f) - spine,
            hair: _hair.Step(head, 2.8f, 0.3f, _seconds, 0.09f) - head
        );
    }

    void SolveArm(int side)
    {
        int arm = Bone.ArmOf(side);
        float sign = side == 0 ? 1 : -1;
        float scale = Figure.Scale;
        var (chestAt, chest) = (Figure.At[Bone.Chest], Figure.Turn[Bone.Chest]);
        var wanted = OutsideRibs(PosedHand(side, sign));
        // The shoulder rises with the hand, up to 0.55, and must do so before the arm's root is
        // read below.
        Figure.RaiseShoulder(side, Math.Clamp((wanted.Y / scale - 0.05f) * 1.1f, 0, 0.55f));
        var goal = Loosened(side, HandGoal(side, chestAt + Vector3.Transform(wanted, chest)));
        goal.Y = Max(goal.Y, Floor + 0.06f * scale);
        // A hand never passes through its own shoulder.
        float crowded = Max(0, 0.30f * scale - (goal - Figure.At[arm]).Length());
        goal += Vector3.Transform(new(sign * 0.3f, -0.2f, 1), chest) * crowded * 1.2f;

        Figure.Reach(arm, goal, Steady(side, arm, goal, ElbowBend(side, sign, goal), chest));
        _elbowHeight[side] = Figure.At[arm + 1].Y - Floor;
        _handBefore[side] = _hand[side];
        // Kept in the chest's frame, so the trunk's own movement doesn't count as movement of the
        // hand.
        _hand[side] = Vector3.Transform(Figure.At[arm + 2] - chestAt, Quaternion.Inverse(chest));
        var forearm = Vector3.Normalize(Figure.Offset(arm + 1, arm + 2));
        float twist = Track.At(Channel.Twist + side, Time) * Turns.Degrees;
        // The twist turns the hand about the forearm's own axis, on top of the forearm's new turn.
        Figure.Turn[arm + 2] = Figure.Turn[arm + 1] * Quaternion.CreateFromAxisAngle(forearm, twist);
    }

    /// <summary>Where the pose has the hand, with the swing of walking and a touch of life.</summary>
    Vector3 PosedHand(int side, float sign)
    {
        var hand = Track.Vector(Channel.HandOf(side), Time) * Figure.Scale + _handSeams[side].Step(_seconds);
        float swing = 0;
        if (_gait > 0.01f)
        {
            var ahead = Vector3.Transform(Vector3.UnitZ, Turns.About(Facing(Time)));
            // Each hand swings with the opposite foot: with foot 1 ahead by 0.5 at full gait, hand
            // 0 goes forward by 0.225 and hand 1 back as far.
            swing = Vector3.Dot(_feet[1].Ground - _feet[0].Ground, ahead) * _gait * sign * 0.45f;
        }
        return hand + new Vector3(0, Abs(swing) * 0.15f + 0.008f * Sin(_breath * 2.03f + 0.6f), swing);
    }

    /// <summary>Keeps the wrist out of one's own ribs.</summary>
    Vector3 OutsideRibs(Vector3 hand)
    {
        float scale = Figure.Scale;
        var frame = Figure.Body.Frame;
        var centre = new Vector3(0, -0.06f, 0) * scale;
        // Half axes of an ellipsoid around the ribs, wider for muscle and fat.
        var size = new Vector3(
            (0.19f + 0.04f * frame.Muscle + 0.05f * frame.Fat) * scale,
            0.36f * scale,
            Figure.Spots["chest"].At.Z + 0.075f * scale
        );
        var inside = (hand - centre) / size;
        float depth = inside.Length();
        // A point inside is pushed straight out to the surface. The lower bound avoids dividing by
        // zero at the centre.
        return depth < 1 ? centre + inside / Max(depth, 0.05f) * size : hand;
    }

    Vector3 HandGoal(int side, Vector3 free)
    {
        var (from, to) = (_now.From.Touches[side], _now.To.Touches[side]);
        var (chestAt, chest) = (Figure.At[Bone.Chest], Figure.Turn[Bone.Chest]);
        // Noted once per segment, before the hand moves on, for the case that it lets go.
        if (_justEntered)
            _release[side] = Vector3.Transform(Touched(from, side, free) - chestAt, Quaternion.Inverse(chest));
        // Letting go, the hand leaves from where it was; it doesn't chase the other's body.
        bool letsGo = from != null && to == null && from.Spot != Contact.Canvas;
        var start = letsGo ? chestAt + Vector3.Transform(_release[side], chest) : Touched(from, side, free);
        var goal = Vector3.Lerp(start, Touched(to, side, free), _now.Eased);
        // A hand leaving the canvas rests for the whole segment, one arriving only past 0.9.
        bool rests = from?.Spot == Contact.Canvas || to?.Spot == Contact.Canvas && _now.Eased > 0.9f;
        // The first resting goal is kept while the rest lasts, so the hand doesn't slide along
        // with the body.
        _onCanvas[side] = rests ? _onCanvas[side] ?? goal : null;
        return goal;
    }

    Vector3 Touched(Contact? contact, int side, Vector3 free)
    {
        if (contact == null)
            return free;
        if (contact.Spot == Contact.Canvas)
            return (_onCanvas[side] ?? free) with { Y = Floor + 0.075f * Figure.Scale };
        var whose = contact.Own ? this : Other;
        var spot = whose.Figure.Spots.Find(Aim(contact), whose.Mirrored);
        var at = whose.Figure.World(spot);
        // The wrist stops a fist short of the skin along the line from the shoulder, or goes
        // deeper by Past.
        if (contact.Strikes)
            return at + Vector3.Normalize(at - Figure.At[Bone.ArmOf(side)]) * (contact.Past - Fist);
        return at + whose.Figure.Normal(spot) * 0.05f * Figure.Scale;
    }

    /// <summary>A limp hand is a weight on a spring: it trails, drops, and slaps the canvas.</summary>
    Vector3 Loosened(int side, Vector3 goal)
    {
        float limp = Math.Clamp(Track.At(Channel.Limp, Time) + _kick.Turn.Length() * 1.2f, 0, 1);
        // How firmly contacts hold the hand. Touching at both keys adds up to 1 throughout, and
        // the spring then has no effect.
        float held =
            (_now.From.Touches[side] == null ? 0 : 1 - _now.Eased) + (_now.To.Touches[side] == null ? 0 : _now.Eased);
        float hertz = 3.4f + 12 * (1 - limp);
        float damping = 0.5f + 0.4f * (1 - limp);
        // Stepped even when nothing is limp, so the spring already follows the hand when limpness
        // sets in.
        var loose = _loose[side].Step(goal, hertz, damping, _seconds, 0.28f * Figure.Scale, limp * 5);
        return Vector3.Lerp(goal, loose, limp * (1 - held));
    }

    Vector3 ElbowBend(int side, float sign, Vector3 goal)
    {
        var chest = Figure.Turn[Bone.Chest];
        var mirror = new Vector3(sign, 1, 1);
        int arm = Bone.ArmOf(side);
        var bend =
            Figure.NaturalBend(arm, goal, chest, _armAtRest * mirror, _elbowAtRest * mirror)
            + Vector3.Transform(Track.Vector(Channel.ElbowOf(side), Time), chest);
        // Elbows slide out along the canvas instead of through it.
        float low = Math.Clamp((0.20f - _elbowHeight[side] / Figure.Scale) / 0.12f, 0, 1);
        if (low == 0)
            return bend;
        var outward = Figure.At[arm] - Figure.At[Bone.Chest];
        // The small height keeps the vector from being zero when the shoulder is level with and
        // right above the chest.
        var flat = Vector3.Normalize(new(outward.X, 0.01f, outward.Z));
        return Vector3.Lerp(bend, bend with { Y = 0.15f } + flat * 0.6f, low);
    }

    /// <summary>Elbows and knees may not whirl: the bend swivels about the limb's own axis at a limited rate.</summary>
    Vector3 Steady(int limb, int root, Vector3 target, Vector3 bend, Quaternion frame)
    {
        var way = Vector3.Normalize(target - Figure.At[root]);
        // The part of a vector across the limb, or zero if it runs along the limb and gives no
        // direction.
        Vector3 Across(Vector3 vector)
        {
            vector -= way * Vector3.Dot(vector, way);
            return vector.Length() < 1e-3f ? default : Vector3.Normalize(vector);
        }
        var wanted = Across(bend);
        // The remembered bend turns along with chest or hips, so only swivelling against the trunk
        // is slowed.
        var was = _bends[limb] == default ? wanted : Across(Vector3.Transform(_bends[limb], frame));
        if (was == default || wanted == default)
            return bend;
        // Signed about the limb's axis, so the swivel takes the shorter side.
        float angle = Atan2(Vector3.Dot(Vector3.Cross(was, wanted), way), Vector3.Dot(was, wanted));
        // At most 11 radians a second, about 10 degrees in a frame of 1/60 second.
        float fastest = 11 * _seconds;
        float turn = Math.Clamp(angle * (1 - Exp(-16 * _seconds)), -fastest, fastest);
        var now = Vector3.Transform(was, Quaternion.CreateFromAxisAngle(way, turn));
        _bends[limb] = Vector3.Transform(now, Quaternion.Inverse(frame));
        return now;
    }

    /// <summary>How far fist, sole or brow is from the skin that it should touch.</summary>
    public float Gap(Contact contact, int limb)
    {
        var target = Other.SpotAt(Aim(contact));
        if (limb == Limb.Head)
            return (target - Figure.World(Figure.Spots["brow"])).Length();
        int root = RootOf(limb);
        var (joint, tip) = (Figure.At[root + 1], Figure.At[root + 2]);
        if (contact.Past > 0) // a blow with the forearm
        {
            // Measures from the nearest point of the forearm or shin and takes off the limb's
            // radius; inside the limb the gap is zero.
            var along = tip - joint;
            float share = Math.Clamp(Vector3.Dot(target - joint, along) / along.LengthSquared(), 0, 1);
            return Max(0, (target - joint - along * share).Length() - Figure.Spots.LimbRadii[root + 1]);
        }
        // Moves the tip from wrist or ankle to the surface of fist or sole; other contacts are
        // measured from the joint itself.
        if (contact.Strikes)
            tip += Vector3.Normalize(target - Figure.At[root]) * (limb < Limb.LeftFoot ? Fist : Sole);
        return (target - tip).Length();
    }

    /// <summary>Degrees by which an elbow or knee bends off its natural side; nothing while it can't be told.</summary>
    public float? BendError(int limb)
    {
        bool arm = limb < 2;
        float sign = limb % 2 == 0 ? 1 : -1;
        int root = arm ? Bone.ArmOf(limb) : Bone.ThighOf(limb - 2);
        var at = Figure.At;
        var way = Vector3.Normalize(at[root + 2] - at[root]);
        var bend = at[root + 1] - at[root];
        // Leaves only the sideways part of the middle joint's offset. On a nearly straight limb it
        // is too short to show a direction.
        bend -= way * Vector3.Dot(bend, way);
        if (bend.Length() < 0.05f || at[root].Y < Floor + 0.35f) // on the canvas, elbows go where they can
            return null;
        var mirror = new Vector3(sign, 1, 1);
        var natural = arm
            ? Figure.NaturalBend(
                root,
                at[root + 2],
                Figure.Turn[Bone.Chest],
                _armAtRest * mirror,
                _elbowAtRest * mirror
            )
            : Figure.NaturalBend(root, at[root + 2], Figure.Turn[Bone.Hips], -Vector3.UnitY, new(sign * 0.25f, 0, 1));
        // Both directions now lie across the limb, so the angle between them is pure swivel.
        natural -= way * Vector3.Dot(natural, way);
        float cosine = Vector3.Dot(Vector3.Normalize(natural), Vector3.Normalize(bend));
        return Acos(Math.Clamp(cosine, -1, 1)) / Turns.Degrees;
    }
}
