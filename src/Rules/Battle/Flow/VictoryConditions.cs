using VexoGame.Rules.Battle.Wrestlers;
using VexoGame.Rules.Sheets;

namespace VexoGame.Rules.Battle.Flow;

/// <summary>Who has won, if anybody has; asked after every move.</summary>
public static class VictoryConditions
{
    static readonly EVictoryConditionType[] _usual = [EVictoryConditionType.DefeatAllEnemies];

    /// <summary>The first condition that decides the match. Without any, a knockout does.</summary>
    public static (PlayerData Winner, EVictoryConditionType Condition)? Judge(
        IReadOnlyList<EVictoryConditionType> conditions,
        GameplayDataStore data,
        MatchTimer timer
    )
    {
        foreach (var condition in conditions.Count == 0 ? _usual : conditions)
            if (FindWinner(condition, data, timer.IsTimerFinished) is { } winner)
                return (winner, condition);
        return null;
    }

    /// <summary>If both are down, the player has won.</summary>
    static PlayerData? FindWinner(EVictoryConditionType condition, GameplayDataStore data, bool isTimeUp)
    {
        bool isPlayerDown = data.PlayerData.WrestlerTemplate.IsDead;
        bool isOpponentDown = data.OpponentData.WrestlerTemplate.IsDead;
        return condition switch
        {
            EVictoryConditionType.LiveUntilTimeLimit when isTimeUp => data.GetParticipant(isAI: isPlayerDown),
            EVictoryConditionType.WinBeforeTimeLimit when isTimeUp => data.GetParticipant(isAI: !isOpponentDown),
            _ when isOpponentDown => data.PlayerData,
            _ when isPlayerDown => data.OpponentData,
            _ => null,
        };
    }
}
