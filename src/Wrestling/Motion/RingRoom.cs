using System.Numerics;
using static System.MathF;

namespace VexoGame.Wrestling.Motion;

/// <summary>
/// The room between the ropes, or beyond them, and how tracks that were written for the open ring are fitted into it.
/// </summary>
sealed record RingRoom(Vector3 Low, Vector3 High)
{
    /// <summary>Metres between two who stand on guard, or between one and the hips of whoever lies before him.</summary>
    const float Apart = 1.3f;

    /// <summary>Somebody who stands farther out leans on the ropes.</summary>
    const float Half = RingSize.Ropes - 0.3f;

    /// <summary>Between the ring's skirt and somebody who stands before it.</summary>
    const float BeforeSkirt = 0.5f;

    const float LyingLength = 0.85f;

    /// <summary>Whoever gives way by more metres than these between two keys walks there.</summary>
    const float LongestStep = 0.4f;

    /// <summary>Seconds before a fall by which there must be room for it: the carried land where the carrier has been.</summary>
    const float Foresight = 0.3f;

    public static RingRoom Between { get; } = new(new(-Half), new(Half));

    /// <summary>On the floor, which begins with the skirt at the back.</summary>
    public static RingRoom Before(float skirt) => new(new(-Half, -Half, skirt + BeforeSkirt), new(Half));

    /// <summary>The nearest place where somebody can stand.</summary>
    public Vector3 Inside(Vector3 at) => Vector3.Clamp(at, Low, High);

    /// <summary>The way into the ring after which the tracks fit as they are written.</summary>
    public Vector3 WayIn(Placement place, Track[] tracks) =>
        Farthest(tracks.SelectMany(track => track.Keys.Select(key => Overrun(place, track, key.Time))));

    /// <summary>
    /// The ropes cut a run-up or a flight short. Where that would bring the two too close, both give way, so that holds
    /// and blows still meet.
    /// </summary>
    public Track[] Fit(Placement place, params Track[] tracks)
    {
        if (tracks.Any(track => track.Keys[0].Pose[Channel.Lying] > 0.5f))
            return tracks;
        return [.. tracks.Select(track => new Track(Fitted(track)))];

        IEnumerable<Key> Fitted(Track track)
        {
            Vector3? before = null;
            foreach (var key in track.Keys)
            {
                var given = GivenWay(place, tracks, key.Time);
                var way = given + Overrun(place with { Origin = place.Origin + given }, track, key.Time);
                var moved = key.Moved(place.Unturned(way));
                bool walks =
                    key is { Way: Way.Shift, Ride: null } && Vector3.Distance(way, before ?? way) > LongestStep;
                yield return walks && key.Pose[Channel.Lying] < 0.5f ? moved with { Way = Way.Walk } : moved;
                before = way;
            }
        }
    }

    /// <summary>How far both have given way by then. Room for a fall is made from the first step on.</summary>
    public Vector3 GivenWay(Placement place, Track[] tracks, float time) =>
        Farthest(
            from track in tracks
            from key in track.Keys
            let falls = Flatness(track, key.Time) > 0.5f
            let then = falls ? key.Time : Min(key.Time, time)
            let share = falls ? Min(1, time / Max(0.1f, key.Time - Foresight)) : 1
            let overrun = Overrun(place, track, then)
            where overrun != default
            select overrun * share * Max(0, 1 - Slack(tracks, then) / overrun.Length())
        );

    /// <summary>Metres by which the two could be closer.</summary>
    static float Slack(Track[] tracks, float time) =>
        Max(0, Vector3.Distance(tracks[0].Vector(Channel.Place, time), tracks[^1].Vector(Channel.Place, time)) - Apart);

    /// <summary>The way back for a body that is beyond the ropes.</summary>
    Vector3 Overrun(Placement place, Track track, float time)
    {
        var body = place.Turned(Vector3.UnitX * LyingLength * Flatness(track, time));
        var at = place.ToRing(track.Vector(Channel.Place, time));
        return Vector3.Clamp(at, Low + Vector3.Abs(body), High - Vector3.Abs(body)) - at;
    }

    static float Flatness(Track track, float time) => Pow(Sin(track.At(Channel.Pelvis + 1, time) * Turns.Degrees), 2);

    static Vector3 Farthest(IEnumerable<Vector3> ways)
    {
        var (least, most) = (Vector3.Zero, Vector3.Zero);
        foreach (var way in ways)
            (least, most) = (Vector3.Min(least, way), Vector3.Max(most, way));
        return least + most;
    }
}
