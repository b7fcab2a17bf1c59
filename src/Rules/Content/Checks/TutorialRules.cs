using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Content.Checks;

/// <summary>A tutorial comes to its end, and finds its way back after a break.</summary>
static class TutorialRules
{
    /// <summary>The actions that steps can carry out. Of all others the tutorial takes no notice.</summary>
    static readonly HashSet<string> _possible =
    [
        "CheckPointFtue",
        "CompleteFtue",
        "ShowUIElement",
        "HideUIElement",
        "HighlightUI",
        "PauseGameplay",
        "UnPauseGameplay",
        "SelectDefaultAvatar",
        "SelectDefaultWrestler",
        "ForceShowPlayerLevelUpPopup",
    ];

    /// <summary>What steps can wait for, besides what happens to somebody in a fight. All else would let them pass.</summary>
    static readonly HashSet<string> _triggers =
    [
        "",
        "Undefined",
        "ViewOpenedTrigger",
        "StartupCompletedTrigger",
        "BattleTurnStartTrigger",
    ];

    static readonly HashSet<string> _triggersOfSomebody =
    [
        "BattleTurnEndTrigger",
        "EnemyDefeatedTrigger",
        "EnemyDamagedTrigger",
    ];

    static readonly HashSet<string> _requirements =
    [
        "",
        "CurrentPlayerLevelRequirement",
        "CurrentViewRequirement",
        "CompletedTutorialStepRequirement",
    ];

    public static IEnumerable<SheetFault> Find(CompiledContent content)
    {
        foreach (var tutorial in Steps(content).GroupBy(step => step.Row.Get("ftueId", "")))
        {
            foreach (var (id, step, actions) in tutorial)
            {
                if (step.ContainsKey("localizationId") && !step.ContainsKey("characterId"))
                    yield return new("ftueStep", id, "characterId", "somebody has to say the text");
                foreach (var action in actions)
                    if (!_possible.Contains(NameOf(action)))
                        yield return new("ftueStep", id, "ftueActionId", $"no step can do '{NameOf(action)}'");
                    else if (NameOf(action).EndsWith("Ftue") && action.Get<string>("ftueStepId") != id)
                        yield return new(
                            "ftueStep",
                            id,
                            "ftueActionId",
                            "a checkpoint's ftueStepId must be its own step"
                        );
            }
            if (!tutorial.Last().Actions.Exists(action => NameOf(action) == "CompleteFtue"))
                yield return new(
                    "ftueStep",
                    tutorial.Last().Id,
                    "ftueActionId",
                    "the last step must have a CompleteFtueAction"
                );
        }
    }

    /// <summary>Steps that wouldn't wait, and actions about somebody who isn't there.</summary>
    public static IEnumerable<SheetFault> FindVain(CompiledContent content)
    {
        foreach (var (id, step, _) in Steps(content))
        {
            string trigger = step.Get("triggerType", "");
            if (_triggersOfSomebody.Contains(trigger))
            {
                if (!step.ContainsKey("triggerTeam"))
                    yield return new("ftueStep", id, "triggerTeam", "is needed: PlayerTeam or EnemyTeam");
                if (trigger == "EnemyDamagedTrigger" && !(step.Number("triggerValue") is > 0 and < 100))
                    yield return new("ftueStep", id, "triggerValue", "must be a percentage of health, such as 75");
            }
            else if (!_triggers.Contains(trigger))
                yield return new("ftueStep", id, "triggerType", $"no step waits for '{trigger}'");
        }
        foreach (var (id, row) in content.Rows("ftueRequirement"))
        foreach (var requirement in row.Maps("ftueRequirementDetail"))
            if (requirement.Get("ftueRequirementType", "") is var type && !_requirements.Contains(type))
                yield return new("ftueRequirement", id, "ftueRequirementDetail", $"no step waits for '{type}'");
        foreach (var (id, row) in content.Rows("ftueAction"))
        foreach (var (place, action) in row.Maps("ftueActionDetail").Index())
        {
            var (sheet, cell) = NameOf(action) switch
            {
                "SelectDefaultWrestler" => ("newPlayer", "wrestlerId"),
                "SelectDefaultAvatar" => ("itemAvatar", "assetsId"),
                "ForceShowPlayerLevelUpPopup" => ("playerLevelXP", "id"),
                _ => ("", ""),
            };
            string about = action.Get("stringValue", "");
            if (sheet.Length > 0 && content.Rows(sheet).All(known => known.Row.Get(cell, "") != about))
                yield return new(
                    "ftueAction",
                    id,
                    $"ftueActionDetail[{place}].stringValue",
                    $"'{about}' is not the {cell} of any {sheet}"
                );
            else if (sheet == "newPlayer" && BeginsOtherwise(content, about) is { } profile)
                yield return new(
                    "ftueAction",
                    id,
                    $"ftueActionDetail[{place}].stringValue",
                    $"players of {profile} don't begin with '{about}'"
                );
        }
    }

