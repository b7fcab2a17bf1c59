using VexoGame.Base;
using VexoGame.Player.Progress;
using VexoGame.Rules.Sheets;

namespace VexoGame.Tutorial;

/// <summary>
/// One tutorial and how far the player has come in it. It never holds anybody: what can't be done is passed over, and
/// whoever goes astray is shown the way again.
/// </summary>
public sealed class Tutorial
{
    /// <summary>Seconds for something locked to open, or something missing to appear.</summary>
    const float Patience = 5;

    /// <summary>Seconds that the player may look around on another page.</summary>
    const float TimeToWander = 3;

    /// <summary>How often the way is shown again between two checkpoints, before it counts as closed.</summary>
    const int MostReturns = 2;

    readonly TutorialCoreManager _engine;
    readonly TutorialDetailDefinition _definition;
    readonly TutorialStep[] _steps;
    int _index = -1;
    int _checkpoint = -1;
    int _returns;
    float _lostFor;

    public Tutorial(
        TutorialDetailDefinition definition,
        IEnumerable<TutorialStepDetailDefinition> rows,
        TutorialCoreManager engine
    )
    {
        (_definition, _engine) = (definition, engine);
        _steps = [.. rows.SelectMany(row => TutorialStep.Of(row, engine))];
    }

    public string Id => _definition.Id;

    public string NextTutorialId => _definition.NextTutorialId;

    public bool Completed { get; private set; }

    public IReadOnlyList<TutorialStep> TutorialSteps => _steps;

    public TutorialStep? CurrentTutorialStep => _steps.ElementAtOrDefault(_index);

    TutorialWorld World => _engine.World;

    /// <summary>Raised when the last step has been done.</summary>
    public event Action<Tutorial>? OnTutorialCompletedAction;

    /// <summary>Begins, or goes on behind the last checkpoint.</summary>
    public void StartTutorial() => NextStep();

    public void Tick(float seconds)
    {
        while (!Completed && CurrentTutorialStep is { } step)
        {
            if (!step.Completed)
                Work(step);
            if (!step.Completed)
            {
                HelpOut(step, seconds);
                return;
            }
            NextStep();
        }
    }

    void Work(TutorialStep step)
    {
        bool isUnlocked = IsUnlocked(step);
        World.UI.IsHeldBack = step.Executed && !isUnlocked;
        if (!isUnlocked)
            return;
        if (step.Executed)
            step.OnUpdate();
        else if (!World.UI.IsLastTutorialPopupOpen) // what was said last wants to be read
            Execute(step);
    }

    /// <summary>A checkpoint that still waits for its page isn't passed: what leads there may fail.</summary>
    void Execute(TutorialStep step)
    {
        if (step is CheckPointFtueAction)
            (_checkpoint, _returns) = (_index, 0);
        step.Execute();
    }

    bool IsUnlocked(TutorialStep step) =>
        !World.Pages.IsBusy
        && TutorialUtils.IsUnlocked(step.TutorialStepDetailDefinition, _engine)
        && (step.Executed || step is not PauseGameplayAction || !NextTapIsStuck);

    /// <summary>Nobody stops a fight for a card that can't be used yet.</summary>
    bool NextTapIsStuck => _steps.Skip(_index).FirstOrDefault(step => step.WaitsForTap) is { IsStuck: true };

    void HelpOut(TutorialStep step, float seconds)
    {
        bool isHere = IsUnlocked(step);
        int way = isHere ? -1 : FindWay();
        bool isLost = isHere ? step is { Executed: true, IsStuck: true } : way >= 0 || IsOutOfReach(step);
        _lostFor = isLost ? _lostFor + seconds : 0;
        if (way >= 0 && _returns < MostReturns && _lostFor > TimeToWander)
            GoBackTo(way);
        else if (_lostFor > Patience)
            GiveWay();
    }

    /// <summary>The player is back in the menu without what the step asks for, such as the level of a fight not saved.</summary>
    bool IsOutOfReach(TutorialStep step) =>
        World.Pages is { Scene: TutorialScene.MainMenu, IsBusy: false }
        && !World.UI.IsLastTutorialPopupOpen
        && !TutorialUtils.MeetsRequirements(step.TutorialStepDetailDefinition, _engine);

