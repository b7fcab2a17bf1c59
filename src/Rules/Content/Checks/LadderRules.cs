using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Whatever is climbed goes up from row to row, since readers stop where it doesn't.</summary>
static class LadderRules
{
    static readonly (string Sheet, string Steps, string Cell)[] _ladders =
    [
        ("battlePassRewards", "battlePassRewardsDetail", "stepPoints"),
        ("stepReward", "stepRewardDetail", "step"),
        ("moveProgression", "moveProgressionDetail", "level"),
        ("characterGear", "characterGearDetail", "gearTier"),
    ];

    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        foreach (
            var (sheet, cell) in new[]
            {
                ("characterLevelXP", "xp"),
                ("playerLevelXP", "xp"),
                ("characterRank", "rankMultiplier"),
            }
        )
            if (!Climbs(content.Rows(sheet).Select(row => Convert.ToDouble(row.Row[cell]))))
                yield return new(sheet, "", cell, "must grow from row to row");
        foreach (var (sheet, steps, cell) in _ladders)
        foreach (var (id, row) in content.Rows(sheet))
            if (!Climbs(row.Maps(steps).Select(step => Convert.ToDouble(step.GetValueOrDefault(cell)))))
                yield return new(sheet, id, cell, "must grow from step to step");
        foreach (var (id, row) in content.Rows("costProgression"))
        {
            var times = row.Maps("costProgressionDetail").Select(step => step.Get<long>("times")).ToList();
            if (times.Count == 0 || times[^1] != -1 || !Climbs(times.SkipLast(1).Select(time => (double)time)))
                yield return new("costProgression", id, "times", "must grow from step to step and end with -1");
        }
    }

    static bool Climbs(IEnumerable<double> values)
    {
        double last = double.MinValue;
        return values.All(value => value > last && (last = value) == value);
    }
}
