using VexoGame.Engine;
using VexoGame.Player;
using VexoGame.Rules;
using VexoGame.Rules.Sheets;
using VexoGame.Screens.Bag;
using VexoGame.UI;

namespace VexoGame.Gallery;

public static class BagSamples
{
    /// <summary>Of the one kind that has a button, and about to go off.</summary>
    [Sample(FillsWindow = true)]
    public static Node UsableItem()
    {
        var host = UIHost.Current;
        var food = host.GameData.ItemXpGamedata.Entries.Values.First();
        var item = new UserInventoryItem(food, ERewardType.PlayerXpReward, food.ItemId, 12)
        {
            ExpirationDate = host.Clock.UtcNow.AddDays(2),
        };
        return Samples.Page(EScreenNames.ModalInventoryDetail, page => ((InventoryDetailModal)page).Setup(item));
    }

    [Sample]
    public static Node AmountStepper() => new ItemAmountUsageController().With(stepper => stepper.Setup(3));
}
