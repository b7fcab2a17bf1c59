using System.Numerics;

namespace VexoGame.Wrestling.Motion;

/// <summary>
/// The way through a row of keys: a monotone cubic eases into every extreme, runs through the keys between, and never
/// overshoots.
/// </summary>
public sealed class Track
{
    readonly float[][] _slopes;

    public Track(IEnumerable<Key> keys)
    {
        Keys = [.. keys];
        _slopes = [.. Keys.Select(_ => new float[Channel.Count])];
        for (int key = 1; key < Keys.Length - 1; key++)
        for (int channel = 0; channel < Channel.Count; channel++)
            _slopes[key][channel] = Slope(Keys[key - 1], Keys[key], Keys[key + 1], channel);
    }

    public Key[] Keys { get; }
    public float Length => Keys[^1].Time;

    static float Slope(Key before, Key here, Key after, int channel)
    {
        float past = here.Time - before.Time;
        float coming = after.Time - here.Time;
        float rise = (here.Pose[channel] - before.Pose[channel]) / past;
        float next = (after.Pose[channel] - here.Pose[channel]) / coming;
        return rise * next > 0 ? 3 * (past + coming) / ((2 * coming + past) / rise + (coming + 2 * past) / next) : 0;
    }

    /// <summary>The index of the key that the time lies behind.</summary>
    public int Segment(float time)
    {
        int key = 0;
        while (key < Keys.Length - 2 && time >= Keys[key + 1].Time)
            key++;
        return key;
    }

    public float At(int channel, float time)
    {
        if (Keys.Length == 1 || time <= Keys[0].Time)
            return Keys[0].Pose[channel];
        if (time >= Length)
            return Keys[^1].Pose[channel];
        int key = Segment(time);
        var (from, to) = (Keys[key], Keys[key + 1]);
        float span = to.Time - from.Time;
        float gone = (time - from.Time) / span;
        float left = 1 - gone;
        return from.Pose[channel] * left * left * (1 + 2 * gone)
            + to.Pose[channel] * gone * gone * (3 - 2 * gone)
            + span * _slopes[key][channel] * gone * left * left
            - span * _slopes[key + 1][channel] * gone * gone * left;
    }

    public Vector3 Vector(int channel, float time) =>
        new(At(channel, time), At(channel + 1, time), At(channel + 2, time));
}
