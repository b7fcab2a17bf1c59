using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Battle;

public class VictoryTests
{
    /// <summary>Nobody is down at the limit, yet somebody has won; with a limit of 0 only a knockout counts.</summary>
    [Theory]
    [InlineData(EVictoryConditionType.LiveUntilTimeLimit, 10, 100, true)]
    [InlineData(EVictoryConditionType.WinBeforeTimeLimit, 10, 100, false)]
    [InlineData(EVictoryConditionType.WinBeforeTimeLimit, 0, 5000, true)]
    [InlineData(EVictoryConditionType.WinWithAFinisherMove, 0, 5000, false)]
    public void A_condition_decides_the_match(EVictoryConditionType condition, float limit, int strength, bool isWon)
    {
        var fight = new TestFight(new(Strength: strength), new(), context =>
            context with
            {
                VictoryConditions = [condition],
                TimeLimit = limit,
            }
        );
        fight.RunUntil(() => fight.Battle.IsOver);
        Assert.Equal(isWon, !fight.Data.Winner!.IsAI);
        Assert.Equal(condition, fight.Data.MatchFinishCondition);
        if (limit > 0)
            Assert.InRange(fight.Time, limit, limit + 15);
    }

    [Fact]
    public void The_finisher_wins_where_it_has_to()
    {
        var fight = new TestFight(new(Strength: 5000), new(), context =>
            context with
            {
                VictoryConditions = [EVictoryConditionType.WinWithAFinisherMove],
            }
        );
        fight.Data.EnableFinisherButton += isAI => fight.Data.OnFinisherCardClicked?.Invoke(isAI);
        fight.RunUntil(() => fight.Battle.IsOver);
        Assert.Equal(3, BattleRating.Of(fight.Data, new()).GetStarCount());
    }

    [Theory]
    [InlineData(500, 2)]
    [InlineData(499, 1)]
    public void Half_the_health_is_worth_a_star(int health, int stars)
    {
        var fight = new TestFight(new(), new());
        fight.Data.Winner = fight.Data.PlayerData;
        fight.Data.PlayerData.WrestlerTemplate.Health = health;
        Assert.Equal(stars, BattleRating.Of(fight.Data, new()).GetStarCount());
        fight.Data.Winner = fight.Data.OpponentData;
        Assert.Equal(0, BattleRating.Of(fight.Data, new()).GetStarCount());
    }

    [Fact]
    public void Giving_up_ends_the_match_once_and_without_a_winner()
    {
        var reporter = new Reporter();
        var fight = new TestFight(new(), new(), context => context with { Reporter = reporter });
        fight.RunUntil(() => fight.Turns.Length == 3);
        fight.Battle.Forfeit();
        fight.Battle.Forfeit();
        for (int i = 0; i < 500; i++)
            fight.Battle.Step(0.1f);

        Assert.Equal(1, reporter.Results);
        Assert.Equal(3, fight.Turns.Length);
        Assert.Null(fight.Data.Winner);
        Assert.False(BattleRating.Of(fight.Data, new()).Won);
    }

    [Theory]
    [InlineData(83.456f, "01:23:45")]
    [InlineData(600, "10:00:00")]
    public void Times_read_as_minutes(float seconds, string text) => Assert.Equal(text, MatchTimer.SetFormat(seconds));

    sealed class Reporter : IBattleReporter
    {
        public int Results { get; private set; }

        public void MoveUsed(GameplayDataStore data, int damage) { }

        public void UpdateGameResult(GameplayDataStore data) => Results++;
    }
}
