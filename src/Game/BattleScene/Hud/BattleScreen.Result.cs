using VexoGame.Base;
using VexoGame.BattleScene.Match;
using VexoGame.BattleScene.Result;
using VexoGame.Engine;
using VexoGame.Rules;

namespace VexoGame.BattleScene.Hud;

/// <summary>The way to the result, which the rewards may reach before the page does.</summary>
public sealed partial class BattleScreen
{
    IReadOnlyList<RewardDetails>? _rewards;
    ResultScreen? _result;

    void ExpectResult()
    {
        _match!.SetRewardsCallback(OnRewardsLoaded);
        Data.OnGameOver += () =>
            Battle.Timers.CreateTimer(Battle.Context.Tuning.ShowResultScreenAfterTime, false, _ =>
                Stage.Run(ShowResult)
            );
    }

    async Task ShowResult()
    {
        if (_result != null || _match!.GetCurrentMatchState() != EMatchState.OnGoing)
            return;
        Logger.Log("[BattleScreen.ShowGameOverScreen] Proceed to show result screen");
        _arena!.Ring.FilmWinner(Data.CurrentAttacker is { IsAI: true });
        _arena.Sounds?.PlayResult(Data.Winner is { IsAI: false });
        await UIManager.Open<ResultScreen>(page =>
        {
            _result = page;
            page.Setup(_match!.GetResult(), waitsForRewards: true);
            if (_rewards != null)
                page.ShowRewards(_rewards);
        });
    }

    void OnRewardsLoaded(IReadOnlyList<RewardDetails> rewards)
    {
        _rewards = rewards;
        _result.Alive()?.ShowRewards(rewards);
    }
}