    /// <summary>Whoever is led must have the wrestler whom the tutorial introduces.</summary>
    static string? BeginsOtherwise(CompiledContent content, string wrestlerId) =>
        content
            .Rows("newPlayer")
            .Where(player => !player.Row.Get<bool>("tutorialDone") && player.Row.Get("wrestlerId", "") != wrestlerId)
            .Select(player => player.Id)
            .FirstOrDefault();

    /// <summary>Nobody is told to fight a second time, so the first victory must bring what a step waits for.</summary>
    public static IEnumerable<SheetFault> FindTooHigh(CompiledContent content)
    {
        long won = FirstVictory(content);
        var levels = content.Rows("playerLevelXP").ToDictionary(row => row.Id, row => row.Row.Get<long>("xp"));
        return from row in content.Rows("ftueRequirement")
            from requirement in row.Row.Maps("ftueRequirementDetail")
            where requirement.Get("ftueRequirementType", "") == "CurrentPlayerLevelRequirement"
            where requirement.Get("conditionalType", "").StartsWith("Higher")
            let level = $"{requirement.GetValueOrDefault("value")}"
            where levels.GetValueOrDefault(level) > won
            select new SheetFault("ftueRequirement", row.Id, "value", $"one victory doesn't lead to level {level}");
    }

    static long FirstVictory(CompiledContent content)
    {
        var chapter = First(content.Rows("campaignChapter").Select(row => row.Row), "campaignChapterDetail");
        var battle = First(Named("eventBattle", chapter.Get("eventBattleId", "")), "eventBattleDetail");
        return Named("rewardPack", battle.Get("firstRewardPackId", ""))
            .SelectMany(pack => pack.Maps("rewardPackDetail"))
            .Where(line => line.Get("rewardId", "") == "PlayerXp")
            .Sum(line => line.Get<long>("min"));

        IEnumerable<JsonMap> Named(string sheet, string id) =>
            content.Rows(sheet).Where(row => row.Id == id).Select(row => row.Row);

        static JsonMap First(IEnumerable<JsonMap> rows, string details) =>
            rows.SelectMany(row => row.Maps(details)).FirstOrDefault([]);
    }

    /// <summary>Steps that point at something which isn't on their page: the player would wait for ever.</summary>
    public static IEnumerable<SheetFault> FindLost(CompiledContent content, Func<string, string, string?> obstacle) =>
        from step in Steps(content)
        from action in step.Actions
        where NameOf(action).Contains("UI")
        let problem = obstacle(step.Row.Get("triggerView", ""), action.Get("stringValue", ""))
        where problem != null
        select new SheetFault("ftueStep", step.Id, "ftueActionId", problem);

    static IEnumerable<(string Id, JsonMap Row, List<JsonMap> Actions)> Steps(CompiledContent content)
    {
        var actions = content
            .Rows("ftueAction")
            .ToDictionary(row => row.Id, row => row.Row.Maps("ftueActionDetail").ToList());
        return content
            .Rows("ftueStep")
            .Select(step => (step.Id, step.Row, actions.GetValueOrDefault(step.Row.Get("ftueActionId", ""), [])));
    }

    /// <summary>The sheet may leave the word "Action" out.</summary>
    static string NameOf(JsonMap action) => action.Get("action", "").Replace("Action", "");
}
