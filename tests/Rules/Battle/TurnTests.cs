using VexoGame.Rules.Battle.Effects;
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Battle;

public class TurnTests
{
    [Theory]
    [InlineData(300, 200, "PAPAPAPP")]
    [InlineData(250, 250, "PAPAPAPA")]
    [InlineData(100, 250, "AAPAAPAA")]
    [InlineData(0, 0, "PPPPPPPP")]
    public void Speed_decides_who_acts(float player, float ai, string turns)
    {
        var fight = new TestFight(new(Health: 9999, Speed: player), new(Health: 9999, Speed: ai));
        fight.RunUntil(() => fight.Turns.Length == 8);
        Assert.Equal(turns, fight.Turns);
    }

    /// <summary>Four steps from the intro's end to the first move; then its clips set the time.</summary>
    [Fact]
    public void Clips_set_the_pace()
    {
        var fight = new TestFight(new(), new());
        bool isPresented = false;
        float begun = 0,
            asked = 0,
            hit = 0;
        int steps = 0;
        fight.Battle.Animation.OnPresentationFinished += () => isPresented = true;
        fight.Battle.Animation.OnActionStarted += () => begun = fight.Time;
        fight.Data.CheckAISpecialMove += () => asked = fight.Time;
        fight.Data.OnHealthUpdate += (_, _) => hit = fight.Time;

        fight.RunUntil(() => isPresented);
        for (; fight.Battle.Animation.Player.CurrentActionState == default; steps++)
            fight.Battle.Step(0.02f);
        Assert.Equal(4, steps);

        fight.RunUntil(() => fight.Data.LastState == VexoGame.Rules.Battle.Flow.EBattleStates.ActiveState);
        Assert.InRange(asked - begun, 0.08f, 0.14f);
        Assert.InRange(hit - begun, 1.48f, 1.54f);
        Assert.InRange(fight.Time - begun, 3.98f, 4.08f);
    }

    /// <summary>Mostly two to four, and two more or less for 400 points of speed.</summary>
    [Theory]
    [InlineData(500, 0.01f, 1)]
    [InlineData(500, 0.5f, 3)]
    [InlineData(500, 0.999f, 5)]
    [InlineData(900, 0.5f, 5)]
    [InlineData(900, 0.999f, 6)]
    [InlineData(100, 0.5f, 1)]
    public void Speed_makes_rounds_longer(float speed, float draw, int moves)
    {
        var fight = new TestFight(new(Speed: speed), new(Speed: 500));
        (fight.Data.CurrentAttacker, fight.Data.CurrentDefender) = (fight.Data.PlayerData, fight.Data.OpponentData);
        fight.Draws.Then(draw);
        Assert.Equal(moves, new RoundResolver(fight.Battle.Context, fight.Data).ResolveNumberOfMoves());
    }

    /// <summary>Draws from 0 to 99: who is slower than the attacker evades less often.</summary>
    [Theory]
    [InlineData(59, false)]
    [InlineData(60, true)]
    public void A_defender_evades_by_speed(int draw, bool isEvaded)
    {
        var fight = new TestFight(new(Speed: 120, Moves: "tricky"), new(Speed: 80));
        fight.Draws.Then(draw, 0, 0);
        string banner = "";
        fight.Data.OnMoveStateChange += text => banner += text;
        fight.RunUntil(() => fight.Turns.Length == 2);

        Assert.Equal(isEvaded ? "Evade" : "Counter", banner);
        Assert.Equal(isEvaded ? 2 : 4, fight.Draws.Drawn);
        Assert.Equal(isEvaded ? 1000 : 900, fight.Data.PlayerData.WrestlerTemplate.Health);
        Assert.Equal(1000, fight.Data.OpponentData.WrestlerTemplate.Health);
    }

    /// <summary>
    /// 45 % of the charisma and a strong affinity make 67.5; a combo in a row takes 10 off the next chance.
    /// </summary>
    [Theory]
    [InlineData(68, 0, "Counter", 0)]
    [InlineData(67, 58, "", 100)]
    [InlineData(67, 57, "Combo", 200)]
    public void Charisma_follows_up_or_is_countered(int counter, int combo, string banner, int damage)
    {
        var fight = new TestFight(
            new(Charisma: 90, Affinity: "AFFINITY1", Moves: "tricky"),
            new(Charisma: 110, Affinity: "AFFINITY3"),
            context => context with { Tuning = new() { MaxComboAttacks = 2 } }
        );
        fight.Draws.Then(0, counter, combo);
        string seen = "";
        fight.Data.OnMoveStateChange += text => seen += text;
        fight.RunUntil(() => fight.Turns.Length == 2);
        Assert.Equal(banner, seen);
        Assert.Equal(damage, fight.Data.OpponentData.WrestlerTemplate.GetDamageDealt);
    }

    [Fact]
    public void Stunned_wrestlers_keep_a_full_meter_for_later()
    {
        var fight = new TestFight(new(Health: 9999, Speed: 250), new(Health: 9999, Speed: 250));
        fight.RunUntil(() => fight.Turns == "P"); // both meters are full, and the player's comes first
        var ai = fight.Data.OpponentData;
        ai.AddStatusEffect(new StunStatusEffect(new() { StatusEffectType = EStatusEffectType.STUN, Turns = 6 }, ai));
        ai.CheckAndStartStatusEffects();
        fight.RunUntil(() => fight.Turns.Length == 3);
        Assert.Equal("PPA", fight.Turns);
    }

    /// <summary>From the choice of a move to its first frame is a moment in which fingers are quick enough.</summary>
    [Fact]
    public void A_special_tapped_before_the_chosen_move_begins_takes_its_turn()
    {
        var fight = new TestFight(new(Health: 9999), new(Health: 9999));
        fight.Data.PlayerData.Hype.IncreaseHype(400);
        fight.Data.OnMoveUpdated += () =>
        {
            if (fight.Turns == "PA")
                fight.Data.OnSpecialCardClicked?.Invoke(false, 0);
        };
        fight.RunUntil(() => fight.Turns.Length == 4);
        Assert.Equal("PAP", fight.Turns[..3]);
        Assert.Equal(9999, fight.Data.PlayerData.WrestlerTemplate.Health);
    }
}
