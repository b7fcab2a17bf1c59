using VexoGame.BattleScene;
using VexoGame.BattleScene.Motion;
using VexoGame.BattleScene.Places;
using VexoGame.Commands;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Play.BattleScene;

public sealed class StandTests
{
    const float Frame = 1 / 60f;

    [Theory]
    [InlineData("disco_dynamo", "dread_marshal", "whip_ropes")]
    [InlineData("bjorn_tooloose", "vera_verdict", "spinebuster_corner")]
    public void A_fight_goes_out_to_the_ropes_stays_within_them_and_ends_in_the_middle(
        string one,
        string other,
        string variant
    )
    {
        var fight = new FilmedFight(one, other, seed: 1);
        var duel = fight.Performance.Duel;
        float farthest = 0;
        for (float time = 0; time < 150 && !fight.IsOver; time += Frame)
        {
            fight.Play(Frame);
            var foe = duel.Performers[1 - duel.Attacker].Hips;
            if (duel.Clip?.Text.Id == variant)
                farthest = Math.Max(farthest, Math.Abs(foe.X));
            if (duel.Clip?.Text.Id == "pin")
                Assert.InRange(foe.Length(), 0, 1.7f);
            if (duel.Clip is not { Phase.FromCorner: true })
                foreach (var head in duel.Performers.Where(it => it.Lying).Select(it => it.Figure.HeadCentre))
                    Assert.True(
                        Math.Max(Math.Abs(head.X), Math.Abs(head.Z)) < RingPlan.Ropes,
                        $"under the ropes at {time:0.0} s, in {fight.Clips}"
                    );
        }
        Assert.InRange(farthest, RingPlan.Ropes - 0.4f, RingPlan.Ropes + 0.1f);
    }

    /// <summary>Otherwise the rules take the wrong one for him who has the ropes behind.</summary>
    [Fact]
    public void A_move_that_changes_sides_says_so()
    {
        static float End(IReadOnlyList<Key> keys) => keys[^1].Pose[Channel.Place];
        foreach (var (id, clip) in Troupe.Instance.Repertoire.Clips)
        {
            if (!clip.Text.IsMove || clip.IsRest || clip.Phase is { Name: "start" } or { Camera: "finisher" })
                continue;
            bool changes = End(clip.Defender) < End(clip.Attacker);
            bool says = clip.Phase.Shifts is EMoveEffect.Switch or EMoveEffect.Pull or EMoveEffect.PushAndSwitch;
            Assert.True(changes == says, id);
        }
    }
}
