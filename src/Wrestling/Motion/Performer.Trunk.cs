using System.Numerics;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>Hips, spine, chest and head.</summary>
public sealed partial class Performer
{
    static Shock NewKick => new(2.6f, 0.42f);
    static Shock NewNod => new(3.4f, 0.36f);

    readonly Seam[] _turnSeams = new Seam[4];
    Seam _hipsSeam;
    TrunkTurns _shown;
    TrunkTurns _shownBefore;
    Vector3 _hipsBefore;
    Shock _kick = NewKick;
    Shock _nod = NewNod;
    Quaternion _head;
    float _breath;
    float _bounce;
    float _bounceSpeed;
    float _settled;
    float _gait;
    Flight _flight;

    /// <summary>One free fall, from the last footing to the landing.</summary>
    readonly record struct Flight(float Start, float End, Vector3 From, Vector3 To, Vector3 Slip);

    void FadeInto(float fade)
    {
        const float step = 1 / 60f;
        var asked = AskedTurns(0);
        // A flight starts from where he is anyway.
        bool takesOff = Track.Keys.Length > 1 && Track.Keys[1].Flies;
        _hipsSeam = takesOff ? default : new Seam(Hips, AskedHips(0, asked), (Hips - _hipsBefore) / step, fade);
        for (int part = 0; part < 4; part++)
        {
            var shown = Part(_shown, part);
            var speed = Turns.ToVector(shown * Quaternion.Inverse(Part(_shownBefore, part))) / step;
            var gap = Turns.ToVector(shown * Quaternion.Inverse(Part(asked, part)));
            _turnSeams[part] = new Seam(gap, default, speed * (part == 0 ? 1 : 0.5f), fade);
        }
        for (int side = 0; side < 2; side++)
        {
            var asks = Track.Vector(Channel.HandOf(side), 0) * Figure.Scale;
            _handSeams[side] = new Seam(_hand[side], asks, (_hand[side] - _handBefore[side]) / step, fade);
        }
    }

    static Quaternion Part(in TrunkTurns turns, int part) =>
        part switch
        {
            0 => turns.Hips,
            1 => turns.Spine,
            2 => turns.Chest,
            _ => turns.Head,
        };

    /// <summary>
    /// The trunk leads: hips ask a little ahead of time, then spine and chest, and the fist arrives last.
    /// </summary>
    TrunkTurns AskedTurns(float time) =>
        new(
            Turns.About(Facing(time)) * Turns.Of(Track.Vector(Channel.Pelvis, time + 0.05f)),
            Turns.Of(Track.Vector(Channel.Spine, time + 0.035f)),
            Turns.Of(Track.Vector(Channel.Chest, time + 0.015f)),
            Turns.Of(Track.Vector(Channel.Head, time))
        );

    Vector3 FreeHips(float time) =>
        Root(time)
        + Vector3.Transform(Track.Vector(Channel.Hips, time + 0.04f) * Figure.Scale, Turns.About(Facing(time)))
        + Vector3.UnitY * Figure.StandingHips;

    Vector3 AskedHips(float time, in TrunkTurns turns)
    {
        var moment = Moment.Of(Track, time);
        if (moment.Flying && moment.Share > 0)
            return FlyingHips(time);
        var (from, to) = (moment.From.Ride, moment.To.Ride);
        if (from == null && to == null)
            return FreeHips(time);
        return Vector3.Lerp(
            from == null ? FreeHips(time) : CarriedHips(from, turns),
            to == null ? FreeHips(time) : CarriedHips(to, turns),
            Turns.Smooth(moment.Share)
        );
    }

    /// <summary>Where to is written; how high is left to gravity.</summary>
    Vector3 FlyingHips(float time)
    {
        float length = _flight.End - _flight.Start;
        float share = (time - _flight.Start) / length;
        var hips = FreeHips(time) + _flight.Slip * (1 - share);
        float straight = _flight.From.Y + (_flight.To.Y - _flight.From.Y) * share;
        hips.Y = straight + 4.9f * length * length * share * (1 - share);
        return hips;
    }

