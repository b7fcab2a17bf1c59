using VexoGame.Rules.Battle.Staging;

namespace VexoGame.Tests.Rules.Battle;

public class ClipBookTests
{
    /// <summary>A blow counts where it hits, a throw where the thrown one falls, and never twice.</summary>
    [Theory]
    [InlineData("0.50 jab !hit:1", "0.80 down !land:1", 0.5f)]
    [InlineData("0.50 lift !land:1", "0.80 down !land:1", 0.8f)]
    public void A_clip_lands_its_blow(string attacker, string defender, float time)
    {
        var text = ClipText.Parse(
            "move",
            $"A\n0.00 guard\n{attacker}\n1.00 guard\nB\n0.00 guard\n{defender}\n1.00 down\n"
        );
        var clip = new ClipBook([text]).Clips["move"];
        Assert.Equal(time, Assert.Single(clip.Events, happening => happening.Text == "HitTime").Time);
    }

    [Fact]
    public void A_mark_with_a_capital_is_an_event_of_whoever_has_it_in_their_track()
    {
        var book = new ClipBook([
            ClipText.Parse(
                "move",
                "approach .5\nthen after\nA\n1 guard !ShowPropEvent=mallet !cheer\nB\n.5 guard !FaceJoy"
            ),
            ClipText.Parse("after", "B\n1 down !FaceIdle"),
        ]);
        Assert.Equal([new(1.5f, "ShowPropEvent", "mallet")], book.Clips["move"].Events);
        Assert.Equal([new(1, "FaceJoy", ""), new(2.5f, "FaceIdle", "")], book.Clips["move_def"].Events);
    }

    [Fact]
    public void Only_a_heavy_fall_shakes_the_ground()
    {
        var text = ClipText.Parse("move", "A\n0.00 guard\n1.00 guard\nB\n0.40 down !land:.8\n0.70 down !land:1.8\n");
        var clip = new ClipBook([text]).Clips["move"];
        Assert.Equal(0.7f, Assert.Single(clip.Events, happening => happening.Text == "CameraShake").Time);
    }
}
