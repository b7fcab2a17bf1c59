namespace VexoGame.Rules.Battle.Staging;

/// <summary>The clips that a wrestler has whatever its moves.</summary>
public sealed record CommonClips(
    BattleClip Presentation,
    BattleClip Idle,
    BattleClip CommonCelebration,
    BattleClip CommonDefeat
);
