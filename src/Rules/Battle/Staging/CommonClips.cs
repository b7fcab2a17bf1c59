namespace VexoGame.Rules.Battle.Staging;

/// <summary>
/// The clips that a wrestler has whatever its moves. Without one for climbing into the ring, it is back at once.
/// </summary>
public sealed record CommonClips(
    BattleClip Presentation,
    BattleClip Idle,
    BattleClip CommonCelebration,
    BattleClip CommonDefeat,
    BattleClip? EnterStage = null
);
