using VexoGame.Base;
using static VexoGame.Rules.Content.Authoring;

namespace VexoGame.Rules.Content;

/// <summary>Turns sets of missions into their rows, in the order in which they are written.</summary>
static class MissionRecipes
{
    public static void Add(SourceReader source, Document document, JsonMap file)
    {
        foreach (var (id, set) in source.Maps(file))
        {
            var missions = source
                .Maps(set.Get<JsonMap>("missions", []))
                .Select(
                    (mission, i) =>
                        source.Over(mission.Value, new() { ["internalId"] = mission.Key, ["order"] = i + 1L })
                );
            document.Add("dailyMissionItem", id, new() { ["dailyMissionItemDetail"] = List(missions) }, set);
            var row = set.Copy();
            row.Remove("missions");
            if (row.Remove("name", out object? title))
                row["text"] = title; // in place of the usual one
            document.Add(
                "dailyMission",
                id,
                row.Over(
                    new()
                    {
                        ["dailyMissionItemId"] = id,
                        ["localizationId"] = $"Title_Screen_Mission_{set.Get("refreshBehavior", "")}",
                    }
                ),
                set
            );
        }
    }
}
