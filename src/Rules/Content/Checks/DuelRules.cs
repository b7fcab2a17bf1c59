using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Duels open, and every prize on their way can be seen and collected.</summary>
static class DuelRules
{
    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        if (content.Rows("pvpEvent").Any() && !content.Rows("rival").Any())
            yield return new("rival", "", "", "duels need other managers to fight");
        foreach (var (id, duel) in content.Rows("pvpEvent"))
        {
            if (duel.Get<bool>("useSchedule"))
                yield return new(
                    "pvpEvent",
                    id,
                    "useSchedule",
                    "must be false: duels have no weekdays, and never open"
                );
            if (duel.Get("bannerAssetsId", "") == "")
                yield return new("pvpEvent", id, "bannerAssetsId", "is needed: a duel has no opponent to show");
        }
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
