using VexoGame.Base;
using VexoGame.Rules.Sheets;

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
        foreach (var (id, row) in content.Rows("costProgression"))
        {
            var steps = row.Maps("costProgressionDetail").ToList();
            if (steps.Count == 0 || steps[^1].Number("times") != -1 || FindSlip(steps.SkipLast(1), "times") != null)
                yield return new("costProgression", id, "times", "must grow from step to step and end with -1");
        }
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
