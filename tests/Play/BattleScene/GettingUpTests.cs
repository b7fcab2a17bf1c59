using VexoGame.BattleScene;
using VexoGame.Commands;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Tests.Play;

public sealed class GettingUpTests
{
    const float Frame = 1 / 60f;
    const int Fifth = 12;

    /// <summary>
    /// They throw themselves down, sit, dive, kick out and cover, and two leave the ring: what follows must not jerk them to
    /// their feet.
    /// </summary>
    [Theory]
    [InlineData("dockside_dora", "kid_mercury")]
    [InlineData("flip_fontaine", "nova_quill")]
    [InlineData("madame_meringue", "sister_suplex")]
    [InlineData("ctrl_alt_pete", "lady_arsenic")]
    public void Nobody_gets_from_the_canvas_to_his_feet_within_a_fifth_of_a_second(string one, string other)
    {
        var fight = new FilmedFight(one, other, seed: 1);
        var stage = fight.Performance;
        var hips = new Queue<float[]>();
        float celebrated = 0;
        for (float time = 0; time < 150 && celebrated < 2; time += Frame)
        {
            fight.Play(Frame);
            celebrated += fight.IsOver ? Frame : 0;
            if (stage.HasCut)
                hips.Clear();
            hips.Enqueue([.. stage.Duel.Performers.Select(performer => performer.Hips.Y - performer.Floor)]);
            if (hips.Count > Fifth)
                hips.Dequeue();
            float low = fight.IsOver ? 0.45f : 0.3f; // the winner lies on somebody
            for (int who = 0; who < 2; who++)
                Assert.False(
                    hips.Peek()[who] < low && hips.Last()[who] > 0.7f && !stage.Duel.Performers[who].Rides,
                    $"{(who == 0 ? one : other)} springs up at {time:0.0} s, in {fight.Clips}"
                );
        }
    }

    /// <summary>The rules cut short the rest after a blow that decides the fight, and the player may take his time.</summary>
    [Theory]
    [InlineData("clothesline_start", "clothesline_hit", "clothesline_recover")]
    [InlineData("crossbody")]
    public void Nobody_stands_in_the_legs_of_whom_he_has_beaten(params string[] clips)
    {
        const float shortRest = 0.1f;
        var troupe = Troupe.Instance;
        var stage = new MatchStage(troupe.Repertoire, troupe.Cast["big_tundra"], troupe.Cast["night_watchman"]);
        Play("idle", 0.5f);
        foreach (string clip in clips)
        {
            float rest = troupe.Repertoire.Clips[clip].Phase.Rest;
            Play(clip, troupe.Repertoire.Book.Clips[clip].Length - Math.Max(0, rest - shortRest));
        }
        stage.SetBeaten(1, true);
        Play("idle", 1);
        for (float time = 1; time < 4; time += Frame)
        {
            Play("idle", Frame);
            Assert.InRange(Solid.Overlap(stage.Duel).Depth, float.MinValue, Finding.LimitOf(Flaw.Crowding));
        }
        Assert.False(stage.Duel.IsInTheWay(0));

        void Play(string clip, float seconds)
        {
            for (float time = 0; time < seconds; time += Frame)
                stage.Follow(new(clip, time, 0), new(clip == "idle" ? clip : clip + "_def", time, 0), Frame);
        }
    }
}
