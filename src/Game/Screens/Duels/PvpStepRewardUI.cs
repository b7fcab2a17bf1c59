using VexoGame.Boot;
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
    const string kPvpStepRewards = "pvpStepRewards";
    const float StepSize = 42;
    const float TileSize = 78;

    public PvpStepRewardUI()
    {
        Name = "Steps";
        this.ShownIf(() => Progress != null && Steps.Count > 0);
        Add(Row(() => Steps, Step).Gap(8).Align(Side.Middle, Side.Middle));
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

    static Node Step(StepRewardDetails step)
    {
        var number = Text($"{step.Step}", Theme.CardName)
            .Centred()
            .On(() => IsReached(step) ? Theme.ChipOn : Theme.Chip)
            .Size(StepSize, StepSize)
            .Align(Side.Middle, Side.End);
        return step.Node == EStepRewardNode.Normal
            ? Stack(number).Wide(StepSize)
            : Column(Reward(step), number).Gap(8).Align(null, Side.End);
    }

    static Node Reward(StepRewardDetails step)
    {
        var host = UIHost.Current;
        RewardBaseUI[] tiles =
        [
            .. host
                .GameData.RewardPackGameData.GetRewardPackDetailsById(step.RewardPackId)
                .Select(reward => new RewardBaseUI(host.GameData.CreateDetails(reward))),
        ];
        bool Is(EPvpStepRewardStatus status) => StatusOf(step) == status;
        return Stack(
                Row(tiles.Select(Small))
                    .Gap(4)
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
            .High(TileSize * 1.12f);
    }

    /// <summary>The tile in half its size, with its amount in a size that can be read.</summary>
    static Node Small(RewardBaseUI tile)
    {
        tile.Scale = TileSize / tile.Width!.Value;
        tile.At("Amount").Shown = false;
        return Stack(
                tile.Middle(),
                Text(tile.RewardDetails.Amount, Theme.CardName).Centred().Align(Side.Fill, Side.End)
            )
            .Wide(TileSize);
    }

    static async Task ClaimStepRewards(StepRewardDetails step, IEnumerable<RewardBaseUI> tiles)
    {
        var (duel, services) = (Duel!, GameCore.Instance.Orvix.PvpEventServices);
        var outcome = await services.ClaimStepRewards(duel.Id, step.Step);
        if (outcome.Failed(out var error))
        {
            await services.GetPvpUserRewardsProgress(duel.Id); // it may have arrived all the same
            await ReferenceHolder.Instance.UIManagerInstance.Explain(error, duel);
            return;
        }
        AnalyticsManager.SendGameRewardDetailsAnalytic(outcome.Value, step.RewardPackId, kPvpStepRewards);
        TaskTools.CheckAndCatchExceptions(RewardEffectsHandler.Trigger(tiles));
        await services.GetPvpUserRewardsProgress(duel.Id);
    }
}
