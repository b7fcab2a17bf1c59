using VexoGame.Rules.Battle;

namespace VexoGame.Tests.Rules.Battle;

public class WholeFightTests
{
    [Fact]
    public void The_faster_wrestler_knocks_out_and_pins()
    {
        var fight = new TestFight(
            new(Health: 900, Strength: 266, Speed: 300),
            new(Health: 1000, Strength: 120, Speed: 200)
        );
        fight.RunUntil(() => fight.Battle.IsOver);

        Assert.Equal("PAPAPAP", fight.Turns);
        Assert.Equal("123", fight.Counts);
        Assert.Equal(-64, fight.Data.OpponentData.WrestlerTemplate.Health);
        Assert.Equal(540, fight.Data.PlayerData.WrestlerTemplate.Health);
        Assert.Equal(new BattleRating(true, true, false), BattleRating.Of(fight.Data, new()));
    }
}
