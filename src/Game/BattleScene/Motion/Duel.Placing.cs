using System.Numerics;
using VexoGame.BattleScene.Bodies;
using VexoGame.BattleScene.Places;
using VexoGame.Rules.Battle.Ring;
using VexoGame.Rules.Battle.Staging;
using static System.MathF;

namespace VexoGame.BattleScene.Motion;

/// <summary>Where on the ring a clip takes place, and how both get there.</summary>
sealed partial class Duel
{
    /// <summary>Metres that the pair gets nearer to its spots while walking into range.</summary>
    const float Stride = 0.65f;

    /// <summary>A clip that must be on its spot is hurried to from this far; from farther, the picture cuts.</summary>
    const float LongStride = 1.1f;

    /// <summary>Somebody who stands farther out leans on the ropes.</summary>
    const float Room = RingPlan.Ropes - 0.3f;

    static readonly (Vector3, Vector3) _ownSides = (-Vector3.UnitX, Vector3.UnitX);

    (Vector3 First, Vector3 Second) _spots = _ownSides;

    /// <summary>Where the last clip for two was meant to be.</summary>
    public Stand Stand { get; private set; }

    /// <summary>A cut keeps the ropes or the corner; in the middle it gives both their own side again.</summary>
    Stand NearestStand =>
        Stand.Nearest(_spots, (Performers[0].Hips, Performers[1].Hips)) is var stand
        && (Performers[0].Performs || !stand.IsInMiddle)
            ? stand
            : Stand.Nearest(_spots, _ownSides);

    Vector3 Middle => (Performers[0].Ground + Performers[1].Ground) / 2;

    /// <summary>The next clip for two takes place where the rules have them now.</summary>
    public void HeadFor(RingTileController ring) =>
        _spots = (ring.GetStandingPoint(WrestlerType.Player), ring.GetStandingPoint(WrestlerType.AI));

    /// <summary>The clip only works on its spot, and there is no walking there in time.</summary>
    public bool IsOutOfReach(Choreography clip)
    {
        if (!clip.IsBound || !Performers[0].Performs)
            return false;
        var stand = NearestStand;
        bool firstIsLeft = Performers[0].Hips.X < Performers[1].Hips.X;
        return (stand.Middle - Middle).Length() > LongStride || stand.FirstIsLeft != firstIsLeft;
    }

    Placement PlaceFor(Choreography clip, Performer[] pair)
    {
        var (attacker, defender) = (pair[0], pair[1]);
        Stand = clip.IsBound ? NearestStand.Squared : NearestStand;
        if (clip.Phase.FromCorner)
            return new Placement(default, Attacker == 1 ? PI / 4 : -PI / 4, Attacker == 1);
        var first = clip.Defender[0];
        if (attacker.Performs && first.Pose[Channel.Lying] > 0.5f && defender.Lying)
            return LaidOver(defender, first);
        bool flipped = attacker.Performs ? attacker.Hips.X > defender.Hips.X : Attacker == 1 == Stand.FirstIsLeft;
        var place = new Placement(Stand.Middle, Stand.Yaw, flipped);
        if (clip.IsBound)
            return place;
        // What needs room begins farther in, as far as the walk allows.
        var goal = place.Origin + Rebound(Tracks(clip, pair, place), place, float.MaxValue);
        float way = Vector3.Distance(Middle, goal);
        return place with
        {
            Origin = attacker.Performs && way > Stride ? Vector3.Lerp(Middle, goal, Stride / way) : goal,
        };
    }

    static Track[] Tracks(Choreography clip, Performer[] pair, Placement place) =>
        [
            Written(pair[0].InStance(clip.Attacker), false, place.Flipped),
            Written(pair[1].InStance(clip.Defender), true, place.Flipped),
        ];

    /// <summary>Both give way by as much as one would go through the ropes, so that holds and blows still meet.</summary>
    static Track[] WithinRopes(Choreography clip, Placement place, params Track[] tracks)
    {
        const float ahead = 0.45f; // whoever is carried lands where the carrier has stepped before
        if (clip.IsBound || tracks.Any(track => track.Keys[0].Pose[Channel.Lying] > 0.5f))
            return tracks;
        Key Held(Key key)
        {
            float until = key.Time > 0 ? key.Time + ahead : 0;
            var way = place.FromRing(place.Origin + Rebound(tracks, place, until));
            float[] pose = [.. key.Pose];
            pose[Channel.Place] += way.X;
            pose[Channel.Place + 2] += way.Z;
            return key with { Pose = pose };
        }
        return [.. tracks.Select(track => new Track(track.Keys.Select(Held)))];
    }

    /// <summary>The way back into the ring from the farthest that anybody has been beyond it until then.</summary>
    static Vector3 Rebound(Track[] tracks, Placement place, float until)
    {
        const float lyingLength = 0.85f;
        var (least, most) = (Vector3.Zero, Vector3.Zero);
        foreach (var track in tracks)
        foreach (float time in track.Keys.Select(key => Min(key.Time, until)))
        {
            float flat = Pow(Sin(track.At(Channel.Pelvis + 1, time) * Turns.Degrees), 2);
            var body = place.Turned(Vector3.UnitX * lyingLength * flat);
            var room = new Vector3(Room) - Vector3.Abs(body);
            var at = place.ToRing(track.Vector(Channel.Place, time));
            var back = Vector3.Clamp(at, -room, room) - at;
            (least, most) = (Vector3.Min(least, back), Vector3.Max(most, back));
        }
        return least + most;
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
            var at = place.FromRing(performer.Ground);
            here = here with { Pose = [.. here.Pose] };
            (here.Pose[Channel.Place], here.Pose[Channel.Place + 2]) = (at.X, at.Z);
            keys[0] = keys[0] with { Way = Way.Walk };
        }
        keys.Insert(0, here);
        return new Track(keys);
    }

    /// <summary>Moves aside first, and does the rest there.</summary>
    static Track EndingAside(Track track, Vector3 way)
    {
        Key[] keys = [.. track.Keys];
        for (int back = 1; back < keys.Length; back++)
        {
            float[] pose = [.. keys[^back].Pose];
            pose[Channel.Place] += way.X;
            pose[Channel.Place + 2] += way.Z;
            keys[^back] = keys[^back] with { Pose = pose };
        }
        return new Track(keys);
    }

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

    static Vector3 Flat(Vector3 way) => Vector3.Normalize(way with { Y = 0 });
}
