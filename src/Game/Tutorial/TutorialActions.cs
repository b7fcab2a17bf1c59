using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Sheets.TutorialActionDetailDefinition;

namespace VexoGame.Tutorial;

/// <summary>Does something at once, for each of the row's actions of its kind.</summary>
sealed class DirectAction(TutorialStepDetailDefinition row, TutorialCoreManager engine, EType type, Action<string> act)
    : TutorialStep(row, engine)
{
    protected override void OnExecute()
    {
        foreach (var action in ActionsOf(type))
            act(action.StringValue);
        Completed = true;
    }
}

/// <summary>Whoever leaves the game comes back to the step after this one.</summary>
sealed class CheckPointFtueAction(TutorialStepDetailDefinition row, TutorialCoreManager engine)
    : TutorialStep(row, engine)
{
    protected override void OnExecute()
    {
        Engine.SaveProgress();
        base.OnExecute();
    }
}

/// <summary>The fight stands still while the coach speaks, and until another step lets it go on.</summary>
sealed class PauseGameplayAction(TutorialStepDetailDefinition row, TutorialCoreManager engine)
    : TutorialStep(row, engine)
{
    protected override void OnExecute()
    {
        World.Battle.Pause();
        base.OnExecute();
    }
}

/// <summary>Lifts elements out of the dark. One that must be tapped is waited for.</summary>
sealed class HighlightUIAction(TutorialStepDetailDefinition row, TutorialCoreManager engine) : TutorialStep(row, engine)
{
    IEnumerable<string> Awaited =>
        ActionsOf(EType.HighlightUIAction).Where(action => action.ForceTap).Select(action => action.StringValue);

    public override bool WaitsForTap => Awaited.Any();

    public override bool IsStuck => WaitsForTap && !Awaited.Any(World.UI.CanBeTapped);

    protected override void OnExecute()
    {
        foreach (var action in ActionsOf(EType.HighlightUIAction))
            World.UI.Highlight(action.StringValue);
        foreach (string id in Awaited)
            World.UI.WaitButtonTap(id, OnButtonTapped);
        Completed = !WaitsForTap;
    }

    internal override void OnUpdate() { }

    void OnButtonTapped()
    {
        World.UI.ResetValues();
        World.UI.ClosePopUp();
        Completed = true;
    }
}
