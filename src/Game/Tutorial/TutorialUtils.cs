using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Sheets.TutorialRequirementDetailDefinition;

namespace VexoGame.Tutorial;

/// <summary>Whether the time for a step has come.</summary>
static class TutorialUtils
{
    public static bool IsUnlocked(TutorialStepDetailDefinition step, TutorialCoreManager engine) =>
        MeetsRequirements(step, engine) && CheckIsUnlockPerTriggerType(step, engine.World);

    public static bool MeetsRequirements(TutorialStepDetailDefinition step, TutorialCoreManager engine) =>
        step.RequirementDetailDefinitions.All(requirement => Unlocked(requirement, engine));

    static bool Unlocked(TutorialRequirementDetailDefinition requirement, TutorialCoreManager engine) =>
        requirement.RequirementType switch
        {
            EType.CurrentPlayerLevelRequirement => Operator(
                requirement.Condition,
                engine.World.Player.Level,
                requirement.FloatValue
            ),
            EType.CurrentViewRequirement => engine.World.Pages.CurrentPage is var page and not EScreenNames.None
                && Operator(requirement.Condition, (float)page, (float)requirement.View),
            EType.CompletedTutorialStepRequirement => engine.StepsOf(requirement.FtueStepId) is { Count: > 0 } steps
                && Operator(
                    requirement.Condition,
                    Number(steps.All(step => step.Completed)),
                    Number(requirement.StepCompleted)
                ),
            _ => true, // content may say more than the tutorial asks
        };

    static float Number(bool flag) => flag ? 1 : 0;

    static bool Operator(ECondition condition, float left, float right) =>
        condition switch
        {
            ECondition.Lower => left < right,
            ECondition.LowerOrEqual => left <= right,
            ECondition.Equal => left == right,
            ECondition.HigherOrEqual => left >= right,
            ECondition.Higher => left > right,
            _ => left != right,
        };

    static bool CheckIsUnlockPerTriggerType(TutorialStepDetailDefinition step, TutorialWorld world) =>
        step.TriggerType switch
        {
            ETriggerType.ViewOpenedTrigger => IsOpen(step.ScreenNames, world.Pages),
            ETriggerType.StartupCompletedTrigger => world.Pages.Scene == TutorialScene.MainMenu,
            ETriggerType.BattleTurnStartTrigger => world.Pages.Scene == TutorialScene.Match,
            ETriggerType.BattleTurnEndTrigger => Watched(step, world) is not { IsFinisherEnabled: false },
            ETriggerType.EnemyDefeatedTrigger => Watched(step, world) is not { WrestlerTemplate.IsDead: false },
            ETriggerType.EnemyDamagedTrigger => Watched(step, world) is not { } enemy
                || enemy.WrestlerTemplate.GetPercentageCurrentHealth <= step.TriggerValue,
            _ => true,
        };

    static PlayerData? Watched(TutorialStepDetailDefinition step, TutorialWorld world) =>
        step.TriggerTeam == ETriggerTeam.Undefined
            ? null
            : world.Battle.GetParticipant(isAI: step.TriggerTeam == ETriggerTeam.EnemyTeam);

    /// <summary>The menu and a celebration count as open whatever page they show.</summary>
    static bool IsOpen(EScreenNames view, ITutorialPages pages) =>
        view switch
        {
            EScreenNames.MainMenu => pages.Scene == TutorialScene.MainMenu,
            EScreenNames.AdditiveScreen => pages.Scene == TutorialScene.Additive,
            _ => pages.CurrentPage == view && pages.IsCurrentPageCompleted,
        };
}
