using System.Numerics;
using VexoGame.BattleScene.Bodies;
using static System.MathF;

namespace VexoGame.BattleScene.Motion;

/// <summary>Where on the ring a clip takes place, and how both get there.</summary>
sealed partial class Duel
{
    Placement PlaceFor(Choreography clip, Performer[] pair)
    {
        var (attacker, defender) = (pair[0], pair[1]);
        if (clip.Phase.FromCorner)
            return new Placement(default, Attacker == 1 ? PI / 4 : -PI / 4, Attacker == 1);
        if (!attacker.Performs)
            return new Placement(new(0, 0, 0.15f), 0, Attacker == 1);
        var first = clip.Defender[0];
        if (first.Pose[Channel.Lying] > 0.5f && defender.Lying)
            return LaidOver(defender, first);
        bool flipped = attacker.Hips.X > defender.Hips.X;
        var middle = (attacker.Ground + defender.Ground) / 2;
        // Fights drift back to the middle of the ring; whoever is to meet the ropes starts there.
        float drift = clip.DefenderBeats.Any(beat => beat.Name == "ropes") ? 0 : 0.6f;
        return new Placement(new Vector3(middle.X * drift, 0, 0.15f + (middle.Z - 0.15f) * drift), 0, flipped);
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
