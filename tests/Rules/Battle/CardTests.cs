using VexoGame.Rules.Battle.EarlierCards;

namespace VexoGame.Tests.Rules.Battle;

public class CardTests
{
    /// <summary>
    /// Strength 300 at a multiplier of 3 adds 15 to the base; the conditions decide together.
    /// </summary>
    [Fact]
    public void A_card_works_when_its_conditions_agree()
    {
        var fight = new TestFight(new(Strength: 300), new());
        var (player, ai) = (fight.Data.PlayerData, fight.Data.OpponentData);
        var always = new AlwaysCardCondition(fight.Game.GameplayConstants);
        var heat = new HeatTokenCardCondition(fight.Game.GameplayConstants);
        var ask = new CardConditionData(ECardCondition.Always, 10, 3);
        var data = new MoveExecutionData([ask, ask], []);

        Assert.Equal(25, always.ConditionValue(player, ask));
        Assert.True(new MoveExecution([always, always], []).ShouldExecute(player, ai, data));
        Assert.False(new MoveExecution([always, heat], []).ShouldExecute(player, ai, data));
    }

    /// <summary>Power grows with strength; hype is gathered up to a little more than the card costs.</summary>
    [Fact]
    public void A_card_gathers_hype_for_its_power()
    {
        var fight = new TestFight(new(Strength: 300), new());
        var slam = fight.Data.PlayerData.SpecialCards[0];
        var card = new PowerCard(slam, fight.Game) { CardPower = 40, PowerMultiplier = 2 };
        Assert.Equal(50, card.GetTotalPower(fight.Data.PlayerData));

        Assert.False(card.HasEnoughHypeToUseMove);
        card.AddHype(99);
        Assert.Equal((51, true), (card.Hype, card.HasEnoughHypeToUseMove));
        card.SubtractHype();
        Assert.Equal(50, card.Hype);

        card.ReduceHealthToExecuteFinisher(fight.Data.PlayerData);
        Assert.Equal(40, fight.Data.PlayerData.WrestlerTemplate.Health);
    }

    [Fact]
    public void Cards_hurt_throw_and_heal()
    {
        var fight = new TestFight(new(Health: 1000, Strength: 300, Charisma: 180), new(Health: 100));
        var (player, ai) = (fight.Data.PlayerData, fight.Data.OpponentData);
        player.WrestlerTemplate.Health = 1;
        var blow = new CardEffectData(ECardEffect.DecreaseOpponentHealth, 70.9f, 2);
        var data = new MoveExecutionData([], [blow, blow with { Base = 0, Multiplier = 0 }]);
        var damage = new DamageCardEffect(fight.Game, fight.Data);

        damage.Execute(player, ai, data, 0);
        damage.Execute(player, ai, data, 0);
        damage.Execute(player, ai, data, 1);
        Assert.Equal(0, ai.WrestlerTemplate.Health);
        new ThrowCardEffect(fight.Game, fight.Data).Execute(player, ai, data, 0);
        Assert.Equal(-80, ai.WrestlerTemplate.Health);
        new RestoreHealthCardEffect(fight.Game, fight.Data).Execute(player, ai, data, 0);
        Assert.Equal(1000, player.WrestlerTemplate.Health);

        Assert.Equal(240, fight.Data.MoveStats.Damage);
        Assert.Equal(71, damage.GetHype(player, blow));
        Assert.Equal(5, fight.Data.ExecutionTexts.Count);
        Assert.EndsWith(" takes 80 damage</color>\nit's health was reduced to 20", fight.Data.ExecutionTexts[0]);
    }
}