    void PlanFlight(int takeOff)
    {
        int landing = takeOff + 1;
        while (landing + 1 < Track.Keys.Length && Track.Keys[landing + 1].Flies)
            landing++;
        var end = Track.Keys[landing];
        Figure.PoseTrunk(FreeHips(end.Time), AskedTurns(end.Time));
        var to = Figure.At[Bone.Hips];
        float lowest = Figure.Lowest(Figure.Spots.TrunkHull) - Stand.HeightAt(to);
        if (end.Pose[Channel.Lying] > 0.5f || lowest < 0)
            to.Y -= lowest;
        float start = Track.Keys[takeOff].Time;
        _flight = new Flight(start, end.Time, Hips, to, Hips - FreeHips(start));
    }

    Vector3 CarriedHips(Ride ride, in TrunkTurns turns)
    {
        Figure.PoseTrunk(default, turns);
        var mine = Figure.World(Figure.Spots.Find(ride.Mine, Mirrored));
        var offset = ride.Offset * Other.Figure.Scale;
        if (Place.Flipped)
            offset.X = -offset.X;
        return Other.SpotAt(ride.Theirs) + Place.Turned(offset) - mine;
    }

    Vector3 SpotAt(string name) => Figure.World(Figure.Spots.Find(name, Mirrored));

    public void SolveTrunk()
    {
        var turns = AskedTurns(Time);
        float lying = Track.At(Channel.Lying, Time);
        float breath = Sin(_breath * 2 * PI / 3.1f);
        turns.Spine *= Turns.Of(new(0, breath * 0.6f, 0));
        turns.Chest *= Turns.Of(new(0, -breath * (1.3f + 2 * Tired), 0));
        var hips = AskedHips(Time, turns);
        turns.Hips = Healed(0, turns.Hips);
        turns.Spine = Healed(1, turns.Spine);
        turns.Chest = Healed(2, turns.Chest);
        turns.Head = Healed(3, turns.Head);
        hips += _hipsSeam.Step(_seconds);
        Floor = Stand.HeightAt(hips);
        (_shownBefore, _shown) = (_fresh ? turns : _shown, turns);
        hips += Stride(ref turns);

        hips.Y += Walking(hips, turns.Hips, lying, breath);
        turns.Head = Watch(hips, turns);
        var struck = turns with
        {
            Spine = turns.Spine * _kick.Rotation,
            Chest = turns.Chest * _kick.Rotation,
            Head = turns.Head * _nod.Rotation,
        };
        Figure.PoseTrunk(hips, struck);
        Figure.PoseTrunk(hips + Vector3.UnitY * Lift(lying), struck);
        Figure.KeepHeadUp(Floor);
        // Upside down, no neck bends far enough: the head carries the body.
        Figure.Shift(Vector3.UnitY * Max(0, Floor - 0.004f - Figure.Lowest(Figure.Spots.HeadHull)));
        _hipsBefore = _fresh ? Figure.At[Bone.Hips] : Hips;
        Hips = Figure.At[Bone.Hips];
        var chest = Figure.Turn[Bone.Chest];
        bool isDown = Hips.Y - Floor < 0.45f;
        Lying = isDown && Vector3.Transform(Vector3.UnitY, chest).Y < 0.5f;
        Sitting = isDown && !Lying && !Rides;
        FaceUp = Vector3.Transform(Vector3.UnitZ, chest).Y > 0;
        _fresh = false;
    }

    Quaternion Healed(int part, Quaternion turn) =>
        Quaternion.Normalize(Turns.FromVector(_turnSeams[part].Step(_seconds)) * turn);

    /// <summary>Walking, the trunk rises over the standing leg; standing, it sinks until both feet reach.</summary>
    float Walking(Vector3 hips, Quaternion turn, float lying, float breath)
    {
        _gait += ((Walks ? 1 : 0) - _gait) * (1 - Exp(-10 * _seconds));
        if (_now.From.Flies || _now.To.Flies || lying >= 0.5f || Rides)
            return 0;
        float swinging = 0;
        foreach (var foot in _feet)
            if (!foot.Planted && !foot.Free)
                swinging = Max(swinging, foot.Ground.Y);
        float alive = 1 - Math.Clamp(Track.At(Channel.Limp, Time), 0, 1);
        float sway = _gait * (swinging * 0.45f - 0.02f) + 0.004f * breath * alive;
        return sway + Stoop(hips + Vector3.UnitY * sway, turn);
    }

