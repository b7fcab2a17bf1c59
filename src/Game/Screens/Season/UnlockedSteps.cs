using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Progress;
using VexoGame.Rules.Sheets;

namespace VexoGame.Screens.Season;

/// <summary>Reports where the player stands, once for each opened step between sign-in and sign-out.</summary>
sealed class UnlockedSteps : Node
{
    readonly HashSet<(string Season, int Step)> _told = [];

    public void Tell(BattlePassDefinition season, BattlePassProgress progress)
    {
        foreach (var step in progress.Steps)
            if (
                BattlePassCardElement.StateOf(step, season).Status == EStepStatus.Available
                && _told.Add((season.Id, step.Order))
            )
                AnalyticsManager.SendBattlePassAnalytic("unlocked", progress.CurrentBattleStep?.Order ?? 0);
    }
}
