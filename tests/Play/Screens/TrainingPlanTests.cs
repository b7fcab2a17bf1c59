using VexoGame.Gallery;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Screens.Roster;

namespace VexoGame.Tests.Play.Screens;

/// <summary>The player is at level 12. Eggs give 100 experience for 20 coins, shakes 400 for 80, roasts 1,200 for 150.</summary>
public sealed class TrainingPlanTests
{
    readonly SampleHost _host = new();

    TrainingPlan Plan(int level, int eggs, int shakes, int roasts)
    {
        (_host.Items["brawn_xp_1"], _host.Items["brawn_xp_2"], _host.Items["brawn_xp_3"]) = (eggs, shakes, roasts);
        var characters = _host.GameData.Characters;
        var wrestler = new WrestlerTemplate(_host.GameData, characters.GetWrestler("rook_bastion")!, level, 1);
        wrestler.SetExperience(characters.GetCharacterLevelData(level)!.Experience);
        return new TrainingPlan(wrestler, _host.GameData, _host.Player);
    }

    static string Chosen(TrainingPlan plan) => string.Join(' ', plan.Items.Select(item => item.SelectedItems));

    [Theory]
    [InlineData(5, 7, 7, 0, "0 1")] // few large ones, even if that is more than needed
    [InlineData(11, 7, 0, 7, "5 0")] // many small ones where a large one would outgrow the player
    public void One_level_more_chooses_the_items_for_it(int level, int eggs, int shakes, int roasts, string chosen)
    {
        var plan = Plan(level, eggs, shakes, roasts);
        Assert.Equal("", plan.Raise());
        Assert.Equal((chosen, ""), (Chosen(plan), plan.Objection));
    }

    [Theory]
    [InlineData(5, 0, 0, 0, "There are no XP Items available to level up.")]
    [InlineData(5, 1, 0, 0, "Not enough XP Items to level up.")]
    [InlineData(12, 7, 7, 7, "Character_At_Max_Level")]
    [InlineData(60, 7, 7, 7, "Character_Full_Grown")]
    public void Some_levels_are_out_of_reach(int level, int eggs, int shakes, int roasts, string reason) =>
        Assert.Equal(reason, Plan(level, eggs, shakes, roasts).Raise());

    /// <summary>The last one shows what is missing for the next level.</summary>
    [Theory]
    [InlineData(1000, 12, 12, "3 2")]
    [InlineData(300, 11, 11, "0 2")]
    [InlineData(180, 9, 9, "1 1")] // a large one leaves most of the small ones out
    [InlineData(60, 6, 6, "3 0")]
    [InlineData(59, 5, 6, "3 0")]
    public void Plan_begins_with_the_highest_level_that_can_be_paid(int coins, int highest, int level, string chosen)
    {
        _host.Balances["Coins"] = coins;
        var plan = Plan(5, 7, 0, 2);
        plan.RaiseToHighest();
        Assert.Equal((highest, level, chosen), (plan.HighestLevel, plan.Level, Chosen(plan)));
    }

    [Theory]
    [InlineData(12, "Character_At_Max_Level")]
    [InlineData(11, "Food_TooMuch")]
    public void Nobody_outgrows_the_manager(int level, string objection)
    {
        var plan = Plan(level, 0, 0, 1);
        plan.Add(plan.Items[0]);
        Assert.Equal(objection, plan.Objection);
    }

    [Fact]
    public void Feeding_by_hand_says_what_is_missing_and_lowering_always_gets_lower()
    {
        var plan = Plan(1, 3, 0, 1);
        Assert.Equal("No_xp_Items_Selected", plan.Objection);
        plan.Add(plan.Items[1]);
        int high = plan.Level;
        Assert.True(high > 3);
        plan.Lower();
        Assert.InRange(plan.Level, 1, high - 1);

        plan = Plan(5, 3, 0, 0);
        plan.Add(plan.Items[0]);
        Assert.Equal("Loc_Not_Enough_Xp_Items", plan.Objection);
    }
}
