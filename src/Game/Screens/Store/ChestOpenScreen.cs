using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>A chest opens, and gives what is in it.</summary>
[Page(EScreenNames.Gacha)]
public sealed class ChestOpenScreen : AbstractPage
{
    IReadOnlyList<RewardDetails> _rewardDetails = [];
    EScreenNames _returnTo = EScreenNames.StoreScreen;
    bool _isCollectable;

    public override PageLayout PageLayout => PageLayout.None;

    protected internal override void Preview() =>
        TriggerChestAnimationAndShowReward(
            [.. UIHost.Current.GameData.Stores.Stores["welcome_bundle"].ListStoreDetails[0].RewardDetailsCollection],
            UIHost.Current.GameData.Stores.Stores["tour_trunk"].ListStoreDetails[0],
            Task.CompletedTask,
            EScreenNames.StoreScreen
        );

    /// <param name="booked">Ends when the player's records know of the rewards.</param>
    public void TriggerChestAnimationAndShowReward(
        IReadOnlyList<RewardDetails> rewardDetails,
        StoreDetailData storeDetails,
        Task booked,
        EScreenNames returnTo
    )
    {
        (_rewardDetails, _returnTo, _isCollectable) = (rewardDetails, returnTo, false);
        Stage.Run(async () =>
        {
            await booked;
            _isCollectable = true;
        });
    }

    protected override Node Layout() =>
        Column(
                Grid(6, () => _rewardDetails, reward => new RewardBaseUI(reward).Middle())
                    .Wide(1100)
                    .Align(Side.Middle),
                Button(Loc("Collect"), CloseScreen, Theme.Primary)
                    .Named("Collect")
                    .Size(460, 104)
                    .Align(Side.Middle)
                    .ShownIf(() => _isCollectable)
            )
            .Gap(60)
            .Middle();

    public override void OnBackButtonClicked()
    {
        if (_isCollectable)
            Stage.Run(CloseScreen);
    }

    Task CloseScreen() => UIManager.ShowPage(_returnTo);
}
