using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Battles can be reached, fought, won and paid for.</summary>
static class BattleRules
{
    static readonly string[] _campaignCells = ["currencyId", "useCostProgression", "costProgressionId"];

    public static IEnumerable<SheetFault> Find(CompiledContent content) =>
        [
            .. FindNoStart(content),
            .. FindClosed(content),
            .. FindOpponents(content),
            .. FindEmpty(content),
            .. FindLocked(content),
            .. FindBattles(content),
        ];

    static IEnumerable<SheetFault> FindNoStart(CompiledContent content)
    {
        if (
            !content
                .Rows("campaign")
                .Any(row =>
                    row.Row.Get<bool>("visible")
                    && row.Row.Get<bool>("active")
                    && row.Row.Get("unlockRequirementId", "") == ""
                )
        )
            yield return new("campaign", "", "", "newcomers need one that is visible, active and open from the start");
    }

    /// <summary>Several tags in one list ask for wrestlers who carry them all.</summary>
    static IEnumerable<SheetFault> FindClosed(CompiledContent content)
    {
        var roster = content.Rows("character").Where(row => row.Row.Get<bool>("showInRoster")).ToList();
        foreach (var (id, list) in content.Rows("characterList"))
        {
            var entries = list.Maps("characterListRule")
                .SelectMany(rule => rule.Maps("characterListRuleDetail"))
                .ToList();
            var tags = entries.Select(entry => entry.Get<string>("characterTagId"));
            if (
                !roster.Exists(wrestler =>
                    entries.Exists(entry => entry.Get<string>("characterId") == wrestler.Id)
                    || tags.All(tag => wrestler.Row.Texts("characterTagIds").Contains(tag))
                )
            )
                yield return new(
                    "characterList",
                    id,
                    "characterListRule",
                    "admits nobody: nobody has all of these tags"
                );
        }
    }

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

    /// <summary>Pages show a chapter's first battle, a campaign's first chapter, and the leagues of a duel.</summary>
    static IEnumerable<SheetFault> FindEmpty(CompiledContent content)
    {
        foreach (
            var (sheet, list, what) in new[]
            {
                ("campaignChapter", "campaignChapterDetail", "chapter"),
                ("eventBattle", "eventBattleDetail", "battle"),
                ("pvpLeague", "pvpLeagueDetail", "league"),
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
            if (isCampaign && (battle.ContainsKey("victoryCondition") || battle.ContainsKey("timeLimit")))
                yield return Fault("victoryCondition", "only an event's battle can be won in another way than usual");
            else if (isTimed != battle.Number("timeLimit") > 0)
                yield return Fault("timeLimit", "needs a victoryCondition with a time limit, and the other way round");
            if (isCampaign)
                foreach (string cell in _campaignCells)
                    if (!battle.ContainsKey(cell) || battle[cell] is false)
                        yield return Fault(cell, "is needed in a campaign, for the energy and for auto-wins");

            SheetFault Fault(string cell, string problem) =>
                new("eventBattle", id, $"eventBattleDetail[{place}].{cell}", problem);
        }
    }
}
