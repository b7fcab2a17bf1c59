namespace VexoGame.Rules.Battle;

/// <summary>What decides a match.</summary>
public enum EVictoryConditionType
{
    DefeatAllEnemies = 1,
    LiveUntilTimeLimit = 2,
    WinBeforeTimeLimit = 3,
    WinByKo = 4,
    WinWithAFinisherMove = 5,
}
