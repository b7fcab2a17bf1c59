using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Result;

/// <summary>How a fight ended, as the player sees it.</summary>
/// <param name="Stars">What the stars were given for; nothing where there are none to win.</param>
/// <param name="Points">What a fight against another player brought, as soon as that is known.</param>
/// <param name="Trouble">What is wrong with the result, if anything is.</param>
/// <param name="Missed">What the fight asked for, where it is lost though nobody was beaten.</param>
public sealed record MatchResult(
    bool IsVictory,
    BattleRating? Stars,
    Func<PvpStanding?> Points,
    Func<MatchTrouble?> Trouble,
    Func<Task> Continue,
    EVictoryConditionType? Missed = null
);

/// <summary>Why a result doesn't count.</summary>
/// <param name="Retry">Reports it once more, where that can help.</param>
public sealed record MatchTrouble(string Text, Func<Task>? Retry);

/// <summary>The end of a fight, beside the winner. Rewards appear as soon as the backend has granted them.</summary>
[Page(EScreenNames.ResultScreen)]
public sealed class ResultScreen : AbstractPage
{
    static readonly Look _gloom = Theme.Plain(Theme.Ink.WithAlpha(120));

    MatchResult? _result;
    IReadOnlyList<RewardDetails> _rewards = [];
    bool _waitsForRewards;

    public override PageLayout PageLayout => PageLayout.None;

    /// <param name="waitsForRewards">Shows that something is still to come, until <see cref="ShowRewards"/>.</param>
    public void Setup(MatchResult result, bool waitsForRewards)
    {
        (_result, _rewards, _waitsForRewards) = (result, [], waitsForRewards && result.IsVictory);
        ScreenLoaded();
    }

    /// <summary>Once for each fight, and only for a victory. An empty list ends the waiting.</summary>
    public void ShowRewards(IReadOnlyList<RewardDetails> rewards)
    {
        if (_result is { IsVictory: true } && _rewards.Count == 0)
            _rewards = rewards;
        _waitsForRewards = false;
    }

    protected internal override void Preview()
    {
        var game = UIHost.Current.GameData;
        Setup(new(true, new BattleRating(true, true, false), () => null, () => null, () => Task.CompletedTask), true);
        ShowRewards([
            .. game.ItemRewardGameData.Entries.Values.Take(5).Select(reward => game.CreateDetails(reward, "250")),
        ]);
    }

    /// <summary>There is no way back into the fight.</summary>
    public override void OnBackButtonClicked() => Stage.Run(Continue);

    Task Continue() => _result?.Continue() ?? Task.CompletedTask;

    protected override Node Frame(Node content) => content;

    protected override Node Layout() =>
        _result is not { } result
            ? new Node()
            : Stack(
                Stack().On(Theme.Aside).Wide(1300).Align(Side.End, Side.Fill),
                Stack().On(_gloom).ShownIf(() => !result.IsVictory),
                new Confetti().ShownIf(() => result.IsVictory && Stage?.Scene != null),
                new ResultScreenUI(result, () => _rewards, () => _waitsForRewards, Continue)
                    .Wide(970)
                    .Align(Side.End, Side.Fill)
                    .Moved(-36, 0)
            );
}
