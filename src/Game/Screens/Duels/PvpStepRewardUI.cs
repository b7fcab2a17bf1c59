using VexoGame.Core;
using VexoGame.Engine;
using VexoGame.Integrations.Analytics;
using VexoGame.Player.Pvp;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Events;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Duels;

/// <summary>How the reward of a step stands.</summary>
public enum EPvpStepRewardStatus
{
    None,
    Locked,
    Available,
    Claimed,
}

/// <summary>The track that every fight of a duel climbs. Some of its steps hold a reward.</summary>
sealed class PvpStepRewardUI : Node
{
    public const string kPvpStepRewards = "pvpStepRewards";
    const float StepSize = 42;
    const float StepWidth = 72;

    /// <summary>A longer track scrolls.</summary>
    const int MostStepsInSight = 20;

    const float TileSize = 78;
    const float TileGap = 4;
    const float RewardGap = 16;

    public PvpStepRewardUI()
    {
        Name = "Steps";
        this.ShownIf(() => Progress != null && Steps.Count > 0);
        Add(
            Row(
                    Column(Text(Loc("Duel_Track"), Theme.Heading), Text(Loc("Duel_Steps"), Theme.Small).Wrapped())
                        .Gap(2)
                        .Wide(290)
                        .Align(null, Side.Middle),
                    About(() => Steps, Track).Grow()
                )
                .Pad(20, 10, 60, 10) // the last rewards are wider than their step
                .On(Theme.Row)
        );
    }

    static PvpEventData? Duel => ReferenceHolder.Instance.UIContextHolderInstance.selectedEventData as PvpEventData;

    static PvpRewardsProgressData? Progress => UIHost.Current.User.PvpRewardsProgress.GetValueOrDefault(Duel?.Id ?? "");

    static IReadOnlyList<StepRewardDetails> Steps =>
        UIHost.Current.GameData.StepRewardGameData.TryGetStepRewardDetails(Duel?.StepRewardId, out var steps)
            ? steps!
            : [];

    static bool IsReached(StepRewardDetails step) => Progress?.Step >= step.Step;

    static EPvpStepRewardStatus StatusOf(StepRewardDetails step) =>
        step.Node == EStepRewardNode.Normal ? EPvpStepRewardStatus.None
        : !IsReached(step) ? EPvpStepRewardStatus.Locked
        : Progress!.AvailableRewards.Contains(step.Step) ? EPvpStepRewardStatus.Available
        : EPvpStepRewardStatus.Claimed;

    static Node Track(IReadOnlyList<StepRewardDetails> steps)
    {
        var row = Row(steps.Select(Step)).Gap(0);
        float width = WidthOf(steps);
        return steps.Count > MostStepsInSight || width > StepWidth
            ? new LongTrack(Stack(row.Wide(steps.Count * width)).Pad(StepWidth, 0, StepWidth, 0), width)
            : row;
    }

    /// <summary>Rewards that follow close on each other need more room, or one would hide the other.</summary>
    static float WidthOf(IReadOnlyList<StepRewardDetails> steps)
    {
        var rewards = steps.Index().Where(step => step.Item.Node == EStepRewardNode.Reward).ToList();
        return rewards
            .Zip(rewards.Skip(1), (one, next) =>
                (RoomFor(one.Item) + RoomFor(next.Item)) / 2 / (next.Index - one.Index)
            )
            .Append(StepWidth)
            .Max();
    }

    static float RoomFor(StepRewardDetails step) => RewardsOf(step).Count() * (TileSize + TileGap) + RewardGap;

    static IEnumerable<RewardPackDetails> RewardsOf(StepRewardDetails step) =>
        UIHost.Current.GameData.RewardPackGameData.GetRewardPackDetailsById(step.RewardPackId);

    /// <summary>Begins where the player stands.</summary>
    sealed class LongTrack(Node steps, float stepWidth) : Scroll(steps, sideways: true)
    {
        protected override void OnStart() => Engine.Stage.Run(ShowReached);

        async Task ShowReached()
        {
            await Until(() => End > 0);
            JumpTo(Math.Clamp((Progress?.Step ?? 0) * stepWidth - Box.Width / 2, 0, End));
        }
    }

    /// <summary>All are equally wide; a reward reaches over its neighbours.</summary>
    static Node Step(StepRewardDetails step)
    {
        var number = Text($"{step.Step}", Theme.CardName)
            .Centred()
            .On(() => IsReached(step) ? Theme.ChipOn : Theme.Chip)
            .Size(StepSize, StepSize)
            .Middle();
        var line = Stack()
            .On(() => Theme.Plain(IsReached(step) ? Theme.Gold : Theme.Line))
            .High(8)
            .Align(Side.Fill, Side.Middle);
        var road = Stack(line, number).High(StepSize).Align(Side.Fill, Side.End);
        return Stack(step.Node == EStepRewardNode.Normal ? [road] : [Reward(step), road]).Grow();
    }

    static Node Reward(StepRewardDetails step)
    {
        RewardBaseUI[] tiles =
        [
            .. RewardsOf(step).Select(reward => new RewardBaseUI(UIHost.Current.GameData.CreateDetails(reward))),
        ];
        bool Is(EPvpStepRewardStatus status) => StatusOf(step) == status;
        return Stack(
                Row(tiles.Select(Small))
                    .Gap(TileGap)
                    .With(row => row.Bind(() => row.Opacity = Is(EPvpStepRewardStatus.Claimed) ? 0.35f : 1)),
                Icon("check-mark", 50, Theme.Green).Middle().ShownIf(() => Is(EPvpStepRewardStatus.Claimed)),
                Press(
                        null,
                        () => ClaimStepRewards(step, tiles),
                        [News(() => true).Align(Side.End, Side.Start).Moved(10, -10)]
                    )
                    .Named($"Claim{step.Step}")
                    .On(Theme.Frame(Theme.Gold, 5, 12))
                    .ShownIf(() => Is(EPvpStepRewardStatus.Available))
            )
            .Size(tiles.Length * (TileSize + TileGap) - TileGap, TileSize * 1.12f)
            .Align(Side.Middle, Side.Start);
    }

    /// <summary>The tile in half its size, with its amount in a size that can be read.</summary>
    static Node Small(RewardBaseUI tile)
    {
        tile.Scale = TileSize / tile.Width!.Value;
        tile.At("Amount").Shown = false;
        return Stack(
                tile.Middle(),
                Text(tile.RewardDetails.Amount, Theme.CardName).Centred().Align(Side.Fill, Side.End).Moved(0, -5)
            )
            .Wide(TileSize);
    }

    static async Task ClaimStepRewards(StepRewardDetails step, IReadOnlyList<RewardBaseUI> tiles)
    {
        var (duel, services) = (Duel!, UIHost.Current.Orvix.PvpEventServices);
        var pages = ReferenceHolder.Instance.UIManagerInstance;
        var outcome = await services.ClaimStepRewards(duel.Id, step.Step);
        if (outcome.Failed(out var error))
        {
            await services.GetPvpUserRewardsProgress(duel.Id); // it may have arrived all the same
            await pages.Explain(error, duel);
            return;
        }
        AnalyticsManager.SendGameRewardDetailsAnalytic(outcome.Value, step.RewardPackId, kPvpStepRewards);
        TaskTools.CheckAndCatchExceptions(
            tiles.Any(tile => tile.IsChest)
                ? pages.Open<RewardsInfoModal>(rewards => rewards.Setup(UIHost.Current.GameData.Sum(outcome.Value)))
                : RewardEffectsHandler.Trigger(tiles)
        );
        await services.GetPvpUserRewardsProgress(duel.Id);
    }
}
