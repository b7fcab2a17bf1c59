using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Battles can be fought, won and paid for.</summary>
static class BattleRules
{
    public static IEnumerable<SheetFault> Find(CompiledContent content)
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
        var chapters = content.Rows("campaignChapter").SelectMany(row => row.Row.Maps("campaignChapterDetail"));
        var campaignBattles = chapters.Select(chapter => chapter.Get<string>("eventBattleId")).ToHashSet();
        foreach (var (id, list) in content.Rows("eventBattle"))
        foreach (var battle in list.Maps("eventBattleDetail"))
        {
            string name = battle.Get("battle", "");
            bool isTimed = battle.Texts("victoryCondition").Any(rule => rule.Contains("Time"));
            if (
                isTimed
                && (campaignBattles.Contains(id) || Convert.ToDouble(battle.GetValueOrDefault("timeLimit")) <= 0)
            )
                yield return new(
                    "eventBattle",
                    id,
                    name,
                    "only an event's battle can be timed, and it needs a timeLimit"
                );
            if (
                campaignBattles.Contains(id)
                && !(battle.ContainsKey("currencyId") && battle.Get<bool>("useCostProgression"))
            )
                yield return new(
                    "eventBattle",
                    id,
                    name,
                    "a campaign's battle needs a currencyId and a cost progression for auto-wins"
                );
        }
    }
}