    /// <summary>The last tap since the checkpoint that could lead on from where the player is now.</summary>
    int FindWay() =>
        World.Pages is { Scene: TutorialScene.MainMenu, IsCurrentPageCompleted: true }
            ? Array.FindLastIndex(_steps, _index, _index - _checkpoint, step =>
                step.WaitsForTap && IsUnlocked(step) && !step.IsStuck
            )
            : -1;

    void GoBackTo(int index)
    {
        Logger.Log($"[Tutorial] {Id}: the player went astray, and is shown the way again");
        _engine.Release();
        foreach (var step in _steps.AsSpan(index.._index))
            step.Undo();
        CurrentTutorialStep!.Undo();
        _index = index;
        _lostFor = 0;
        _returns++;
    }

    /// <summary>What can't be done counts as done, up to the next checkpoint.</summary>
    void GiveWay()
    {
        var stuck = CurrentTutorialStep!.TutorialStepDetailDefinition;
        Logger.LogWarning($"[Tutorial] {Id}: '{stuck.Id}' can't be done, and gives way");
        _engine.Release();
        int end = Array.FindIndex(_steps, _index, step => step is CheckPointFtueAction);
        end = end < 0 ? _steps.Length - 1 : end;
        foreach (var step in _steps.AsSpan(_index..(end + 1)))
            step.Completed = true;
        (_index, _checkpoint, _returns) = (end, end, 0);
        _engine.SaveProgress();
    }

    /// <summary>Steps that were done before the game was last left are not taken again.</summary>
    void NextStep()
    {
        int next = Array.FindIndex(_steps, _index + 1, step => !step.Completed);
        if (next < 0)
        {
            SetCompleted();
            return;
        }
        Report("Completed");
        _index = next;
        _lostFor = 0;
        Logger.Log(
            $"Tutorial Id: {Id} | NextTutorialStep: Index: [{_index}]; | Step: [{CurrentTutorialStep!.GetType().Name}]; "
                + $"| StepId: [{IdOf(_index)}] Checkpoint: [{IdOf(_checkpoint) ?? "Undefined"}]"
        );
        Report("Started");
    }

    void SetCompleted()
    {
        Logger.Log($"[Tutorial.SetCompleted] Tutorial completed: {Id}");
        Completed = true;
        OnTutorialCompletedAction?.Invoke(this);
    }

    void Report(string status)
    {
        if (CurrentTutorialStep is { } step)
            _engine.Report(status, Id, step.TutorialStepDetailDefinition);
    }

    string? IdOf(int index) => _steps.ElementAtOrDefault(index)?.TutorialStepDetailDefinition.Id;

    /// <summary>The form that <see cref="TutorialProgressDefinition"/> reads.</summary>
    public JsonMap SaveProgress()
    {
        string version = $"{Utils.StringToInt(_definition.Version, 0)}";
        JsonMap steps = [];
        foreach (var row in _steps.GroupBy(step => step.TutorialStepDetailDefinition.Id))
            steps[row.Key] = row.All(step => step.Completed);
        return new()
        {
            ["isCompleted"] = Completed,
            ["currentVersion"] = version,
            ["versions"] = new JsonMap
            {
                [version] = new JsonMap
                {
                    ["isCompleted"] = Completed,
                    ["lastStep"] = IdOf(_index),
                    ["lastCheckpoint"] = IdOf(_checkpoint),
                    ["steps"] = steps,
                },
            },
        };
    }

    /// <summary>Progress in an older version counts, too, as far as its steps still exist.</summary>
    public void LoadProgress(TutorialProgressDefinition progress)
    {
        if (!progress.Entries.TryGetValue(progress.CurrentVersion, out var saved))
            return;
        _index = _checkpoint = Array.FindLastIndex(_steps, step =>
            step is CheckPointFtueAction && step.TutorialStepDetailDefinition.Id == saved.LastCheckpoint.Id
        );
        for (int i = 0; i < _steps.Length; i++)
            _steps[i].Completed =
                i <= _checkpoint || saved.Steps.GetValueOrDefault(_steps[i].TutorialStepDetailDefinition.Id);
        Completed = progress.IsCompleted;
    }
}
