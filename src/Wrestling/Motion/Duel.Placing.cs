using System.Numerics;
using VexoGame.Base;
using VexoGame.Rules.Battle.Ring;
using VexoGame.Rules.Battle.Staging;
using VexoGame.Rules.Sheets;
using VexoGame.Wrestling.Bodies;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>Where on the ring a clip takes place, and how both get there.</summary>
public sealed partial class Duel
{
    /// <summary>Metres that anybody walks into range, if he has the choice.</summary>
    const float Stride = 0.8f;

    /// <summary>A clip that must be on its spot is hurried to from this far; from farther, the picture cuts.</summary>
    const float LongStride = 1.1f;

    /// <summary>A move that was broken off leaves the pair this far from where the rules have shifted it.</summary>
    const float Astray = 1.8f;

    static readonly (Vector3, Vector3) _ownSides = (-Vector3.UnitX, Vector3.UnitX);

    (Vector3 First, Vector3 Second) _spots = _ownSides;

    /// <summary>Where the pair is meant to be: for the running clip, or after the rest.</summary>
    public Stand Stand
    {
        get;
        private set
        {
            field = value;
            Array.ForEach(Performers, performer => performer.Stand = value);
        }
    }

    /// <summary>The rules have the pair in the ring and the picture still outside, or the other way round.</summary>
    public bool IsElsewhere => NearestStand.Ground != Stand.Ground;

    /// <summary>A cut keeps the ropes or the corner; in the middle it gives both their own side again.</summary>
    Stand NearestStand =>
        Stand.Nearest(_spots, Places) is var stand && (Performers[0].Performs || !stand.IsInMiddle || stand.IsOutside)
            ? stand
            : Stand.Nearest(_spots, _ownSides);

    /// <summary>Where both are. Back from outside, which is cut anyway, only who is on the left has to stay.</summary>
    (Vector3, Vector3) Places =>
        Stand.IsOutside
            ? (Performers[0].Hips - Middle, Performers[1].Hips - Middle)
            : (Performers[0].Hips, Performers[1].Hips);

    Vector3 Middle => (Performers[0].Ground + Performers[1].Ground) / 2;

    /// <summary>The next clip for two takes place where the rules have them now.</summary>
    public void HeadFor(RingTileController ring) => _spots = Stand.SpotsOf(ring);

    /// <summary>Without a fight around it, a clip gets a ring of its own, with the pair where the clip needs it.</summary>
    public RingTileController SetUp(Choreography clip, int attacker)
    {
        var ring = new RingTileController(new SeededRandom(0), RingTileController.ArenaWidth)
        {
            HasWaysOut = clip.LeadsOver,
        };
        var side = attacker == 0 ? WrestlerType.Player : WrestlerType.AI;
        ring.UpdateWrestlersPositions(side, clip.Text.Needs);
        for (int push = 0; push < 2 && ring.HasWaysOut; push++)
            ring.ProcessMove(side, EMoveEffect.Push);
        HeadFor(ring);
        if (!ring.IsOnCenter && !clip.IsSolo)
            Array.ForEach(Performers, performer => performer.Vanish());
        return ring;
    }

    /// <summary>There is no walking to the clip's place in time. Everyday moves never ask: they get there by and by.</summary>
    public bool IsOutOfReach(Choreography clip)
    {
        if (IsElsewhere)
            return true;
        if (clip.Phase.Camera.Length == 0 && !clip.IsBound || !Performers[0].Performs)
            return false;
        var stand = NearestStand;
        bool areSwapped = stand.FirstIsLeft != Performers[0].Hips.X < Performers[1].Hips.X;
        bool covers = clip.Defender[0].Pose[Channel.Lying] > 0.5f;
        return covers || areSwapped || (stand.Middle - Middle).Length() > (clip.IsBound ? LongStride : Astray);
    }

    Placement PlaceFor(Choreography clip, Performer[] pair)
    {
        var (attacker, defender) = (pair[0], pair[1]);
        Stand = clip.IsBound ? NearestStand.Squared() : NearestStand;
        if (clip.Phase.FromCorner)
            return new Placement(default, Attacker == 1 ? PI / 4 : -PI / 4, Attacker == 1);
        if (clip.LeadsOver)
            return Stand.OverRopes(0, flipped: attacker.Hips.X > defender.Hips.X);
        var first = clip.Defender[0];
        if (attacker.Performs && first.Pose[Channel.Lying] > 0.5f && defender.Lying)
            return LaidOver(defender, first);
        bool flipped = attacker.Performs ? attacker.Hips.X > defender.Hips.X : Attacker == 1 == Stand.FirstIsLeft;
        var place = new Placement(Stand.Middle, Stand.Yaw, flipped);
        return clip.IsBound ? place : WithRoom(place, Tracks(clip, pair, place), pair);
    }

