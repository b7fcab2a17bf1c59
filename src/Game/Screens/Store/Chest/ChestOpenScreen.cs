using VexoGame.Base;
using VexoGame.BattleScene.Result;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store.Chest;

/// <summary>A chest opens in the ring; then what was in it hops out, one thing after the other.</summary>
[Page(EScreenNames.Gacha)]
public sealed class ChestOpenScreen : AbstractPage
{
    readonly ChestViewportController _chestViewPort = new();
    IReadOnlyList<RewardDetails> _rewardDetails = [];
    EScreenNames _returnTo = EScreenNames.StoreScreen;
    BoxRewardGachaUI? _boxRewardGachaUI;
    string _title = "";
    bool _isCollectable;

    public override PageLayout PageLayout => PageLayout.None;

    /// <summary>The purchase lasts until the player has collected.</summary>
    public override bool IsAtWork => true;

    protected internal override void Preview()
    {
        var game = UIHost.Current.GameData;
        string[] ids = ["leather", "kid_mercury_Shard", "vera_verdict"];
        TriggerChestAnimationAndShowReward(
            [.. ids.Select(id => game.CreateDetails(game.ItemRewardGameData.GetByIdItemRewardDefinition(id), "5"))],
            game.Stores.Stores["tour_trunk"].ListStoreDetails[0],
            Task.CompletedTask,
            EScreenNames.StoreScreen
        );
    }

    /// <summary>The page is silent: the chest makes noise enough.</summary>
    public override void OnShow() { }

    /// <param name="booked">Ends when the player's records know of the rewards.</param>
    /// <param name="returnTo">The page that sold the chest.</param>
    public void TriggerChestAnimationAndShowReward(
        IReadOnlyList<RewardDetails> rewardDetails,
        StoreDetailData storeDetails,
        Task booked,
        EScreenNames returnTo
    )
    {
        _rewardDetails = [.. rewardDetails.Where(IsKnown)];
        _title = storeDetails.GetName;
        (_returnTo, _isCollectable, _boxRewardGachaUI) = (returnTo, false, null);
        Stage.Run(() => Open(storeDetails.InfoModalGroupId, booked));
    }

    static bool IsKnown(RewardDetails reward)
    {
        bool isKnown = reward.RewardType != ERewardType.UnknownReward;
        if (!isKnown)
            Logger.LogError("[ChestOpenScreen] The game data doesn't know something that was in the chest");
        return isKnown;
    }

    /// <summary>Whatever goes wrong with the film, the player gets to the rewards.</summary>
    async Task Open(string chestId, Task booked)
    {
        try
        {
            await NextFrame();
            if (_chestViewPort.IsPossible)
                await _chestViewPort.OpenChest(
                    chestId,
                    _rewardDetails.Select(reward => reward.Rarity).DefaultIfEmpty().Max()
                );
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            Logger.LogException(fault, "[ChestOpenScreen] Failed to open chest.");
        }
        var box = _boxRewardGachaUI = new BoxRewardGachaUI(_rewardDetails);
        await box.Landed;
        await booked;
        await RewardEffectsHandler.Trigger(box.All().OfType<RewardBaseUI>());
        _isCollectable = true;
    }

    /// <summary>Up to the edges, as the ring is.</summary>
    protected override Node Frame(Node content) => content;

    protected override Node Layout() =>
        Stack(
            _chestViewPort,
            Stack()
                .On(Theme.Fade(Theme.Night, 0))
                .High(560)
                .Align(Side.Fill, Side.End)
                .ShownIf(() => _boxRewardGachaUI != null),
            Column(
                    Text(() => _title, Theme.PageTitle).Centred().Named("Title"),
                    Text(Loc("Rewards"), Theme.Heading).Centred().ShownIf(() => _boxRewardGachaUI != null)
                )
                .Gap(0)
                .Align(Side.End, Side.Start) // over the chest: the face beside it is worth seeing
                .Wide(1000)
                .Pad(0, 70, 90, 0),
            About(() => _boxRewardGachaUI, box => Stack(new Confetti().ShownIf(() => box.HasTreasure), box)),
            Button(Loc("Collect"), CloseScreen, Theme.Primary)
                .Named("Collect")
                .Size(460, 104)
                .Align(Side.Middle, Side.End)
                .Moved(0, -64)
                .ShownIf(() => _isCollectable)
        );

    /// <summary>A chest opens only once.</summary>
    protected internal override bool StaysBehind(EPageOpenType next) => next == EPageOpenType.Popup;

    /// <summary>The same as the button, once that is there.</summary>
    public override void OnBackButtonClicked()
    {
        if (_isCollectable)
            Stage.Run(CloseScreen);
    }

    async Task CloseScreen()
    {
        _isCollectable = false;
        await UIManager.ShowPage(_returnTo);
        _chestViewPort.ResetScreen();
    }
}
