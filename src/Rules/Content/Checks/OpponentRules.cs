using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Whoever comes next in a campaign fights in another way than the one before.</summary>
static class OpponentRules
{
    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        var clips = content.Rows("moveDefinition").ToDictionary(row => row.Id, row => ClipOf(row.Row));
        var synergies = content.Rows("synergy").ToDictionary(row => row.Id, row => row.Row);
        var everyday = content
            .Rows("character")
            .ToDictionary(
                row => row.Id,
                row =>
                    row.Row.Texts("synergyIds")
                        .SelectMany(synergy => synergies.GetValueOrDefault(synergy).Texts("moveDefinitionIds"))
                        .Select(move => clips.GetValueOrDefault(move, ""))
                        .Where(clip => clip != "")
                        .ToList()
            );
        foreach (var (campaign, chapters) in content.Rows("campaignChapter"))
        {
            var opponents = Opponents(content, chapters).ToList();
            foreach (var (before, next) in opponents.Zip(opponents.Skip(1)))
                if (
                    before != next
                    && everyday.GetValueOrDefault(before, []).Intersect(everyday.GetValueOrDefault(next, [])).ToList()
                        is { Count: > 1 } same
                )
                    yield return new(
                        "character",
                        next,
                        "everyday",
                        $"comes after {before} in {campaign} and shares {string.Join(" and ", same)}; one may be the same"
                    );
        }
    }

    /// <summary>How an everyday move looks; nothing for others.</summary>
    static string ClipOf(JsonMap move) =>
        move.Get<string>("abilityDescriptor") == "Basic" ? move.Get("iconAssetsId", "").Replace("move_", "") : "";

    static IEnumerable<string> Opponents(CompiledContent content, JsonMap chapters)
    {
        var battles = content.Rows("eventBattle").ToDictionary(row => row.Id, row => row.Row);
        var packs = content.Rows("enemyPack").ToDictionary(row => row.Id, row => row.Row);
        return from chapter in chapters.Maps("campaignChapterDetail")
            from battle in battles.GetValueOrDefault(chapter.Get("eventBattleId", "")).Maps("eventBattleDetail")
            from pack in packs.GetValueOrDefault(battle.Get("enemyPackId", "")).Maps("enemySubPack")
            from enemy in pack.Maps("enemySubPackDetail")
            select enemy.Get("characterId", "");
    }
}
