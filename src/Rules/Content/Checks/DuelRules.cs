using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Duels open, and every prize on their way can be seen and collected.</summary>
static class DuelRules
{
    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        foreach (var (id, duel) in content.Rows("pvpEvent"))
            if (duel.Get<bool>("useSchedule"))
                yield return new(
                    "pvpEvent",
                    id,
                    "useSchedule",
                    "must be false: duels have no weekdays, and never open"
                );
        foreach (var (id, track) in content.Rows("stepReward"))
        foreach (var (place, step) in track.Maps("stepRewardDetail").Index())
        {
            bool isShown = step.Get("nodeType", "").Equals("Reward", StringComparison.OrdinalIgnoreCase);
            if (isShown != step.Get("rewardPackId", "") is not "")
                yield return new(
                    "stepReward",
                    id,
                    $"stepRewardDetail[{place}].nodeType",
                    "must be Reward where there is a rewardPackId, and only there"
                );
        }
    }
}
