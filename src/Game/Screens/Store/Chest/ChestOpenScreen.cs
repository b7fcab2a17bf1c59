using VexoGame.Base;
using VexoGame.BattleScene.Result;
using VexoGame.Engine;
using VexoGame.Player.Stores;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store.Chest;

/// <summary>A chest opens in the ring; then what was in it hops out. It can also be offered here before it is bought.</summary>
[Page(EScreenNames.Gacha)]
public sealed class ChestOpenScreen : AbstractPage
{
    readonly ChestViewportController _chestViewPort = new();
    IReadOnlyList<RewardDetails> _rewardDetails = [];
    EScreenNames _returnTo = EScreenNames.StoreScreen;
    BoxRewardGachaUI? _boxRewardGachaUI;
    string _title = "";
    bool _isCollectable;
    Sale? _sale;
    IReadOnlyList<RewardDetails> _possibleRewards = [];
    bool _isBlocked;

    /// <summary>A chest that waits to be bought, and how its seller is asked for it.</summary>
    sealed record Sale(StoreItem Item, Action Confirm);

    public override PageLayout PageLayout => PageLayout.None;

    /// <summary>The purchase lasts until the player has collected.</summary>
    public override bool IsAtWork => true;

    public override bool Completed => base.Completed && (_isCollectable || _sale != null);

    protected internal override void Preview()
    {
        var game = UIHost.Current.GameData;
        string[] ids = ["leather", "kid_mercury_Shard", "vera_verdict"];
        TriggerChestAnimationAndShowReward(
            [.. ids.Select(id => game.CreateDetails(game.ItemRewardGameData.GetByIdItemRewardDefinition(id), "5"))],
            game.Stores.Stores["tour_trunk"].ListStoreDetails[0],
            Task.FromResult(true),
            EScreenNames.StoreScreen
        );
    }

    /// <summary>The page is silent: the chest makes noise enough.</summary>
    public override void OnShow() => ToggleInputBlocker(false);

    /// <summary>Offers a chest. The seller answers with what was in it, or else lowers the blocker.</summary>
    /// <param name="onConfirm">Asks the seller for the offer with this slug.</param>
    public void SetUp(
        Action<string, StoreData> onConfirm,
        StoreDetailData storeDetail,
        UserStoreDefinition userStore,
        StoreData storeData
    )
    {
        _sale = new(new(storeData, storeDetail), () => onConfirm(userStore.Slug, storeData));
        (_title, _possibleRewards, _isCollectable, _boxRewardGachaUI) = (storeDetail.GetName, [], false, null);
        ToggleInputBlocker(false);
    }

    public void ShowPossibleRewards() => _possibleRewards = GetPossibleRewards();

    /// <summary>All that the offer's list of odds names.</summary>
    public IReadOnlyList<RewardDetails> GetPossibleRewards() =>
        [
            .. from odds in _sale?.Item.Offer.InfoModalGroupGameData?.InfoModalGroupDetails ?? []
            orderby odds.GroupOrder
            from item in odds.InfoModalContentGameData?.InfoModalDefinitions ?? []
            select GachaItemInfoElement.DetailsOf(item),
        ];

    /// <summary>While the seller is asked, nobody buys twice or walks away.</summary>
    public void ToggleInputBlocker(bool isOn) => _isBlocked = isOn;

    public void OpenChest()
    {
        ToggleInputBlocker(true);
        _sale?.Confirm();
    }

    /// <param name="booked">Ends when the player's records know of the rewards.</param>
    /// <param name="returnTo">The page that sold the chest.</param>
    public void TriggerChestAnimationAndShowReward(
        IReadOnlyList<RewardDetails> rewardDetails,
        StoreDetailData storeDetails,
        Task<bool> booked,
        EScreenNames returnTo
    )
    {
        _rewardDetails = [.. rewardDetails.Where(IsKnown)];
        _title = storeDetails.GetName;
        (_returnTo, _isCollectable, _boxRewardGachaUI, _sale) = (returnTo, false, null, null);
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
    async Task Open(string chestId, Task<bool> booked)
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
        await WaitFor(booked);
        await RewardEffectsHandler.Trigger(box.All().OfType<RewardBaseUI>());
        _isCollectable = true;
    }

    /// <summary>Up to the edges, as the ring is.</summary>
    protected override Node Frame(Node content) => content;

    protected override Node Layout() => Stack(Opening().ShownIf(() => _sale == null), About(() => _sale, Offer));

    Node Offer(Sale sale) =>
        Stack(
                new ChestOffer(sale.Item, () => _possibleRewards, OpenChest),
                new ScreenTitle(() => _title, OnBackButtonClicked).ShownIf(() => !_isBlocked)
            )
            .With(offer => offer.Bind(() => offer.Touchable = !_isBlocked));

    Node Opening() =>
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
        else if (_sale != null && !_isBlocked)
            base.OnBackButtonClicked();
    }

    async Task CloseScreen()
    {
        _isCollectable = false;
        await UIManager.ShowPage(_returnTo);
        _chestViewPort.ResetScreen();
    }
}
