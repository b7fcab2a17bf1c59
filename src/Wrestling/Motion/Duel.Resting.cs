using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>Between two moves: making room for whoever lies there, and going to where the fight goes on.</summary>
public sealed partial class Duel
{
    /// <summary>Seconds at the end of a rest in which both are on their feet.</summary>
    const float LastSteps = 0.65f;

    /// <summary>Stands where the other lies, or is about to.</summary>
    public bool IsInTheWay(int who) => !IsBehind(who) && FromFoe(who).Length() < Clearance(who) - 0.1f;

    /// <summary>On the far side of the other, who lies there: clear of him, and seen above him.</summary>
    bool IsBehind(int who) => Performers[1 - who].Lying && FromFoe(who).Z < 0 && Beside(who).Length() > Breadth(who);

    /// <summary>How far off to the side of the other, who lies there.</summary>
    Vector3 Beside(int who)
    {
        var (way, head) = (FromFoe(who), HeadWay(Performers[1 - who]));
        return way - head * Vector3.Dot(way, head);
    }

    /// <summary>Metres beside the other, who lies there, that are clear of his legs.</summary>
    float Breadth(int who) => 0.35f * (Performers[who].Figure.Scale + Performers[1 - who].Figure.Scale);

    Vector3 FromFoe(int who) => SpotOf(Performers[who]) - SpotOf(Performers[1 - who]);

    /// <summary>Where somebody lies, or else is going to stand.</summary>
    static Vector3 SpotOf(Performer performer) =>
        performer.Lying ? performer.Hips with { Y = 0 } : performer.Destination;

    /// <summary>Metres from the hips of the other, who lies there; nearer, one stands between his legs.</summary>
    float Clearance(int who) => 0.95f * Performers[1 - who].Figure.Scale + 0.5f * Performers[who].Figure.Scale;

    /// <summary>The other goes down where the clip has no fall: its rest is done out of the way of his legs.</summary>
    public void BackOff(int who)
    {
        const float followThrough = 0.3f;
        var performer = Performers[who];
        var foe = SpotOf(performer.Other);
        var goal = Stand.Room.Inside(foe + Flat(performer.Hips - foe) * Clearance(who));
        if (IsInTheWay(who))
            performer.WalkOn(goal - performer.Destination, performer.Time + followThrough);
    }

    /// <summary>Whoever has fallen onto somebody who stays down rolls off him, to get up beside his legs.</summary>
    public Vector3 WayOff(int who)
    {
        var aside = Beside(who);
        float missing = Breadth(who) - aside.Length();
        return missing <= 0 ? default : Flat(aside.Length() < 0.05f ? -Vector3.UnitZ : aside) * missing;
    }

    /// <summary>Two who have fallen onto each other get up apart along the ring, and not under the ropes.</summary>
    public Vector3 WayApart(int who)
    {
        const float room = 1.2f;
        const float farthest = 1.2f;
        var (mine, theirs) = (Performers[who].Hips.X, Performers[1 - who].Hips.X);
        float side = mine == theirs ? who * 2 - 1 : Sign(mine - theirs);
        float middle = Math.Clamp((mine + theirs) / 2, -farthest, farthest);
        return Abs(mine - theirs) < room ? Vector3.UnitX * (middle + side * room / 2 - mine) : default;
    }

    /// <summary>Steps aside to where the other, who lies there, will not get up in front of him.</summary>
    public void StandClear(Choreography walk, int who)
    {
        var performer = Performers[who];
        var foe = SpotOf(performer.Other);
        var stand = NearestStand;
        float side =
            Abs(performer.Hips.X - foe.X) > 0.3f ? Sign(performer.Hips.X - foe.X)
            : who == 0 == (stand.IsInMiddle || stand.FirstIsLeft) ? -1
            : 1;
        var wanted = new Vector3(foe.X + side * Clearance(who), 0, float.Lerp(foe.Z, stand.Middle.Z, 0.5f));
        var goal = Stand.Room.Inside(wanted);
        // Where the ropes leave no room for that, he goes along them: into sight, unless the other lies between.
        bool isHidden = performer.Other.Lying && Beside(who).Z < -0.3f;
        goal.Z += Min(0.8f, 2 * Abs(wanted.X - goal.X)) * (isHidden && foe.Z > -1 ? -1 : 1);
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
        Vector3 Missing(int who) => WayTo(sides.Spot(who, Clearance(who)), Performers[who]);

        // Whoever has to get up first sets the pace, and the other keeps his distance.
        int slower = Performers[0].Hips.Y < Performers[1].Hips.Y ? 0 : 1;
        var left = Missing(slower) - StepTowards(Performers[slower], Missing(slower));
        StepTowards(Performers[1 - slower], Missing(1 - slower) - left);
    }

    /// <summary>Whoever gets up with his face to the ropes is bent forward, and stops short of them.</summary>
    Vector3 WayTo(Vector3 spot, Performer performer)
    {
        var facing = Turns.About(performer.Facing(performer.Track.Length));
        var head = Vector3.Transform(Vector3.UnitZ, facing) * 0.35f * performer.Figure.Scale;
        return Stand.Room.Inside(Stand.Room.Inside(spot + head) - head) - performer.Destination;
    }

    /// <summary>Returns as much of the way as there is time for.</summary>
    static Vector3 StepTowards(Performer performer, Vector3 way)
    {
        var track = performer.Track;
        float from = track
            .Keys.Last(key => key.Time <= Max(0, track.Length - LastSteps) || key.Flies || IsLow(key))
            .Time;
        way = AtMost(way, (track.Length - from) * WalkingPace);
        if (way.Length() < 0.2f)
            return default;
        performer.WalkOn(way, from);
        return way;

        static bool IsLow(Key key) => key.Pose[Channel.Lying] > 0.5f || key.Pose[Channel.Hips + 1] < -0.35f;
    }
}
