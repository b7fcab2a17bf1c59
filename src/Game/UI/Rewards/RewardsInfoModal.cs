using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using static VexoGame.UI.Kit;

namespace VexoGame.UI;

/// <summary>All that the player has got, or could get.</summary>
[Page(EScreenNames.ModalReward)]
public sealed class RewardsInfoModal : ModalBase
{
    const int TilesInRow = 6;
    const float Highest = 800; // cuts through a row, which says that there are more

    IReadOnlyList<RewardDetails> _rewardDetails = [];

    protected override string Title => Loc("Rewards");

    protected override float PanelWidth => 1120;

    protected internal override void Preview() =>
        Setup([
            .. UIHost
                .Current.GameData.ItemRewardGameData.Entries.Values.DistinctBy(reward => reward.RewardType)
                .Select(reward => UIHost.Current.GameData.CreateDetails(reward, "250")),
        ]);

    /// <summary>What could be got.</summary>
    public void Setup(IReadOnlyList<RewardPackDetails> rewards, Action? onClosePopup = null)
    {
        _rewardDetails = [.. rewards.Select(UIHost.Current.GameData.CreateDetails)];
        OnClosePage = onClosePopup;
    }

    /// <summary>What was got: it flies to its counters.</summary>
    public void Setup(IReadOnlyList<RewardDetails> rewards, Action? onClosePopup = null)
    {
        _rewardDetails = rewards;
        OnClosePage = onClosePopup;
        Stage.Run(Celebrate);
    }

    protected override Node Layout() =>
        Column(
            Scroll(new Grid(TilesInRow, Theme.Gap) { CentresLast = true }.Following(() => _rewardDetails, Tile))
                .With(list => list.Bind(() => list.Height = Math.Min(Highest, GridHeight)))
                .ShownIf(() => _rewardDetails.Count > 0),
            Text(Loc("NoItems")).Centred().Named("NoItems").ShownIf(() => _rewardDetails.Count == 0)
        );

    float GridHeight =>
        (_rewardDetails.Count + TilesInRow - 1) / TilesInRow * (RewardBaseUI.UsualHeight + Theme.Gap) - Theme.Gap;

    static Node Tile(RewardDetails reward) => new RewardBaseUI(reward).Middle();

    async Task Celebrate()
    {
        await NextFrame();
        await NextFrame();
        await RewardEffectsHandler.Trigger(All().OfType<RewardBaseUI>());
    }
}
