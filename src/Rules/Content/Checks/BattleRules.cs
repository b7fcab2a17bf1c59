using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Battles can be reached, fought, won and paid for.</summary>
static class BattleRules
{
    static readonly string[] _campaignCells = ["currencyId", "useCostProgression", "costProgressionId"];

    public static IEnumerable<SheetFault> Find(CompiledContent content) =>
        [.. FindOpponents(content), .. FindEmpty(content), .. FindLocked(content), .. FindBattles(content)];

    static IEnumerable<SheetFault> FindOpponents(CompiledContent content)
    {
        long highest = content.Rows("characterLevelXP").Count();
        var ranks = content.Rows("characterRank").Select(row => row.Id).ToHashSet();
        foreach (var (id, pack) in content.Rows("enemyPack"))
        foreach (var enemy in pack.Maps("enemySubPack").SelectMany(subPack => subPack.Maps("enemySubPackDetail")))
        {
            if (enemy.Get<long>("level") is var level && (level < 1 || level > highest))
                yield return new("enemyPack", id, "level", $"is {level}; levels go from 1 to {highest}");
            if (!ranks.Contains($"{enemy.Get<long>("rank")}"))
                yield return new("enemyPack", id, "rank", $"there is no rank {enemy.Get<long>("rank")}");
        }
    }

    /// <summary>Pages show the first battle of a chapter, and the first chapter of a campaign.</summary>
    static IEnumerable<SheetFault> FindEmpty(CompiledContent content)
    {
        foreach (
            var (sheet, list, what) in new[]
            {
                ("campaignChapter", "campaignChapterDetail", "chapter"),
                ("eventBattle", "eventBattleDetail", "battle"),
            }
        )
        foreach (var (id, row) in content.Rows(sheet))
            if (!row.Maps(list).Any())
                yield return new(sheet, id, list, $"needs at least one {what}");
    }

    /// <summary>What nobody can reach opens nothing.</summary>
    static IEnumerable<SheetFault> FindLocked(CompiledContent content)
    {
        var chapters = content
            .Rows("campaignChapter")
            .ToDictionary(row => row.Id, row => row.Row.Maps("campaignChapterDetail").Count());
        int levels = content.Rows("playerLevelXP").Count();
        var wrestlers = content.Rows("character").Select(row => row.Row).Where(IsForHire).ToList();
        foreach (var (id, row) in content.Rows("unlockRequirement"))
        foreach (var (place, condition) in row.Maps("unlockRequirementDetail").Index())
        {
            string tag = condition.Get("characterTagId", "");
            var (most, what) = condition.Get("requirementType", "") switch
            {
                nameof(ERequirementType.CHAPTERCOMPLETEDREQUIREMENT) => (
                    condition.Get<string>("campaignId") is { } campaign
                        ? chapters.GetValueOrDefault(campaign, int.MaxValue)
                        : 0,
                    "chapters"
                ),
                nameof(ERequirementType.PLAYERLEVELREQUIREMENT) => (levels, "levels"),
                nameof(ERequirementType.CHARACTERSOWNEDAFFINITYREQUIREMENT) => (
                    wrestlers.Count(wrestler => wrestler.Get("affinity", "") == tag),
                    $"wrestlers with the characterTagId '{tag}'"
                ),
                nameof(ERequirementType.CHARACTERSOWNEDTAGREQUIREMENT) => (
                    wrestlers.Count(wrestler => wrestler.Texts("characterTagIds").Contains(tag)),
                    $"wrestlers with the characterTagId '{tag}'"
                ),
                _ => (int.MaxValue, ""),
            };
            if (condition.Number("value") > most)
                yield return new(
                    "unlockRequirement",
                    id,
                    $"unlockRequirementDetail[{place}].value",
                    $"asks for {condition.Number("value")} of {most} {what}"
                );
        }
    }

    static IEnumerable<SheetFault> FindBattles(CompiledContent content)
    {
        var campaignBattles = content
            .Rows("campaignChapter")
            .SelectMany(row => row.Row.Maps("campaignChapterDetail"))
            .Select(chapter => chapter.Get<string>("eventBattleId"))
            .ToHashSet();
        foreach (var (id, list) in content.Rows("eventBattle"))
        foreach (var (place, battle) in list.Maps("eventBattleDetail").Index())
        {
            bool isCampaign = campaignBattles.Contains(id);
            bool isTimed = battle.Texts("victoryCondition").Any(rule => rule.Contains("Time"));
            if (isTimed && (isCampaign || !(battle.Number("timeLimit") > 0)))
                yield return Fault("timeLimit", "only an event's battle can be timed, and it needs a timeLimit");
            if (isCampaign)
                foreach (string cell in _campaignCells)
                    if (!battle.ContainsKey(cell) || battle[cell] is false)
                        yield return Fault(cell, "is needed in a campaign, for the energy and for auto-wins");

            SheetFault Fault(string cell, string problem) =>
                new("eventBattle", id, $"eventBattleDetail[{place}].{cell}", problem);
        }
    }
}
