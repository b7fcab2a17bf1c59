using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Battle;

public class SpecialMoveTests
{
    const int Slam = 0;
    const int Venom = 1;

    [Fact]
    public void Charisma_fills_the_hype_and_specials_spend_it()
    {
        var fight = new TestFight(new(Health: 9999, Charisma: 120), new(Health: 9999));
        var hype = fight.Data.PlayerData.Hype;
        var seen = new List<int>();
        fight.Data.OnHypeLevelChange += _ => seen.Add(hype.CurrentHype);
        fight.RunUntil(() => hype.CurrentHype == 900);
        Assert.Equal([120, 240, 360, 480, 600, 720, 840, 900], seen);

        Assert.True(hype.TryConsumeHype(2));
        Assert.Equal((300, 1, 2), (hype.CurrentHype, hype.CurrentLevel, hype.ConsumedHype));
        Assert.False(hype.TryConsumeHype(2));
    }

    /// <summary>Cutting in ends what the AI is doing, and costs nobody a turn.</summary>
    [Fact]
    public void A_tapped_special_comes_next()
    {
        var fight = new TestFight(new(Strength: 100), new(Strength: 77));
        fight.Data.PlayerData.Hype.IncreaseHype(400);
        fight.RunUntil(() => fight.Turns == "PA");
        fight.RunUntil(() => fight.Battle.Animation.AI.Animator.Time > 0.5f);
        fight.Data.OnSpecialCardClicked?.Invoke(false, Slam);
        fight.Data.OnSpecialCardClicked?.Invoke(false, Slam);
        fight.RunUntil(() => fight.Turns.Length == 4);

        Assert.Equal("PAPP", fight.Turns);
        Assert.Equal(1000, fight.Data.PlayerData.WrestlerTemplate.Health);
        Assert.Equal(1000 - 100 - 200, fight.Data.OpponentData.WrestlerTemplate.Health);
        Assert.Equal(100, fight.Data.PlayerData.Hype.CurrentHype % 300);
        Assert.True(fight.Data.PlayerData.SpecialCards[Slam].IsCoolDownActive);
        fight.RunUntil(() => fight.Data.PlayerData.SpecialCards[Slam].RestLeft < 0.5f, limit: 2.6f);
        fight.RunUntil(() => !fight.Data.PlayerData.SpecialCards[Slam].IsCoolDownActive, limit: 2.6f);
    }

    [Fact]
    public void Poison_takes_its_share_every_second()
    {
        var fight = new TestFight(new(Health: 95, Speed: 1), new(Health: 95, Speed: 1));
        fight.RunUntil(() => fight.Data.FightStarted);
        var healths = new List<int>();
        fight.Data.OnHealthUpdate += (_, _) => healths.Add(fight.Data.PlayerData.WrestlerTemplate.Health);
        Put(
            fight,
            new()
            {
                StatModifier = EMoveStatModifier.HP,
                StatusEffectCategory = EStatusEffectCategory.DEBUFF,
                ScoringType = EMoveScoringType.PERCENT,
                Value = 10,
                Turns = 7,
            }
        );
        for (float time = 0; time < 8; time += 0.05f)
            fight.Battle.StatusEffects.UpdateStatusEffects(0.05f);
        Assert.Equal([86, 78, 71, 64, 58, 53, 48], healths);
        Assert.Empty(fight.Data.PlayerData.StatusEffects);
    }

    /// <summary>An effect for all is one for each, so that each has its own time.</summary>
    [Theory]
    [InlineData("EnemySingle", 0, 1)]
    [InlineData("Caster", 1, 0)]
    [InlineData("All", 1, 1)]
    [InlineData("CasterMainTarget", 0, 0)]
    public void An_effect_reaches_its_targets(string target, int onPlayer, int onAI)
    {
        var fight = new TestFight(new(Moves: "tricky", VenomTarget: target), new());
        var (player, ai) = (fight.Data.PlayerData, fight.Data.OpponentData);
        player.CurrentMove = player.SpecialCards[Venom];
        new RoundResolver(fight.Battle.Context, fight.Data).ExecuteMove(player, ai);
        Assert.Equal((onPlayer, onAI), (player.StatusEffects.Count, ai.StatusEffects.Count));
        Assert.Empty(player.StatusEffects.Intersect(ai.StatusEffects));
    }

    [Fact]
    public void Effects_add_to_the_plain_stat_once_they_have_started()
    {
        var fight = new TestFight(new(Strength: 100), new());
        var raise = new StatusEffectDetailsData { StatModifier = EMoveStatModifier.STRENGTH, Turns = 5 };
        Put(fight, raise with { ScoringType = EMoveScoringType.FLAT, Value = 20 });
        Put(fight, raise with { ScoringType = EMoveScoringType.PERCENT, Value = 50 });
        Put(fight, raise with { ScoringType = EMoveScoringType.PERCENT, Value = 50 }, isStarted: false);
        Assert.Equal(170, fight.Data.PlayerData.GetStrength());
    }

    [Fact]
    public void The_opponents_rests_leave_the_players_level_alone()
    {
        var fight = new TestFight(new(Health: 9999), new(Health: 9999));
        var ai = fight.Data.OpponentData;
        ai.Hype.IncreaseHype(900);
        var levels = new HashSet<int>();
        fight.Data.OnHypeLevelChange += level => levels.Add(level);
        fight.RunUntil(() => fight.Turns.Length == 1);
        fight.Data.OnSpecialCardClicked?.Invoke(true, Slam);
        fight.RunUntil(() => ai.SpecialCards[Slam].IsCoolDownActive);
        fight.RunUntil(() => !ai.SpecialCards[Slam].IsCoolDownActive);
        Assert.Equal([0], levels);
    }

    [Fact]
    public void A_stunned_wrestler_neither_acts_nor_taps()
    {
        var fight = new TestFight(new(Speed: 900, Health: 9999), new(Speed: 100));
        fight.Data.PlayerData.Hype.IncreaseHype(900);
        fight.RunUntil(() => fight.Turns.Length == 1);
        Put(fight, new() { StatusEffectType = EStatusEffectType.STUN, Turns = 10 });
        Assert.False(fight.Battle.Moves.CanUseSpecialMove(false, Slam));
        fight.RunUntil(() => fight.Turns.Length == 4);
        Assert.Equal("PAAP", fight.Turns);
    }

    static void Put(TestFight fight, StatusEffectDetailsData row, bool isStarted = true)
    {
        var player = fight.Data.PlayerData;
        player.AddStatusEffect(RoundResolver.GetStatusEffect(row, fight.Data.OpponentData, player)!);
        if (isStarted)
            player.CheckAndStartStatusEffects();
    }
}
