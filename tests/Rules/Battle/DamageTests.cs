namespace VexoGame.Tests.Rules.Battle;

public class DamageTests
{
    const int NoMatter = 0;

    /// <summary>What the move makes of strength, less stamina; a critical hit when the draw is low enough.</summary>
    [Theory]
    [InlineData(320, "PERCENT", 120, 5, 150, 10, 11, 266)]
    [InlineData(320, "PERCENT", 120, 5, 150, 10, 10, 399)]
    [InlineData(100, "PERCENT", 100, 1, 100, 0, 1, 50)]
    [InlineData(100, "PERCENT", 100, 1, 100, 0, 0, 75)]
    [InlineData(100, "PERCENT", 100, 1, 99, 0, 1, 1)]
    [InlineData(41, "PERCENT", 100, 1, 0, 99, 50, 62)]
    [InlineData(43, "PERCENT", 100, 1, 0, 99, 50, 64)]
    [InlineData(45, "PERCENT", 100, 1, 0, 99, 50, 68)]
    [InlineData(101, "FLAT", 50, 1, 0, -1, 0, 101)]
    [InlineData(101, "FLAT", 150, 1, 0, -1, 0, 103)]
    [InlineData(101, "FLAT", 250, 1, 0, -1, 0, 103)]
    public void A_hit_takes(
        int strength,
        string hit,
        int value,
        int moveLevel,
        int stamina,
        float criticalChance,
        int draw,
        int damage
    )
    {
        var fight = new TestFight(
            new(Strength: strength, Hit: hit, HitValue: value, CriticalChance: criticalChance, CriticalDamage: 1.5f),
            new(Stamina: stamina)
        );
        fight.Data.PlayerData.WrestlerTemplate.MovesController.SetMoveLevel("punch", moveLevel);
        fight.Draws.Then(NoMatter, NoMatter, NoMatter, draw);
        int taken = 0;
        fight.Data.OnHealthUpdate += (change, _) => taken = -change;
        fight.RunUntil(() => taken != 0);

        Assert.Equal(damage, taken);
        Assert.Equal(1000 - damage, fight.Data.OpponentData.WrestlerTemplate.Health);
    }
}
