using System.Numerics;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>A beat that has just happened, and to whom it belongs.</summary>
public readonly record struct Happening(Beat Beat, int Who);

/// <summary>Two wrestlers on one canvas, performing one choreography at a time.</summary>
public sealed partial class Duel
{
    const float WalkingPace = 1.25f;

    /// <summary>Metres between two who go back into the ring.</summary>
    const float RoomToClimb = 1.25f;

    readonly List<Happening> _happened = [];
    Choreography? _clip;
    float _apart;

    public Duel(Repertoire repertoire, BodyShape first, BodyShape second)
    {
        Performers = [new Performer(first, repertoire.Poses), new Performer(second, repertoire.Poses)];
        (Performers[0].Other, Performers[1].Other) = (Performers[1], Performers[0]);
    }

    public Performer[] Performers { get; }
    public Choreography? Clip => _clip;

    /// <summary>Which of the two attacks.</summary>
    public int Attacker { get; private set; }

    /// <summary>Seconds since the clip began, with the approach.</summary>
    public float Time { get; private set; }
    public float Approach { get; private set; }
    public bool Done => _clip == null || !_clip.Phase.Loops && Time >= _clip.Length + Approach;

    /// <summary>What the last step brought.</summary>
    public IReadOnlyList<Happening> Happened => _happened;

    /// <param name="approach">Seconds for walking into range; as long as it takes when left out.</param>
    public void Play(Choreography clip, int attacker, float? approach = null, float fade = 0.25f)
    {
        (_clip, Attacker, Time) = (clip, attacker, 0);
        if (clip.IsSolo)
        {
            Approach = 0;
            if (clip.LeadsOver)
                Climb(clip, attacker);
            else
                PlaySolo(clip, attacker, fade);
            return;
        }
        var pair = new[] { Performers[attacker], Performers[1 - attacker] };
        if (clip.Phase.Cuts)
            Array.ForEach(pair, performer => performer.Vanish());
        var place = PlaceFor(clip, pair);
        var written = Tracks(clip, pair, place);
        var tracks = clip.IsBound ? written : Stand.Room.Fit(place, written);
        float[] walks = [.. pair.Select((performer, half) => WalkTime(performer, tracks[half], place, half))];
        Approach = approach ?? walks.Max();
        for (int half = 0; half < 2; half++)
        {
            var performer = pair[half];
            bool mirrored = half == 1 != place.Flipped;
            var track = Approach > 0 ? WalkedInto(tracks[half], performer, place, walks[half] > 0) : tracks[half];
            float turn = performer.Performs ? TurnNeeded(performer, place, mirrored) : 0;
            float soft = turn > 0.5f && !performer.Lying ? Max(fade, turn * 0.28f) : fade;
            performer.Perform(track, BeatsOf(clip, half, Approach), place, mirrored, soft);
            performer.Loops = clip.Phase.Loops;
        }
    }

    /// <summary>The move takes another ending than the one it was begun with.</summary>
    public void GoOn(Choreography ending)
    {
        if (ReferenceEquals(_clip, ending))
            return;
        var pair = new[] { Performers[Attacker], Performers[1 - Attacker] };
        var tracks = TracksAfter(_clip ?? ending, ending, pair);
        _clip = ending;
        for (int half = 0; half < 2; half++)
        {
            var performer = pair[half];
            float cut = ending.Begins + Approach;
            var done = performer.Track.Keys.TakeWhile(key => key.Time < cut + 0.001f).ToList();
            var coming = Later(tracks[half].Keys, Approach).Where(key => key.Time >= cut + 0.001f);
            performer.Redirect(new Track(done.Concat(coming)), BeatsOf(ending, half, Approach), done.Count);
        }
    }

    /// <summary>One wrestler does something alone; the other keeps at what he does.</summary>
    /// <param name="aside">The way on the ring from the start to the end.</param>
    public void PlaySolo(Choreography clip, int who, float fade = 0.3f, float stretch = 1, Vector3 aside = default)
    {
        var performer = Performers[who];
        if (clip.Phase.Cuts)
            performer.Vanish();
        var (at, facing) = performer.Performs ? GoingOn(performer, clip.Attacker[0]) : Entering(performer, who);
        bool mirrored = facing.X < 0;
        float front = mirrored ? -PI / 2 : PI / 2;
        float yaw = Atan2(facing.X, facing.Z) - front;
        var track = Written(performer.InStance(clip.Attacker), false, mirrored);
        if (stretch != 1)
            track = new Track(track.Keys.Select(key => key with { Time = key.Time * stretch }));
        var place = new Placement(at, yaw, mirrored);
        if (!clip.Phase.Cuts)
            place = place with { Origin = at - place.Turned(track.Vector(Channel.Place, 0) * new Vector3(1, 0, 1)) };
        if (aside != default)
            track = EndingAside(track, place.Unturned(aside));
        if (!clip.Phase.Loops && !clip.IsBound)
            track = Stand.Room.Fit(place, track)[0];
        float turn = performer.Performs ? Abs(Turns.Wrap(performer.Facing(performer.Time) - yaw - front)) : 0;
        Beat[] beats = [.. clip.AttackerBeats.Select(beat => beat with { Time = beat.Time * stretch })];
        performer.Perform(track, beats, place, mirrored, Max(fade, turn * 0.28f));
        performer.Loops = clip.Phase.Loops;
    }