    /// <summary>What needs room begins farther in, and nobody walks far for it.</summary>
    Placement WithRoom(Placement place, Track[] tracks, Performer[] pair)
    {
        // On a slant, whatever travels does so towards a corner at the back: those in front are never shown.
        var travel = place.Turned(tracks.Aggregate(Vector3.Zero, (sum, track) => sum + Travel(track)) / 2);
        if (Stand.IsInMiddle && place.Yaw != 0 && travel.Z > 0.15f)
        {
            Stand = Stand with { Yaw = -Stand.Yaw };
            place = place with { Yaw = Stand.Yaw };
        }
        place = place with { Origin = place.Origin + Stand.Room.WayIn(place, tracks) };
        if (!pair[0].Performs)
            return place;
        Vector3 Walk(int half) => place.ToRing(tracks[half].Vector(Channel.Place, 0)) - pair[half].Ground;
        var together = (Walk(0) + Walk(1)) / 2;
        float spare = Max(0, Stride - (Walk(0) - together).Length());
        return place with { Origin = place.Origin - together + AtMost(together, spare) };

        static Vector3 Travel(Track track) => Vector3.UnitX * track.At(Channel.Place, track.Length);
    }

    static Track[] Tracks(Choreography clip, Performer[] pair, Placement place) =>
        [
            Written(pair[0].InStance(clip.Attacker), false, place.Flipped),
            Written(pair[1].InStance(clip.Defender), true, place.Flipped),
        ];

    /// <summary>An ending goes on from where the start has given way to.</summary>
    Track[] TracksAfter(Choreography start, Choreography ending, Performer[] pair)
    {
        var place = pair[0].Place;
        var tracks = Tracks(ending, pair, place);
        if (ending.IsBound)
            return tracks;
        var given = place.Unturned(Stand.Room.GivenWay(place, Tracks(start, pair, place), ending.Begins));
        return Stand.Room.Fit(
            place,
            [.. tracks.Select(track => new Track(track.Keys.Select(key => key.Moved(given))))]
        );
    }

    /// <summary>The clip is turned and moved until it fits the one who lies there.</summary>
    static Placement LaidOver(Performer lying, Key first)
    {
        var head = HeadWay(lying);
        bool flipped = head.X < 0;
        float yaw = Atan2(head.X, head.Z) - (flipped ? -PI / 2 : PI / 2);
        var key = flipped ? first.Mirror(true).Mirror(false) : first.Mirror(false);
        var turned = new Placement(default, yaw, flipped);
        float facing = yaw + (flipped ? PI / 2 : -PI / 2) + key.Pose[Channel.Turn] * Turns.Degrees;
        var hips =
            turned.Turned(key.Vector(Channel.Place))
            + Vector3.Transform(key.Vector(Channel.Hips) * lying.Figure.Scale, Turns.About(facing));
        return turned with { Origin = (lying.Hips - hips) with { Y = 0 } };
    }

    /// <summary>
    /// Tracks are written for the left side. The defender's is mirrored, but stands where it says; a flipped clip is
    /// mirrored as a whole.
    /// </summary>
    static Track Written(IEnumerable<Key> keys, bool defends, bool flipped)
    {
        var side = defends ? keys.Select(key => key.Mirror(false)) : keys;
        return new Track(flipped ? side.Select(key => key.Mirror(true)) : side);
    }

    static float WalkTime(Performer performer, Track track, Placement place, int half)
    {
        var first = track.Keys[0];
        if (!performer.Performs || first.Pose[Channel.Lying] > 0.5f || first.Ride != null)
            return 0;
        float way = (place.ToRing(first.Vector(Channel.Place)) - performer.Ground).Length();
        float turn = TurnNeeded(performer, place, half == 1 != place.Flipped);
        return way < 0.12f && turn < 0.6f ? 0 : Max(0.45f + turn * 0.12f, way / WalkingPace);
    }

    static float TurnNeeded(Performer performer, Placement place, bool mirrored) =>
        Abs(Turns.Wrap(performer.Facing(performer.Time) - place.Yaw - (mirrored ? -PI / 2 : PI / 2)));

    Track WalkedInto(Track track, Performer performer, Placement place, bool walks)
    {
        var keys = Later(track.Keys, Approach).ToList();
        var here = track.Keys[0];
        if (walks)
        {
            here = here.MovedTo(place.FromRing(performer.Ground));
            keys[0] = keys[0] with { Way = Way.Walk };
        }
        keys.Insert(0, here);
        return new Track(keys);
    }

    /// <summary>Moves aside first, and does the rest there.</summary>
    static Track EndingAside(Track track, Vector3 way) =>
        new(track.Keys.Select((key, index) => index == 0 ? key : key.Moved(way)));

    static IEnumerable<Key> Later(IEnumerable<Key> keys, float by) =>
        keys.Select(key => key with { Time = key.Time + by });

    static Vector3 HeadWay(Performer performer) =>
        Flat(performer.Figure.At[Bone.Head] - performer.Figure.At[Bone.Hips]);

    static Vector3 LyingRoot(Performer performer, Key first, Vector3 facing)
    {
        var hips = first.Vector(Channel.Hips) * performer.Figure.Scale;
        if (facing.X < 0)
            hips.X = -hips.X;
        hips.Y = 0;
        var root = performer.Hips - Vector3.Transform(hips, Turns.About(Atan2(facing.X, facing.Z)));
        return root with { Y = 0 };
    }

    static Vector3 AtMost(Vector3 way, float metres) => way.Length() > metres ? Vector3.Normalize(way) * metres : way;

    static Vector3 Flat(Vector3 way) => Vector3.Normalize(way with { Y = 0 });
}
