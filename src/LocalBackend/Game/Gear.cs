using VexoGame.LocalBackend.Http;
using VexoGame.Rules.Sheets;

namespace VexoGame.LocalBackend.Game;

/// <summary>What makes a wrestler better besides levels: crafted gear and trained moves.</summary>
static class Gear
{
    public static readonly Endpoint[] Endpoints =
    [
        Endpoint.Game("POST", "craft-gear", Craft),
        Endpoint.Game("POST", "increase-geartier", IncreaseTier),
        Endpoint.Game("POST", "move-level-up", ImproveMove),
    ];

    static object Craft(Call call, string characterId, string gearSlot)
    {
        var wrestler = call.Wrestler(characterId);
        var tier = call.Game.Characters.GetCharacterGear(call.Definition(wrestler).GearId, wrestler.GearTier);
        var item = Check.Found(
            call.Game.GearData.GetGearItem(tier?.Slots.GetValueOrDefault(gearSlot)),
            "NoSuchSlot",
            "There is nothing to craft for this slot."
        );
        Check.That(!wrestler.Gear.ContainsKey(gearSlot), "AlreadyCrafted", "This slot is filled already.");
        foreach (var ingredient in item.Entries.Values)
            call.Take(ingredient.Recipe, ingredient.Amount);
        call.Pay(item.CraftCurrencyId, item.CraftAmount);
        wrestler.Gear[gearSlot] = item.ItemId;
        wrestler.UpdatedAt = call.UtcNow;
        call.Achieve(MilestoneType.EquipGear, wrestler.Slug);
        return new { success = true };
    }

    static object IncreaseTier(Call call, string characterId)
    {
        var wrestler = call.Wrestler(characterId);
        string gearId = call.Definition(wrestler).GearId;
        var slots = call.Game.Characters.GetCharacterGear(gearId, wrestler.GearTier)?.Slots
            ?? new Dictionary<string, string>();
        Check.That(
            slots.All(slot => string.IsNullOrEmpty(slot.Value) || wrestler.Gear.ContainsKey(slot.Key)),
            "GearMissing",
            "Craft gear for every slot first."
        );
        var next = Check.Found(
            call.Game.Characters.GetCharacterGear(gearId, wrestler.GearTier + 1),
            "HighestTier",
            "This wrestler wears the best gear there is."
        );
        Check.That(
            wrestler.Level >= next.LevelRequirement && wrestler.Rank >= next.RankRequirement,
            "RequirementNotMet",
            "This takes a higher level or rank."
        );
        wrestler.GearTier = next.Tier;
        wrestler.Gear.Clear();
        wrestler.UpdatedAt = call.UtcNow;
        call.Achieve(MilestoneType.ImproveGearTier, wrestler.Slug);
        return new { success = true };
    }

    static object ImproveMove(Call call, string moveId, string characterId)
    {
        var wrestler = call.Wrestler(characterId);
        var move = Check.Found(
            call.Game.LearnableMoves(call.Definition(wrestler)).FirstOrDefault(move => move.Id == moveId),
            "UnknownMove",
            "This wrestler doesn't know the move."
        );
        int level = wrestler.Moves.GetValueOrDefault(moveId, 1) + 1;
        var next = Check.Found(
            call.Game.Moves.MoveProgressionGameData.GetMoveProgressionDetails(move.ProgressionId, level),
            "HighestLevel",
            "This move can't get any better."
        );
        Check.That(
            wrestler.Level >= next.LevelRequirement && wrestler.Rank >= next.RankRequirement,
            "RequirementNotMet",
            "This takes a higher level or rank."
        );
        foreach (var item in next.MoveProgressionItems)
            call.Take(item.ItemMoveId, item.Amount);
        call.Pay(next.CurrencyId, next.CurrencyAmount);
        wrestler.Moves[moveId] = level;
        wrestler.UpdatedAt = call.UtcNow;
        call.Achieve(MilestoneType.ImproveMove, wrestler.Slug);
        return new { newLevel = level };
    }
}
