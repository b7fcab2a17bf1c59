namespace VexoGame.Screens.Season;

/// <summary>Where the player stands with a step.</summary>
public enum EStepStatus
{
    Locked,
    Available,
    Completed,

    /// <summary>The season is over, and what was missed can be bought.</summary>
    PostView,
}

/// <summary>What a step's button does.</summary>
public enum EStepAction
{
    /// <summary>Nothing yet.</summary>
    Wait,
    Collect,

    /// <summary>Leads to the tickets.</summary>
    Upgrade,
    Pay,

    /// <summary>Nothing any more.</summary>
    Claimed,
}

/// <summary>Says of a step what can be done with it, from the player's points and ticket.</summary>
/// <param name="IsIncluded">The player's ticket opens steps of this kind.</param>
/// <param name="Claimable">The backend would hand it over.</param>
public readonly record struct StepState(
    bool IsClaimed,
    bool IsPostView,
    bool IsReached,
    bool IsIncluded,
    bool Claimable
)
{
    public EStepStatus Status =>
        IsClaimed ? EStepStatus.Completed
        : IsPostView ? EStepStatus.PostView
        : IsReached ? EStepStatus.Available
        : EStepStatus.Locked;

    public EStepAction Action =>
        Status switch
        {
            EStepStatus.Completed => EStepAction.Claimed,
            EStepStatus.Available when !IsIncluded => EStepAction.Upgrade,
            EStepStatus.PostView when !(IsIncluded && IsReached) => EStepAction.Pay,
            EStepStatus.Available or EStepStatus.PostView => EStepAction.Collect,
            _ => EStepAction.Wait,
        };

    public bool IsActive =>
        Action == EStepAction.Upgrade || Claimable && Action is EStepAction.Collect or EStepAction.Pay;

    /// <summary>It costs nothing any more, so that "collect all" takes it too.</summary>
    public bool CanBeCollected => Action == EStepAction.Collect && Claimable;
}
