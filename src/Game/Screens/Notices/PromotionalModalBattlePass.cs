using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Season;
using VexoGame.Screens.Store;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Notices;

/// <summary>Announces the season, and sells its tickets on the spot.</summary>
sealed class PromotionalModalBattlePass : PromotionalModalBase
{
    readonly Checkout _checkout;
    bool _isSold;

    public PromotionalModalBattlePass() =>
        _checkout = new(UIManager, EScreenNames.BattlePassScreen, purchase => Page.WaitFor(purchase));

    protected override Node Middle() =>
        Tickets.Shelf(
            () => Tickets.OnSale(Content.BattlePassDefinition!, ticket => ticket.PromotionalModalOrder).Where(IsWhole),
            Buy
        );

    /// <summary>Whoever has bought a ticket needn't be told of it again.</summary>
    async Task Buy(StorePack pack)
    {
        if (!await _checkout.Buy(pack))
            return;
        _isSold = true;
        await Dismiss();
    }

    /// <summary>Nor does it come back from behind what was bought.</summary>
    protected override void OnFrame(float seconds)
    {
        if (!_isSold || UIManager.CurrentPage != EScreenNames.PromotionalModalPopUp)
            return;
        _isSold = false;
        Page.Close();
    }

    /// <summary>Who can be upgraded knows the season already.</summary>
    static bool IsWhole(StoreItem ticket) =>
        !ticket.Offer.StoreDetailGuaranteedDefinitions.Any(item =>
            item.ItemRewardDefinition.Id.StartsWith(
                $"{BattlePassContainerGameData.EType.BackstageUpgrade}",
                StringComparison.Ordinal
            )
        );

    protected override string Caption => Loc("View_Rewards");

    protected override Task Go() => UIManager.Open<BattlePassViewRewardsModal>();
}
