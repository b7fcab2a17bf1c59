using System.Numerics;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>
/// One wrestler performing a track. What the body wants is splined; the body itself is solved anew in every step, against
/// the canvas and the other's real skin. The order within a step: feet, trunk, limbs.
/// </summary>
public sealed partial class Performer(BodyShape body, PoseBook? poses)
{
    const float QuarterTurn = PI / 2;

    /// <summary>A mark such as <c>!show-mallet</c>.</summary>
    public const string ShowsProp = "show-";

    readonly IReadOnlyDictionary<string, float[]>? _stance = poses?.StanceOf(body.Look.Stance);
    Track? _track;
    int _entered = -1; // the last segment that feet and flight were planned for
    float _seconds;
    bool _justEntered;
    bool _fresh;
    Moment _now;
    IReadOnlyList<Beat> _beats = [];
    int _nextBeat;

    public Stance Stance => Figure.Body.Look.Stance;
    public Figure Figure { get; } = new(body);
    public Performer Other { get; set; } = null!;

    /// <summary>Knows the floor around him.</summary>
    public Stand Stand { get; set; }

    /// <summary>How high the floor is under him.</summary>
    public float Floor { get; private set; }

    public bool Performs => _track != null;
    public Track Track => _track!;
    public Placement Place { get; private set; }

    /// <summary>Stands on the right: the track was written for the left.</summary>
    public bool Mirrored { get; private set; }
    public bool Loops { get; set; }
    public float Time { get; private set; }

    /// <summary>0 fresh to 1 exhausted: breathes harder.</summary>
    public float Tired { get; set; }

    /// <summary>What he holds, until the clip hides it or another one begins.</summary>
    public string? Prop
    {
        get => field ?? Handed;
        private set;
    }

    /// <summary>What he keeps from clip to clip, until it is taken from him.</summary>
    public string? Handed { get; set; }

    public Vector3 Hips { get; private set; }

    /// <summary>The hips as the ring sees them, from the middle of its canvas.</summary>
    public Vector3 InHall => Hips + Stand.Ground;
    public Moment Now => _now;

    public bool Lying { get; private set; }
    public bool Sitting { get; private set; }
    public bool FaceUp { get; private set; }

    /// <summary>Off the feet: in the air or on the canvas.</summary>
    public bool Airborne => _now.Flying || Track.At(Channel.Lying, Time) > 0.3f;

    public bool Walks => _now.To.Steps && !_now.Over;

    public bool Rides => _now.From.Ride != null || _now.To.Ride != null;

    /// <summary>How fully the other carries this one.</summary>
    public float RideWeight => (_now.From.Ride == null ? 0 : 1 - _now.Eased) + (_now.To.Ride == null ? 0 : _now.Eased);

    public float Facing(float time) => Place.Yaw + Front + Track.At(Channel.Turn, time) * Turns.Degrees;

    float Front => Mirrored ? -QuarterTurn : QuarterTurn;

    /// <summary>The point on the canvas between the feet.</summary>
    public Vector3 Ground
    {
        get
        {
            var between = (_feet[0].Ground + _feet[1].Ground) / 2;
            return between with { Y = Floor };
        }
    }

    /// <summary>The point on the canvas where the track ends.</summary>
    public Vector3 Destination => Root(Track.Length) with { Y = 0 };

    Vector3 Root(float time) => Place.ToRing(Track.Vector(Channel.Place, time));

    /// <summary>Everybody stands on guard and cheers in a way of their own; clips are written for the common one.</summary>
    public IEnumerable<Key> InStance(IEnumerable<Key> keys) =>
        keys.Select(key =>
            _stance?.GetValueOrDefault(key.Name) is { } own
                ? key with
                {
                    Pose = [.. key.Pose.Zip(own, (common, added) => common + added)],
                }
                : key
        );

    /// <summary>Forgets where he was: the next track begins with a cut.</summary>
    public void Vanish() => _track = null;

