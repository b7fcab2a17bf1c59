using VexoGame.Rules.Battle;

namespace VexoGame.Tests.Rules.Battle;

public class PinTests
{
    static readonly Fighter _strong = new(Health: 1002, Strength: 5000, Speed: 500);
    static readonly Fighter _weak = new(Health: 1002, Strength: 1, Speed: 1);

    /// <summary>One draw decides whether the pinned gets free: below 50 of 100, below 25 under a finisher.</summary>
    [Theory]
    [InlineData(false, 0.499f, true)]
    [InlineData(false, 0.5f, false)]
    [InlineData(true, 0.249f, true)]
    [InlineData(true, 0.25f, false)]
    public void The_pinned_may_get_free(bool withFinisher, float draw, bool isFree)
    {
        var fight = new TestFight(_strong, _weak);
        fight.RunUntil(() => fight.Data.IsGameOver);
        fight.Draws.Then(draw);
        float pinned = fight.Time;
        if (withFinisher)
            fight.Data.EnableFinisherButton += isAI => fight.Data.OnFinisherCardClicked?.Invoke(isAI);
        fight.RunUntil(() => fight.Counts.Length == 1);
        if (!withFinisher)
            Assert.InRange(fight.Time - pinned, 4, 4.2f);

        float first = fight.Time;
        fight.RunUntil(() => fight.Battle.IsOver || fight.Data.BreakoutCount == 1);
        Assert.Equal(isFree, !fight.Battle.IsOver);
        Assert.Equal(isFree ? "12" : "123", fight.Counts);
        Assert.Equal(isFree ? 250 : -3998, fight.Data.OpponentData.WrestlerTemplate.Health);
        if (!isFree)
        {
            Assert.Equal(withFinisher, BattleRating.Of(fight.Data, new()).Finisher);
            return;
        }
        Assert.InRange(fight.Time - first, 1.98f, 2.1f);
        Assert.Null(fight.Data.Winner);
        Assert.Equal(!withFinisher, fight.Battle.Moves.CanUseSpecial(false));
        fight.RunUntil(() => fight.Turns.Length == 2);
        Assert.InRange(fight.Time - first, 2.98f, 3.2f);
    }

    [Theory]
    [InlineData(0.249f, 250, 3)]
    [InlineData(0.25f, -3998, 4)]
    public void Nobody_counts_in_a_submission_and_whoever_gets_free_does_at_its_mark(float draw, int health, float time)
    {
        var fight = new TestFight(_strong, _weak, finisher: "A\n0 guard\n3 knee !breakout\n4 hero");
        fight.RunUntil(() => fight.Data.PlayerData.IsFinisherEnabled);
        fight.Draws.Then(draw);
        fight.Data.OnFinisherCardClicked?.Invoke(false);
        float tapped = fight.Time;

        fight.RunUntil(() => fight.Battle.IsOver || fight.Data.BreakoutCount == 1);

        Assert.InRange(fight.Time - tapped, time - 0.02f, time + 0.1f);
        Assert.Equal(("", health), (fight.Counts, fight.Data.OpponentData.WrestlerTemplate.Health));
    }

    [Fact]
    public void A_clip_slows_the_fight_down_until_it_says_stop()
    {
        var fight = new TestFight(
            _strong,
            _weak,
            finisher: "A\n1 guard !StartSlowMotion\n2 knee !StopSlowMotion\n3 hero !breakout"
        );
        fight.Battle.Context.Tuning.SlowMotionTimeScale = 0.25f;
        fight.RunUntil(() => fight.Data.PlayerData.IsFinisherEnabled);
        fight.Data.OnFinisherCardClicked?.Invoke(false);

        int frames = 0;
        fight.RunUntil(() => ++frames > 0 && fight.Battle.IsOver);

        Assert.InRange(frames * 0.02f, 5.9f, 6.2f);
    }

    [Fact]
    public void Nobody_waits_for_the_beaten_to_get_up()
    {
        var fight = new TestFight(new(), new(Health: 200));
        fight.Data.PlayerData.Hype.IncreaseHype(300);
        fight.RunUntil(() => fight.Data.FightStarted);
        fight.Data.OnSpecialCardClicked?.Invoke(false, 0);
        fight.RunUntil(() => fight.Data.OpponentData.WrestlerTemplate.IsDead);

        float fallen = fight.Time;
        fight.RunUntil(() => fight.Data.PlayerData.IsFinisherEnabled);

        Assert.InRange(fight.Time - fallen, 0.2f, 0.4f);
    }

    [Fact]
    public void Nobody_gets_free_a_third_time()
    {
        var fight = new TestFight(_strong, _weak);
        fight.RunUntil(() => fight.Data.IsGameOver);
        fight.Draws.Then(0);
        fight.RunUntil(() => !fight.Data.IsGameOver);
        fight.RunUntil(() => fight.Data.IsGameOver);
        fight.Draws.Then(0);
        fight.RunUntil(() => !fight.Data.IsGameOver);
        fight.RunUntil(() => fight.Data.IsGameOver);
        fight.Draws.Then(0);
        fight.RunUntil(() => fight.Battle.IsOver);
        Assert.Equal("1212123", fight.Counts);
    }

    [Fact]
    public void A_late_tap_on_the_finisher_changes_nothing()
    {
        var fight = new TestFight(_strong, _weak);
        fight.RunUntil(() => fight.Data.PlayerData.IsFinisherMissed);
        int drawn = fight.Draws.Drawn;
        fight.Data.OnFinisherCardClicked?.Invoke(false);
        fight.RunUntil(() => fight.Battle.IsOver);
        Assert.Equal("123", fight.Counts);
        Assert.Equal(drawn, fight.Draws.Drawn);
        Assert.False(BattleRating.Of(fight.Data, new()).Finisher);
    }

    [Fact]
    public void In_a_tutorial_only_the_player_gets_free()
    {
        static BattleContext Teach(BattleContext context) => context with { IsTutorialRunning = () => true };

        var won = new TestFight(_strong, _weak, Teach);
        won.Draws.Then(0, 0, 0, 0, 0, 0);
        won.RunUntil(() => won.Battle.IsOver);
        Assert.Equal(0, won.Data.BreakoutCount);

        var lost = new TestFight(_weak, _strong, Teach);
        lost.RunUntil(() => lost.Data.BreakoutCount == 3);
    }
}