    /// <summary>Goes over the ropes straight ahead, or a little aside if the other is too near.</summary>
    public void Climb(Choreography clip, int who)
    {
        var performer = Performers[who];
        Stand = NearestStand;
        bool flipped = Sin(performer.Facing(performer.Time)) < 0;
        float apart = performer.Ground.X - performer.Other.Hips.X;
        float aside = performer.Other.Hips.X + CopySign(Max(Abs(apart), RoomToClimb), apart);
        var place = Stand.OverRopes(aside, flipped);
        var keys = Written(performer.InStance(clip.Attacker), false, flipped).Keys;
        keys[0] = keys[0].MovedTo(place.FromRing(performer.Ground));
        performer.Perform(new Track(keys), clip.AttackerBeats, place, flipped, fade: 0.3f);
    }

    /// <summary>A new picture shows both where the rules have them: as they are, unless they were on the way there.</summary>
    public void Return()
    {
        if (Performers.Any(performer => performer.Floor > 0))
            Array.ForEach(Performers, performer => performer.Vanish());
        Stand = NearestStand;
    }

    /// <summary>Each on their own side, but before whoever lies there.</summary>
    static (Vector3 At, Vector3 Facing) Entering(Performer performer, int who)
    {
        var facing = who == 0 ? Vector3.UnitX : -Vector3.UnitX;
        if (performer.Other is not { Performs: true, Lying: true } other)
            return (facing * -0.65f + Vector3.UnitZ * 0.15f, facing);
        // Somebody may lie with the head, or an arm, towards the camera. On the right, the result would cover him.
        float front = other.Figure.At.Max(joint => joint.Z) + 0.35f;
        float right = other.Figure.At.Max(joint => joint.X) - 0.5f;
        return (other.Ground with { X = right, Z = Max(other.Ground.Z + 0.8f, front) }, facing);
    }

    /// <summary>Where somebody is already, standing or lying.</summary>
    static (Vector3 At, Vector3 Facing) GoingOn(Performer performer, Key first)
    {
        if (first.Pose[Channel.Lying] <= 0.5f)
            return (performer.Ground, Towards(performer.Other, performer));
        var facing = HeadWay(performer) * (first.Pose[Channel.Pelvis + 1] > 0 ? 1 : -1);
        return (LyingRoot(performer, first, facing), facing);
    }

    /// <summary>Along the ring if the other one lies there, so that the crowd in front sees more than a back.</summary>
    static Vector3 Towards(Performer other, Performer self) =>
        !other.Lying ? Flat(other.Hips - self.Hips)
        : other.Hips.X < self.Hips.X ? -Vector3.UnitX
        : Vector3.UnitX;

    /// <summary>Forgets the clip; both go on with their tracks to the end.</summary>
    public void Stop() => _clip = null;

    /// <param name="seconds">Time of the clip; 0 holds the moment.</param>
    /// <param name="springSeconds">Time of what swings on while the moment holds.</param>
    public void Step(float seconds, float springSeconds)
    {
        _happened.Clear();
        Time += seconds;
        if (_clip is { Phase.Loops: true } && Time > _clip.Length + Approach)
            Time -= _clip.Length;
        foreach (var performer in Performers)
        {
            if (performer.Loops && performer.Time > performer.Track.Length)
                performer.Rewind();
            performer.Begin(seconds, springSeconds);
        }
        // Whoever is carried comes after the one who carries.
        var (first, second) = Performers[0].Rides ? (Performers[1], Performers[0]) : (Performers[0], Performers[1]);
        first.SolveTrunk();
        second.SolveTrunk();
        Separate(seconds);
        var (firstLean, secondLean) = (first.Lean(), second.Lean());
        first.Shift(firstLean);
        second.Shift(secondLean);
        first.SolveLimbs();
        second.SolveLimbs();
        CountBeats();
    }

    void CountBeats()
    {
        for (int who = 0; who < 2; who++)
            while (Performers[who].TakeBeat(out var beat))
            {
                _happened.Add(new Happening(beat, who));
                if (beat.Name == "hit")
                    Performers[1 - who].Struck(beat.Power);
                if (beat.Name == "land")
                    Performers[who].Landed(beat.Power);
            }
    }

    static IReadOnlyList<Beat> BeatsOf(Choreography clip, int half, float approach) =>
        [
            .. (half == 0 ? clip.AttackerBeats : clip.DefenderBeats).Select(beat =>
                beat with
                {
                    Time = beat.Time + approach,
                }
            ),
        ];

    /// <summary>Two trunks never share a place: thick wrestlers simply stand farther apart.</summary>
    void Separate(float seconds)
    {
        var (one, other) = (Performers[0], Performers[1]);
        if (one.Airborne || other.Airborne)
            return;
        var way = (other.Hips - one.Hips) with { Y = 0 };
        if (way.Length() < 0.05f)
            return;
        way = Vector3.Normalize(way);
        float push = 0;
        foreach (var mine in one.Balls())
        foreach (var theirs in other.Balls())
        {
            var gap = theirs.At - mine.At;
            float along = Vector3.Dot(gap, way);
            float reach = (mine.Radius + theirs.Radius) * 0.94f;
            float aside = gap.LengthSquared() - along * along;
            if (aside < reach * reach)
                push = Max(push, Sqrt(reach * reach - aside) - along);
        }
        push = Min(push, 0.5f) / 2 * (1 - Max(one.RideWeight, other.RideWeight));
        _apart += (push - _apart) * (1 - Exp(-22 * seconds));
        if (_apart <= 0)
            return;
        one.Shift(way * -_apart);
        other.Shift(way * _apart);
    }
}