    /// <param name="beats">What happens to him, by the track's time.</param>
    /// <param name="fade">Seconds over which the jump from what he did before is spread.</param>
    public void Perform(Track track, IReadOnlyList<Beat> beats, Placement place, bool mirrored, float fade)
    {
        bool appears = _track == null;
        (_track, Place, Mirrored, Time, _entered, Loops) = (track, place, mirrored, 0, -1, false);
        (_beats, _nextBeat, Prop) = (beats, 0, null);
        _now = Moment.Of(track, 0);
        if (appears)
            Appear();
        else
            FadeInto(fade);
    }

    /// <summary>Goes on with other keys after the first few, which are the same as before.</summary>
    public void Redirect(Track track, IReadOnlyList<Beat> beats, int same)
    {
        (_track, _beats) = (track, beats);
        _nextBeat = beats.TakeWhile(beat => beat.Time < Time).Count();
        _entered = Math.Min(_entered, same - 2);
    }

    /// <summary>Walks a way on the ring as well, from a time of the track until its end.</summary>
    public void WalkOn(Vector3 way, float from)
    {
        var pace = Place.Unturned(way) / (Track.Length - from);
        Key Walked(Key key) =>
            key.Time > from ? key.Moved(pace * (key.Time - from)) with { Way = key.Flies ? Way.Air : Way.Walk } : key;
        Redirect(new Track(Track.Keys.Select(Walked)), _beats, Track.Keys.Count(key => key.Time <= from));
    }

    public void Rewind() => (Time, _entered, _nextBeat) = (Time - Track.Length, -1, 0);

    /// <summary>The next beat whose time has come.</summary>
    public bool TakeBeat(out Beat beat)
    {
        bool due = _nextBeat < _beats.Count && Time >= _beats[_nextBeat].Time;
        beat = due ? _beats[_nextBeat++] : default;
        if (due && beat.Name.StartsWith(ShowsProp, StringComparison.Ordinal))
            Prop = beat.Name[ShowsProp.Length..];
        else if (due && beat.Name == "hide")
            Prop = null;
        return due;
    }

    void Appear()
    {
        _fresh = true;
        (Lying, Sitting) = (false, false);
        _head = default;
        Array.Clear(_loose);
        Array.Clear(_bends);
        Array.Clear(_handSeams);
        Array.Clear(_turnSeams);
        _hipsSeam = default;
        Array.Fill(_elbowHeight, 1);
        (_kick, _nod, _gait) = (NewKick, NewNod, 0);
        for (int side = 0; side < 2; side++)
            _feet[side].StandOn(Footprint(side, 0, Track.Keys[0].Pose), Figure.AnkleHeight);
    }

    /// <summary>First half of a step: time, feet, and springs. A frozen moment keeps the springs alive.</summary>
    public void Begin(float seconds, float springSeconds)
    {
        _seconds = seconds;
        Time += seconds;
        _now = Moment.Of(Track, Time);
        for (int segment = Track.Segment(Time); _entered < segment; )
            PlanSegment(++_entered);
        for (int side = 0; side < 2; side++)
            PlaceFoot(side);
        _kick.Step(springSeconds);
        _nod.Step(springSeconds);
        Bounce(seconds);
        _breath += seconds * (1 + Tired);
    }

    /// <summary>A blow lands on him; the side it comes from is positive for the lead hand.</summary>
    public void Struck(float power)
    {
        float side = Mirrored ? -1 : 1;
        _kick.Hit(new Vector3(-2.4f, side * 1.8f, 0) * power);
        _nod.Hit(new Vector3(-5, side * 5, side * 1.5f) * power);
    }

    /// <summary>He hits the canvas, bounces once, and his head nods.</summary>
    public void Landed(float power)
    {
        (_bounce, _bounceSpeed) = (0.001f, 0.95f * power);
        _nod.Hit(new Vector3(3.5f, 0, 0) * power);
    }
}
