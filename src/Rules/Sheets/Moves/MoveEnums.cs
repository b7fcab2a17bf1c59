namespace VexoGame.Rules.Sheets;

/// <summary>How a move is played: by itself, for hype, or to end the match.</summary>
public enum EMoveType
{
    None,
    Basic,
    Special,
    Finisher,
    Other,
    Consumable,
}

/// <summary>What one ability of a move does.</summary>
public enum EMoveAction
{
    ATTACKABILITY,
    APPLYSTATUSEFFECTABILITY,
    REMOVESTATUSEFFECTABILITY,
    COPYSTATUSEFFECTABILITY,
    STEALSTATUSEFFECTABILITY,
    TRUEDAMAGEABILITY,
    HEALABILITY,
    TRUEHEALABILITY,
    REVIVEABILITY,
    ADJUSTMOVECOOLDOWNABILITY,
    MODIFYACTIONMETERABILITY,
    MODIFYSTATUSDURATIONABILITY,
    NULLABILITY,
}

/// <summary>Whom an ability is for.</summary>
public enum ETargetType
{
    Self,
    Caster,
    All,
    ParentTarget,
    ParentMainTarget,
    ParentHit,
    EnemySingle,
    CasterMainTarget,
}

/// <summary>The stats that abilities, effects and gear change.</summary>
public enum EMoveStatModifier
{
    NONE,
    STRENGTH,
    ENDURANCE,
    STAMINA,
    CRITICALCHANCE,
    CRITICALDAMAGE,
    SPEED,
    HP,
    CHARISMA,
}

/// <summary>Whether a value is added or a percentage.</summary>
public enum EMoveScoringType
{
    NONE,
    FLAT,
    PERCENT,
}

/// <summary>What a requirement asks for.</summary>
public enum EMoveRequirement
{
    MoveUpgradeRequirement,
    HasStatusEffectRequirement,
}

/// <summary>How a move shifts and turns the pair in the ring.</summary>
public enum EMoveEffect
{
    NoEffect,
    Push,
    PushAndSwitch,
    Pull,
    PullAndSwitch,
    Switch,
    Turn45Left,
    Turn90Left,
    Turn45Right,
    Turn90Right,
    PushAndTurn45Left,
    PushAndTurn90Left,
    PushAndTurn45Right,
    PushAndTurn90Right,
    PushOut,
}

/// <summary>Where a move takes the pair before it begins.</summary>
public enum EMovePositionType
{
    None,
    ForceCenter,
    ForceRopes,
    ForceCorner,
    ForceCornerInverted,
    ForceOut,
    ForceRopesInverted,
}

/// <summary>The part of a move that a clip shows.</summary>
public enum AnimationType
{
    Default,
    Start,
    Hit,
    Counter,
    Combo,
    Evasion,
    ActionLoop,
    ActionRecover,
}

/// <summary>Where in the ring a clip is made for.</summary>
public enum ActionClipType
{
    Default,
    Corner,
    Ropes,
}
