namespace VexoGame.Rules.Battle.Staging;

/// <summary>Which side of the ring a wrestler fights for.</summary>
public enum WrestlerType
{
    None,
    Player,
    AI,
}

/// <summary>What a wrestler was last told to do.</summary>
public enum AnimationState
{
    Presentation,
    Idle,
    Action,
    CommonCelebration,
    CommonDefeat,
    Defeat,
    Ending,
    SpecialAction,
    EnterStage,
}

/// <summary>Whether a wrestler gives or takes the move.</summary>
public enum ActionState
{
    None,
    Attack,
    ReceiveAttack,
}
