using VexoGame.Base;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Progress;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tutorial;

/// <summary>
/// Runs the tutorials that content describes, one at a time. It decides what happens when; what that looks like is the
/// affair of its <see cref="TutorialWorld"/>.
/// </summary>
public sealed class TutorialCoreManager
{
    /// <summary>Analytics want the same words from everybody.</summary>
    const string OriginalLanguage = "en";

    readonly GameData _game;
    readonly Dictionary<string, Tutorial> _tutorials;

    public TutorialCoreManager(GameData game, TutorialWorld world)
    {
        (_game, World) = (game, world);
        var sheets = game.TutorialContainerGameData;
        var steps = sheets.TutorialStepGameData.Entries.Values.ToLookup(step => step.TutorialDetailDefinition?.Id);
        _tutorials = sheets
            .TutorialsGameData.Entries.Values.Where(definition => definition.IsActive)
            .ToDictionary(
                definition => definition.Id,
                definition => new Tutorial(definition, steps[definition.Id], this)
            );
    }

    public TutorialWorld World { get; }

    public Tutorial? CurrentTutorial { get; private set; }

    public bool IsTutorialRunning => CurrentTutorial != null;

    /// <summary>Raised with the tutorial's id.</summary>
    public event Action<string>? OnTutorialStarted;

    /// <summary>Raised when there is nothing more to learn.</summary>
    public event Action? OnTutorialCompleted;

    public void LoadProgress(TutorialProgress progress)
    {
        foreach (var (id, entry) in progress.Entries)
            if (_tutorials.TryGetValue(id, out var tutorial))
                tutorial.LoadProgress(entry);
            else
                Logger.LogError(
                    "[TutorialCoreManager.LoadProgress] Found saved data for tutorial ID but couldn't find it in "
                        + $"GameData ID {id}"
                );
    }

    /// <summary>Starts the first tutorial that the profile has on record as open, if any.</summary>
    public void StartPending(TutorialProgress progress)
    {
        if (
            progress.Entries.Keys.FirstOrDefault(id => _tutorials.GetValueOrDefault(id) is { Completed: false }) is
            { } open
        )
            StartTutorial(open);
    }

    public void StartTutorial(string id)
    {
        if (id == "")
            return;
        if (CurrentTutorial?.Id == id)
            Logger.LogError(
                $"[TutorialCoreManager.StartTutorial] Trying to start tutorial {id} but it's already in progress."
            );
        else if (CurrentTutorial != null)
            Logger.LogError(
                $"[TutorialCoreManager.StartTutorial] Trying to initialize tutorial [{id}] but there is another one in "
                    + $"progress [{CurrentTutorial.Id}]."
            );
        else if (!_tutorials.TryGetValue(id, out var tutorial))
            Logger.LogError($"[TutorialCoreManager.StartTutorial] Couldn't find tutorial: {id}");
        else
        {
            OnTutorialStarted?.Invoke(id);
            CurrentTutorial = tutorial;
            tutorial.OnTutorialCompletedAction += OnCompleted;
            tutorial.StartTutorial();
        }
    }

    public void Tick(float seconds) => CurrentTutorial?.Tick(seconds);

    void OnCompleted(Tutorial tutorial)
    {
        tutorial.OnTutorialCompletedAction -= OnCompleted;
        Logger.Log($"[TutorialCoreManager.OnTutorialCompletedAction] Tutorial completed ({tutorial.Id})");
        Release();
        SaveProgress();
        CurrentTutorial = null;
        if (TryGetNextTutorial(tutorial) is { } next)
        {
            Logger.Log(
                $"[TutorialCoreManager.OnTutorialCompletedAction] Starting another pending tutorial ({next.Id})"
            );
            StartTutorial(next.Id);
        }
        else
        {
            OnTutorialCompleted?.Invoke();
            Logger.Log("[TutorialCoreManager.OnTutorialCompletedAction] There are no pending tutorials to run)");
        }
    }

    /// <summary>A tutorial that is to be followed by the finished one belongs before it, and was skipped.</summary>
    Tutorial? TryGetNextTutorial(Tutorial finished) =>
        _tutorials.Values.FirstOrDefault(tutorial => !tutorial.Completed && tutorial.NextTutorialId != finished.Id);

    /// <summary>The page is the player's again, and a fight goes on.</summary>
    internal void Release()
    {
        World.UI.Clean();
        World.Battle.Resume();
    }

    /// <summary>Writes everything, so that a failure is made good the next time.</summary>
    internal void SaveProgress()
    {
        JsonMap progress = [];
        foreach (var tutorial in _tutorials.Values)
            progress[tutorial.Id] = tutorial.SaveProgress();
        World.Player.SaveProgress(progress);
    }

    internal IReadOnlyList<TutorialStep> StepsOf(string rowId) =>
        [
            .. _tutorials
                .Values.SelectMany(tutorial => tutorial.TutorialSteps)
                .Where(step => step.TutorialStepDetailDefinition.Id == rowId),
        ];

    internal void Report(string status, string tutorialId, TutorialStepDetailDefinition step) =>
        AnalyticsManager.SendFtueStatusAnalytic(status, tutorialId, step.Id, TagOf(step));

    string TagOf(TutorialStepDetailDefinition step)
    {
        if (step.LocalizationId == "")
            return "Loading Screen";
        var text = _game.LocalizationData.Entries.GetValueOrDefault(step.LocalizationId);
        return text?.GetLocalizationByLanguageId(OriginalLanguage) ?? step.LocalizationId;
    }

    /// <summary>For the end of a start: nothing of it may stay on the screen.</summary>
    public void Clean()
    {
        if (CurrentTutorial != null)
            Release();
        CurrentTutorial = null;
    }
}
