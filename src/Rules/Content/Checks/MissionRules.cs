using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>Every mission can be done with what the game has.</summary>
static class MissionRules
{
    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        foreach (var (id, set) in content.Rows("dailyMission"))
            if (set.Get("dateStart", "") == "")
                yield return new("dailyMission", id, "window", "is needed, or nobody ever sees the missions");
        foreach (var (id, set) in content.Rows("dailyMissionItem"))
        {
            var missions = set.Maps("dailyMissionItemDetail").ToList();
            foreach (var (place, mission) in missions.Index())
            {
                string cell = $"dailyMissionItemDetail[{place}]";
                string type = mission.Get("milestoneType", "");
                if (type == "")
                    yield return new("dailyMissionItem", id, $"{cell}.milestoneType", "is needed: what is counted");
                else if (FindLack(content, type) is { } lack)
                    yield return new("dailyMissionItem", id, $"{cell}.milestoneType", $"the game has no {lack}");
                else if (type == nameof(MilestoneType.CompleteMissions) && mission.Number("count") >= missions.Count)
                    yield return new(
                        "dailyMissionItem",
                        id,
                        $"{cell}.count",
                        $"is {mission.Number("count")}; the set has {missions.Count - 1} other missions"
                    );
            }
        }
    }

    static string? FindLack(CompiledContent content, string milestoneType) =>
        milestoneType switch
        {
            nameof(MilestoneType.PVPBattle) when !content.Rows("pvpEvent").Any() => "duels",
            nameof(MilestoneType.FarmingBattle) when !HasDailyEvents(content) => "daily events",
            nameof(MilestoneType.EquipGear) or nameof(MilestoneType.ImproveGearTier) when !HasGear(content) => "gear",
            nameof(MilestoneType.BuyPack) when !content.Rows("store").Any() => "offers",
            _ => null,
        };

    static bool HasDailyEvents(CompiledContent content) =>
        content.Rows("pveEvent").Any(row => row.Row.Get("eventType", "") == nameof(EventType.FARMINGEVENT));

    static bool HasGear(CompiledContent content) =>
        content.Rows("characterGear").Any(row => row.Row.Maps("characterGearDetail").Any());
}
