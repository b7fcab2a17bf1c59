using VexoGame.Commands;

namespace VexoGame.Tests.Play;

public sealed class GettingUpTests
{
    const float Frame = 1 / 60f;
    const int Fifth = 12;

    /// <summary>They throw themselves down, sit, dive and kick out: what follows must not jerk them to their feet.</summary>
    [Theory]
    [InlineData("dockside_dora", "kid_mercury")]
    [InlineData("flip_fontaine", "nova_quill")]
    [InlineData("madame_meringue", "sister_suplex")]
    public void Nobody_gets_from_the_canvas_to_his_feet_within_a_fifth_of_a_second(string one, string other)
    {
        var fight = new FilmedFight(one, other, seed: 1);
        var stage = fight.Performance;
        var hips = new Queue<float[]>();
        for (float time = 0; time < 150 && !fight.IsOver; time += Frame)
        {
            fight.Play(Frame);
            if (stage.HasCut)
                hips.Clear();
            hips.Enqueue([.. stage.Duel.Performers.Select(performer => performer.Hips.Y)]);
            if (hips.Count > Fifth)
                hips.Dequeue();
            for (int who = 0; who < 2; who++)
                Assert.False(
                    hips.Peek()[who] < 0.3f && hips.Last()[who] > 0.7f && !stage.Duel.Performers[who].Rides,
                    $"{(who == 0 ? one : other)} springs up at {time:0.0} s, in {fight.Clips}"
                );
        }
    }
}
