using System.Numerics;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.BattleScene.Talk;

/// <summary>One wrestler in a conversation: walks to a mark, and means a line with the whole body.</summary>
sealed class Talker
{
    const float Pace = 1.7f;
    const float Near = 0.12f;
    const string Listening = "listen";

    readonly Repertoire _repertoire;
    readonly Vector3 _wings;
    Vector3 _mark;
    bool _leaves;

    public Talker(Repertoire repertoire, BodyShape body, bool onRight, Vector3 wings)
    {
        (_repertoire, OnRight, _wings) = (repertoire, onRight, wings);
        Performer = new Performer(body, repertoire.Poses);
        Performer.Other = Performer;
    }

    public bool OnRight { get; }
    public Performer Performer { get; }
    public LivingFace Face { get; } = new();

    /// <summary>Of the voice.</summary>
    public float Pitch => Performer.Figure.Body.Pitch;

    /// <summary>Radians by which the wrestler turns from the other to the camera, for want of another.</summary>
    public float Turned { get; set; }

    /// <summary>Out of the picture for good.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>Goes to a place, and does something there once; afterwards the wrestler listens.</summary>
    public void Perform(string clipId, Vector3 mark)
    {
        var clip = _repertoire.Clips.GetValueOrDefault(clipId) ?? _repertoire.Clips[Listening];
        _mark = mark;
        var place = new Placement(mark, OnRight ? Turned : -Turned, OnRight);
        var written = Performer.InStance(clip.Attacker);
        List<Key> keys = [.. OnRight ? written.Select(key => key.Mirror(true)) : written];
        var way = place.FromRing(Performer.Performs ? Performer.Ground : _wings);
        float walk = way.Length() / Pace;
        if (walk > Near / Pace)
            keys =
            [
                At(keys[0] with { Time = 0 }, way),
                keys[0] with
                {
                    Time = walk,
                    Way = Way.Walk,
                },
                .. keys.Skip(1).Select(key => key with { Time = key.Time + walk }),
            ];
        var beats = clip.AttackerBeats.Select(beat => beat with { Time = beat.Time + keys[^1].Time - clip.Length });
        Performer.Perform(new Track(keys), [.. beats], place, OnRight, 0.4f);
        (Face.Anger, Face.Laughter) = (LivingFace.Friendly, 0);
    }

    /// <summary>Walks off to where the entrance was.</summary>
    public void Leave()
    {
        Perform(Listening, _wings);
        _leaves = true;
    }

    static Key At(Key key, Vector3 place)
    {
        float[] pose = [.. key.Pose];
        (pose[Channel.Place], pose[Channel.Place + 2]) = (place.X, place.Z);
        return key with { Pose = pose };
    }

    public void Begin(float seconds)
    {
        HasLeft = _leaves && (Performer.Ground - _wings).Length() < Near * 2;
        if (Performer.Time > Performer.Track.Length)
            Perform(Listening, _mark);
        Performer.Begin(seconds, seconds);
        while (Performer.TakeBeat(out var beat))
            Face.Show(beat.Name, beat.Power);
        Face.Step(seconds);
    }
}
