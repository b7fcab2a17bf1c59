using System.Numerics;

namespace VexoGame.Wrestling.Motion;

/// <summary>
/// Where on the ring a clip happens: its x runs from attacker to defender, its z towards the camera. Flipped, the
/// attacker stands on the right.
/// </summary>
public readonly record struct Placement(Vector3 Origin, float Yaw, bool Flipped)
{
    public Vector3 ToRing(Vector3 point) => Origin + Turned(point);

    public Vector3 Turned(Vector3 way) => Vector3.Transform(way, Turns.About(Yaw));

    public Vector3 FromRing(Vector3 point) => Unturned(point - Origin);

    public Vector3 Unturned(Vector3 way) => Vector3.Transform(way, Turns.About(-Yaw));
}

/// <summary>The two keys around a moment.</summary>
public readonly record struct Moment(Key From, Key To, float Share)
{
    /// <summary>The share with soft ends; a blow arrives at full speed.</summary>
    public float Eased => To.Sharp ? Share * Share * (1.6f - 0.6f * Share) : Turns.Smooth(Share);

    /// <summary>The last key has been reached.</summary>
    public bool Over => ReferenceEquals(From, To) || Share >= 1;

    public bool Flying => To.Flies && Share < 1 && !ReferenceEquals(From, To);

    public static Moment Of(Track track, float time)
    {
        int key = track.Segment(time);
        var from = track.Keys[key];
        var to = track.Keys[Math.Min(key + 1, track.Keys.Length - 1)];
        float share = to.Time > from.Time ? Math.Clamp((time - from.Time) / (to.Time - from.Time), 0, 1) : 1;
        return new Moment(from, to, share);
    }
}
