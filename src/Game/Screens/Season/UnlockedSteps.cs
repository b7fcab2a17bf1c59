using VexoGame.Core;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Progress;
using VexoGame.Rules.Sheets;

namespace VexoGame.Screens.Season;

/// <summary>Reports each step that the player has opened, once in each run of the game.</summary>
sealed class UnlockedSteps : SingletonObject<UnlockedSteps>
{
    readonly HashSet<(string Season, int Step)> _told = [];

    public void Tell(BattlePassDefinition season, IReadOnlyList<BattlePassProgressRewardsDetail> steps)
    {
        foreach (var step in steps)
            if (
                BattlePassCardElement.StateOf(step, season).Status == EStepStatus.Available
                && _told.Add((season.Id, step.Order))
            )
                AnalyticsManager.SendBattlePassAnalytic("unlocked", step.Order);
    }
}