    /// <summary>What a stance adds to each step; returns the way of the hips.</summary>
    Vector3 Stride(ref TrunkTurns turns)
    {
        bool aims = Array.Exists(_now.To.Touches, touch => touch != null);
        if (_gait < 0.01f || aims || _stance?.GetValueOrDefault("step") is not { } step)
            return default;
        const float high = 0.07f;
        float Lifted(Foot foot) => foot.Planted || foot.Free ? 0 : Math.Clamp(foot.Ground.Y / high, 0, 1);
        float side = (Lifted(_feet[0]) - Lifted(_feet[1])) * _gait;
        Vector3 At(int channel) => new(step[channel], step[channel + 1], step[channel + 2]);
        Quaternion Sway(int channel) => Turns.Of(At(channel) * new Vector3(side, Abs(side), side));
        turns.Hips *= Sway(Channel.Pelvis);
        turns.Spine *= Sway(Channel.Spine);
        turns.Chest *= Sway(Channel.Chest);
        var way = At(Channel.Hips) * new Vector3(side, Abs(side), Abs(side)) * Figure.Scale;
        return Vector3.Transform(way, Turns.About(Facing(Time)));
    }

    /// <summary>Heads follow with a little delay, look at the other, and never turn like an owl's.</summary>
    Quaternion Watch(Vector3 hips, in TrunkTurns turns)
    {
        var head = turns.Head;
        float watching = Track.At(Channel.Watching, Time);
        if (watching > 0 && Other.Performs)
        {
            Figure.PoseTrunk(hips, turns with { Head = Quaternion.Identity });
            var towards = Vector3.Transform(
                Other.Figure.HeadCentre - Figure.HeadCentre,
                Quaternion.Inverse(Figure.Turn[Bone.Chest])
            );
            float yaw = Math.Clamp(Atan2(towards.X, towards.Z), -1.2f, 1.2f);
            float flat = new Vector2(towards.X, towards.Z).Length();
            float pitch = Math.Clamp(-Atan2(towards.Y, flat), -0.6f, 0.7f);
            watching *= Turns.Smooth(towards.Z / Max(towards.Length(), 0.01f) * 2.2f);
            watching *= Math.Clamp(1 - _nod.Turn.Length() * 2, 0, 1);
            head = Quaternion.Slerp(head, Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0), watching);
        }
        return _head = _head == default ? head : Quaternion.Slerp(_head, head, 1 - Exp(-16 * _seconds));
    }

    /// <summary>The canvas carries the trunk: up at once, down slowly, and with a bounce after a fall.</summary>
    float Lift(float lying)
    {
        float lowest = Figure.Lowest(Figure.Spots.TrunkHull) - Floor;
        float wanted = lowest < 0 ? -lowest : -lowest * Math.Clamp(lying, 0, 1);
        if (_now.Flying)
            wanted = Max(0, -lowest);
        float pace = 13 + 77 * Turns.Smooth((Time - 0.5f) * 1.2f);
        bool atOnce = _fresh || _now.From.Flies || _now.To.Flies;
        _settled = atOnce ? wanted : _settled + (wanted - _settled) * (1 - Exp(-pace * _seconds));
        return Max(_settled, -lowest) + _bounce;
    }

    void Bounce(float seconds)
    {
        if (_bounce <= 0 && _bounceSpeed <= 0)
            return;
        _bounceSpeed -= 9.8f * seconds;
        _bounce += _bounceSpeed * seconds;
        if (_bounce < 0)
            (_bounce, _bounceSpeed) = (0, _bounceSpeed < -0.5f ? -_bounceSpeed * 0.3f : 0);
    }

    /// <summary>Pushes the solved trunk aside, and lower if the feet would lose the canvas.</summary>
    public void Shift(Vector3 by)
    {
        if (by == default)
            return;
        Figure.Shift(by);
        Hips = Figure.At[Bone.Hips];
        if (Rides || Hips.Y - Floor <= 0.5f || Airborne)
            return;
        Figure.Shift(Vector3.UnitY * Stoop(Hips, Figure.Turn[Bone.Hips]));
        Hips = Figure.At[Bone.Hips];
    }

    /// <summary>Balls that fill the trunk and the head, to keep two bodies apart.</summary>
    public IEnumerable<(Vector3 At, float Radius)> Balls()
    {
        var (at, spots) = (Figure.At, Figure.Spots);
        yield return (at[Bone.Hips], spots.Waist);
        yield return (Vector3.Lerp(at[Bone.Spine], at[Bone.Chest], 0.4f), spots.Waist);
        yield return ((at[Bone.Chest] + at[Bone.Neck]) / 2, spots.Chest);
        yield return (Figure.HeadCentre, spots.Head);
    }
}
