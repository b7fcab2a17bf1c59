using System.Numerics;
using static System.MathF;

namespace VexoGame.BattleScene.Motion;

/// <summary>Between two moves: making room for whoever lies there, and going to where the fight goes on.</summary>
sealed partial class Duel
{
    /// <summary>Metres from the hips of somebody who lies there; nearer, one stands between his legs.</summary>
    const float Clearance = 1.4f;

    /// <summary>Seconds at the end of a rest in which both are on their feet.</summary>
    const float LastSteps = 0.75f;

    /// <summary>Stands where the other lies, or is about to.</summary>
    public bool IsInTheWay(int who) =>
        Vector3.Distance(Performers[who].Ground, Performers[1 - who].Destination) < Clearance - 0.15f;

    /// <summary>Steps aside to where the other, who lies there, will not get up in front of him.</summary>
    public void StandClear(Choreography walk, int who)
    {
        var performer = Performers[who];
        var foe = performer.Other.Lying ? performer.Other.Hips : performer.Other.Destination;
        var stand = NearestStand;
        float side =
            Abs(performer.Hips.X - foe.X) > 0.3f ? Sign(performer.Hips.X - foe.X)
            : who == 0 == (stand.IsInMiddle || stand.FirstIsLeft) ? -1
            : 1;
        var goal = RingRoom.Inside(new(foe.X + side * Clearance, 0, float.Lerp(foe.Z, stand.Middle.Z, 0.5f)));
        bool mirrored = side > 0;
        var place = new Placement(performer.Ground, 0, mirrored);
        var way = place.FromRing(goal);
        var keys = performer.InStance(walk.Attacker).Select(key => mirrored ? key.Mirror(true) : key).ToList();
        float written = keys[^1].Pose[Channel.Place];
        var track = new Track(keys.Select(key => key.MovedTo(way * key.Pose[Channel.Place] / written)));
        performer.Perform(track, [], place, mirrored, 0.5f);
    }

    /// <summary>Both have just begun to get up or to make room; now that ends with some steps towards their spots.</summary>
    public void Regroup()
    {
        if (Performers.Any(performer => !performer.Performs || performer.Loops))
            return;
        Stand = NearestStand;
        var sides = Stand with { FirstIsLeft = Performers[0].Destination.X < Performers[1].Destination.X };
        Vector3 Missing(int who) => RingRoom.Inside(sides.Spot(who, RingRoom.Apart)) - Performers[who].Destination;

        // Whoever has to get up first sets the pace, and the other keeps his distance.
        int slower = Performers[0].Hips.Y < Performers[1].Hips.Y ? 0 : 1;
        var left = Missing(slower) - WalkOn(Performers[slower], Missing(slower));
        WalkOn(Performers[1 - slower], Missing(1 - slower) - left);
    }

    /// <summary>Returns as much of the way as there is time for.</summary>
    static Vector3 WalkOn(Performer performer, Vector3 way)
    {
        var track = performer.Track;
        float from = track
            .Keys.Last(key => key.Time <= Max(0, track.Length - LastSteps) || key.Flies || IsLow(key))
            .Time;
        float time = track.Length - from;
        way = AtMost(way, time * WalkingPace);
        if (way.Length() < 0.2f)
            return default;
        var steps = performer.Place.Unturned(way) / time;
        Key Walked(Key key) => key.Time > from ? key.Moved(steps * (key.Time - from)) with { Way = Way.Walk } : key;
        performer.Redirect(new Track(track.Keys.Select(Walked)));
        return way;

        static bool IsLow(Key key) => key.Pose[Channel.Lying] > 0.5f || key.Pose[Channel.Hips + 1] < -0.35f;
    }
}
