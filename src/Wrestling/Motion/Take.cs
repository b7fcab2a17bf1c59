using VexoGame.Rules.Battle.Staging;

namespace VexoGame.Wrestling.Motion;

/// <summary>How a moment of a clip is filmed: from where, since when, how fast time passes, and whether the
/// picture jumps there.</summary>
public readonly record struct Take(string Camera, float Since, float Pace, bool Cuts)
{
    const string Slowed = "pace=";

    /// <summary>The last shot that has begun; the first one also shows how both walk into range.</summary>
    public static Take Of(Choreography clip, float time)
    {
        var shots = clip.Phase.Shots;
        if (shots is [])
            return new(clip.Phase.Camera, 0, 1, false);
        var shot = shots.FindLast(shot => shot.Time <= time - clip.Begins) ?? shots[0];
        return new(shot.Pose, shot.Time, PaceOf(shot), true);
    }

    /// <summary>Refuses a shot from a place that nobody knows, or at no speed.</summary>
    public static void Expect(ClipKey shot)
    {
        if (CameraPlace.Find(shot.Pose) == null)
            throw new FormatException($"No camera stands at \"{shot.Pose}\".");
        _ = PaceOf(shot);
    }

    static float PaceOf(ClipKey shot) =>
        shot.Words.FirstOrDefault(word => word.StartsWith(Slowed, StringComparison.Ordinal)) is { } pace
            ? ClipText.Number(pace[Slowed.Length..])
            : 1;
}
