using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Store;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Season;

/// <summary>Sells the tickets that open more of the season's steps.</summary>
[Page(EScreenNames.ModalBattlePassPurchaseTicket)]
public sealed class BattlePassPurchaseTicketModal : ModalBase
{
    BattlePassDefinition? _season;

    protected override string Title => Loc("Tickets_Title");

    protected override float PanelWidth => 1000;

    /// <summary>Whoever comes from a letter has chosen none.</summary>
    BattlePassDefinition? Season => _season ?? UIHost.Current.User.CurrentBattlePassProgress?.BattlePassDefinition;

    public void Setup(BattlePassDefinition season) => _season = season;

    protected override Node Layout() =>
        Column(
                Tickets.Shelf(
                    () => Tickets.OnSale(Season, ticket => ticket.PurchaseModalOrder),
                    new Checkout(UIManager, EScreenNames.BattlePassScreen, WaitFor).Buy
                ),
                Button(Loc("View_Rewards"), () => UIManager.Open<BattlePassViewRewardsModal>())
                    .Named("ViewRewards")
                    .Size(400, 84)
                    .Align(Side.Middle)
            )
            .Gap(Theme.WideGap);
}
