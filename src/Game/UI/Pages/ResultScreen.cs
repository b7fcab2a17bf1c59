using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Battle.Wrestlers;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>How a fight ended, as the player sees it.</summary>
/// <param name="Stars">Of three; none for fights that give no stars.</param>
/// <param name="Lines">What else there is to say, such as points won.</param>
public sealed record MatchResult(
    bool IsVictory,
    WrestlerTemplate? Wrestler,
    int? Stars,
    IReadOnlyList<string> Lines,
    Func<Task> Continue
);

/// <summary>The end of a fight. Rewards appear as soon as the backend has granted them.</summary>
[Page(EScreenNames.ResultScreen)]
public sealed class ResultScreen : AbstractPage
{
    const float Step = 0.18f;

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
        var wrestler = new WrestlerTemplate(game, game.Characters.Characters.Values.First(), 5, 2);
        Setup(new(true, wrestler, 2, ["+15 for the win"], () => Task.CompletedTask), true);
        ShowRewards([
            .. game.ItemRewardGameData.Entries.Values.Take(5).Select(reward => game.CreateDetails(reward, "250")),
        ]);
    }

    /// <summary>There is no way back into the fight.</summary>
    public override void OnBackButtonClicked() => Stage.Run(Continue);

    Task Continue() => _result?.Continue() ?? Task.CompletedTask;

    protected override Node Layout() =>
        Row(
            WrestlerParts.Body(() => _result?.Wrestler?.Data).Grow(),
            Column(
                    new PopIn(0, Verdict()),
                    new PopIn(Step, Stars()).ShownIf(() => _result?.Stars != null),
                    Column(() => _result?.Lines ?? [], Line),
                    Rewards(),
                    new PopIn(
                        Step * 2,
                        Button(Loc("Continue"), Continue, Theme.Primary).Size(520, 110).Align(Side.Middle)
                    )
                )
                .Gap(34)
                .Grow()
                .Align(null, Side.Middle)
        );

    bool IsVictory => _result?.IsVictory == true;

    Node Verdict() =>
        Text(() => Loc(IsVictory ? "Victory" : "Defeat"), Theme.Giant)
            .With(title => title.Bind(() => title.Look = IsVictory ? Theme.Giant : Theme.Hero))
            .Centred()
            .Named("Verdict");

    Node Stars() =>
        new Stars(3, 130).With(stars => stars.Bind(() => stars.Lit = _result?.Stars ?? 0)).Align(Side.Middle);

    static Node Line(string text) => Text(text, Theme.Strong).Centred().On(Theme.Row).Pad(16, 10);

    Node Rewards() =>
        Column(
                Text(Loc("Rewards"), Theme.Heading).Centred(),
                Row(() => _rewards.Take(5), Tile).Align(Side.Middle),
                Text(Loc("Loading"), Theme.Small).Centred().ShownIf(() => _waitsForRewards)
            )
            .ShownIf(() => _waitsForRewards || _rewards.Count > 0);

    Node Tile(RewardDetails reward)
    {
        int place = _rewards.Index().First(entry => entry.Item == reward).Index;
        return new PopIn(Step * (place + 1), new RewardBaseUI(reward));
    }
}
