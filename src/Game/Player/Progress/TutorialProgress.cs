using VexoGame.Base;
using VexoGame.Rules.Sheets;

namespace VexoGame.Player.Progress;

/// <summary>The saved progress of the tutorials.</summary>
public sealed class TutorialProgress(JsonMap profileData, TutorialContainerGameData tutorials)
{
    public const string kFtueKey = "ftue";

    public IReadOnlyDictionary<string, TutorialProgressDefinition> Entries { get; } =
        profileData.Records(kFtueKey, tutorial => new TutorialProgressDefinition(tutorial, tutorials));

    public TutorialProgressDefinition? GetTutorialProgressDefinitionsByTutorialId(string id) =>
        Entries.GetValueOrDefault(id);
}

/// <summary>One tutorial; only the progress of its current version counts.</summary>
public sealed class TutorialProgressDefinition(JsonMap data, TutorialContainerGameData tutorials)
{
    public bool IsCompleted { get; } = data.Flag("isCompleted");
    public string CurrentVersion { get; } = $"{data.Int("currentVersion")}";

    public IReadOnlyDictionary<string, TutorialVersionProgress> Entries { get; } =
        data.Records("versions", version => new TutorialVersionProgress(version, tutorials.TutorialStepGameData));
}

/// <summary>The steps done in one version of a tutorial.</summary>
public sealed class TutorialVersionProgress(JsonMap data, TutorialStepGameData steps)
{
    public bool IsCompleted { get; } = data.Flag("isCompleted");

    /// <summary>The step the player was on, or one that does nothing.</summary>
    public TutorialStepDetailDefinition LastStep { get; } =
        steps.GetTutorialStepDetailDefinitionByTutorialStepId(data.Text("lastStep"));

    /// <summary>The step to resume from, or one that does nothing.</summary>
    public TutorialStepDetailDefinition LastCheckpoint { get; } =
        steps.GetTutorialStepDetailDefinitionByTutorialStepId(data.Text("lastCheckpoint"));

    public IReadOnlyDictionary<string, bool> Steps { get; } =
        data.Map("steps").ToDictionary(step => step.Key, step => step.Value is true);
}
