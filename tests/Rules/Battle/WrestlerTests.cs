using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using VexoGame.Tests.Rules.Sheets;

namespace VexoGame.Tests.Rules.Battle;

public class WrestlerTests
{
    static readonly GameData _game = Documents.Read(
        """
        "characterLevelXP": {"1": {"id": "1"}, "50": {"id": "50", "xp": 100}},
        "characterRank": {"1": {"id": "1", "rankMultiplier": 1.5}, "2": {"id": "2", "rankMultiplier": 3}},
        "characterTemplate": {"t": {"id": "t", "strength": 1333}},
        "characterProgressionBase": {"b": {"id": "b", "strength": 200, "health": 500, "characterTemplateCompliance": [
            {"characterTemplateId": "t", "compliance": 0.75}]}},
        "itemGear": {"boots": {"id": "boots", "rarity": "COMMON", "affinity": "NEUTRAL"}},
        "characterGear": {"g": {"id": "g", "characterGearDetail": [{"gearTier": 1, "slot1ItemGearId": "boots"}]}},
        "characterGearStats": {"s": {"id": "s", "characterGearStatsDetail": [{"gearTier": 1, "gearSlot2": [],
            "gearSlot3": [], "gearSlot4": [], "gearSlot5": [], "gearSlot6": [],
            "gearSlot1": [{"slot1Stat": "STRENGTH", "slot1Amount": 0.05}]}]}},
        "character": {"w": {"id": "w", "rarity": "COMMON", "gender": "NA", "affinity": "AFFINITY1", "unlockLevel": 3,
            "characterProgressionBaseId": "b", "characterGearId": "g", "characterGearStatsId": "s"}}
        """
    );

    /// <summary>A start of 200, 70 by level and rank, and 50 by boots.</summary>
    [Fact]
    public void Level_rank_and_gear_make_the_stats()
    {
        var wrestler = new WrestlerTemplate(_game, _game.Characters.GetWrestler("w")!, 7, 1);
        Assert.Equal(1000, wrestler.CharacterStats.ComplianceStats.Strength);
        Assert.Equal(270, wrestler.Strength);

        wrestler.Health = 1;
        int power = wrestler.Power;
        wrestler.GearsController.UpdateCraftedGears(1, [true]);
        Assert.Equal((320, 500), (wrestler.Strength, wrestler.Health));
        Assert.True(wrestler.Power > power);
    }

    [Fact]
    public void Every_basic_move_is_lent_for_one_fight_only()
    {
        var fight = new TestFight(new(), new());
        var moves = fight.Data.PlayerData.WrestlerTemplate.MovesController;
        string Basics(bool all)
        {
            moves.PrepareForBattle(fight.Battle.Context.Clips, all);
            return string.Join(' ', moves.BasicMoves.Select(move => move.Id));
        }
        Assert.Equal(("punch trick fling", "punch"), (Basics(all: true), Basics(all: false)));
    }

    [Fact]
    public void Gear_without_a_picture_has_that_of_its_slot()
    {
        var wrestler = new WrestlerTemplate(_game, _game.Characters.GetWrestler("w")!, 1, 1);
        Assert.Equal("ItemGear_Slot1", wrestler.GearsController.GearProgress["slot1"].GetGearIconPath);
    }

    [Theory]
    [InlineData(1, 0, 3)]
    [InlineData(7, -9, 3)]
    [InlineData(7, 99, 50)]
    public void A_level_stays_within_its_bounds(int level, int change, int reached) =>
        Assert.Equal(
            reached,
            new WrestlerTemplate(_game, _game.Characters.GetWrestler("w")!, level, 1).ChangeLevel(change)
        );

    /// <summary>Or content with fewer stars would take the best wrestlers off every roster.</summary>
    [Fact]
    public void Stars_that_are_gone_leave_the_highest() =>
        Assert.Equal(2, new WrestlerTemplate(_game, _game.Characters.GetWrestler("w")!, 7, 5).Rank);
}
