using VexoGame.Base;
using VexoGame.BattleScene;
using VexoGame.Commands;
using VexoGame.Wrestling.Bodies;
using VexoGame.Wrestling.Motion;

namespace VexoGame.Tests.Play.BattleScene;

public class FiguresTests
{
    /// <summary>Small, large, slim and thick: feet stay, fists meet, nobody sinks into the canvas.</summary>
    [Fact]
    public void EveryClipLooksRightOnEveryBuild()
    {
        var troupe = Troupe.Instance;
        Assert.Empty(troupe.Repertoire.Playable.SelectMany(clip => ClipCheck.Flaws(troupe, clip)));
    }

    [Fact]
    public void ClipCheckTellsBodiesApart()
    {
        var troupe = Troupe.Instance;
        var hug = new Rehearsal(troupe.Repertoire, "bearhug_hit", troupe.Cast["big_tundra"], troupe.Cast["nova_quill"]);
        Assert.True(Solid.Overlap(hug.Duel).Depth < 0);
        while (hug.Time < 1.2f)
            hug.Step(1 / 60f);
        Assert.True(Solid.Overlap(hug.Duel).Depth > Finding.LimitOf(Flaw.Crowding));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void TheArenaKeepsUpWithAWholeBattle(int seed)
    {
        const float frame = 1 / 30f;
        const float fastest = 12; // metres a second: nobody jumps from place to place but with a cut
        var fight = new FilmedFight("nova_quill", "the_landlord", seed);
        for (float time = 0; time < 240 && !fight.IsOver; time += frame)
        {
            var before = fight.Performance.Duel.Performers.Select(performer => performer.Hips).ToList();
            fight.Play(frame);
            foreach (var (performer, hips) in fight.Performance.Duel.Performers.Zip(before))
            {
                Assert.All(performer.Figure.At, joint => Assert.InRange(joint.Length(), 0, 6)); // NaN is in no range
                if (!fight.Performance.HasCut && time > 0)
                    Assert.True((performer.Hips - hips).Length() < fastest * frame, $"{time:0.00} s, {fight.Clips}");
            }
            Assert.InRange(fight.Performance.Late, -0.1f, 0.35f);
        }
        Assert.True(fight.IsOver);
        Assert.Contains(fight.Performance.Duel.Performers, performer => performer.Lying);
    }

    [Fact]
    public void WhoeverAnswersASpecialWithTheSameOneIsSeenDoingIt()
    {
        var troupe = Troupe.Instance;
        var stage = new MatchStage(troupe.Repertoire, troupe.Cast["rook_bastion"], troupe.Cast["el_voltaje"]);
        stage.Follow(new("suplex_def", 0, 1), new("suplex", 0, 1), 1 / 60f);
        Assert.Equal(1, stage.Star);
        stage.Follow(new("suplex", 0, 2), new("suplex_def", 0, 2), 1 / 60f);
        Assert.Equal(0, stage.Star);
    }

    [Fact]
    public void AllWrestlersHaveALook()
    {
        var cast = Troupe.Instance.Cast;
        foreach (string id in cast.Ids)
            cast.ReadLook(id);
    }

    [Theory]
    [InlineData("""{ "hair": { "cut": "mullet" } }""", "look.hair.cut")]
    [InlineData("""{ "height": 3 }""", "look.height")]
    [InlineData("""{ "skin": "pink" }""", "look.skin")]
    [InlineData("""{ "tail": true }""", "tail")]
    public void AFaultyLookIsNamed(string look, string named) =>
        Assert.Contains(named, Assert.Throws<FormatException>(() => WrestlerLook.Read(Json.DecodeMap(look))).Message);
}
