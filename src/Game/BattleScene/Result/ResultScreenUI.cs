using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.BattleScene.Result;

/// <summary>What there is to say about a victory or a defeat, one thing after the other.</summary>
sealed class ResultScreenUI : Node
{
    const float Step = 0.22f;

    /// <summary>How many tiles stand in a row, from their full size down.</summary>
    static readonly int[] _rows = [6, 8, 10];

    readonly Func<IReadOnlyList<RewardDetails>> _rewards;

    public ResultScreenUI(
        MatchResult result,
        Func<IReadOnlyList<RewardDetails>> rewards,
        Func<bool> waits,
        Func<Task> goOn
    )
    {
        _rewards = rewards;
        // Strong enough for the fight, and in no need of the advice to become so
        bool hasPinned = result.Missed == EVictoryConditionType.WinWithAFinisherMove;
        bool canRetry() => result.Trouble()?.Retry != null;
        Add(
            Column(
                    new PopIn(0, Verdict(result.IsVictory)),
                    result is { IsVictory: true, Stars: { } stars }
                        ? new MatchStarControllerUI(stars, Step)
                        : new Node { Height = 0 },
                    new PvpPointControllerUI(result.Points),
                    Rewards(waits),
                    Text(
                            () => result.Trouble()?.Text ?? "",
                            Theme.Strong with
                            {
                                Colour = Theme.Lighter(Theme.Red, 0.5f),
                            }
                        )
                        .Centred()
                        .Wrapped()
                        .Pad(30, 16)
                        .On(Theme.Plain(Theme.Ink.WithAlpha(220)))
                        .Named("Trouble")
                        .ShownIf(() => result.Trouble() != null),
                    Column(result.Missed is { } missed ? [EventInfoCard.VictoryCondition(missed)] : [])
                        .Named("Missed")
                        .Align(Side.Middle)
                        .ShownIf(() => result.Missed != null),
                    Text(Loc("Defeat_Advice"))
                        .Centred()
                        .Wrapped()
                        .Pad(100, 0)
                        .Named("Advice")
                        .ShownIf(() => !result.IsVictory && !hasPinned),
                    new PopIn(Step * 3, Big("Continue", goOn)).ShownIf(() => !canRetry()),
                    Column(
                            Big("Result_Retry", () => result.Trouble()?.Retry?.Invoke() ?? Task.CompletedTask)
                                .Named("Retry"),
                            Button(Loc("Result_Leave"), goOn).Named("Leave").Align(Side.Middle)
                        )
                        .ShownIf(canRetry)
                )
                .Gap(30)
                .Align(Side.Fill, Side.Middle)
        );
    }

    static Node Big(string text, Func<Task> tapped) =>
        Button(Loc(text), tapped, Theme.Primary).Named(text).Size(560, 112).Align(Side.Middle);

    static Node Verdict(bool isVictory) =>
        isVictory
            ? Text(Loc("Victory"), Theme.Giant).Centred().Named("Verdict")
            : Column(
                    Icon("knocked-out-stars", 170, Theme.Muted).Align(Side.Middle),
                    Text(Loc("Defeat"), Theme.Giant with { Colour = Theme.White, Bottom = Theme.Red })
                        .Centred()
                        .Named("Verdict")
                )
                .Gap(0);

    Node Rewards(Func<bool> waits) =>
        Column(
                Text(Loc("Rewards"), Theme.Heading).Centred(),
                About(() => _rows.FirstOrDefault(row => _rewards().Count <= row, _rows[^1]), Tiles),
                Text(Loc("Loading"), Theme.Small).Centred().ShownIf(waits)
            )
            .ShownIf(() => waits() || _rewards().Count > 0);

    /// <summary>Smaller ones when an opened chest has filled the table: the way on must stay in sight.</summary>
    Grid Tiles(int columns) =>
        new Grid(columns, Theme.Gap) { CentresLast = true }
            .Following(_rewards, reward => Tile(reward, columns))
            .Named("Rewards");

    Node Tile(RewardDetails reward, int columns)
    {
        int place = _rewards().Index().First(entry => entry.Item == reward).Index;
        var tile = new RewardBaseUI(reward);
        if (columns > _rows[0])
            tile.Size(880f / columns, 1024f / columns);
        return new PopIn(Step / 2 * place, tile).Middle();
    }
}
