using VexoGame.Wrestling.Bodies;

namespace VexoGame.Wrestling.Motion;

/// <summary>Two wrestlers showing something for whoever looks at it picture by picture.</summary>
public interface IRehearsal
{
    Duel Duel { get; }
    Take Take { get; }
    float Time { get; }
    float Length { get; }
    bool Done { get; }
    void Step(float seconds);
}

/// <summary>One clip played for itself, from the situation that it needs: to be looked at or measured.</summary>
public sealed class Rehearsal : IRehearsal
{
    const float Step60 = 1 / 60f;

    public Rehearsal(Repertoire repertoire, string clip, BodyShape attacker, BodyShape defender)
    {
        Duel = new Duel(repertoire, attacker, defender);
        Clip =
            repertoire.Clips.TryGetValue(clip, out var found) && !found.IsRest
                ? found
                : throw new FormatException($"There is no clip \"{clip}\".");
        Duel.PlaySolo(repertoire.Clips["idle"], 0);
        Duel.PlaySolo(repertoire.Clips["idle"], 1);
        for (int step = 0; step < 20; step++)
            Duel.Step(Step60, Step60);
        int who = 0;
        foreach (string before in Before(clip))
        {
            Duel.Play(repertoire.Clips[before], 0);
            while (!Duel.Done)
                Duel.Step(Step60, Step60);
            who = Clip.IsSolo ? 1 : 0;
        }
        Duel.SetUp(Clip, who);
        Duel.Play(Clip, who);
        Time = -Duel.Approach;
    }

    public Duel Duel { get; }
    public Choreography Clip { get; }
    public Take Take => Take.Of(Clip, Time);

    /// <summary>Seconds into the clip, without the approach.</summary>
    public float Time { get; private set; }
    public float Length => Clip.Length;
    public bool Done => Time >= Length;

    public void Step(float seconds)
    {
        Duel.Step(seconds, seconds);
        Time += seconds;
    }

    /// <summary>What has to be played first, so that somebody lies there.</summary>
    static string[] Before(string clip) =>
        clip switch
        {
            "pin" or "writhe" => ["clothesline_hit"],
            ['r', 'i', 's', 'e', ..] => ["clothesline_hit"],
            "kickout" => ["clothesline_hit", "pin"],
            "rollup" => ["ddt"],
            _ => [],
        };
}
