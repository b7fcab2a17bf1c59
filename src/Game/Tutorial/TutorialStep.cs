using VexoGame.Rules.Sheets;
using static VexoGame.Rules.Sheets.TutorialActionDetailDefinition;

namespace VexoGame.Tutorial;

/// <summary>One thing that a tutorial does once its time has come. A plain one only lets the coach speak.</summary>
public class TutorialStep(TutorialStepDetailDefinition row, TutorialCoreManager engine)
{
    bool _isSilent;
    bool _speaks;

    /// <summary>
    /// The steps of a row: one for each kind of action, which does all of its kind. The first one brings the text.
    /// </summary>
    public static IEnumerable<TutorialStep> Of(TutorialStepDetailDefinition row, TutorialCoreManager engine)
    {
        var actions = row.TutorialActionDetailDefinitions;
        if (actions.Count == 0)
            return [new TutorialStep(row, engine)];
        TutorialStep[] steps =
        [
            .. actions
                .Select(action => action.Action)
                .Distinct()
                .Select(type => Create(type, row, engine))
                .OfType<TutorialStep>(),
        ];
        foreach (var later in steps.Skip(1))
            later._isSilent = true;
        return steps;
    }

    /// <summary>Kinds that nobody carries out make no step.</summary>
    static TutorialStep? Create(EType type, TutorialStepDetailDefinition row, TutorialCoreManager engine)
    {
        var world = engine.World;
        return type switch
        {
            EType.CheckPointFtueAction or EType.CompleteFtueAction => new CheckPointFtueAction(row, engine),
            EType.HighlightUIAction => new HighlightUIAction(row, engine),
            EType.PauseGameplayAction => new PauseGameplayAction(row, engine),
            EType.UnPauseGameplayAction => Act(_ => world.Battle.Resume()),
            EType.ShowUIElementAction => Act(id => world.UI.Enable(id, true)),
            EType.HideUIElementAction => Act(id => world.UI.Enable(id, false)),
            EType.SelectDefaultAvatarAction => Act(world.Player.SelectAvatar),
            EType.SelectDefaultWrestlerAction => Act(world.Player.SelectWrestler),
            EType.ForceShowPlayerLevelUpPopupAction => Act(world.Player.CelebrateLevel),
            _ => null,
        };

        TutorialStep Act(Action<string> act) => new DirectAction(row, engine, type, act);
    }

    public TutorialStepDetailDefinition TutorialStepDetailDefinition => row;

    public bool Completed { get; internal set; }

    public bool Executed { get; private set; }

    /// <summary>The player must tap something before it goes on.</summary>
    public virtual bool WaitsForTap => false;

    /// <summary>What must be tapped can't be.</summary>
    public virtual bool IsStuck => false;

    protected TutorialCoreManager Engine => engine;

    protected TutorialWorld World => engine.World;

    /// <summary>What the row's actions of one kind are about.</summary>
    protected IEnumerable<TutorialActionDetailDefinition> ActionsOf(EType type) =>
        row.TutorialActionDetailDefinitions.Where(action => action.Action == type);

    internal void Execute()
    {
        _speaks = row.CanShowPopupText && !_isSilent;
        if (_speaks)
            World.UI.ShowPopup(row);
        _isSilent = true; // nobody wants to hear it twice
        Executed = true;
        OnExecute();
    }

    /// <summary>The step will be taken once more.</summary>
    internal void Undo() => (Completed, Executed) = (false, false);

    /// <summary>Unless there is something else to wait for, a step ends when its text has been read.</summary>
    protected virtual void OnExecute() => Completed = !_speaks;

    internal virtual void OnUpdate() => Completed |= !World.UI.IsLastTutorialPopupOpen;
}
