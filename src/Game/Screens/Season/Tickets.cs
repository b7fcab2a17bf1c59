using VexoGame.Engine;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Store;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Season;

/// <summary>The season's tickets that the player can still buy.</summary>
static class Tickets
{
    public static IEnumerable<StoreItem> OnSale(
        BattlePassDefinition? season,
        Func<BattlePassStoreDetailDefinition, int> order
    ) =>
        (season?.BattlePassStoreDetailDefinitions ?? [])
            .Where(ticket => ticket.BattlePassTypeDefinition?.TypeId > BattlePassContainerGameData.EType.Free)
            .OrderBy(order)
            .Select(ticket => ticket.StoreData)
            .OfType<StoreData>()
            .Join(
                UIHost.Current.User.UserStore?.UserStoreDetails.Values ?? [],
                store => store.Id,
                entry => entry.StoreData.Id,
                (store, entry) => new StoreItem(store, entry.Offer)
            )
            .Where(ticket => ticket.IsAvailable);

    /// <summary>One below the other, or that there is nothing left to buy.</summary>
    public static Node Shelf(Func<IEnumerable<StoreItem>> tickets, Func<StorePack, Task> buy) =>
        Stack(
            Column(tickets, ticket => StorePack.Create(ticket, buy)),
            Text(Loc("Tickets_None"), Theme.Heading)
                .Centred()
                .Named("NoTickets")
                .Pad(0, 60)
                .ShownIf(() => !tickets().Any())
        );

    public static Task OpenTickets(this UIManager navigator, BattlePassDefinition season) =>
        navigator.Open<BattlePassPurchaseTicketModal>(page => page.Setup(season));
}
