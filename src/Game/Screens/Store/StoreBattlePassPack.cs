using VexoGame.Engine;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Screens.Store;

/// <summary>A ticket for the season: one picture, whatever comes with it.</summary>
sealed class StoreBattlePassPack(StoreItem item, Func<StorePack, Task> purchaseRequest)
    : StorePack(item, purchaseRequest)
{
    protected override Node Art(float size) =>
        AssetArt(() => Offer.RewardDetailsCollection[0].IconImageAddress, size)
            .With(ticket => ticket.Angle = -14)
            .Middle();
}
