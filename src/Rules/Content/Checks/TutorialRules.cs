using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>A tutorial comes to its end, and finds its way back after a break.</summary>
static class TutorialRules
{
    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        var actions = content
            .Rows("ftueAction")
            .ToDictionary(row => row.Id, row => row.Row.Maps("ftueActionDetail").ToList());
        foreach (var tutorial in content.Rows("ftueStep").GroupBy(row => row.Row.Get("ftueId", "")))
        {
            foreach (var (id, step) in tutorial)
            {
                if (step.ContainsKey("localizationId") && !step.ContainsKey("characterId"))
                    yield return new("ftueStep", id, "characterId", "somebody has to say the text");
                foreach (var action in actions.GetValueOrDefault(step.Get("ftueActionId", ""), []))
                    if (IsCheckpoint(action.Get("action", "")) && action.Get<string>("ftueStepId") != id)
                        yield return new(
                            "ftueStep",
                            id,
                            "ftueActionId",
                            "a checkpoint's ftueStepId must be its own step"
                        );
            }
            string last = tutorial.Last().Row.Get("ftueActionId", "");
            if (
                !actions
                    .GetValueOrDefault(last, [])
                    .Exists(action => action.Get("action", "").StartsWith("CompleteFtue"))
            )
                yield return new(
                    "ftueStep",
                    tutorial.Last().Id,
                    "ftueActionId",
                    "the last step must have a CompleteFtueAction"
                );
        }
    }

    static bool IsCheckpoint(string action) => action.StartsWith("CheckPoint") || action.StartsWith("CompleteFtue");
}
