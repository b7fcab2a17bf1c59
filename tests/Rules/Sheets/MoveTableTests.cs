/*
 * Checks how the move sheets refer to one another: actions link to actions, modifiers and effects
 * wait for requirements, and synergies lead to move definitions and so to their actions. The tests
 * write the rows involved as JSON, read them through Documents and look at the resulting tables
 * under Moves. A link is an id in another row, so renaming a key in a fragment means renaming it
 * wherever it is used.
 */
using VexoGame.Rules.Battle.Moves;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tests.Rules.Sheets;

public class MoveTableTests
{
    /// <summary>
    /// A links to b and B links to c, so the three rows form one chain with the values 1, 2 and 3.
    /// The space after the opening quotes is needed, because a raw string cannot start with a quote
    /// character directly after its delimiter.
    /// </summary>
    const string A = """ "a": {"moves": [{"value": 1, "moveActionIds": ["b"]}]} """;
    const string B = """ "b": {"moves": [{"value": 2, "moveActionIds": ["c"]}]} """;
    const string C = """ "c": {"moves": [{"value": 3}]} """;

    /// <summary>
    /// The rows come in different orders because the result must follow the links and not the
    /// sheet. Only one entry remains: b and c are taken into a and are no longer entries of their
    /// own, even when they were read before it.
    /// </summary>
    [Theory]
    [InlineData(A, B, C)]
    [InlineData(C, B, A)]
    [InlineData(B, C, A)]
    public void Linked_actions_become_part_of_the_first(string first, string second, string third)
    {
        var actions = Documents
            .Read($$""" "moveAction": { {{first}}, {{second}}, {{third}} } """)
            .Moves.MoveActionGameData;
        Assert.Equal([1, 2, 3], Assert.Single(actions.Entries).Value.Entries.Select(ability => ability.Value));
    }

    [Fact]
    public void Actions_that_link_in_a_circle_end()
    {
        var actions = Documents
            .Read(
                """
                "moveAction": {"a": {"moves": [{"moveActionIds": ["b"]}]}, "b": {"moves": [{"moveActionIds": ["a", "b"]}]}}
                """
            )
            .Moves.MoveActionGameData;
        // The two are a's own ability and the one from b. Neither the link back to a nor b's link
        // to itself adds another copy or keeps the reading from ending.
        Assert.Equal(2, actions.Entries["a"].Entries.Count);
    }

    /// <summary>
    /// Within a group the requirements must be met together, while between the groups of one
    /// modifier a single one is enough. Level 3 meets only half of "three_and_five", so the sum
    /// stays at 10. Level 4 meets "four", and 10 + 15 gives 25, although the 5 is still out of
    /// reach. The modifier of 99 names no group and does not count at any of the four levels.
    /// </summary>
    [Fact]
    public void Modifiers_count_from_the_level_that_one_of_their_groups_asks_for()
    {
        var modifier = Documents
            .Read(
                """
                "moveRequirement": {
                    "two": {"requirements": [{"value": 2}]},
                    "three_and_five": {"requirements": [{"value": 3}, {"value": 5}]},
                    "four": {"requirements": [{"value": 4}]}},
                "moveModifier": {"m": {"modifiers": [
                    {"value": 10, "moveRequirementIds": ["two"]},
                    {"value": 15, "moveRequirementIds": ["three_and_five", "four"]},
                    {"value": 99, "moveRequirementIds": []}]}}
                """
            )
            .Moves.MoveModifierGameData.GetMoveModifierDataById("m")!;
        Assert.Equal([0, 10, 10, 25], Enumerable.Range(1, 4).Select(modifier.CalculateModifierSum));
    }

    /// <summary>
    /// At level 3 both requirements are met and the later ability, 20, replaces the earlier 10
    /// instead of adding to it. At level 1 neither is met, so there is no effect.
    /// </summary>
    [Theory]
    [InlineData(1, null)]
    [InlineData(2, 10)]
    [InlineData(3, 20)]
    public void A_move_has_the_last_effect_that_its_level_has_unlocked(int level, int? effect)
    {
        var moves = Documents
            .Read(
                """
                "moveProgression": {"p": {"moveProgressionDetail": [{"level": 3, "moveProgressionItems": []}]}},
                "moveRequirement": {"two": {"requirements": [{"value": 2}]}, "three": {"requirements": [{"value": 3}]}},
                "moveAction": {"a": {"moves": [
                    {"action": "APPLYSTATUSEFFECTABILITY", "value": 10, "moveRequirementIds": ["two"]},
                    {"action": "APPLYSTATUSEFFECTABILITY", "value": 20, "moveRequirementIds": ["three"]}]}},
                "moveDefinition": {
                    "m": {"id": "m", "abilityDescriptor": "special", "moveActionId": "a", "moveProgressionId": "p"}},
                "synergy": {"s": {"id": "s", "moveDefinitionIds": ["m"]}}
                """
            )
            .Moves;
        Assert.True(moves.TryGetMoves("s", EMoveType.Special, out var specials));
        var move = new MoveTemplate(Assert.Single(specials));
        // The level has to be set before Effect is read, as the requirements are measured against
        // it.
        move.SetLevel(level);
        Assert.Equal(effect, move.Effect?.Value);
    }

    /// <summary>
    /// The descriptors "basic" and "SPECIAL_MOVE" both lead to a type, whatever their case or
    /// ending. "plan" is basic too but has no action, so it is missing from the result. Passing the
    /// same synergy twice gives "jab" twice, which shows that repeats are kept. A type without
    /// moves makes TryGetMoves return false.
    /// </summary>
    [Fact]
    public void A_wrestler_has_the_moves_of_its_synergies_by_type()
    {
        var moves = Documents
            .Read(
                """
                "moveAction": {"hit": {"moves": [{"value": 1}]}},
                "moveDefinition": {
                    "jab": {"id": "jab", "abilityDescriptor": "basic", "moveActionId": "hit"},
                    "slam": {"id": "slam", "abilityDescriptor": "SPECIAL_MOVE", "moveActionId": "hit"},
                    "plan": {"id": "plan", "abilityDescriptor": "basic"}},
                "synergy": {"s": {"id": "s", "moveDefinitionIds": ["slam", "jab", "plan"]}}
                """
            )
            .Moves;
        var synergy = moves.SynergyGameData.GetSynergyDataById("s")!;
        Assert.True(moves.TryGetMoves([synergy, synergy], EMoveType.Basic, out var basics));
        Assert.Equal(["jab", "jab"], basics.Select(move => move.Id));
        Assert.True(moves.TryGetMoves("s", EMoveType.Special, out var specials));
        Assert.Equal("slam", Assert.Single(specials).Id);
        Assert.False(moves.TryGetMoves("s", EMoveType.Finisher, out _));
    }
}
