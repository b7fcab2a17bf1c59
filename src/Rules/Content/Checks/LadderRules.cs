using VexoGame.Base;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Whatever is climbed goes up from row to row, since readers stop where it doesn't.</summary>
static class LadderRules
{
    /// <summary>Ladders whose steps are the rows of a sheet.</summary>
    static readonly (string Sheet, string Cell)[] _sheets =
    [
        ("characterLevelXP", "xp"),
        ("playerLevelXP", "xp"),
        ("characterRank", "rankMultiplier"),
    ];

    /// <summary>Ladders whose steps are a list in a row.</summary>
    static readonly (string Sheet, string Steps, string Cell)[] _lists =
    [
        ("battlePassRewards", "battlePassRewardsDetail", "stepPoints"),
        ("stepReward", "stepRewardDetail", "step"),
        ("moveProgression", "moveProgressionDetail", "level"),
        ("characterGear", "characterGearDetail", "gearTier"),
    ];

    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        foreach (var (sheet, cell) in _sheets)
            if (FindSlip(content.Rows(sheet).Select(row => row.Row), cell) is { } slip)
                yield return Fault(sheet, content.Rows(sheet).ElementAt(slip).Id, cell);
        foreach (var (sheet, steps, cell) in _lists)
        foreach (var (id, row) in content.Rows(sheet))
            if (FindSlip(row.Maps(steps), cell) is { } slip)
                yield return Fault(sheet, id, $"{steps}[{slip}].{cell}");
        foreach (var (id, row) in content.Rows("pvpLeague"))
        {
            var leagues = row.Maps("pvpLeagueDetail").Reverse().ToList(); // they stand from the top down
            if (FindSlip(leagues, "pointsRequirement") is { } slip)
                yield return new(
                    "pvpLeague",
                    id,
                    $"pvpLeagueDetail[{leagues.Count - 1 - slip}].pointsRequirement",
                    "must be a number, and greater than the one below"
                );
        }
        foreach (var (id, rank) in content.Rows("characterRank").SkipWhile(rank => !IsAscended(rank.Row)))
            if (!IsAscended(rank))
                yield return new("characterRank", id, "condition", "must be Ascended, as the rank before is");
        foreach (var (id, row) in content.Rows("costProgression"))
        {
            var steps = row.Maps("costProgressionDetail").ToList();
            if (steps.Count == 0 || steps[^1].Number("times") != -1 || FindSlip(steps.SkipLast(1), "times") != null)
                yield return new("costProgression", id, "times", "must grow from step to step and end with -1");
        }
    }

    static bool IsAscended(JsonMap rank) => rank.Member<RankCondition>("condition") == RankCondition.Ascended;

    /// <summary>What asks for more than anybody can reach is never had.</summary>
    public static IEnumerable<SheetFault> FindBeyond(CompiledContent content)
    {
        int levels = content.Rows("characterLevelXP").Count();
        int ranks = content.Rows("characterRank").Count();
        int practice = content
            .Rows("moveProgression")
            .Select(row => row.Row.Maps("moveProgressionDetail").Count())
            .DefaultIfEmpty()
            .Max();
        int sets = content
            .Rows("characterGear")
            .Select(row => row.Row.Maps("characterGearDetail").Count())
            .DefaultIfEmpty()
            .Max();
        return from end in new (string Sheet, string Cell, int Highest)[]
            {
                ("character", "unlockLevel", levels),
                ("character", "unlockRank", ranks),
                ("characterGear", "levelRequirement", levels),
                ("characterGear", "rankRequirement", ranks),
                ("moveProgression", "levelRequirement", levels),
                ("moveProgression", "rankRequirement", ranks),
                ("moveRequirement", "value", practice),
                ("moveDefinition", "hypeCost", CharacterHype.Levels),
                ("enemyPack", "gearTier", sets + 1), // whoever is beyond the last set wears all of it
                ("enemyPack", "move1", practice),
            }
            from row in content.Rows(end.Sheet)
            from found in CellsIn(row.Row)
            where found.Cell == end.Cell && found.Value is long asked && asked > end.Highest
            select new SheetFault(
                end.Sheet,
                row.Id,
                found.Place,
                $"is {found.Value}; nobody gets beyond {end.Highest}"
            );
    }

    static SheetFault Fault(string sheet, string row, string cell) =>
        new(sheet, row, cell, "must be a number, and greater than the one before");

    /// <summary>The first step that doesn't lead up.</summary>
    static int? FindSlip(IEnumerable<JsonMap> steps, string cell)
    {
        double last = double.MinValue;
        foreach (var (index, step) in steps.Index())
        {
            if (!(step.Number(cell) > last))
                return index;
            last = step.Number(cell)!.Value;
        }
        return null;
    }
}
